using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>A knitting needle, the hole it belongs into, and the number of its wool.</summary>
public sealed class ColouredStick
{
    public required SceneObject colSticks, colSticksEndPositions;
    public int Colour;

    internal Vec Start;
}

/// <summary>The needle box: a pointer goes round over fields of wool, and a press counts when it stands on the next needle's.</summary>
public sealed class L20QivPuzz2Manager : PuzzleFamily
{
    const float ThrownBack = 15, SlideSeconds = 1;

    public required SceneObject needle;
    public required Button Press;

    /// <summary>The needles in the order in which they go in.</summary>
    public required List<ColouredStick> Sticks;

    /// <summary>The wool of each field, clockwise from the top.</summary>
    public required List<int> Fields;

    /// <summary>Degrees in a second.</summary>
    public float rotationSpeed = 0.5f;
    public bool isRotate;

    float start;

    /// <summary>How many needles are in.</summary>
    public int colorCount { get; private set; }

    /// <summary>The wool under the pointer's tip.</summary>
    public int FieldColour => Fields[(int)((360 - needle.Turn) % 360 / (360f / Fields.Count)) % Fields.Count];

    protected override float EndSeconds => 0.5f;
    protected override bool PressSoundsOn => true;
    protected override bool IsSolved => colorCount == Sticks.Count;

    protected override void SetUp()
    {
        start = needle.Turn;
        foreach (var stick in Sticks) stick.Start = stick.colSticks.At;
        Bind(Press, ReverseNeedle);
    }

    protected override void SetBack()
    {
        needle.Turn = start;
        Put(0);
    }

    protected override void LayOutSolved()
    {
        Put(Sticks.Count);
        foreach (var stick in Sticks) stick.colSticks.Shown = !IsSkipped;
    }

    void Put(int count)
    {
        colorCount = count;
        foreach (var (place, stick) in Sticks.Index()) stick.colSticks.At = place < count ? stick.colSticksEndPositions.At : stick.Start;
    }

    protected override void OnFrame()
    {
        if (isRotate && !IsPaused) needle.Turn -= rotationSpeed * Stage.Time.Delta;
    }

    void ReverseNeedle()
    {
        Sound(PuzzleSound.Press);
        Press.Object.Punch(-0.1f, 0.4f);
        if (!MayAct()) return;
        int colour = FieldColour;
        needle.Turn += ThrownBack;
        if (colour == Sticks[colorCount].Colour) Play(MoveStick(Sticks[colorCount], colorCount + 1));
        else
        {
            Refuse(null);
            if (colorCount > 0) Play(MoveStick(Sticks[colorCount - 1], colorCount - 1));
        }
    }

    IEnumerator MoveStick(ColouredStick stick, int count)
    {
        bool forward = count > colorCount;
        colorCount = count;
        Sound(PuzzleSound.Move);
        yield return stick.colSticks.MoveLocalTo(forward ? stick.colSticksEndPositions.At : stick.Start, SlideSeconds);
        PlayEffect("piece_snaps_in");
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var (number, stick) in Sticks.Index())
            if (!Fields.Contains(stick.Colour)) yield return $"no field has the wool of needle {number}";
        if (!isRotate || rotationSpeed <= 0) yield return "the pointer stands still";
    }
}
