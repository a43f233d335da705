using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Something in a level that acts through the level's hub, also while it is hidden.</summary>
public abstract class LevelPart : Component
{
    /// <summary>The level's hub; found when the scene doesn't name it.</summary>
    public BaseLevelManager BaseLevelManager { get => field ??= Stage.Find.First<BaseLevelManager>(hiddenToo: true)!; set; } = null!;

    /// <summary>The player has begun something here that starts over when he leaves the level now, for no record keeps it.</summary>
    public virtual bool IsLostByLeaving => false;

    /// <summary>It also starts over when only the view in which it lies is closed.</summary>
    public virtual bool IsLostByClosing => IsLostByLeaving;

    /// <summary>The player turns to this: the pointer of the level's hints goes, and what was said of something else.</summary>
    private protected void LookHere()
    {
        BaseLevelManager.HideHintObject();
        BaseLevelManager.LookElsewhere();
    }

    /// <summary>Shows or hides those of its objects that the scene has.</summary>
    private protected static void SetShown(bool value, params ReadOnlySpan<SceneObject?> parts)
    {
        foreach (var part in parts) part.Alive()?.Shown = value;
    }
}
