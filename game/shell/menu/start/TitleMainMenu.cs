using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Ends the menu's first slide-in of a run, and pays a new player's welcome bonus.</summary>
public sealed class TitleMainMenu : ListeningComponent
{
    public const int Bonus = 30;
    const float IntroSeconds = 1;

    public InteractionState interactionState = new();
    public required MainMenuPage mainMenuPage;
    public required EnablePlayButton PlayButton;
    public required Furniture WelcomeBonus;
    public required CollectEffect CoinCollectEffect;

    protected override void OnStarted()
    {
        if (UtilityData.MainMenuAnimShown) EndIntro();
        else After(IntroSeconds, EndIntro);
    }

    // Once in each menu: after the slide-in, or at once when that has been seen.
    void EndIntro()
    {
        interactionState.SetInteractionState();
        UtilityData.MainMenuAnimShown = true;
        if (Game.MiniGameIndex == -1) PlayButton.ShowPlayButton(); // a mini game on the desk has a key of its own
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
        HideWelcomeBonus();
        CoinCollectEffect.ScaleAndMove(Manager.InvokeUIUpdate, Bonus);
    }

    public void HideWelcomeBonus() => WelcomeBonus.Close();
}
