using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A part of a page that hears the data manager's events only while it is shown.</summary>
public abstract class ListeningComponent : Component
{
    Action? stopListening;

    protected static DataManager Manager => DataManager.Instance;
    protected static GameData Game => Manager.gameData;

    /// <summary>Each time it is shown, if there is a data manager: the place to <see cref="Listen"/> and to draw.</summary>
    protected virtual void OnShown() { }

    protected virtual void OnHidden() { }

    protected sealed override void OnEnabled()
    {
        if (Manager != null) OnShown();
    }

    protected sealed override void OnDisabled()
    {
        stopListening?.Invoke();
        stopListening = null;
        OnHidden();
    }

    /// <summary>Shows the player's numbers now, and whenever they change.</summary>
    protected void Follow(Action show)
    {
        Listen(Manager.OnUIUpdate, show);
        show();
    }

    protected void Listen(SceneEvent news, Action handler)
    {
        news.Add(handler);
        stopListening += () => news.Remove(handler);
    }

    protected void Listen<T>(SceneEvent<T> news, Action<T> handler)
    {
        news.Add(handler);
        stopListening += () => news.Remove(handler);
    }
}
