using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace ZezaCommon.Level402;

/// <summary>The toy road: four right turns of its one tile bring a lorry into the tunnel and three cars into their garage.</summary>
public sealed class Manager : TurnToTarget
{
    const float Unit = 22.5f, ShortestPress = 0.2f, FailSeconds = 2, TunnelSeconds = 0.5f, ParkSeconds = 0.4f;
    const int CarsToPark = 3;

    // For each step: the checks of which one must pass, and how long its drive takes.
    static readonly (int[] Checks, float Seconds)[] Sequence = [([0, 1], 1.5f), ([2], 1.5f), ([3], 4), ([4], 4)];

    (SceneObject Group, Vec At, float Turn)[] starts = [];
    int count, curangle, winCount;
    bool toJudge;

    // Stands on the tile, and turns with it.
    SceneObject? rider;

    public required SceneObject Tile;
    public List<RoadCheck> Checks = [];

    /// <summary>The lorry, and the cars that come out of the tunnel for it.</summary>
    public required SceneObject cars, cars2;

    /// <summary>Where each step's drive ends: on the tile, in the tunnel, on the tile, at the garage.</summary>
    public List<SceneObject> Stops = [];

    public List<CarsWinPoint> carsWinPoints = [];
    public required SceneObject Finish;

    /// <summary>What stops the lorry, and what stops the cars.</summary>
    public required SceneObject failObject1, failObject2;

    public required SoundSource Driving;

    protected override float EndSeconds => IsSkipped ? 1 : 0.8f - ParkSeconds; // from the end of the last drive on
    protected override bool IsSolved => winCount == CarsToPark;

    protected override void SetUp()
    {
        Dials = [new Dial { Part = Tile, Dragged = true }];
        starts = [(cars, cars.At, cars.Turn), (cars2, cars2.At, cars2.Turn)];
        foreach (var car in carsWinPoints) car.Start = car.Object.At;
        base.SetUp();
    }

    protected override void SetBack()
    {
        base.SetBack();
        ClearRoad();
    }

    void ClearRoad()
    {
        CancelCalls(ClearRoad);
        CancelCalls(LeaveTunnel);
        Driving.Stop();
        count = 0;
        curangle = 0;
        winCount = 0;
        toJudge = false;
        rider = null;
        foreach (var (group, at, turn) in starts)
        {
            group.At = at;
            group.Turn = turn;
            group.Shown = group == cars;
        }
        foreach (var car in carsWinPoints) car.Object.At = car.Start;
        failObject1.Hide();
        failObject2.Hide();
    }

    protected override void LayOutSolved()
    {
        SetBack();
        Put(Dials[0], Checks[^1].correctArrowPos * Unit);
        cars.Hide();
        cars2.Shown = true;
        cars2.At = Stops[^1].At;
        cars2.Turn = Tile.Turn;
        foreach (var car in carsWinPoints) car.Object.WorldAt = car.carWinPoint.WorldAt;
    }

    protected override void OnFrame() => rider?.Turn = Tile.Turn;

    protected override void Turned(Dial dial) => toJudge = true;

    // Judged here and not when the tile comes to rest, so that a turn that is cut off sends nobody on his way.
    public override void CheckWin()
    {
        if (!toJudge)
        {
            base.CheckWin();
            return;
        }
        toJudge = false;
        if (failObject1.Shown || failObject2.Shown) ClearRoad(); // He didn't wait for it.
        var dial = Dials[0];
        if (dial.HeldSeconds >= ShortestPress) curangle = (int)(dial.Angle / Unit);
        ClockDir? checkWise = dial.Swept switch { < 0 => ClockDir.Clockwise, > 0 => ClockDir.AntiClockwise, _ => null };
        bool passes = Sequence[count].Checks.Any(check => Checks[check].correctArrowPos == curangle && Checks[check].correctClockDir == checkWise);
        if (passes) Play(Drive(count++));
        else Fail();
    }

    IEnumerator Drive(int step)
    {
        var group = step < 2 ? cars : cars2;
        (group.Turn, rider) = (Tile.Turn, null);
        Driving.Play(0);
        yield return this.Together(Sequence[step].Seconds, (group, Stops[step].At));
        Driving.Stop();
        if (step % 2 == 0) rider = group;
        else if (group == cars) EnterTunnel();
        else yield return Park();
    }

    // The tile can be turned meanwhile.
    void EnterTunnel()
    {
        cars.Hide();
        After(TunnelSeconds, LeaveTunnel);
    }

    void LeaveTunnel()
    {
        cars2.Show();
        PlaySound(1);
    }

    IEnumerator Park()
    {
        var arrived = carsWinPoints.FindAll(car => Finish.Holds(car.Object.WorldAt));
        yield return this.Together(ParkSeconds, [.. arrived.Select(car => (car.Object, cars2.FromWorld(car.carWinPoint.WorldAt)))]);
        (winCount, Dials[0].IsFixed) = (arrived.Count, true);
    }

    void Fail()
    {
        Sound(PuzzleSound.Wrong);
        Put(Dials[0], 0);
        (count < 2 ? failObject1 : failObject2).Show();
        After(FailSeconds, ClearRoad);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Checks.Count != 5 || Stops.Count != Sequence.Length) yield return "the road needs five Checks and four Stops";
        if (carsWinPoints.Count != CarsToPark) yield return $"the garage waits for {CarsToPark} cars";
    }
}
