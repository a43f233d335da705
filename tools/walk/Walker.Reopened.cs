/*
 * Checks that a level or an open hidden game looks the same after the game was killed. One call
 * takes an impression and throws Interrupted, upon which Act sits down anew; the next call, again
 * at rest, compares. The impression outlasts the restart because the walker holds it, not the
 * sitting. A difference goes into errors, which AfterFrame turns into a StuckException.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Whoever comes back finds the level as he has left it.
internal sealed partial class Walker
{
    /// <summary>
    /// States already tried; without them the same state would be killed again after each restart,
    /// and the walk would never get on.
    /// </summary>
    readonly HashSet<string> compared = [];
    Impression? left;
    (int Search, Impression Look)? leftSearch;

    void CompareReopened()
    {
        if (!way.Kills) return;
        if (left is { } before)
        {
            left = null;
            if (before.Changes(Player) is { } changes) errors.Enqueue($"the level doesn't look as it was left: {changes}");
        }
        else if (leftSearch is { } searched)
        {
            leftSearch = null;
            var search = now.All<HiddenGameManager>().First(game => game.HiddenGameUniqueID == searched.Search);
            search.HiddenGameOpen();
            if (searched.Look.Changes(Player) is { } changes) errors.Enqueue($"{search.Object.Name} doesn't look as it was left: {changes}");
        }
        else if (OpenHiddenGame is { } open)
        {
            if (!compared.Add(now.SeenIn(open.HiddenGame))) return;
            // What shuts by itself, as the lids of a game of pairs, does so now.
            open.HiddenGameClose();
            open.HiddenGameOpen();
            leftSearch = (open.HiddenGameUniqueID, now.LookInto(open.HiddenGame));
            throw new Interrupted();
        }
        else if (!Hub.IsInZoomShot && !Hub.IsInInnerPanel && OpenGame(true) is null && compared.Add(Sitting.Record))
        {
            left = now.Look();
            throw new Interrupted();
        }
    }
}
