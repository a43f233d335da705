using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.DotSolving;

/// <summary>A box of the lamp board.</summary>
public sealed class L3_DotSolving_Box : Component
{
    const float BeckonSeconds = 1.5f;

    Tween? beckoning;

    /// <summary>One dot for each move, shown while that move is unused.</summary>
    public List<SceneObject> InnerPoints = [];

    public List<L3_DotSolving_Point> PossiblePoints = [];

    /// <summary>The lamps that it feeds shine in its colour.</summary>
    public Colour Colour;

    /// <summary>Shows that it is selected.</summary>
    public required SceneObject Halo;

    /// <summary>Asks to be tapped first.</summary>
    public void Beckon()
    {
        Light(true);
        beckoning = Halo.FadeTo(0, BeckonSeconds);
    }

    public void Show(int movesLeft, bool selected)
    {
        Light(selected);
        InnerPoints.ShowFirst(movesLeft);
    }

    void Light(bool on)
    {
        beckoning?.Kill();
        (Halo.Shown, Halo.Alpha) = (on, 1);
    }
}
