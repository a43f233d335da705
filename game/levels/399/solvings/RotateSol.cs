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
    // When the last animal arrived, each had read its own home.
    bool areHome;

    public List<DragObject_399> allDragObject = [];
    public List<Placer_399> Markers = [];

    /// <summary>By the id of the marker that leads there.</summary>
    [AsLongAs(nameof(allDragObject))] public List<RotateSolSlot> allInformations = [];

    /// <summary>Said to a tap on an animal that has moved in.</summary>
    public string StaysText = "";

    public RotateSol() => TurnSeconds = 0.25f;

    protected override float EndSeconds => 0;

    // A turn alone never wins: only an animal that arrives does.
    protected override bool IsSolved => areHome;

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
        areHome = false;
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
        if (IsMoving) EndTurn();
        else if (!MayAct()) return;
        if (animal.IsHome)
        {
            BaseLevelManager.ShowAlphaText(StaysText);
            return;
        }
        Sound(PuzzleSound.Press);
        var home = allInformations[animal.currentId];
        if (home.isCenterFull) Refuse(home.centerPoint);
        else
        {
            home.isCenterFull = true;
            animal.WalkInto(home.centerPoint, Arrived);
        }
    }

    // Who taps an animal while the disc still turns means the marker that it will stand on.
    void EndTurn() => Dials.ForEach(disc =>
    {
        disc.Turning?.Finish();
        Turned(disc);
    });

    // No move of the puzzle: the disc and the other animals needn't wait for it.
    void Arrived()
    {
        areHome = allDragObject.TrueForAll(animal => animal.currentId == animal.finalId);
        if (!areHome) return;
        LayOutSolved();
        if (Object.ShownInScene) Settle(); // Otherwise it is judged when it is opened again.
    }
}
