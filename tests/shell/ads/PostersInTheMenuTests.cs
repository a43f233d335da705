/*
 * Checks two things that the menu brings by itself: the question about posters, which returns at
 * each start until it is answered, and the notice of a newer version, which comes once a run. Both
 * tests drive a MenuRun by written steps; the second also puts a version feed into the content
 * folder of the server that the class shares.
 */
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class PostersInTheMenuTests(ServedGames served) : IClassFixture<ServedGames>
{
    [Fact]
    public void Each_start_asks_about_posters_until_there_is_an_answer_and_the_settings_ask_again()
    {
        using var run = new MenuRun(isNew: true);
        run.Do("wait accept; wait 0.6; tap accept; wait 0.6; tap languages/continue; wait show-them");
        run.KillAndRestart();
        // The record calls the form shown although it was left unanswered, so this flag alone must
        // not end the asking: the next step finds the form again.
        Assert.True(run.Record.isConsentFormShown);
        run.Do("wait 0.6; tap only-when-asked; wait 0.5; hidden show-them");
        run.KillAndRestart();
        run.Enter().Do("wait 3; hidden show-them");
        run.Tap("desk-page/settings consent");
        run.Do("wait 0.2; tap show-them; wait 0.4");
        Assert.False(UtilityData.STOP_INTERTITIAL_ADS);
    }

    [Fact]
    public void A_newer_version_is_told_once_a_run()
    {
        var folder = Directory.CreateDirectory(Path.Combine(served.Content, "Levels")).FullName;
        string feed = Path.Combine(folder, "exampleTest.xml");
        File.WriteAllText(feed, "<version>990000</version>");
        using var run = new MenuRun(served.Address);
        try { run.Until(() => InAppUpdateManager.Instance!.IsNoticeDue); }
        finally { File.Delete(feed); } // the other tests have the same server
        // However long that took, and whatever the splash has gone on to.
        MenuRun.LetNothingWait(run.Record);
        run.Do("open NewMainMenu");
        run.Until(() => PopUpPage.isPopuP);
        run.Do("wait 0.5; key back; wait 0.5; open NewMainMenu; wait 5");
        Assert.Equal((false, false), (PopUpPage.isPopuP, InAppUpdateManager.Instance!.IsNoticeDue));
    }
}
