using Zeza.Engine;

namespace Zeza.Tools;

// Whoever comes back finds the level as he has left it.
internal sealed partial class Walker
{
    readonly HashSet<string> compared = [];
    Impression? left;

    void CompareReopened()
    {
        if (!way.Kills) return;
        if (left is { } before)
        {
            left = null;
            if (before.Changes(Player) is { } changes) errors.Enqueue($"the level doesn't look as it was left: {changes}");
        }
        else if (!Hub.IsInZoomShot && !Hub.IsInInnerPanel && OpenGame(true) is null && OpenHiddenGame is null && compared.Add(Sitting.Record))
        {
            left = now.Look();
            throw new Interrupted();
        }
    }
}
