using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Opens what waits for the player one after the other, each over the bare shelves: what friends have sent, and what the house has to tell.</summary>
public sealed partial class MainMenuOpenPageOrder : ListeningComponent
{
    /// <param name="CanWait">Whoever comes to play meets only one of these; the next one comes when he is back from a level.</param>
    sealed record Unasked(Func<bool> IsDue, Action Open, bool CanWait = true);

    public required MainMenuPage mainMenuPage;
    public required MainMenuLevels mainMenuLevels;
    public required ChallengeClaimPage challengeClaimPage;

    Unasked[] Pages() =>
    [
        new(() => ReferralManager.OpenIntsallPopUp, () => mainMenuPage.MainMenuUpdated.social.ShowInvitation.Raise(), CanWait: false),
        new(() => challengeClaimPage.IsDue, challengeClaimPage.ShowChallengeClaimPage, CanWait: false),
        new(() => UtilityData.MayAdvertise && mainMenuLevels.IsRecommendationDue, mainMenuLevels.CheckPopUp),
        new(() => InAppUpdateManager.Instance is { IsNoticeDue: true }, TellOfUpdate),
        new(() => UtilityData.brightnessCheck, mainMenuPage.CheckBrightnessPopUp),
    ];

    bool IsBare =>
        mainMenuPage is { CurrentPanel: MainMenuPage.Desk, IsTurning: false }
        && !LoadingPage.isLoading && !mainMenuPage.GoldCoinCollectEffect.IsProcessing && !Stage.Pointer.Held && PageKeys.Topmost is null;

    protected override void OnShown()
    {
        StartRoutine(ReadMail());
        StartRoutine(Watch());
    }

    IEnumerator Watch()
    {
        var pages = Pages().ToList();
        while (true)
        {
            yield return Wait.Until(() => UtilityData.MainMenuAnimShown && IsBare);
            if (pages.Find(page => page.IsDue()) is { } next)
            {
                pages.RemoveAll(page => page == next || page.CanWait && next.CanWait);
                Unread.Open(next.Open);
            }
            yield return Wait.Frame;
        }
    }

    void TellOfUpdate()
    {
        InAppUpdateManager.Instance!.NoteTold();
        mainMenuPage.showPopUp(POPUPID.UPDATE_POP_UP);
    }
}
