using Zeza.Engine;

namespace Orun_Plix;

/// <summary>An arrow of the daily gift: pictures of the panels that it leads to, and a mark while something free is among them.</summary>
public sealed class GiftArrow : Component
{
    public List<Picture> Behind = [];
    public required SceneObject FreeMark;

    internal void Show(List<SceneObject> panels, bool hasFree)
    {
        FreeMark.Shown = hasFree;
        foreach (var (sign, panel) in Behind.Zip(panels)) sign.Image = panel.Get<GiftCabinet>()?.Effect.Token ?? Pieces.Load("icons.svg#icon-clock");
    }
}
