using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>The home of an animal, beside the disc.</summary>
public sealed class RotateSolSlot
{
    public required SceneObject centerPoint;

    public bool isCenterFull { get; internal set; }
}

/// <summary>The animal disc on the capstan: it turns its animals past the homes, and a tap sends one into the home before it.</summary>
public sealed class RotateSol : TurnToTarget
{
    const float WalkSeconds = 0.5f, LookSeconds = 0.9f;

    public List<DragObject_399> allDragObject = [];
    public List<Placer_399> Markers = [];

    /// <summary>By the id of the marker that leads there.</summary>
    [AsLongAs(nameof(allDragObject))] public List<RotateSolSlot> allInformations = [];

    // By their keys: what is said when all homes are taken and not all are right, and to a tap on an animal that has moved in.
    public string WrongHomesText = "", StaysText = "";

    // The markers are read when a turn is over, so a tap has to wait for it too.
    public RotateSol() => TurnSeconds = 0.25f;

    protected override float EndSeconds => 0;

    // A turn alone never wins: only an animal that arrives does.
    protected override bool IsSolved => false;

    protected override void SetUp()
    {
        base.SetUp();
        foreach (var animal in allDragObject)
        {
            animal.TakeStart();
            Bind(animal.Object.Add<Button>(), () => MakeMove(animal));
            animal.Object.Add<TakesPull>();
        }
    }

    protected override void SetBack()
    {
        base.SetBack();
        allDragObject.ForEach(animal => animal.GoBack());
        allInformations.ForEach(home => home.isCenterFull = false);
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        foreach (var animal in allDragObject) animal.MoveInto(allInformations[animal.finalId].centerPoint);
    }

    protected override void Turned(Dial dial) => allDragObject.ForEach(animal => animal.CheckPoint(Markers));

    void MakeMove(DragObject_399 animal)
    {
        if (!MayAct()) return;
        if (animal.IsHome)
        {
            Say(StaysText);
            return;
        }
        Sound(PuzzleSound.Press);
        var home = allInformations[animal.currentId];
        if (home.isCenterFull) Refuse(home.centerPoint);
        else Play(Walk(animal, home));
    }

    IEnumerator Walk(DragObject_399 animal, RotateSolSlot home)
    {
        home.isCenterFull = true;
        var from = animal.Object.WorldAt;
        animal.MoveInto(home.centerPoint);
        animal.Object.WorldAt = from;
        yield return this.Together(WalkSeconds, (animal.Object, Vec.Zero));
        if (allDragObject.TrueForAll(other => other.currentId == other.finalId))
        {
            LayOutSolved();
            Solve();
        }
        else if (allDragObject.TrueForAll(other => other.IsHome))
        {
            foreach (var other in allDragObject.Where(other => other.currentId != other.finalId)) other.Object.Punch(-0.25f, LookSeconds / 2);
            Sound(PuzzleSound.Wrong);
            Say(WrongHomesText);
            yield return Wait.Seconds(LookSeconds);
            SetBack();
        }
    }

    void Say(string text)
    {
        if (Object.ShownInScene) BaseLevelManager.ShowAlphaText(text);
    }
}
