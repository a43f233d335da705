/*
 * Checks what the game may show without being asked: the consent form, interstitials, banners and
 * the update notice. Tests that need loaded interstitials or a banner go through Agree first,
 * which says yes to unasked posters, starts the game anew and waits until an interstitial is
 * there; they take managers and counters only after it, from the new stage. Strip finds the banner
 * that hangs at the moment, or null.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;
using Zeza_Common;
using static Zeza.Tests.PosterRun;

namespace Zeza.Tests;

public sealed class UnaskedPosterTests(ServedGames served) : IClassFixture<ServedGames>
{
    const string AllNetworks = """, "disabledNetworks": { "third": false, "mediation": false }""";

    static PosterStrip? Strip => Stage.Current.Find.First<PosterStrip>();

    /// <summary>
    /// Begin writes a no only where there is no answer yet, so the yes given here outlasts the
    /// restart.
    /// </summary>
    static void Agree(PosterRun run)
    {
        UtilityData.UnaskedPosters = true;
        run.Play(0.1f);
        run.KillAndRestart(); // Some networks load only then.
        run.Until(UtilityClass.isIntertitialAdsAvailable);
    }

    [Theory]
    [InlineData("show-them", true)]
    [InlineData("only-when-asked", false)]
    public void The_form_stays_until_it_is_answered_and_can_be_left_then(string answer, bool unasked)
    {
        using var run = new PosterRun(served);
        // Begin has put in a no where nothing was answered; the question has to be open again
        // here.
        UtilityData.UnaskedPosters = null;
        GDPRScript.Instance!.LoadConsentForm();
        // Back must not close the unanswered form, or the tap after it would find nothing. Opened
        // later from the settings, the form does close by Back, and the answer stays as it was.
        run.Steps($"wait 0.5; key back; wait 0.5; tap {answer}; wait 0.5; hidden show-them");
        run.KillAndRestart();
        Assert.Equal((ConsentStatus.Obtained, !unasked, true), (GDPRScript.Status, UtilityData.STOP_INTERTITIAL_ADS, run.Data.gameData.isConsentFormShown));
        GDPRScript.Instance!.ShowForm(); // from the settings
        run.Steps("wait 0.5; key back; wait 0.5; hidden show-them");
        Assert.Equal(unasked, UtilityData.UnaskedPosters);
    }

    [Fact]
    public void After_a_no_nothing_comes_unasked_although_it_was_loaded()
    {
        using var run = new PosterRun(served, AllNetworks);
        Agree(run);
        UtilityData.InMinigame = true;
        BannerAdsManager.Instance!.ShowBannerAd(1);
        RewardedIntertitialAds.Instance!.LoadRewardedIntertialAdsCor();
        // Each kind has to be loaded before the no is given, otherwise its absence afterwards
        // would prove nothing.
        run.Until(() => Strip != null && YandexIntertitialAds.Instance!.isAdsAvailable() && IntertitialAdsSecondNetwork.Instance!.IsAdLoaded()
            && IronSourceInterstitialAdsManagerOld.Instance!.IsIntertitialAdsAvailable() && UtilityClass.isRewardedIntertitialAdsAvailable());

        GDPRScript.Instance!.Answer(showUnasked: false);
        UtilityClass.PlayIntertitialAd();
        UtilityClass.PlayRewardedInterstitialAdInLevel();
        YandexIntertitialAds.Instance!.ShowInterstitialYandex();
        BannerAdsManager.Instance.ShowBannerAd();
        run.Play(2);
        Assert.Equal((0, false, null), (run.Billboard.ShownCount, UtilityClass.isIntertitialAdsAvailable(), Strip));

        // The no covers only what comes unasked: a poster that the player asks for still shows.
        run.Ask(0, RewardedAdManager.Instance!.ShowRewardedAdsCor);
    }

    [Fact]
    public void An_interstitial_closes_at_once_or_by_itself_and_pays_no_old_reward()
    {
        using var run = new PosterRun(served, AllNetworks);
        Agree(run);
        var (skips, task) = (run.Data.gameData.SkipCount, Count(run.Data.TaskAdsReward));
        // Ask leaves 2 in the record, which is a skip for a poster that was asked for. Neither
        // interstitial may pay it, so the skips are the same at the end.
        run.Ask(2, InterstitialAdManager.Instance!.ShowIntertitialAdsCor);
        run.Steps("key back; wait 0.1");
        Assert.Equal((false, 1), (run.Billboard.IsShowing, task()));

        run.Until(UtilityClass.isIntertitialAdsAvailable);
        run.Ask(2, UtilityClass.PlayIntertitialAd);
        // Still up after 4.9 seconds, and gone by 10.9 without a key being pressed.
        run.Play(4.9f);
        Assert.True(run.Billboard.IsShowing);
        run.Play(6);
        Assert.Equal((2, false, skips), (run.Billboard.ShownCount, run.Billboard.IsShowing, run.Data.gameData.SkipCount));
    }

    [Fact]
    public void A_task_ends_with_a_poster_under_which_the_level_stands_still()
    {
        using var run = new PosterRun(served);
        Agree(run);
        run.Data.EnterLevel(396);
        new Headless(run.Stage).Open("Zeza_396");
        var (tasks, notices) = (run.Stage.Find.First<TaskManager>()!, Count(run.Data.OnShowInLevelAd));
        tasks.ShowTaskCompleted(0, 1);
        new Headless(run.Stage).Until(() => run.Billboard.IsShowing);
        Assert.Equal(1, notices());

        var before = run.Stage.Time.Now;
        run.Play(4.9f);
        Assert.Equal(before, run.Stage.Time.Now);
        run.Play(1);
        Assert.Equal((false, false, false), (run.Billboard.IsShowing, run.Stage.Time.Held, run.Data.canvasObj!.Shown));

        run.Until(UtilityClass.isIntertitialAdsAvailable);
        // An interstitial is loaded again, so it is these arguments, 1 and 0 instead of 0 and 1,
        // that bring neither poster nor notice.
        tasks.ShowTaskCompleted(1, 0);
        run.Play(15);
        Assert.Equal((1, 1), (notices(), run.Billboard.ShownCount));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, -1)]
    public void A_banner_hangs_where_the_game_wants_it_and_lets_taps_through(int position, int side)
    {
        using var run = new PosterRun(served, AllNetworks);
        Agree(run);
        // A button as large as the screen catches what the banner above it lets through: one tap
        // at the strip's own position and one at that of its Place.
        var button = new SceneObject(run.Stage.Scenes.Main!, "below") { Size = run.Stage.Screen.Size }.Add<Button>();
        var taps = Count(button.OnClick);
        UtilityData.InMinigame = true;
        BannerAdsManager.Instance!.ShowBannerAd(position);
        run.Until(() => Strip != null);
        run.Play(0.5f);
        // Position 1 expects 334 and position 2 expects -334.
        Assert.Equal(side * 334, Strip!.Object.At.Y);
        new Headless(run.Stage).Tap(Strip.Object.At);
        new Headless(run.Stage).Tap(Strip.Object.At + Strip.Place.At);
        Assert.Equal(2, taps());

        BannerAdsManager.Instance.HideBannerAd();
        run.Play(1);
        Assert.Null(Strip);
    }

    [Theory]
    [InlineData("<game><version>990000</version></game>", true)]
    [InlineData("<game><version>1</version></game>", false)]
    [InlineData("<game><version>soon</version></game>", false)]
    [InlineData("no feed", false)]
    public void Only_a_higher_version_makes_the_update_notice_due(string feed, bool due)
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(served.Content, "Levels")).FullName, "exampleTest.xml");
        File.WriteAllText(file, feed);
        using var run = new PosterRun(served);
        var update = InAppUpdateManager.Instance!;
        // The check must also end when the version is no number or the feed is no XML. Waiting for
        // the notice itself would never succeed in those cases.
        run.Until(() => update.HasChecked);
        File.Delete(file);
        Assert.Equal(due, update.IsNoticeDue);
        update.NoteTold();
        Assert.False(update.IsNoticeDue);
    }
}
