using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Opens the pages that nobody asked for: one at a time, in a fixed order, only over the bare shelves, and never under the hand of somebody who is about to press something.</summary>
/// <remarks>Whoever comes to play meets only one of those that can wait; the next one comes when he is back from a level.</remarks>
public sealed partial class MainMenuOpenPageOrder : ListeningComponent
{
    const float Breath = 0.15f;

    // So long the pointer has to rest; and so soon after a page has come nobody can mean it.
    const float Calm = 1.5f, Glance = 0.5f;

    /// <summary>How often a page may come by itself. Those that don't come in each menu can wait.</summary>
    enum Once { AMenu, ARun, ALife }

    /// <param name="AtOnce">The player waits for it: it needs no calm.</param>
    /// <param name="Missed">Takes back what its opening has noted, if it had to make room before he had seen it.</param>
    sealed record Unasked(string Name, Once Comes, Func<bool> IsDue, Action Open, bool AtOnce = false, Action? Missed = null);

    static readonly PerRun<HashSet<string>> shownInRun = new(() => []);

    public required MainMenuPage mainMenuPage;
    public required MainMenuLevels mainMenuLevels;
    public required TitleMainMenu titleMainMenu;
    public required ChallengeClaimPage challengeClaimPage;

    readonly HashSet<string> shownInMenu = [];
    Unasked[] greeting = [];
    bool oneCame;
    (Vec At, double Since) rest;

    static bool IsFirstRun => Game.PlayerSessionCount <= 1;

    Unasked[] Greeting() =>
    [
        new("message", Once.AMenu, () => mainMenuPage.Notification != "", mainMenuPage.OnClickNotification, AtOnce: true),
        new("bonus", Once.AMenu, () => !Game.StartingWelcomeBonusClaimed, titleMainMenu.CheckWelcomeBonus, AtOnce: true),
        new("difficulty", Once.AMenu, () => MainMenuPage.IsDifficultyDue, mainMenuPage.DifficultPanel.Open, AtOnce: true),
        new("gift", Once.ARun, () => !IsFirstRun && !Game.DailyGiftOffer.completed, mainMenuPage.DailyGiftPage.ShowDailyGift),
        new("invited", Once.AMenu, () => ReferralManager.OpenIntsallPopUp, () => mainMenuPage.MainMenuUpdated.social.ShowInvitation.Raise()),
    ];

    // What friends have sent comes between the two. What is due in this run only goes before what stays due.
    Unasked[] Offers() =>
    [
        new("wins", Once.AMenu, () => challengeClaimPage.IsDue, challengeClaimPage.ShowChallengeClaimPage),
        new("release", Once.ARun, () => !IsFirstRun && UtilityData.MayAdvertise && mainMenuPage.IsReleaseDue && NewReleasePage.IsNews, mainMenuPage.LoadPromo),
        // A name is good for the ranks, so it is asked for when a level has just brought stars for them; who comes from a mini game thinks of no other players.
        new("name", Once.ALife, () => UtilityData.hasWon && !IsFirstRun && ZezaUserProfileManager.Instance is { IsNameDue: true },
            () => ZezaUserProfileManager.Instance!.ShowCreateUserPage()),
        new("recommended", Once.ARun, () => !IsFirstRun && UtilityData.MayAdvertise && mainMenuLevels.IsRecommendationDue, mainMenuLevels.CheckPopUp,
            Missed: mainMenuLevels.RecommendLater),
        new("consent", Once.ARun, () => GDPRMainMenu.IsDue, () => GDPRScript.Instance?.ShowForm()),
        new("update", Once.ARun, () => !IsFirstRun && InAppUpdateManager.Instance is { IsNoticeDue: true }, TellOfUpdate,
            Missed: () => InAppUpdateManager.Instance!.NoteTold(false)),
        new("brightness", Once.ARun, () => !IsFirstRun && UtilityData.brightnessCheck, mainMenuPage.CheckBrightnessPopUp,
            Missed: () => UtilityData.brightnessCheck = true),
        new("notes", Once.ARun, () => mainMenuPage.MainMenuUpdated.IsNotificationPromptDue,
            mainMenuPage.MainMenuUpdated.ShowNotificationInCertainTime),
    ];

