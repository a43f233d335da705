using Zeza.Engine;

namespace Zeza_Common;

// The bar has as many places as were drawn; while the player carries more kinds, it grows, and can be scrolled.
public partial class InventoryManager
{
    const float TurnSeconds = 0.3f;

    int? drawnPlaces;

    /// <summary>Shown while there is more on that side.</summary>
    public SceneObject? Before, Beyond;

    void MakePlaces(int needed)
    {
        needed = Math.Max(needed, drawnPlaces ??= InventoryUI.Count);
        var step = InventoryUI[1].At - InventoryUI[0].At;
        while (InventoryUI.Count < needed) AddPlace(InventoryUI[^1], step);
        while (InventoryUI.Count > needed)
        {
            InventoryUI[^1].Destroy();
            InventoryUI.RemoveAt(InventoryUI.Count - 1);
            Lengthen(-step);
        }
    }

    void AddPlace(SceneObject last, Vec step)
    {
        var place = new SceneObject(last.Scene, last.Name, last.Parent) { At = last.At + step, Size = last.Size };
        if (last.Get<Picture>() is { } drawn) place.Add<Picture>().Image = drawn.Image;
        InventoryUI.Add(place);
        Lengthen(step);
    }

    // Places follow each other to the right or downwards.
    void Lengthen(Vec step)
    {
        ScrollRect.Content!.Size += new Vec(step.X, -step.Y);
        ScrollRect.KeepInView();
    }

    /// <summary>Scrolls by as much as can be seen, forwards (1) or back (-1).</summary>
    public void TurnPage(int direction) =>
        ScrollRect.Tween(() => ScrollRect.Scrolled, ScrollRect.ScrollTo, ScrollRect.Scrolled + ScrollRect.Object.Size * direction, TurnSeconds);

    protected override void OnFrame()
    {
        var (scrolled, hidden) = (ScrollRect.Scrolled, ScrollRect.Hidden);
        Before.Alive()?.Shown = scrolled.X + scrolled.Y > 1;
        Beyond.Alive()?.Shown = hidden.X + hidden.Y - scrolled.X - scrolled.Y > 1;
    }
}
