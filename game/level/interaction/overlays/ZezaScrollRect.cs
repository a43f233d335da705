using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A level's background that can be zoomed.</summary>
public class ZezaScrollRect : PinchZoomView
{
    /// <summary>Through which the player sees it; the scene's own view, if none is named.</summary>
    public View? MainCamera;

    /// <summary>Whose pointer disappears with <see cref="HideHintGameObject"/>.</summary>
    public BaseHintManager? BaseHintManager;

    private protected override View? Camera => MainCamera;

    protected override void OnStarted() => SetUpZezaScrollRect();

    public void SetUpZezaScrollRect()
    {
        if (MainCamera == null) MainCamera = Stage.Sight.Main;
        if (BaseHintManager == null) BaseHintManager = Stage.Find.First<BaseHintManager>();
    }

    public void HideHintGameObject() => BaseHintManager.Alive()?.HideHintGameObject();
}