    bool IsBare =>
        UtilityData.MainMenuAnimShown && mainMenuPage is { CurrentPanel: MainMenuPage.Desk, IsTurning: false }
        && !LoadingPage.isLoading && !mainMenuPage.GoldCoinCollectEffect.IsProcessing && !Stage.Pointer.Held
        && Stage.Scenes.Open[^1] == Object.Scene && PageKeys.Topmost is null;

    /// <summary>A page is about to come that the player waits for, as after the coins of the welcome: he doesn't mean to leave.</summary>
    public bool IsAboutToOpen => Next(greeting) is { AtOnce: true };

    bool IsCalm => Stage.Time.RealNow - rest.Since > Calm;

    protected override void OnShown() => StartRoutine(Watch());

    protected override void OnFrame()
    {
        if (Stage.Pointer.Touched || Stage.Pointer.At != rest.At) rest = (Stage.Pointer.At, Stage.Time.RealNow);
    }

    IEnumerator Watch()
    {
        greeting = Greeting();
        var offers = Offers();
        // Twice in a row, so that nothing slips in between a page and the next one that it opens.
        for (bool wasBare = false; ; )
        {
            yield return Wait.Seconds(Breath);
            var next = Next(greeting);
            bool askFriends = next is null && IsMailUnread;
            if (next is null && !askFriends) next = Next(offers);
            bool isBare = IsBare;
            if (!isBare) rest.Since = Stage.Time.RealNow; // who has just come to the shelves looks for his way first
            bool bare = (next is not null || askFriends) && isBare && (next is { AtOnce: true } || IsCalm);
            if (!bare || !wasBare)
            {
                wasBare = bare;
                continue;
            }
            wasBare = false;
            yield return Wait.For(StartRoutine(next is null ? ReadMail() : Show(next)));
        }
    }

    IEnumerator Show(Unasked page)
    {
        page.Open();
        for (double seen = Stage.Time.RealNow + Glance; !page.AtOnce && Stage.Time.RealNow < seen;)
        {
            yield return Wait.Frame;
            if (!Stage.Pointer.Touched || PageKeys.Topmost?.Get<Furniture>() is not { } furniture || !IsKey(Stage.Pointer.At, behind: furniture)) continue;
            // That was meant for what lay there: the page makes room, and comes another time if it is still due.
            var meant = Stage.Pointer.At;
            page.Missed?.Invoke();
            furniture.Close();
            yield return Wait.Until(() => !furniture.Active);
            Stage.Pointer.TapLate(meant);
            yield break;
        }
        if (page.Comes == Once.ALife) Stage.Prefs.Set(MarkOf(page), 1);
        else (page.Comes == Once.ARun ? shownInRun.Value : shownInMenu).Add(page.Name);
        oneCame |= page.Comes != Once.AMenu;
    }

    bool IsKey(Vec place, Furniture behind) => Stage.Pointer.Under(place, behind.Object)?.GetInParents<Widget>() is { Usable: true };

    Unasked? Next(Unasked[] pages) => Array.Find(pages, page => !(oneCame && page.Comes != Once.AMenu) && !WasShown(page) && page.IsDue());

    bool WasShown(Unasked page) => shownInMenu.Contains(page.Name) || shownInRun.Value.Contains(page.Name) || Stage.Prefs.Has(MarkOf(page));

    static string MarkOf(Unasked page) => $"shown-{page.Name}";

    void TellOfUpdate()
    {
        InAppUpdateManager.Instance!.NoteTold();
        mainMenuPage.showPopUp(POPUPID.UPDATE_POP_UP);
    }
}
