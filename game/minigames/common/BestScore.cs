using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The score to beat in an endless game; it is the game's progress, which the host keeps.</summary>
public sealed class BestScore : Component
{
    public required EarnedCoinsPuzzleManager Host;
    public required Label Text;

    /// <summary>What is shown once there is something to beat.</summary>
    public required SceneObject Cup;

    int best;

    protected override void OnStarted() => Show(Host.GetCurrentEarnedCoinsPuzzleState());

    /// <summary>Hears of each score that is reached.</summary>
    public void Reach(int score)
    {
        if (score <= best) return;
        Host.SaveCurrentEarnedCoinsPuzzleState(score);
        Show(score);
        Cup.Punch(0.3f, 0.4f);
    }

    void Show(int score)
    {
        best = score;
        Text.Text = $"{score}";
        Cup.Shown = score > 0;
    }
}
