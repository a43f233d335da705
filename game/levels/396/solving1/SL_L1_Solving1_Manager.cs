using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_396.Solving1;

/// <summary>The lock of the cabinet in the cellar: signs that slide in grooves, each to its own place.</summary>
public sealed class SL_L1_Solving1_Manager : MovablePointsPuzzle
{
    public required SolvingManager SolvingManager;
    public required SceneObject GreenLight;
    public required SceneObject RedLight;

    public SL_L1_Solving1_Manager() => (SaveString, TakesLongSwipes) = ("BG1_SolvingComplete", true);

    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;
    protected override ActivityHost Host => SolvingManager;
    protected override float EndSeconds => 2;

    // A sign that can't go anywhere stays silent.
    protected override PuzzleSound? Silent => PuzzleSound.Press;

    protected override void ShowWon()
    {
        base.ShowWon();
        RedLight.Hide();
        GreenLight.Show();
    }
}
