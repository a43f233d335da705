using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Common.Zeza_Level_QZ_19;

/// <summary>The message tubes: hatch by hatch a capsule is led through the pipes to the way out, on one board and then on another.</summary>
public sealed class Manager : PuzzleFamily
{
    // From the capsule's last start to the end of its board, if it has arrived by then.
    const float BoardSeconds = 1;

    public required List<SceneObject> levels;

    /// <summary>For each board its capsule, and the hatch where it begins.</summary>
    [AsLongAs(nameof(levels))] public required List<Player> players;
    [AsLongAs(nameof(levels))] public required List<Portels> startPortels;

    /// <summary>In world units a second.</summary>
    public required float speed;

    /// <summary>How many capsules have found the way out.</summary>
    public int winCount { get; private set; }

    protected override float EndSeconds => IsSkipped ? 0 : 0.5f;
    protected override bool IsSolved => winCount == levels.Count;

    IEnumerable<Portels> Hatches => levels.SelectMany(board => board.GetInChildren<Portels>(hiddenToo: true));

    protected override void SetUp()
    {
        foreach (var hatch in Hatches) hatch.Object.Get<Button>()!.Pressed += () => Call(hatch);
    }

    protected override void SetBack()
    {
        winCount = 0;
        foreach (var (player, start) in players.Zip(startPortels)) Put(player, start);
        ShowBoard(0);
    }

    protected override void LayOutSolved()
    {
        foreach (var hatch in Hatches.Where(hatch => hatch.Finish)) Put(hatch.player, hatch);
        ShowBoard(levels.Count - 1);
    }

    void ShowBoard(int number) => levels.ShowOnly(number);

    static void Put(Player player, Portels hatch) => player.Object.At = (player.currentPoint = hatch).Object.At;

    void Call(Portels hatch)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        int way = hatch.connectionPortels.IndexOf(hatch.player.currentPoint);
        if (way == -1) Refuse(hatch.Object);
        else Play(Walk(hatch, hatch.allPoints[way].Points));
    }

    IEnumerator Walk(Portels hatch, List<Vec> way)
    {
        double next = Stage.Time.Now + BoardSeconds;
        Sound(PuzzleSound.Move);
        var capsule = hatch.player.Object;
        hatch.player.currentPoint = hatch;
        foreach (var point in way.AsEnumerable().Reverse().Append(hatch.Object.At)) yield return capsule.MoveAtSpeed(capsule.Parent!.ToWorld(point), speed);
        if (!hatch.Finish) yield break;
        winCount++;
        yield return Wait.Seconds((float)Math.Max(0, next - Stage.Time.Now));
        if (!IsSolved) ShowBoard(winCount);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var hatch in Hatches)
            foreach (var from in hatch.connectionPortels.Where(from => from.player != hatch.player))
                yield return $"{hatch.Object.Name} is reached from another board, by {from.Object.Name}";
    }
}
