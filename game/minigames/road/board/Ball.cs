using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>Bruno's car: it drives from the middle of one tile to the next, and takes the stars it meets.</summary>
public sealed class Ball : Component, ITriggered
{
    public const string StarTag = "star-collectable";

    // The picture is towed this far behind, in the car's own units: so it takes a bend as a curve.
    const float Tow = 26;

    public float movSpeed = 3;
    public required SceneObject Look, Cabin, Lamps;
    public required Particles Exhaust;

    readonly Queue<SceneObject> waypoints = [];
    GameManager game = null!;
    Vec towed;
    float driven;

    public bool move { get; private set; }

    internal void Roll(GameManager board, IEnumerable<SceneObject> road)
    {
        foreach (var waypoint in road) waypoints.Enqueue(waypoint);
        game = board;
        move = true;
        towed = Object.WorldAt;
        Lamps.FadeTo(1, 0.2f);
        Exhaust.Play();
    }

    protected override void OnFrame()
    {
        if (move) FollowPath();
    }

    void FollowPath()
    {
        var direction = waypoints.Peek().WorldAt - Object.WorldAt;
        var at = Vec.MoveTowards(Object.WorldAt, waypoints.Peek().WorldAt, movSpeed * Stage.Time.Delta);
        bool arrived = at == waypoints.Peek().WorldAt;
        Object.WorldAt = at;
        Face(direction);
        Trail();
        if (!arrived) return;
        waypoints.Dequeue();
        if (waypoints.Count > 0) return;
        move = false;
        Exhaust.Stop();
        Look.MoveLocalTo(Vec.Zero, 0.35f).With(Ease.OutBack);
        Look.TurnTo(0, 0.2f);
        Cabin.MoveLocalTo(Vec.Zero, 0.2f);
        game.FinishLevel();
    }

    public void findDireaction(float startX, float startY, float endX, float endY) => Face(new Vec(endX - startX, endY - startY));

    // It drives right, left, up and down only; a slanting way leaves it as it stands.
    void Face(Vec direction)
    {
        float way = MathF.Round(direction.Angle / 90) * 90;
        if (direction.Length > 0.001f && MathF.Abs(direction.Angle - way) < 1) Object.Turn = way;
    }

    void Trail()
    {
        float length = Tow * Object.WorldScale.X / SceneObject.CanvasUnitsInWorld;
        var ahead = Object.WorldAt - towed;
        if (ahead.Length > length) towed = Object.WorldAt - ahead.Unit * length;
        Look.WorldAt = towed;
        if (ahead.Length > 0.001f) Look.WorldTurn = ahead.Angle;
        driven += Stage.Time.Delta;
        Cabin.At = new Vec(0, -5 * Vec.FromAngle(Look.Turn).Y + 0.5f * MathF.Sin(driven * 30));
    }

    void ITriggered.OnTriggerEnter(Collider other)
    {
        if (move && other.Object.Tag == StarTag) game.Collect(other.Object);
    }
}
