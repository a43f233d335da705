using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The frame around a mini game: opens and closes it, and gives it its hints and the ways on after a loss.</summary>
public sealed partial class MiniGameManager : HelpedHost, IMiniGameManager
{
    /// <summary>Its number within the level, from 1 to 10.</summary>
    public int MiniGameUniqueID = -1;

    public Label? CoinText;
    public ValueCountButton MiniGamePaidHintText = new();
    public ValueCountButton MiniGameSkipText = new();
    public ValueCountButton MiniGameLoseSkipText = new();
    public ValueCountButton OutOfMovesText = new();

    /// <summary>What is for sale.</summary>
    public Image? BuyObjectSprite;

    public Button? CoinButton;
    public List<Button> SkipButtons = [];
    public List<Button> ResetButtons = [];
    public Button? BuyObjectButton;
    public Button? CloseMiniGameButton;
    public Button? OutOfMovesBuyWithHintButton;
    public Button? OutOfMovesBuyWithAdsButton;

    public SceneObject? MiniGameCamera;
    public SceneObject MiniGameGameObject = null!;
    public SceneObject? MiniGameCanvas;
    public SceneObject? MiniGameLoseCanvas;

    // The game itself raises OnMiniGameCompleted and OnMiniGameLost; the others tell it what its frame does.
    public SceneEvent OnMiniGameOpened = new();
    public SceneEvent OnMiniGameSkipped = new();
    public SceneEvent OnMiniGameFreeHint = new();
    public SceneEvent OnMiniGamePaidHint = new();
    public SceneEvent OnMiniGameClosed = new();
    public SceneEvent OnMiniGameReset = new();
    public SceneEvent OnMiniGameCompleted = new();
    public SceneEvent OnMiniGameBuyObjects = new();
    public SceneEvent OnMiniGameLosePanelOpened = new();
    public SceneEvent OnMiniGameLost = new();
    public SceneEvent OnMiniGameOutOfMovesUseHint = new();
    public SceneEvent OnMiniGameOutOfMovesWatchAd = new();
    public SceneEvent OnMiniGameStop = new();
    public SceneEvent OnMiniGameContinue = new();

    internal override ActivityEvents Events => new(OnMiniGameReset, OnMiniGameSkipped, OnMiniGameStop, OnMiniGameContinue, OnMiniGameCompleted);
    private protected override (SceneEvent, SceneEvent) Pages => (GameManager.OnMiniGameStop, GameManager.OnMiniGameContinue);
    private protected override int Number => MiniGameUniqueID;

    // Its game may speak before the host is ever shown.
    public MiniGameManager()
    {
        OnMiniGameCompleted.Gate = TakeEnd;
        OnMiniGameCompleted.Add(OnCompleted);
        OnMiniGameLost.Gate = () => MiniGameGameObject.Shown && End == EndState.Undecided; // Neither closing a game nor setting back a won one is a loss.
        OnMiniGameLost.Add(MiniGameLosePanelOpened);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Bind(CloseHintButton, MiniGameCloseHintPanel);
        Bind(FreeHintButton, MiniGameFreeHint);
        foreach (var button in ResetButtons) Bind(button, MiniGameReset);
        BindWayOut(CloseMiniGameButton, () => MiniGameClose(false));
        AddAudioListener();
    }

    public void AddAudioListener() => GiveSound(
        [CloseHintButton, FreeHintButton, PaidHintButton, .. ResetButtons, CloseMiniGameButton, .. SkipButtons, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton]);

    internal override void PutKeysAway() => RemoveAllListeners();

    public void RemoveAllListeners() => Unbind([CloseHintButton, FreeHintButton, PaidHintButton, .. ResetButtons, BuyObjectButton, .. SkipButtons]);
}
