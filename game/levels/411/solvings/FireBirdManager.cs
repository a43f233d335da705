namespace Zeza_Common.Zeza_Level_411;

/// <summary>The fire bird, whose feathers fit where their shapes are left on the wood.</summary>
public sealed class FireBirdManager : DragToTarget
{
    readonly HashSet<DragPiece> loosened = [];

    public FireBirdManager() => (MissGoesHome, HeardWhenLetGo) = (true, true);

    protected override float EndSeconds => 0.5f;

    // Whoever asks for help can take out again what already lies in its place.
    protected override void SetUp()
    {
        base.SetUp();
        if (Frame is SolvingManager keys) keys.OnSolvingPaidHint.Add(() => loosened.UnionWith(Pieces));
    }

    protected override bool IsFixed(DragPiece piece) => base.IsFixed(piece) && !loosened.Contains(piece);

    protected override void Placed(DragPiece piece) => loosened.Remove(piece);
}
