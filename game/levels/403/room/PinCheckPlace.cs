namespace Zeza_Common.Zeza_Level_403;

/// <summary>The last face of the chest: any pin fits any hole, but only some holes are equally deep.</summary>
public sealed class PinCheckPlace : DragToTarget
{
    /// <summary>The key of what is said when all pins are in, but not in the right holes.</summary>
    public string UnevenText = "";

    public PinCheckPlace() => (PlacedCanMove, HeardWhenLetGo) = (true, true);

    protected override float EndSeconds => 0;

    protected override void Placed(DragPiece piece)
    {
        if (!IsSolved && Pieces.TrueForAll(pin => pin.Place is not null)) BaseLevelManager.ShowAlphaText(UnevenText);
    }
}
