using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A hidden-object game's picture that can be zoomed.</summary>
public class ZezaHGScrollRect : PinchZoomView
{
    /// <summary>Through which the player sees the game.</summary>
    public View? HGCamera;

    private protected override View? Camera => HGCamera;
}
