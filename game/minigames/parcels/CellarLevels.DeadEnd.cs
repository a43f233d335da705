/*
 * Watches the resting room for a dead end, and then makes the restart key pulse and glow and the
 * rule card change its text. OnFrame drives it through LookForDeadEnd; a change of try, rest or
 * loss takes the signs back and starts a new outlook from a snapshot of the board. While breath is
 * set, the signs are on and the search pauses.
 */
using Zeza.Engine;
using Zeza_Common.VoviDidud.Rules;

namespace Zeza_Common.VoviDidud;

// Where nothing helps but a new try, the restart key says so.
public sealed partial class CellarLevels
{
    static readonly Colour calling = new(1, 0.86f, 0.45f);

    (int Try, bool AtRest, bool Lost) judged;
    Outlook? outlook;
    Tween? breath;

    void LookForDeadEnd()
    {
        if (judged != (manager.Tries, manager.IsAtRest, manager.IsLost)) LookAnew();
        if (outlook is null || breath is not null) return;
        outlook.Look();
        if (outlook.IsDeadEnd) TellDeadEnd();
    }

    void TellDeadEnd()
    {
        breath = Again.ScaleTo(1.4f, 0.5f).With(Ease.InOutSine).Repeat(pingPong: true);
        Again.Get<Picture>()!.Glow = calling;
        Rule.LocalizationKey = "Parcels_Stuck";
        Rule.Object.Parent!.Punch(0.15f, 0.5f);
    }

    void LookAnew()
    {
        judged = (manager.Tries, manager.IsAtRest, manager.IsLost);
        ForgetDeadEnd();
        // A lost try never counts as at rest, so it gets no outlook either.
        outlook = judged.AtRest ? new Outlook(RoomAsItIs()) : null;
    }

    void ForgetDeadEnd()
    {
        if (breath is null) return;
        breath.Kill();
        breath = null;
        // The killed tween may have stopped at any size up to 1.4.
        Again.Scale = Vec.One;
        Again.Get<Picture>()!.Glow = null;
        Rule.LocalizationKey = "Parcels_Rule";
    }

    Room RoomAsItIs()
    {
        var cells = GameData.Cells.ToArray();
        var boxes = Array.ConvertAll(cells, cell => manager.getBox(cell.Row, cell.Col));
        // The arrays run row by row, so a held box in row 1, column 3 is passed as index 15.
        return new Room(
            Array.ConvertAll(boxes, box => box is Chute { DestroyableCount: 1 } ? Codes.Chute : box?.code ?? Codes.Empty),
            Array.ConvertAll(cells, cell => manager.getPropsBox(cell.Row, cell.Col)?.code ?? Codes.Empty),
            boxes.Index().Where(box => box.Item is LooseBox { IsHeld: true }).Select(box => box.Index));
    }
}
