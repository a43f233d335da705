using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets the pieces of its object's source take turns: one alone would come round ten times in a long level.</summary>
public sealed class MusicTurns : Component
{
    /// <summary>The old piece fades so long; its loop must not begin again under the new one.</summary>
    const float FadeSeconds = 0.5f, FadeBeforeRest = 3;

    float volume;
    bool resting;

    /// <summary>How long only the place is heard after each piece, in seconds.</summary>
    public float Rest { get; set; }

    protected override void OnDisabled()
    {
        if (resting && Get<SoundSource>() is { } source) source.Volume = volume;
        resting = false;
    }

    protected override void OnFrame()
    {
        if (resting || Get<SoundSource>() is not { IsPlaying: true, Clip: { } piece } source) return;
        if (source.Position < piece.Length - (Rest > 0 ? FadeBeforeRest : FadeSeconds)) return;
        var next = source.Clips[(source.Clips.IndexOf(piece) + 1) % source.Clips.Count];
        if (Rest > 0) StartRoutine(Resting(source, next));
        else source.Play(next);
    }

    IEnumerator Resting(SoundSource source, Clip next)
    {
        (resting, volume) = (true, source.Volume);
        yield return source.Tween(() => source.Volume, v => source.Volume = v, 0, FadeBeforeRest - FadeSeconds).With(Ease.Linear);
        source.Stop();
        source.Volume = volume;
        yield return Wait.Seconds(Rest);
        source.Play(next);
        resting = false;
    }
}
