namespace Zeza_Common.VoviDidud;

/// <summary>The jack-in-the-box: springs when something comes to rest on it, and takes all nine cells around it along.</summary>
public sealed class Jack : Box
{
    private protected override AudioManager FarewellSound => manager.Sounds.BombBlastSound;

    internal override void Carry(LooseBox box)
    {
        var around = GameData.Cells.Where(cell => Math.Abs(cell.Row - i) <= 1 && Math.Abs(cell.Col - j) <= 1);
        manager.DestroyMatchedBoxes([.. around.Select(cell => manager.getBox(cell.Row, cell.Col)).OfType<Box>()]);
        manager.ApplyGravity();
    }
}
