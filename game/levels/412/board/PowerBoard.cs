using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412.Puzzle;

/// <summary>The plugs of the power board. With each exchange the switch in the middle turns by a fifth, and it has to end where it began.</summary>
public sealed class Manager : TwoClickSwap
{
    // In world units a second.
    const float GlideSpeed = 6;

    const float TurnSeconds = 1;

    int exchanges;

    /// <summary>The switch.</summary>
    public required SceneObject center;

    /// <summary>The key of what is said when every plug is right and the switch isn't.</summary>
    public required string NotHomeKey;

    public Manager() => Layout = SwapLayout.Ring;

    protected override bool CoversLevel => true;

    bool IsHome => exchanges % Pieces.Count == 0;

    protected override bool IsSolved => base.IsSolved && IsHome;

    // The plugs stand in a ring, all as far from the next.
    protected override void SetUp()
    {
        base.SetUp();
        moveDuration = Vec.Distance(Pieces[0].button.Object.WorldAt, Pieces[1].button.Object.WorldAt) / GlideSpeed;
    }

    protected override void SetBack()
    {
        base.SetBack();
        center.Turn = exchanges = 0;
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        center.Turn = exchanges = 0;
    }

    protected override void Swapping()
    {
        Select(null);
        exchanges++;
        Play(center.TurnTo(exchanges * 360f / Pieces.Count, TurnSeconds));
    }

    /// <summary>Covers the level, or uncovers it, for scenes that bind it.</summary>
    public void PuzzleBlockPanelControl(bool value) => BaseLevelManager.SetFullScreenCanvasState(value);

    protected override void Rested()
    {
        if (base.IsSolved && !IsHome) BaseLevelManager.ShowAlphaText(NotHomeKey);
    }
}
