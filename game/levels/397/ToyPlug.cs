using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The loose plug of the toy switchboard. It goes into every hole, and out again where nothing holds it.</summary>
public sealed class ToyPlug : Component
{
    const float Reach = 0.8f, BackSeconds = 0.3f, RingSeconds = 1.2f, Slack = 0.9f, CordFromMiddle = 0.38f;
    const int CordParts = 16;

    Grip? grip;
    Tween? gliding;
    Vec onDesk;
    double fallsOut;

    /// <summary>The plug as it lies there, with its cord at the right end; and all that is seen of it in a hole.</summary>
    public required SceneObject Plug, PluggedIn;

    /// <summary>Where the cord leaves the box.</summary>
    public required SceneObject CordBegins;

    public List<Line> Cords = [];
    public List<Button> Holes = [];

    protected override void OnCreated()
    {
        onDesk = Plug.At;
        grip = Grip.Of(Plug, Take, e => Plug.WorldAt = e.World, LetGo);
    }

    protected override void OnEnabled() => FallOut();

    protected override void OnFrame()
    {
        if (PluggedIn.Shown && Stage.Time.Now >= fallsOut) FallOut();
        HangCords();
    }

    /// <summary>Plugs it into a hole for as long as it rings there.</summary>
    public void Ring(SceneObject hole)
    {
        grip?.Drop();
        gliding?.Kill();
        Plug.Hide();
        PluggedIn.Show();
        PluggedIn.WorldAt = hole.WorldAt;
        fallsOut = Stage.Time.Now + RingSeconds;
    }

    bool Take(PointerEvent e)
    {
        gliding?.Kill();
        return true;
    }

    void LetGo(PointerEvent e)
    {
        if (Holes.Find(hole => Vec.Distance(hole.Object.WorldAt, e.World) < Reach) is { } hole) hole.Click();
        else gliding = Plug.MoveLocalTo(onDesk, BackSeconds);
    }

    void FallOut()
    {
        PluggedIn.Hide();
        Plug.Show();
        Plug.At = onDesk;
    }

    void HangCords()
    {
        var begin = CordBegins.WorldAt;
        var end = Plug.Shown ? Plug.ToWorld(new(Plug.Size.X * CordFromMiddle, 0)) : PluggedIn.WorldAt;
        var lowest = (begin + end) / 2 - new Vec(0, Slack);
        Vec Along(float share) => begin * (1 - share) * (1 - share) + lowest * 2 * share * (1 - share) + end * share * share;
        List<Vec> way = [.. Enumerable.Range(0, CordParts + 1).Select(part => Along((float)part / CordParts))];
        foreach (var cord in Cords) cord.Points = way;
    }
}
