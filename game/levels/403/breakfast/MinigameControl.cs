using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>Five tables to lay, one after the other. When the sand has run out, the present one is cleared again.</summary>
public sealed class MinigameControl : DragToTarget
{
    const float PauseSeconds = 0.5f;

    float timeLeft;

    /// <summary>The tables; each holds its own pieces.</summary>
    public List<SceneObject> Stages = [];

    /// <summary>One for each table, lit when that is laid.</summary>
    public List<SceneObject> Lamps = [];

    /// <summary>The time that a table allows.</summary>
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
        Begin(0);
    }

    protected override void Placed(DragPiece piece)
    {
        if (!OnTable.All(other => other.IsRight)) return;
        Lamps[stagecount].Show();
        OnStageLaid.Raise();
        if (stagecount + 1 < Stages.Count) Play(GoOn());
    }

    IEnumerator GoOn()
    {
        yield return Wait.Seconds(PauseSeconds);
        Begin(stagecount + 1);
    }

    void Begin(int stage)
    {
        (stagecount, timeLeft) = (stage, StageSeconds);
        foreach (var (place, table) in Stages.Index())
        {
            table.Shown = place == stage;
            Lamps[place].Shown = place < stage;
        }
    }

    protected override void OnFrame()
    {
        if (!CanPlay) return;
        timeLeft -= Stage.Time.Delta;
        if (timeLeft <= 0) ResettheStage();
        float share = timeLeft / StageSeconds;
        (SandLeft.Scale, SandRun.Scale) = (Vec.One * MathF.Sqrt(share), new Vec(1, 1 - share));
    }

    void ResettheStage()
    {
        timeLeft = StageSeconds;
        foreach (var piece in OnTable) Put(piece, null, 0.3f);
        OnTimeUp.Raise();
    }
}
