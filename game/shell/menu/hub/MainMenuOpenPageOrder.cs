using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Opens the pages that nobody asked for: one at a time, in a fixed order, and only over the bare shelves.</summary>
/// <remarks>Whoever comes to play meets only one of those that can wait; the next one comes when he is back from a level.</remarks>
public sealed partial class MainMenuOpenPageOrder : ListeningComponent
{
    const float Breath = 0.15f;

    /// <summary>How often a page may come by itself. Those that come once a run can wait.</summary>
    enum Once { AMenu, ARun }

    sealed record Unasked(string Name, Once Comes, Func<bool> IsDue, Action Open);

    static readonly PerRun<HashSet<string>> shownInRun = new(() => []);

    public required MainMenuPage mainMenuPage;
    public required MainMenuLevels mainMenuLevels;
    public required TitleMainMenu titleMainMenu;
    public required ChallengeClaimPage challengeClaimPage;

    readonly HashSet<string> shownInMenu = [];
    bool oneCame;

    static bool IsFirstRun => Game.PlayerSessionCount <= 1;

    // Pages about other games are posters, too.
    static bool MayAdvertise => UtilityData.UnaskedPosters == true;

    Unasked[] Greeting() =>
    [
        new("message", Once.AMenu, () => mainMenuPage.Notification != "", mainMenuPage.OnClickNotification),
        new("bonus", Once.AMenu, () => !Game.StartingWelcomeBonusClaimed, titleMainMenu.CheckWelcomeBonus),
        new("difficulty", Once.AMenu, () => Game is { AlreadyPlayed: true, IsDifficultSelected: false }, mainMenuPage.DifficultPanel.Open),
        new("gift", Once.ARun, () => !IsFirstRun && !Game.DailyGiftOffer.completed, mainMenuPage.DailyGiftPage.ShowDailyGift),
        new("invited", Once.AMenu, () => ReferralManager.OpenIntsallPopUp, () => mainMenuPage.MainMenuUpdated.social.ShowInvitation.Raise()),
    ];

    // What friends have sent comes between the two. What is due in this run only goes before what stays due.
    Unasked[] Offers() =>
    [
        new("wins", Once.AMenu, () => challengeClaimPage.IsDue, challengeClaimPage.ShowChallengeClaimPage),
        new("release", Once.ARun, () => !IsFirstRun && MayAdvertise && mainMenuPage.IsReleaseDue && NewReleasePage.IsNews, mainMenuPage.LoadPromo),
        new("name", Once.ARun, () => !IsFirstRun && ZezaUserProfileManager.Instance is { IsNameDue: true },
            () => ZezaUserProfileManager.Instance!.ShowCreateUserPage()),
        new("recommended", Once.ARun, () => !IsFirstRun && MayAdvertise && mainMenuLevels.IsRecommendationDue, mainMenuLevels.CheckPopUp),
        new("consent", Once.ARun, () => GDPRMainMenu.IsDue, () => GDPRScript.Instance?.ShowForm()),
        new("update", Once.ARun, () => !IsFirstRun && InAppUpdateManager.Instance is { IsNoticeDue: true }, TellOfUpdate),
        new("brightness", Once.ARun, () => !IsFirstRun && UtilityData.brightnessCheck, mainMenuPage.CheckBrightnessPopUp),
        new("notes", Once.ARun, () => mainMenuPage.MainMenuUpdated.IsNotificationPromptDue,
            mainMenuPage.MainMenuUpdated.ShowNotificationInCertainTime),
    ];

    bool IsBare =>
        UtilityData.MainMenuAnimShown && mainMenuPage is { CurrentPanel: MainMenuPage.Desk, IsTurning: false }
        && !LoadingPage.isLoading && !mainMenuPage.GoldCoinCollectEffect.IsProcessing && !Stage.Pointer.Held
        && Stage.Scenes.Open[^1] == Object.Scene && PageKeys.Topmost is null;

    protected override void OnShown() => StartRoutine(Watch());

    IEnumerator Watch()
    {
        var (greeting, offers) = (Greeting(), Offers());
        // Twice in a row, so that nothing slips in between a page and the next one that it opens.
        for (bool wasBare = false; ; )
        {
            yield return Wait.Seconds(Breath);
            var next = Next(greeting);
            bool askFriends = next is null && IsMailUnread;
            if (next is null && !askFriends) next = Next(offers);
            bool bare = (next is not null || askFriends) && IsBare;
            if (!bare || !wasBare)
            {
                wasBare = bare;
                continue;
            }
            wasBare = false;
            if (next is null) yield return Wait.For(StartRoutine(ReadMail()));
            else
            {
                Shown(next).Add(next.Name);
                oneCame |= next.Comes == Once.ARun;
                next.Open();
            }
        }
    }

    Unasked? Next(Unasked[] pages) =>
        Array.Find(pages, page => !(oneCame && page.Comes == Once.ARun) && !Shown(page).Contains(page.Name) && page.IsDue());

    HashSet<string> Shown(Unasked page) => page.Comes == Once.ARun ? shownInRun.Value : shownInMenu;

    void TellOfUpdate()
    {
        InAppUpdateManager.Instance!.NoteTold();
        mainMenuPage.showPopUp(POPUPID.UPDATE_POP_UP);
    }
}
