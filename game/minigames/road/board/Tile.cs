using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>A slab of the moor road.</summary>
public sealed class Tile : Component, IHoverable
{
    /// <summary>Of a slide, in world units a second.</summary>
    public const float movSpeed = 15;

    const float Bottom = -20, Small = 0.1f, Growth = 3;

    static readonly Colour Hovered = new(1, 0.92f, 0.7f);

    public bool isStartTile, isGoalTile, isFixed, isSolid, isRotatable;
    public ConnectionPoint? connectionPoint1, connectionPoint2;
    public float rotationSpeed = 900;

    /// <summary>What grows and shakes; the road's ends stay where they are meanwhile.</summary>
    public required SceneObject Look;
    public required Picture Ground;

    /// <summary>The ground of a tile that turns, and of one that is fixed.</summary>
    public Image? Turntable, Bolted;

    /// <summary>Its star, if it has one, and what else keeps its feet down however the tile is turned.</summary>
    public SceneObject? Star;
    public List<SceneObject> Upright = [];

    public bool connected { get; internal set; }
    public bool rotating { get; private set; }
    public bool HasStar => Star is { Shown: true };

    bool CanBeTaken => (!isFixed || isRotatable) && Object.GetInParents<GameManager>() is { isWin: false };

    bool IPointerHandler.ShowsHand => CanBeTaken;
    void IHoverable.OnEnter(PointerEvent e) => Ground.Glow = CanBeTaken ? Hovered : null;
    void IHoverable.OnLeave(PointerEvent e) => Ground.Glow = null;

    protected override void OnCreated()
    {
        var special = isRotatable ? Turntable : isFixed ? Bolted : null;
        if (special is not null) Ground.Image = special;
        StandUp();
        if (isStartTile || isGoalTile) return;
        (Look.Alpha, Look.Scale) = (0, Vec.One * Small);
        float randomTime = 0.2f + 0.4f * Stage.Chance.NextSingle();
        Look.FadeTo(1, 0.05f).Delay(randomTime);
        Look.ScaleTo(1, (1 - Small) / Growth).With(Ease.OutBack).Delay(randomTime);
    }

    protected override void OnFrame()
    {
        if (Get<Body>() is not { } body || Object.WorldAt.Y > Bottom) return;
        Object.WorldAt = new Vec(Object.WorldAt.X, Bottom);
        body.Remove();
    }

    public bool IsConnected() => connected = connectionPoint1?.connectedTile is not null && connectionPoint2 is not { connectedTile: null };

    public void BeginRotation()
    {
        if (rotating) return;
        rotating = true;
        float from = Object.Turn;
        this.Tween(90 / rotationSpeed, () => share =>
        {
            Object.Turn = from - 90 * share;
            StandUp();
        }).Then(() => rotating = false);
    }

    internal void Shake()
    {
        if (!Stage.Tweens.IsMoving(Look)) Look.Shake(new Vec(10, 0).Turned(-Object.Turn), 0.35f, swings: 3);
    }

    /// <summary>Leans a little each way, one after the other, and back.</summary>
    internal void Lean(List<Vec> ways)
    {
        if (Stage.Tweens.IsMoving(Look)) return;
        var leaning = this.Sequence();
        foreach (var way in ways)
            leaning.Next(Look.MoveLocalTo(way.Turned(-Object.Turn) * 26, 0.14f).With(Ease.OutQuad)).Next(Look.MoveLocalTo(Vec.Zero, 0.16f).With(Ease.InOutSine));
    }

    internal void Settle()
    {
        if (!Stage.Tweens.IsMoving(Look)) Look.Punch(-0.05f, 0.25f);
    }

    internal void FlyOff()
    {
        Object.Order = 148;
        var body = Object.Add<Body>();
        float inwards = Object.WorldAt.X > 0 ? -1 : 1;
        float aside = 2 + 4 * Stage.Chance.NextSingle(), up = 4 + 4 * Stage.Chance.NextSingle();
        body.Push(new Vec(aside * inwards, up));
        body.Spin = 360;
    }

    void StandUp() => Upright.ForEach(thing => thing.Turn = -Object.Turn);
}
