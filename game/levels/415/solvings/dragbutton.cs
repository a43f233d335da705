using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The bent curtain rod. A rolling pin pushes up its dip, and the dip comes back elsewhere, until the fifth push.</summary>
public sealed class @dragbutton : DragToTarget
{
    const float RestSeconds = 0.5f;

    /// <summary>How the rod looks before each push, and at last.</summary>
    static readonly int[] Looks = [0, 1, 2, 1, 3, 4];

    /// <summary>The looks of the rod: four with a dip, and straight.</summary>
    public required List<SceneObject> depths;

    /// <summary>For each look with a dip the place where that lies.</summary>
    public required List<SceneObject> targetpointdepth;

    /// <summary>One comes on with each push.</summary>
    public required List<SceneObject> progressbar;

    public @dragbutton() => (PlacedCanMove, HeardWhenLetGo) = (true, true);

    /// <summary>The pushes so far.</summary>
    public int ballcount1 { get; private set; }

    DragPiece Pin => Pieces[0];

    protected override float EndSeconds => 0;
    protected override bool IsSolved => ballcount1 == progressbar.Count;

    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) => [targetpointdepth[Looks[ballcount1]]];

    protected override void SetBack()
    {
        base.SetBack();
        ShowPushes(0);
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        ShowPushes(progressbar.Count);
    }

    protected override void Placed(DragPiece piece) => Play(movenew());

    // The pin stays where it has pushed, and goes back there from everywhere else.
    IEnumerator movenew()
    {
        yield return Wait.Seconds(RestSeconds);
        Pin.Home = Pin.Piece.At;
        Put(Pin, null);
        ShowPushes(ballcount1 + 1);
        Sound(PuzzleSound.Press);
    }

    void ShowPushes(int pushes)
    {
        ballcount1 = pushes;
        depths.ShowOnly(Looks[pushes]);
        progressbar.ShowFirst(pushes);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (progressbar.Count != Looks.Length - 1) yield return $"it takes {Looks.Length - 1} pushes, but there are {progressbar.Count} lamps";
        if (depths.Count <= Looks.Max()) yield return "a look of the rod is missing";
    }
}
