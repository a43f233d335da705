using Orun_Plix;
using UTF;
using Zeza_Common;

namespace Zeza.Tools;

// A chapter that doesn't come with the game is taken along whole, and played without a network.
internal sealed partial class Evening
{
    const int KilledAfter = 3; // levels
    const int DeedsBeforeKill = 6;

    string Tile => $"tile-{chapter.Index + 1}";

    /// <summary>Downloads it from its story page, and cuts the line.</summary>
    void TakeAlong()
    {
        stage.Device.Offline = false;
        GoOn(() => Sees("story/fetch"), "the story page", Tile, "home");
        GoOn(() => Sees("story/cancel") || Sees("story/remove"), "the start of the download", "ask-download-chapter/yes", "story/fetch");
        Until(() => Sees("story/remove"), "the download");
        stage.Device.Offline = true;
    }

    /// <summary>The game is killed in the middle of a level. On the next day it goes on from there.</summary>
    void BreakOff(int level)
    {
        string scene = Enter(level);
        int deeds = 0;
        using (var walker = new Walker(workshop, scene, new Way()))
        {
            walker.Resting += _ => { if (++deeds > DeedsBeforeKill) throw new OperationCanceledException(); };
            try { walker.Walk(stage); }
            catch (OperationCanceledException) { }
        }
        var keys = SaveManager.LevelData.customSave.ToList();
        End();
        Begin(() => (DeviceClock.Ahead, stage.Device.Offline) = (TimeSpan.FromDays(1), true));
        Enter(level);
        if (keys.Count == 0 || !keys.SequenceEqual(SaveManager.LevelData.customSave)) throw Stuck($"{scene} has forgotten how far it was played");
    }

    /// <summary>Cleared off the device it can be fetched and played again. Coming back to a chapter that is wholly open gives its last achievement, and none twice.</summary>
    void ComeBack()
    {
        TakeAlong();
        GoOn(() => Sees("story/fetch"), "an end of the download", "ask-delete-chapter/yes", "story/remove");
        if (chapter.LevelsOut.Any(DownloadedLevels.IsHere)) throw Stuck("a level is still on the device");
        TakeAlong();
        PlayLevel(chapter.LevelsOut.Last());
        Expect(chapter.AchievementCount);
    }
}
