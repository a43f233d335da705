using Zeza.Engine;

namespace Zeza_Common;

// What the level's core already uses of classes that are still being written. Whoever writes one of them deletes it here.
#pragma warning disable CS0649, CS0067
public class AnimationManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public void SetUpAnimationManager() => throw new NotImplementedException();
    public void LoadAnimationSaveData() => throw new NotImplementedException();
}

public class InventoryObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public void SetUpInventoryObjectManager() => throw new NotImplementedException();
    public void LoadInventoryObjectSaveData() => throw new NotImplementedException();
}

public class InventoryManager : Component;

public class BaseHintManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
    public virtual void LoadFromSaveData() => throw new NotImplementedException();
    public void HideHintObject() => throw new NotImplementedException();
    public void OnHint() => throw new NotImplementedException();
}

public class BaseHiddenObjectManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
}

public class SolvingHintPanelManager : Component;

public class PuzzleManager : Component
{
    public int PuzzleUniqueID;
    public Button? CoinButton, SkipButton, PaidHintButton, WalkthroughButton, EasyModeButton, MediumModeButton, OutOfMovesSkipButton,
        OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton, ChallengeAcceptButton;
    public ValueCountButton PuzzleHintText = new(), PuzzleSkipText = new(), PuzzleVideoText = new();
    public void PuzzleSkip() => throw new NotImplementedException();
    public void PuzzlePaidHint() => throw new NotImplementedException();
    public void PuzzleWalkthrough() => throw new NotImplementedException();
    public void PuzzleEasyMode() => throw new NotImplementedException();
    public void PuzzleMediumMode() => throw new NotImplementedException();
    public void PuzzleOutOfMovesUseHint() => throw new NotImplementedException();
    public void PuzzleOutOfMovesWatchAd() => throw new NotImplementedException();
    public void OnPuzzleChallengeAccept() => throw new NotImplementedException();
}

public class SolvingManager : Component
{
    public int SolvingUniqueID;
    public Button? SkipButton;
    public ValueCountButton SolvingHintText = new(), SolvingSkipText = new();
    public void SolvingSkip() => throw new NotImplementedException();
}

public class MiniGameManager : Component
{
    public int MiniGameUniqueID;
    public Button? CoinButton, PaidHintButton, BuyObjectButton, OutOfMovesBuyWithHintButton, OutOfMovesBuyWithAdsButton;
    public List<Button> SkipButtons = [];
    public Image? BuyObjectSprite;
    public ValueCountButton MiniGamePaidHintText = new(), MiniGameSkipText = new(), MiniGameLoseSkipText = new();
    public void MiniGamePaidHint() => throw new NotImplementedException();
    public void MiniGameSkip() => throw new NotImplementedException();
    public void MiniGameBuyObject() => throw new NotImplementedException();
    public void MiniGameOutOfMovesUseHint() => throw new NotImplementedException();
    public void MiniGameOutOfMovesWatchAd() => throw new NotImplementedException();
}

public class BaseHiddenGameHintManager : Component
{
    public void OnHint() => throw new NotImplementedException();
}

public class HiddenGameManager : Component
{
    public int HiddenGameUniqueID;
    public Button? SkipButton;
    public BaseHiddenGameHintManager? BaseHiddenGameHintManager;
    public ValueCountButton HiddenGameHintText = new(), HiddenGameSkipText = new();
    public void HiddenGameSkip() => throw new NotImplementedException();
}

