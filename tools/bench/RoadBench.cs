using System.Diagnostics;
using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Measures the way from a level to its end and on to the next, with the game's own server.</summary>
internal sealed class RoadBench(Stage stage, TimedWindow window)
{
    readonly int first = UtilityData.offlineLevels[0];

    /// <summary>The figures of one round. Only later ones count, with warm files.</summary>
    public IEnumerable<(string What, double Milliseconds)> Round()
    {
        int next = Chapter.IsLevelOut(first + 1) ? first + 1 : first;
        DataManager.Instance.EnterLevel(first);
        Look(seconds: 3); // until the scene before has made its pictures
        yield return ("first level opens, with the shell", Open(first, scene => stage.Scenes.Load(scene)));
        yield return ("longest frame while the shell makes its pages, without drawing", Until(() => stage.Find.First<LevelPages>() is not null));
        new Headless(stage).Play(2);
        LoadingPage.DeleteFiles(next);
        yield return ("longest frame while the next level comes, without drawing", Download(next));
        Look(seconds: 3);

        yield return ("level's end to the complete page", Open(UtilityData.congratulationPage, _ => stage.Find.First<GameManager>()!.SkipLevel()));
        Download(next);
        // The page reads the next level ahead, but not the same one again.
        if (next == first) stage.Scenes.Expect(UtilityClass.GetZezaAddressableKeyForLevel(next));
        Look(seconds: 4);
        var loading = stage.Find.First<CongratulationPage>()!.loadingPage;
        DataManager.Instance.EnterLevel(next);
        loading.LevelNumber = next;
        yield return ("Next to the first frame of a prefetched level", Open(next, _ => loading.showLoadingPage(UtilityData.LOADLEVELONLINEID)));
    }

    double Download(int level)
    {
        stage.Post(() => AddressableDownloadManager.Instance!.OnStartDownloadZezaLevel(Chapter.OfLevel(first)!.Index + 1, level, false));
        return Until(() => DataManager.Instance.gameData.DownloadedZezaLevels.Contains(level));
    }

    double Open(int level, Action<string> begin) => Open(UtilityClass.GetCurrentSceneName(level), begin);

    double Open(string scene, Action<string> begin) => TimedWindow.Time(() =>
    {
        stage.Post(() => begin(scene));
        while (stage.Scenes.Main?.Name != scene) window.Frame();
        window.Frame();
    });

    void Look(int seconds)
    {
        for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds; Thread.Sleep(10)) window.Frame();
    }

    /// <summary>Plays until something has come true, and gives the longest frame on the way.</summary>
    public double Until(Func<bool> over)
    {
        double longest = 0;
        for (; !over(); Thread.Sleep(5)) longest = Math.Max(longest, TimedWindow.Time(() => stage.Frame()));
        return longest;
    }
}
