using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The store inside a mini game: a poster for a hint or for more moves. Only while it is open does the reward reach the game.</summary>
public sealed class EarnedCoinStore : ListeningComponent
{
    /// <summary>The offers, of which one is shown: a hint, more moves.</summary>
    public List<SceneObject> SubPanels = [];
    public List<Button> WatchAdsBtns = [];

    public required Label starsCountText;
    public required SceneObject starCountObj;
    public SceneObject? homeObj;
    public Throbber? LoadingThrobber;

    EarnCoinManager earnCoinManager => Object.GetInParents<EarnCoinManager>()!;

    protected override void OnStarted()
    {
        foreach (var button in WatchAdsBtns) button.OnClick.Add(AddWatchAds);
        EnableSubPanel(MiniGame.Current is { SellsMoves: true } ? 2 : 1);
    }

    protected override void OnShown()
    {
        Listen(Manager.GiveEarnedCoinsRewardWatchAds, GiveWatchAdsReward);
        Follow(UpdateUI);
        if (MiniGame.Current is not { IsDownloadable: true }) return;
        starCountObj.Hide();
        homeObj?.Hide();
    }

    public void UpdateUI() => starsCountText.Text = $"{Game.TotalStarCount}";

    public void AddWatchAds()
    {
        ShowLoadingThrobber();
        PosterOrder.AskFor(this, EarnCoinManager.AskForPoster);
    }

    public void GiveWatchAdsReward()
    {
        earnCoinManager.GiveHintsWatchAds.Raise();
        earnCoinManager.OutOfMovesObj.Object.Hide();
        earnCoinManager.EarnedCoins10Objs.Object.Hide();
    }

    public void ShowLoadingThrobber() => LoadingThrobber?.Show();

    /// <summary>Shows one offer, counted from 1.</summary>
    public void EnableSubPanel(int index)
    {
        if (index < 1 || index > SubPanels.Count)
        {
            Log.Error("Index out of range.");
            return;
        }
        SubPanels.ShowOnly(index - 1);
    }
}
