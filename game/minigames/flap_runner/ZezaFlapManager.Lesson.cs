using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

// Who has never gathered a star can't crash: his moth hangs in the air when it sinks, until he has kept it up by himself.
public sealed partial class ZezaFlapManager
{
    const int FlapsInARow = 5;
    const float Lowest = 1.3f;

    int flapsToLearn;

    bool IsLearning => flapsToLearn > 0;

    void BeginLesson() => flapsToLearn = earnCoinManager.GetCurrentEarnedCoinsPuzzleState() == 0 ? FlapsInARow : 0;

    void HoldUp()
    {
        bool sinks = playerRb.Velocity.Y < 0 && Bird.Object.WorldAt.Y < startPos.WorldAt.Y - Lowest;
        if (!IsLearning || !canClick || !sinks) return;
        playerRb.Velocity = Vec.Zero;
        playerRb.FreezeY = true;
        flapsToLearn = FlapsInARow;
        Hand.Tap(Bird.Object.WorldAt + besideMoth);
    }

    void LearnFlap()
    {
        playerRb.FreezeY = false;
        Hand.Rest();
        if (IsLearning) flapsToLearn--;
    }
}
