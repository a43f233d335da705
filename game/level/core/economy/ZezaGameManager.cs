using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Sells everything that a level offers for coins, opens its pages, and hands it over at its end.</summary>
public partial class ZezaGameManager : Component
{
    public ZezaDataManager ZezaDataManager = null!;

    /// <summary>The shell's pages and rewards; without them the level's own are used.</summary>
    public BaseGameManager? BaseGameManager;

    public ZezaSettingsPage ZezaSettingsPage = null!;
    public ZezaStorePage ZezaStorePage = null!;
    public ZezaPopUpPage PopUpPage = null!;

    // What the last click of each kind was about.
    public int _playingPuzzleID;
    public int _playingSolvingID;
    public int _playingMiniGameID;
    public int _playingHiddenGameID;
    public Image? _playingMiniGameBuyObjectSprite;

    /// <summary>A reward for an activity that was finished without a skip.</summary>
    public void OnGoldCoinCollectEffectMove(int goldCoinAmount) => throw new NotImplementedException();

    /// <summary>The player won a puzzle against the clock.</summary>
    public void OnPuzzleChallengeCompleted() => throw new NotImplementedException();

    public void OnHintUsed() => throw new NotImplementedException();
    public void OnCoinUsed(int addCoinUsed) => throw new NotImplementedException();
}
