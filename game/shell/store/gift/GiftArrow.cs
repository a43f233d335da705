using Zeza.Engine;

namespace Orun_Plix;

/// <summary>An arrow of the daily gift: pictures of the two panels that it leads to, and a mark while something free is among them.</summary>
public sealed class GiftArrow : Component
{
    public List<Picture> Behind = [];
    public required SceneObject FreeMark;

    internal void Show((SceneObject Left, SceneObject Right) panels, bool hasFree, bool leads)
    {
        Object.Shown = leads;
        FreeMark.Shown = hasFree;
        foreach (var (panel, sign) in new[] { panels.Left, panels.Right }.Zip(Behind))
            sign.Image = panel.Get<GiftCabinet>()?.Effect.Token ?? Pieces.Load("icons.svg#icon-clock");
    }
}
