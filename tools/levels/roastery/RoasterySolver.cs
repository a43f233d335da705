using Zeza.Engine;
using Zeza_Common.Zeza_Extra_3;

namespace Zeza.Tools;

/// <summary>Plays a stage in the game itself, as a careful player would, and keeps the presses if they also win early and late.</summary>
internal sealed class RoasterySolver(Headless player, StageLayout layout)
{
    const string Scene = "Zeza_EarnedCoins_P3";
    const float Slack = 0.2f, LongestDelay = 14, LongestPlay = 120, Thinking = 0.3f;

    /// <summary>A gate, how far its wheel must have travelled, and the wheel or tin that then gets the bean.</summary>
    sealed record Way(int Wheel, bool Left, float Travelled, StageLayout.Part To);

    /// <summary>How far each moving part is from home, frame by frame.</summary>
    readonly Dictionary<StageLayout.Part, List<float>> tracks = [];

    Manager stage = null!;

    float Now => (float)(player.Stage.Time.Now - stage.Began);

    /// <summary>Writes the solution into the layout, with more time between the beans if it needs that.</summary>
    public void Solve()
    {
        Watch();
        if (stage.IsCleared) throw new InvalidOperationException("A stage wins itself.");
        for (; layout.Delay <= LongestDelay; layout.Delay++)
            foreach (float lead in tracks.Count == 0 ? [0] : (float[])[0, 0.2f, -0.2f])
            {
                layout.Solution = Play(lead);
                if (stage.IsCleared && Wins(_ => -1) && Wins(_ => 1) && Wins(press => press % 2 * 2 - 1) && Wins(press => 1 - press % 2 * 2)) return;
            }
        throw new InvalidOperationException($"A stage has no solution; the last try ended after {layout.Solution.Count} presses.");
    }

    void Begin()
    {
        player.Open(Scene);
        var game = player.Stage.Find.First<ZezaBallBinManager>()!;
        game.PutUp(layout);
        stage = game.Current!;
    }

    // Doing nothing: it must not win, and it shows how the parts move.
    void Watch()
    {
        Begin();
        var moving = layout.Wheels.Concat(layout.Tins).Zip(stage.allWheels.Concat<Component>(stage.allBuckets))
            .Where(one => one.First.Travel != 0).ToList();
        foreach (var (part, _) in moving) tracks[part] = [];
        while (Now < (moving is [] ? layout.Delay * (layout.Beans.Count + 1) : LongestPlay + 3))
        {
            foreach (var (part, thing) in moving) tracks[part].Add(thing.Object.At.X - part.At.X);
            player.Frame();
        }
    }

    List<StageLayout.Press> Play(float lead)
    {
        Begin();
        var (presses, beans) = (new List<StageLayout.Press>(), stage.cannon.Balls);
        var (wheelOf, resting, idle) = (new int[beans.Count], new float[beans.Count], 0f);
        for (; stage.canPlay && Now < LongestPlay; player.Frame())
        {
            idle = stage.isMoving ? 0 : idle + Clock.Frame;
            var under = Enumerable.Range(0, stage.cannon.BallIndex).Where(bean => wheelOf[bean] >= 0).ToList();
            foreach (int bean in under)
                resting[bean] = stage.allWheels[wheelOf[bean]].Holds(beans[bean]) ? resting[bean] + Clock.Frame : 0;
            if (idle < 2 * Slack + 0.05f) continue;

            bool IsEmpty(int wheel) => !under.Exists(bean => wheelOf[bean] == wheel);
            var (moved, way) = under.Where(bean => resting[bean] > Thinking + Slack)
                .SelectMany(bean => Ways(wheelOf[bean]).Where(way => Leads(way, beans[bean].colorCode)).Select(way => (Bean: bean, Way: way)))
                .FirstOrDefault(move => IsEmpty(layout.Wheels.IndexOf(move.Way.To)) && Linked(move.Way).All(IsEmpty) && IsInTime(move.Way, lead));
            if (way is null) continue;
            presses.Add(new StageLayout.Press { Wheel = way.Wheel, Left = way.Left, Seconds = MathF.Round(Now, 2) });
            Press(presses[^1]);
            (wheelOf[moved], resting[moved]) = (layout.Wheels.IndexOf(way.To), 0);
        }
        return presses;
    }

    /// <param name="late">For each press, 1 if it comes late and -1 if early.</param>
    bool Wins(Func<int, int> late)
    {
        Begin();
        foreach (var (number, press) in layout.Solution.Index())
        {
            player.PlayUntil(() => !stage.canPlay || Now >= press.Seconds + late(number) * Slack, LongestPlay);
            Press(press);
        }
        player.PlayUntil(() => !stage.canPlay, 4);
        return stage.IsCleared;
    }

    void Press(StageLayout.Press press)
    {
        stage.SelectWheel(stage.allWheels[press.Wheel]);
        stage.Open(press.Left);
    }

    IEnumerable<Way> Ways(int wheel) =>
        from left in (bool[])[true, false]
        where !stage.allWheels[wheel].Gate(left).isLocked
        from travelled in new[] { 0, layout.Wheels[wheel].Travel }.Distinct()
        let at = layout.Wheels[wheel].At + Vec.Right * travelled
        let side = left ? -1 : 1
        let to = layout.Wheels.Find(next => next.At == at + new Vec(side * RoasteryPlan.Across, -RoasteryPlan.Down))
            ?? layout.Tins.Find(tin => tin.At.X == at.X + side * RoasteryPlan.TinAside)
        where to is not null
        select new Way(wheel, left, travelled, to);

    bool Leads(Way way, int colour) =>
        way.To is StageLayout.TinPart tin ? tin.Colour == colour : Ways(layout.Wheels.IndexOf(way.To)).Any(next => Leads(next, colour));

    IEnumerable<int> Linked(Way way) => stage.allWheels[way.Wheel].Gate(way.Left).linkedGates.Where(gate => !gate.isLocked)
        .Select(gate => stage.allWheels.IndexOf(gate.Object.GetInParents<Wheel>()!));

    // A bean leaves its wheel about 0.7 s after the press, is in a tin after 1.1 s, and in the next wheel after 1.5 s.
    bool IsInTime(Way way, float lead) =>
        IsNear(layout.Wheels[way.Wheel], way.Travelled, 0.7f + lead) && IsNear(way.To, 0, (way.To is StageLayout.TinPart ? 1.1f : 1.5f) + lead);

    bool IsNear(StageLayout.Part part, float travelled, float after) => !tracks.TryGetValue(part, out var track)
        || Array.TrueForAll([after - 0.35f, after + 0.35f], then => MathF.Abs(track[(int)((Now + then) / Clock.Frame)] - travelled) < 14);
}
