using Zeza.Engine;
using Zeza_Common.VoviDidud.Rules;

namespace Zeza_Common.VoviDidud;

// Where nothing helps but a new try, the restart key says so.
public sealed partial class CellarLevels
{
    (int Try, bool AtRest, bool Lost) judged;
    Outlook? outlook;
    Tween? breath;

    void LookForDeadEnd()
    {
        if (judged != (manager.Tries, manager.IsAtRest, manager.IsLost)) LookAnew();
        if (outlook is null || breath is not null) return;
        outlook.Look();
        if (outlook.IsDeadEnd) breath = Again.ScaleTo(1.25f, 0.6f).With(Ease.InOutSine).Repeat(pingPong: true);
    }

    void LookAnew()
    {
        judged = (manager.Tries, manager.IsAtRest, manager.IsLost);
        KeepRound();
        breath?.Kill();
        breath = null;
        Again.Scale = Vec.One;
        outlook = judged.AtRest ? new Outlook(RoomAsItIs()) : null;
    }

    Room RoomAsItIs()
    {
        var cells = GameData.Cells.ToArray();
        var boxes = Array.ConvertAll(cells, cell => manager.getBox(cell.Row, cell.Col));
        return new Room(
            Array.ConvertAll(boxes, box => box is Chute { DestroyableCount: 1 } ? Codes.Chute : box?.code ?? Codes.Empty),
            Array.ConvertAll(cells, cell => manager.getPropsBox(cell.Row, cell.Col)?.code ?? Codes.Empty),
            boxes.Index().Where(box => box.Item is LooseBox { IsHeld: true }).Select(box => box.Index));
    }
}
