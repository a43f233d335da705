/*
 * Puts a question to the player when a widget raises one of the manager's four pop-up events, and
 * passes the matching download or deletion along as the action to run. OnStarted connects the
 * events and the DontAskAgain switches; OnDestroyed takes the event handlers off. The switches
 * write flags into the saved game, and a widget that finds its flag set calls the manager
 * directly, so nothing is asked here.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Asks the four questions of all download keys on the screen.</summary>
public sealed class AddressableDownloadPopUp : Component
{
    public required DownloadQuestion AddressableDownloadChapter, AddressableDeleteChapter, AddressableDownloadLevel, AddressableDeleteLevel;

    static AddressableDownloadManager? Manager => AddressableDownloadManager.Instance;

    /// <summary>
    /// Without a manager no question can come up, but the switches are connected all the same.
    /// </summary>
    protected override void OnStarted()
    {
        Manager?.ShowDownloadChapterPopUp.Add(ShowAddressableDownloadChapter);
        Manager?.ShowDeleteChapterPopUp.Add(ShowAddressableDeleteChapter);
        Manager?.ShowDownloadLevelPopUp.Add(ShowAddressableDownloadLevel);
        Manager?.ShowDeleteLevelPopUp.Add(ShowAddressableDeleteLevel);

        Remember(AddressableDownloadChapter, (game, on) => game.DontShowDownloadChapterPanel = on);
        Remember(AddressableDeleteChapter, (game, on) => game.DontShowDeleteChapterPanel = on);
        Remember(AddressableDownloadLevel, (game, on) => game.DontShowDownloadLevelPanel = on);
        Remember(AddressableDeleteLevel, (game, on) => game.DontShowDeleteLevelPanel = on);
    }

    protected override void OnDestroyed()
    {
        // Names the same methods as OnStarted, so that each handler added there is found and
        // removed; a further event needs a line in both.
        Manager?.ShowDownloadChapterPopUp.Remove(ShowAddressableDownloadChapter);
        Manager?.ShowDeleteChapterPopUp.Remove(ShowAddressableDeleteChapter);
        Manager?.ShowDownloadLevelPopUp.Remove(ShowAddressableDownloadLevel);
        Manager?.ShowDeleteLevelPopUp.Remove(ShowAddressableDeleteLevel);
    }

    // At once, whatever the answer will be.
    static void Remember(DownloadQuestion question, Action<GameData, bool> note) => question.DontAskAgain.OnChanged.Add(on =>
    {
        note(DataManager.Instance.gameData, on);
        DataManager.Instance.SaveGameData();
    });

    void ShowAddressableDownloadChapter(int chapter) => AddressableDownloadChapter.Ask(() => Manager?.OnStartDownloadZezaChapter(chapter));

    /// <summary>
    /// The size arrives as finished text from the widget, and is shown only in this question.
    /// </summary>
    void ShowAddressableDeleteChapter((int Chapter, string Size) asked) =>
        AddressableDeleteChapter.Ask(() => Manager?.DeleteZezaChapter(asked.Chapter), asked.Size);

    /// <summary>
    /// The true says that the player asked for this level, so its arrival may be reported to
    /// analytics.
    /// </summary>
    void ShowAddressableDownloadLevel((int Chapter, int Level) asked) =>
        AddressableDownloadLevel.Ask(() => Manager?.OnStartDownloadZezaLevel(asked.Chapter, asked.Level, true));

    void ShowAddressableDeleteLevel((int Chapter, int Level) asked) =>
        AddressableDeleteLevel.Ask(() => Manager?.DeleteZezaLevel(asked.Chapter, asked.Level));

    public void HideAddressableDownloadChapter() => AddressableDownloadChapter.Close();
    public void HideAddressableDeleteChapter() => AddressableDeleteChapter.Close();
    public void HideAddressableDownloadLevel() => AddressableDownloadLevel.Close();
    public void HideAddressableDeleteLevel() => AddressableDeleteLevel.Close();
}
