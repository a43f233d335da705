/*
 * Stands in for the shell's game manager and turns most calls into short texts in Asked, in the
 * order of the calls. A test compares these texts, or only Last, with what the level should have
 * requested; no page is opened and no coin is moved.
 */
using Orun_Plix;

namespace Zeza.Tests;

/// <summary>Writes down what a level asks of the shell's pages.</summary>
sealed class ShellPages : BaseGameManager
{
    public readonly List<string> Asked = [];

    /// <summary>
    /// Gives empty text instead of null as long as nothing was asked.
    /// </summary>
    public string Last => Asked.LastOrDefault() ?? "";

    public override void LoadCongratulationsPage(int id, float timer) => Asked.Add($"end {id} after {timer}");
    /// <summary>
    /// Callers are told that no page is in the way, even after one was asked for.
    /// </summary>
    public override bool IsPageOpen => false;
    public override void OpenSettingsPage() => Asked.Add("settings");
    public override void OpenStorePage() => Asked.Add("store");
    /// <summary>
    /// Both overloads write only the name of the value, so the text does not tell which was called.
    /// </summary>
    public override void ShowPopUpPage(PopPageID panelID) => Asked.Add($"{panelID}");
    public override void ShowPopUpPage(PopUpPageID popUpPageID) => Asked.Add($"{popUpPageID}");
    public override void ShowNeededGoldCoinCount(int neededGoldCoinCount) { }
    public override void ShowNeededSkipCount(int neededSkipCount) => Asked.Add($"needs {neededSkipCount} skips");
    public override void ShowRewardedAds(int id) => Asked.Add($"ad {id}");
    public override void SetStorePageID(StorePageID storePageID) => Asked.Add($"tab {storePageID}");
    public override void OnHintUsed() => Asked.Add("hint used");
    public override void OnCoinUsed(int addCoinUsed) => Asked.Add($"{addCoinUsed} coins used");
    /// <summary>
    /// The amount is written, but showEffect is not.
    /// </summary>
    public override void OnGoldCoinCollectEffect(int goldCoinAmount, bool showEffect) => Asked.Add($"won {goldCoinAmount} gold");
    public override void OnSilverCoinCollectEffect(int silverCoinAmount, bool showEffect) => Asked.Add($"won {silverCoinAmount} silver");
    public override void OnSilverKeyCollectEffect(int silverKeyAmount, bool showEffect) => Asked.Add($"won {silverKeyAmount} keys");
    public override bool OnLevelRewarded() => false;
    public override void OnGoldCoinCollectEffectMove(int goldCoinAmount) { }
}
