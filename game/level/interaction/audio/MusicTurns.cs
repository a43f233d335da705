using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets the pieces of its object's source take turns: one alone would come round ten times in a long level.</summary>
public sealed class MusicTurns : Component
{
    /// <summary>The old piece fades so long; its loop must not begin again under the new one.</summary>
    const float FadeSeconds = 0.5f;

    protected override void OnFrame()
    {
        if (Get<SoundSource>() is not { IsPlaying: true, Clip: { } piece } source || source.Position < piece.Length - FadeSeconds) return;
        source.Play(source.Clips[(source.Clips.IndexOf(piece) + 1) % source.Clips.Count]);
    }
}
