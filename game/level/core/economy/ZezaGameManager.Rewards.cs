using static Zeza_Common.BaseZezaCommonClass;

namespace Zeza_Common;

// What the player earns in a level, and what the shell is told of what was spent.
public partial class ZezaGameManager
{
    const int PuzzleChallengeReward = 5;

    /// <summary>An activity was finished without a skip.</summary>
    public void OnGoldCoinCollectEffectMove(int goldCoinAmount)
    {
        if (BaseGameManager is { } shell) shell.OnGoldCoinCollectEffectMove(goldCoinAmount);
        else ZezaDataManager.AddGoldCoinCount(goldCoinAmount, 1);
    }

    /// <summary>The player won a puzzle against the clock.</summary>
    public void OnPuzzleChallengeCompleted()
    {
        if (BaseGameManager is { } shell) shell.OnGoldCoinCollectEffect(PuzzleChallengeReward, true);
        else ZezaDataManager.AddGoldCoinCount(PuzzleChallengeReward, 1);
    }

    public void OnAddSilverCoinCount(int silverCoinAmount, bool showEffect)
    {
        if (BaseGameManager is { } shell) shell.OnSilverCoinCollectEffect(silverCoinAmount, showEffect);
        else ZezaDataManager.AddSilverCoinCount(silverCoinAmount, 1);
    }

    public void OnAddSilverKeyCount(int silverKeyAmount, bool showEffect)
    {
        if (BaseGameManager is { } shell) shell.OnSilverKeyCollectEffect(silverKeyAmount, showEffect);
        else ZezaDataManager.AddSilverKeyCount(silverKeyAmount, 1);
    }

    /// <summary>Whether the player has had the reward for this level before.</summary>
    public bool OnLevelRewarded() => BaseGameManager is { } shell && shell.OnLevelRewarded();

    public void OnHintUsed()
    {
        if (!UseOnlyCoins) BaseGameManager?.OnHintUsed();
    }

    public void OnCoinUsed(int addCoinUsed)
    {
        if (UseOnlyCoins) BaseGameManager?.OnCoinUsed(addCoinUsed);
    }
}
