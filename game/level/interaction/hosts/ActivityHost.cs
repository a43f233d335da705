using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the frames around puzzles, solvings and mini games have in common.</summary>
public abstract class ActivityHost : Component
{
    public BaseLevelManager BaseLevelManager = null!;

    /// <summary>Covers the activity and takes all input.</summary>
    public SceneObject? FullBlockCanvas;

    /// <summary>The host's sounds; those on its own object, if none are named.</summary>
    public AudioManager? AudioManager;

    public bool IsSkipped;

    public void PlayAudio() => AudioManager.Alive()?.StartPlayingAudio(0);
}
