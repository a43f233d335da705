using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets the pieces of its object's source take turns, with a rest after each in which only the place is heard. Like the music, it goes on while the level stands still.</summary>
public sealed class MusicTurns : Component
{
    /// <summary>The old piece fades so long; its loop must not begin again under the new one.</summary>
    const float FadeSeconds = 0.5f, FadeBeforeRest = 3;

    bool resting;

    /// <summary>How long a rest lasts at least, in seconds, and half of the time that it lasts at most. A chase has none.</summary>
    public float Rest { get; set; } = 20;

    protected override void OnDisabled()
    {
        resting = false;
        Get<SoundSource>()?.Fade = 1;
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
        resting = true;
        yield return source.Tween(() => source.Fade, fade => source.Fade = fade, 0, FadeBeforeRest - FadeSeconds).With(Ease.Linear).InRealTime();
        source.Stop();
        source.Fade = 1;
        yield return Wait.RealSeconds(Rest * (1 + Stage.Chance.NextSingle()));
        if (source is { IsPlaying: false, Clip: not null }) source.Play(next); // Else somebody has chosen other music meanwhile, or none.
        resting = false;
    }
}
