using Zeza.Engine;

namespace Zeza_Common;

// The places of the tray: as many as there are things, group by group.
public partial class HiddenGameManager
{
    const float PlacesApart = 76, BetweenGroups = 0.3f;

    /// <summary>How clear the place of a thing is whose turn is still to come.</summary>
    const float LaterAlpha = 0.4f;

    /// <summary>How much room the places have; they are put around the middle, smaller if they must be. With 0 they stay where they were drawn.</summary>
    public float TrayWidth;

    void ArrangePlaces()
    {
        if (TrayWidth <= 0) return;
        List<HiddenGameObjects>[] groups = HasSplits ? [.. HiddenGameSplits.Select((_, split) => InSplit(split).ToList())] : [HiddenGameObjects];
        float length = HiddenGameObjects.Count + BetweenGroups * (groups.Length - 1), apart = MathF.Min(PlacesApart, TrayWidth / length);
        float x = (1 - length) / 2 * apart;
        foreach (var group in groups)
        {
            foreach (var place in group.Select(thing => thing.SlotGameObject.Parent!))
            {
                (place.At, place.Scale) = (new Vec(x, place.At.Y), Vec.One * (apart / PlacesApart));
                x += apart;
            }
            x += BetweenGroups * apart;
        }
    }

    /// <summary>Lets a thing wait for the turn of its group: its place is dim, and it can't be taken yet.</summary>
    void SetLater(HiddenGameObjects thing, bool value)
    {
        thing.AlphaSlotObject.Shown = !value;
        if (TrayWidth > 0) thing.SlotGameObject.Parent!.Alpha = value ? LaterAlpha : 1;
    }
}
