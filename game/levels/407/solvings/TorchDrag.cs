namespace Zeza_Common.Zeza_Level_407;

/// <summary>The torch in the dark corner, which shines on nothing until it hangs on the hook.</summary>
public sealed class TorchDrag : DragToTarget
{
    public TorchDrag() => Reach = 0.5f;

    protected override float EndSeconds => 0;

    protected override void Missed(DragPiece piece) => BaseLevelManager.ShowAlphaText("L407_Corner_Laid");
}
