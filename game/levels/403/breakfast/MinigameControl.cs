using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Five tables to lay, one after the other. Whenever the sand has run out, the present one is cleared again.</summary>
public sealed class MinigameControl : DragToTarget
{
    const float PauseSeconds = 0.5f;

    float timeLeft;

    /// <summary>The tables; each holds its own pieces.</summary>
    public List<SceneObject> Stages = [];

    /// <summary>One for each table, lit when that is laid.</summary>
    public List<SceneObject> Lamps = [];

    /// <summary>The time in which the sand runs out; the next table has what is left of it.</summary>
    public float StageSeconds = 60;

    // They shrink and grow with the time.
    public required SceneObject SandLeft, SandRun;

    public SceneEvent OnStageLaid = new(), OnTimeUp = new();

    public int stagecount { get; private set; }

    protected override float EndSeconds => PauseSeconds;

    IEnumerable<DragPiece> OnTable => Pieces.Where(piece => piece.Piece.IsBelow(Stages[stagecount]));

    // Things of one kind may change places.
    protected override IEnumerable<SceneObject> PlacesFor(DragPiece piece) =>
        OnTable.Select(other => other.Target!).Where(place => place == piece.Target || place.Tag != "" && place.Tag == piece.Target!.Tag);

    protected override void SetBack()
    {
        base.SetBack();
        (stagecount, timeLeft) = (0, StageSeconds);
        ShowTable();
    }

    protected override void Placed(DragPiece piece)
    {
        if (!OnTable.All(other => other.IsRight)) return;
        Lamps[stagecount].Show();
        OnStageLaid.Raise();
        if (stagecount + 1 == Stages.Count) return;
        stagecount++;
        Play(GoOn());
    }

    IEnumerator GoOn()
    {
        yield return Wait.Seconds(PauseSeconds);
        ShowTable();
    }

    void ShowTable()
    {
        Stages.ShowOnly(stagecount);
        Lamps.ShowFirst(stagecount);
    }

    protected override void OnFrame()
    {
        if (IsPaused || IsWin) return;
        timeLeft -= Stage.Time.Delta;
        if (timeLeft <= 0) ResettheStage();
        float share = timeLeft / StageSeconds;
        (SandLeft.Scale, SandRun.Scale) = (Vec.One * MathF.Sqrt(share), new Vec(1, 1 - share));
    }

    void ResettheStage()
    {
        timeLeft = StageSeconds;
        foreach (var piece in OnTable) Put(piece, null);
        OnTimeUp.Raise();
    }
}
