/*
 * Shows the player's balances and adds to them on request. Purchases go straight to the data
 * manager; the labels are written at the start and again whenever the game manager reports a UI
 * update.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The store of a level that runs without the shell (<see cref="Orun_Plix.BaseGameManager"/>): what it has costs nothing.</summary>
public class ZezaStorePage : Component
{
    const int DebugAmount = 100;

    public ZezaGameManager GameManager = null!;
    public Button CloseButton = null!;
    public Label? CoinText, HintText, SkipText;

    protected override void OnStarted()
    {
        CloseButton.OnClick.Add(CloseStorePage);
        GameManager.OnUIUpdate.Add(ShowBalances);
        // Fills the labels at once, without waiting for the first update.
        ShowBalances();
    }

    void ShowBalances()
    {
        var wallet = GameManager.ZezaDataManager;
        // Each label is optional, so a store can show only some of the balances.
        CoinText.Alive()?.Text = $"{wallet.GetGoldCoinCount()}";
        HintText.Alive()?.Text = $"{wallet.GetHintCount()}";
        SkipText.Alive()?.Text = $"{wallet.GetSkipCount()}";
    }

    public void OpenStorePage() => Object.Show();

    public void CloseStorePage()
    {
        Object.Hide();
        GameManager.CloseStorePage();
    }

    public void OnBuyCoins(int coin) => GameManager.ZezaDataManager.AddCoins(coin, 1);
    public void OnBuySkips(int skip) => GameManager.ZezaDataManager.AddSkipCount(skip, 1);

    /// <summary>
    /// Adds 100 each of coins, hints, videos and skips; the video count has no label here.
    /// </summary>
    public void Debug_BuyCoins()
    {
        var wallet = GameManager.ZezaDataManager;
        wallet.AddCoins(DebugAmount, 1);
        wallet.AddHintCount(DebugAmount, 1);
        wallet.AddVideoCount(DebugAmount, 1);
        wallet.AddSkipCount(DebugAmount, 1);
    }
}
