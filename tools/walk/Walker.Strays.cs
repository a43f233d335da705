using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// A player who taps and drags about, at any moment, and whose game dies now and then.
internal sealed partial class Walker
{
    // After so many deeds he sticks to the hints, so that a walk ends although stray deeds undo things.
    const int StrayingDeeds = 1200;

    readonly Random? chance = way.StraySeed is { } seed ? new Random(seed) : null;

    // What a hint showed before that deed may have been undone.
    int lastStray;

    void Stray()
    {
        if (chance is null || deeds > StrayingDeeds || chance.Next(5) < 3) return;
        lastStray = deeds;
        for (int left = chance.Next(1, 7); left > 0; left--)
        {
            Player.Play(chance.Next(3) == 0 ? 2 * chance.NextSingle() : 0.3f * chance.NextSingle());
            // From there the level can be left, begun anew or skipped.
            if (Hub.IsInSettingsPage || Hub.IsInStorePage) return;
            switch (chance.Next(24))
            {
                case 0: throw new Interrupted();
                case < 5: StrayTap(Anywhere()); break;
                case < 17: StrayTap(OnSome<IClickable>()); break;
                case < 19: StrayDrag(Anywhere(), Anywhere()); break;
                default: StrayDrag(OnSome<IDraggable>(), OnSome<IDropTarget>()); break;
            }
        }
    }

    void StrayTap(Vec at)
    {
        Note($"stray: tap {Rounded(at)} on {now.Finder.Listener<IPointerHandler>(at)?.Name ?? "nothing"}");
        Player.Tap(at);
    }

    void StrayDrag(Vec from, Vec to)
    {
        var dragged = now.Finder.Listener<IDraggable>(from);
        Note($"stray: drag {dragged?.Name ?? "nothing"} from {Rounded(from)} to {Rounded(to)}");
        Drag(from, to, fromBar: dragged?.Get<InventorySlot>() is not null);
    }

    Vec Anywhere() => now.Stage.Screen.Size * new Vec(chance!.NextSingle() - 0.5f, chance.NextSingle() - 0.5f);

    Vec OnSome<T>() where T : class, IPointerHandler
    {
        SceneObject[] things = [.. now.Stage.Find.Objects().Where(thing => thing.Get<T>() is not null)];
        chance!.Shuffle(things);
        return things.Take(8).Select(thing => now.Finder.Reach(thing)).FirstOrDefault(at => at is not null) ?? Anywhere();
    }
}
