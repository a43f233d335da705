/*
 * Decides what happens to a box that can fall no further, by the kind of box in the cell below.
 * movePlace calls checkDownProperties, where the first fitting case wins and a neighbour of no
 * listed kind is plain floor. Cardboard, jacks and chutes then carry on in their own methods, run
 * on the device and not on the box that landed.
 */
using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// What a device does to the box that comes to rest on it.
public sealed partial class Box
{
    const float StoveSmokes = 0.5f, CardboardHolds = 1;

    /// <summary>How many boxes a chute still takes, and its counter.</summary>
    public int DestroyableCount;
    public Label? CountText;

    /// <summary>Has the triggers "play" and "reset".</summary>
    public Animator? BlastAnimation;
    public AudioManager? BlastSound;

    /// <summary>Cardboard that is giving way.</summary>
    public bool isAnimating { get; private set; }

    void checkDownProperties()
    {
        switch (manager.getBox(i + 1, j))
        {
            case { isLawa: true } stove:
                selfDestroy(canCount: false, stove);
                if (isDestroyable) manager.Lose(StoveSmokes);
                break;
            // Cardboard already giving way is passed over, so a second landing doesn't start a
            // second Delay.
            case { isTempBlock: true, isAnimating: false } cardboard:
                cardboard.StartRoutine(cardboard.Delay());
                break;
            case { isBomb: true } jack:
                jack.Blast();
                break;
            // At a count of zero the chute takes nothing more.
            case { isDestroyer: true, DestroyableCount: > 0 } chute:
                selfDestroy(canCount: true, chute);
                chute.Swallow();
                break;
            case { isTrap: true }:
                canClick = false;
                break;
            case { MagnetBox: not null } magnetSwitch:
                Press(magnetSwitch);
                break;
        }
    }

    IEnumerator Delay()
    {
        isAnimating = true;
        BlastAnimation?.Trigger("play");
        BlastSound?.StartPlayingAudio(0);
        yield return Wait.Seconds(CardboardHolds);
        while (manager.Awaited is { Hasty: true } move && (move.Row + 1, move.Col) == (i, j)) yield return Wait.Frame;
        manager.removeValuesFromMatrix(this);
        isAnimating = false;
        if (BlastEffect is { } scraps) manager.addToTempBoxes(scraps, Object.WorldAt);
        // Gravity is asked for after the cell is emptied, and only if a box stands directly above.
        if (manager.getBox(i - 1, j) is not null) manager.ApplyGravity();
        Object.Hide();
    }

    void Blast()
    {
        // A jack at (4, 4) takes rows 3 to 5 and columns 3 to 5, itself and the box on it
        // included; OfType drops empty cells.
        manager.DestroyMatchedBoxes([.. GameData.Cells.Where(cell => Math.Abs(cell.Row - i) <= 1 && Math.Abs(cell.Col - j) <= 1)
            .Select(cell => manager.getBox(cell.Row, cell.Col)).OfType<Box>()]);
        manager.ApplyGravity();
    }

    void Swallow()
    {
        DestroyableCount--;
        ShowCount();
        Bounce();
        // From 2 the count goes to 1 and the chute stays; from 1 it goes to 0, and a full chute
        // takes over the same i and j.
        if (DestroyableCount > 0) return;
        selfDestroy(canCount: true);
        var full = manager.addToTempBoxes(manager.levelObjects[Codes.FullChute], Centre);
        full.Scale = Vec.One * manager.screenGrid.cellWidth;
        full.Get<Box>()!.Begin(manager, i, j);
    }

    void ShowCount() => CountText?.Text = $"{DestroyableCount}";
}
