using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// The hand that leads through a level. Nobody can follow it as fast as cardboard and lanterns are, so these wait with it for his move.
public sealed partial class CellarLevels
{
    BoxSwipe? awaited;
    bool handIsOut;

    // Also while what the last move set off is under way.
    bool isLeading;

    public void showWalk()
    {
        if (manager is { canPlay: true, isWin: false }) walkThrough.Ask(manager.resetTotalBoxes);
    }

    void PrepareWalkthrough()
    {
        walkThrough.Gesture = WayOf;
        manager.Swiped += Made;
        manager.HoldsBack = WaitsForPlayer;
    }

    protected override void OnFrame()
    {
        LookForDeadEnd();
        awaited = BoxSwipe.Read(walkThrough.Next);
        isLeading = awaited is not null || isLeading && !manager.IsAtRest;
        if (handIsOut || awaited is not { } move || !manager.IsReadyFor(move)) return;
        handIsOut = true;
        walkThrough.ShowNext();
    }

    (Vec From, Vec To) WayOf(string move)
    {
        var swipe = BoxSwipe.Read(move)!.Value;
        var (row, col) = swipe.Target;
        return (manager.screenGrid.GetCellCenter(swipe.Row, swipe.Col), manager.screenGrid.GetCellCenter(row, col));
    }

    void Made(BoxSwipe swipe)
    {
        bool isHasty = awaited is { Hasty: true };
        walkThrough.Made($"{swipe with { Hasty = isHasty }}");
        handIsOut = false;
    }

    bool WaitsForPlayer(Box device) => device switch
    {
        Cardboard => awaited is { Hasty: true } move && (move.Row + 1, move.Col) == (device.i, device.j),
        Lantern lantern => isLeading && lantern.InBeam.Any(),
        _ => false,
    };
}
