using Zeza.Engine;

namespace Orun_Plix;

/// <summary>An arrow of the daily gift: pictures of the panels that it leads to, and a mark while something free is among them.</summary>
public sealed class GiftArrow : Component
{
    public List<Picture> Behind = [];
    public required SceneObject FreeMark;

    internal void Show(List<SceneObject> panels, bool hasFree, bool leads)
    {
        Object.Shown = leads;
        FreeMark.Shown = hasFree;
        foreach (var (i, sign) in Behind.Index())
        {
            sign.Object.Shown = i < panels.Count;
            if (sign.Object.Shown) sign.Image = panels[i].Get<GiftCabinet>()?.Effect.Token ?? Pieces.Load("icons.svg#icon-clock");
        }
    }

    /// <summary>Draws the eye to what is free behind it, if anything.</summary>
    internal void Nod()
    {
        if (FreeMark.ShownInScene && !Stage.Tweens.IsMoving(Object)) Object.Punch(0.25f, 1.2f, swings: 6);
    }
}
