using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A background larger than the screen, to pull about and to zoom.</summary>
public class ZezaScrollRect : ScrollView
{
    /// <summary>The player zooms: raised at the start and while the picture moves.</summary>
    public SceneEvent OnPinchZoom = new();

    public void RevertPinchZoom() => throw new NotImplementedException();
}

/// <summary>The same view for a hidden-object game.</summary>
public class ZezaHGScrollRect : ScrollView
{
    public SceneEvent OnPinchZoom = new();

    public void RevertPinchZoom() => throw new NotImplementedException();
}
