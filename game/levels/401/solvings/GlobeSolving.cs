using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>The globe: it turns one way from side to side, and its lands are tapped in the order of a journey.</summary>
public sealed class GlobeSolving : OrderedClick
{
    const float TurnSeconds = 1.5f;

    /// <summary>Each holds the lands of one side, and lies around the globe's middle.</summary>
    public List<SceneObject> Sides = [];

    public required Button TurnButton;

    /// <summary>From the middle to the rim, where a side goes out of sight.</summary>
    public float Radius;

    /// <summary>The side that faces the player.</summary>
    public int Rotatecount { get; private set; }

    protected override float EndSeconds => 0.2f;
    protected override PuzzleSound? Silent => PuzzleSound.Move;

    protected override bool Takes(int number) => !IsAmongRight(number);

    protected override void SetUp()
    {
        base.SetUp();
        Bind(TurnButton, GlobeRotatefun);
        Face(0); // From now on it stays as it was turned, also when the journey begins anew.
    }

    // Who skips it sees every land alight, also those that are on no journey.
    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        if (IsSkipped) Glows.ForEach(glow => glow.Show());
    }

    protected override void Missed(int number) => Refuse(Sides[Rotatecount]);

    public void GlobeRotatefun()
    {
        if (MayAct()) Play(TurnOn());
    }

    IEnumerator TurnOn()
    {
        int next = (Rotatecount + 1) % Sides.Count;
        var (going, coming) = (Sides[Rotatecount], Sides[next]);
        PlayEffect("ball_rolls");
        yield return this.Tween(TurnSeconds, () => share =>
        {
            Put(going, -share);
            Put(coming, 1 - share);
        }).With(Ease.InOutSine);
        Face(next);
    }

    void Face(int side)
    {
        Rotatecount = side;
        foreach (var (place, lands) in Sides.Index()) Put(lands, place == side ? 0 : 1);
    }

    // Towards the rim a side grows narrow and low, so that it stays within the ball.
    void Put(SceneObject side, float outwards)
    {
        float near = 1 - MathF.Abs(outwards);
        side.Shown = near > 0;
        side.At = new Vec(outwards * Radius, 0);
        side.Scale = new Vec(MathF.Max(near, 0.01f), MathF.Sqrt(MathF.Max(near, 0.01f)));
    }
}
