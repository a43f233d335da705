namespace Zeza.Engine;

public sealed partial class SceneObject
{
    bool shown = true;

    /// <summary>Asked before the object is shown (true) or hidden (false); a no leaves it as it is.</summary>
    public Func<bool, bool>? Allows { get; set; }

    /// <summary>The object's own flag; whether it can be seen also depends on its parents.</summary>
    public bool Shown
    {
        get => shown;
        set
        {
            if (shown == value || Allows?.Invoke(value) == false) return;
            shown = value;
            if (Live) Lifecycle.Refresh(this);
        }
    }

    public void Show() => Shown = true;
    public void Hide() => Shown = false;

    /// <summary>Shown, with all its parents shown too.</summary>
    public bool ShownInScene
    {
        get
        {
            for (var at = this; at is not null; at = at.parent)
                if (!at.shown || at.Destroyed) return false;
            return Scene.Phase != ScenePhase.Ended;
        }
    }
}
