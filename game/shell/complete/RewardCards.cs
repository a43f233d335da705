using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Two other ways to hand over a level's reward, for a page without the drawer: one plain button, or three cards to pick from.</summary>
/// <remarks>Only scenes from outside this repository have it.</remarks>
public sealed class RewardCards : Component
{
    const int PlainKeys = 2;
    const float TurnSeconds = 1.5f;

    public required CongratulationPage Page;

    /// <summary>Pays the refund and two keys.</summary>
    public Button? ClaimRewardButton;

    /// <summary>Each pays the refund and the silver; its number is the trigger of the animator.</summary>
    public List<Button> Zeza2ClaimRewardButtons = [];
    public Animator? Zeza2ClaimRewardAnimator;
    public List<Label> Zeza2GoldCoinRewardText = [], Zeza2SilverCoinRewardText = [];

    public SceneObject? ClickBlock;
    public CollectEffect? KeyCollectEffect, CoinCollectEffect, SilverCoinCollectEffect;

    protected override void OnStarted()
    {
        ClaimRewardButton?.OnClick.Add(ClaimReward);
        foreach (var (index, card) in Zeza2ClaimRewardButtons.Index()) card.OnClick.Add(() => PlayRewardAnim(index + 1));
        foreach (var text in Zeza2GoldCoinRewardText) text.Text = $"{Page.coinReward}";
        foreach (var text in Zeza2SilverCoinRewardText) text.Text = $"{Page.silverCoinReward}";
    }

    public void ClaimReward()
    {
        ClaimRewardButton?.Object.Hide();
        if (Page.Pay(PlainKeys, withSilver: false)) Fly(KeyCollectEffect, () => Fly(CoinCollectEffect, End));
    }

    public void PlayRewardAnim(int id)
    {
        if (!Page.Pay(keys: 0)) return;
        ClickBlock?.Show();
        Zeza2ClaimRewardAnimator?.Trigger($"{id}");
        foreach (var card in Zeza2ClaimRewardButtons) card.Interactable = false;
        After(TurnSeconds, () =>
        {
            ClickBlock?.Hide();
            Fly(CoinCollectEffect, () => Fly(SilverCoinCollectEffect, End));
        });
    }

    /// <summary>Lets keys fly, and then the silver.</summary>
    public void ShowZeza2KeyCollectEffect() => Fly(KeyCollectEffect, () => Fly(SilverCoinCollectEffect, End));

    static void Fly(CollectEffect? flight, Action then)
    {
        if (flight is null) then();
        else flight.ScaleAndMove(then);
    }

    void End()
    {
        Object.Hide();
        Page.OnCommonRewardCompleted();
    }
}
