namespace Zeza_Common.Zeza_Level_412.SwapSolving;

/// <summary>The five weights of the pendulum. They can be moved when the foreman's drawing was seen, the last one hangs and the clamp has let go.</summary>
public sealed class SwapToy : TwoClickSwap
{
    /// <summary>The key of what is said until the drawing was seen.</summary>
    public required string AlphaKey;

    /// <summary>The key of what is said while the pendulum lacks something else.</summary>
    public required string NotReadyKey;

    public SwapToy() => (AlsoByDrag, CanPlay) = (true, false);

    public bool isClueViewed
    {
        get;
        set => LockedLocalizationText = (field = value) ? NotReadyKey : AlphaKey;
    }

    public bool CanClick { get => !IsLocked; set => CanPlay = value; }

    protected override void OnCreated()
    {
        isClueViewed = false;
        base.OnCreated();
    }
}
