using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Begins what the menu opens by itself, and pays a new player's welcome bonus.</summary>
public sealed class TitleMainMenu : ListeningComponent
{
    public const int Bonus = 30;
    const float IntroSeconds = 5;

    public InteractionState interactionState = new();
    public required MainMenuPage mainMenuPage;
    public required Furniture WelcomeBonus;
    public required CollectEffect CoinCollectEffect;

    protected override void OnStarted()
    {
        if (UtilityData.MainMenuAnimShown) EndIntro();
        else After(IntroSeconds, EndIntro);
    }

    // Once in each menu: after a while in the first one of a run, at once in the others.
    void EndIntro()
    {
        interactionState.SetInteractionState();
        UtilityData.MainMenuAnimShown = true;
        CheckWelcomeBonus();
        mainMenuPage.CheckStart();
        mainMenuPage.NewPromotionAddon();
    }

    public void CheckWelcomeBonus()
    {
        if (!Game.StartingWelcomeBonusClaimed) WelcomeBonus.Open();
    }

    public void CollectCoin()
    {
        if (Game.StartingWelcomeBonusClaimed) return;
        // Saved together with the coins, whatever happens while they fly.
        Game.StartingWelcomeBonusClaimed = true;
        Manager.AddGoldCoinCount(Bonus, -1);
        CoinCollectEffect.ScaleAndMove(HideWelcomeBonus, Bonus);
    }

    /// <summary>The coins have landed.</summary>
    public void HideWelcomeBonus()
    {
        Manager.InvokeUIUpdate();
        WelcomeBonus.Close();
    }
}
