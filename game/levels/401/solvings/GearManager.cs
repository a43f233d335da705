using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>The gear box: gears slide along slots for as long as they are held, until one sits on each worn peg, whichever it is.</summary>
public sealed class GearManager : MovablePointsPuzzle
{
    /// <summary>The places that need a gear.</summary>
    public List<int> Correctorders = [];

    /// <summary>Begin to turn when the gears mesh.</summary>
    public List<Animator> Rotateobjs = [];

    /// <summary>The last gear, which has a colour of its own, as it is seen from outside on the last of the <see cref="Correctorders"/>: it sits wherever the player has put it.</summary>
    public List<SceneObject> LastGearOutside = [];

    public GearManager() => (Moment, GlideSeconds) = (SwipeMoment.WhileHeld, 0.4f);

    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => 0.5f;
    protected override bool IsSolved => Correctorders.TrueForAll(place => PieceOn(place) is not null);

    protected override void LayOutSolved()
    {
        foreach (var (gear, place) in PieceScript.Zip(Correctorders)) Put(gear, place);
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        Rotateobjs.ForEach(works => works.Trigger("0"));
        var gear = PieceScript[^1];
        if (!Correctorders.Contains(gear.CurrentPlace)) return; // It was skipped.
        var way = PointsObj[gear.CurrentPlace].At - PointsObj[Correctorders[^1]].At;
        foreach (var seen in LastGearOutside) seen.At += way * (seen.Size.X / gear.Object.Size.X);
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(Correctorders.Count == PieceScript.Count ? [] : ["there must be a gear for each of the Correctorders"]);
}
