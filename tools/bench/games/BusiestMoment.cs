using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>How a mini game is played when most goes on in it. Every class that derives from it is found by the bench.</summary>
internal abstract class BusiestMoment
{
    public abstract int[] States { get; }

    /// <summary>The progress that its host is to find when it opens.</summary>
    public virtual int Progress => 0;

    /// <summary>The preference that holds the progress, in a game that reads it from there.</summary>
    public virtual string? ProgressKey => null;

    /// <summary>Plays some seconds; every frame of them is measured.</summary>
    public abstract void Play(Headless player);
}
