/*
 * Keeps a set of buttons, a progress bar and a size text in step with the saved record of one
 * chapter or level. While enabled it listens to the manager's events; each start, completion or
 * failure makes SetButtonStatus read the record anew, and progress only moves the bar. Clicks go
 * the other way, to the manager directly or first through a pop-up event. IsDownloadChapter
 * decides which lists, events and calls are used.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The key by which a chapter or a level is downloaded, watched on its way and deleted.</summary>
public sealed class AddressableDownloadProgress : Component
{
    public required SceneObject AllParent;
    public Button? DownloadChapterButton, RemoveChapterButton, CancelChapterButton;
    public SceneObject? DownloadProgressParent, DownloadedImageParent;
    public Picture? DownloadProgressImage;
    public Label? BundleSizeText;

    public EnumLevelCategory LevelCategory;
    public int CurrentLevelNumber;

    /// <summary>It stands for its whole chapter, not for one level.</summary>
    public bool IsDownloadChapter = true;

    /// <summary>Its chapter is given to it; otherwise it takes the one that is open.</summary>
    public bool CustomCurrentCategory = true;

    /// <summary>
    /// The enum value counts from 0 and the manager's chapters from 1, so value 2 stands for
    /// chapter 3.
    /// </summary>
    public int CurrentCategory => (int)LevelCategory + 1;

    static AddressableDownloadManager? Manager => AddressableDownloadManager.Instance;
    static GameData Game => DataManager.Instance.gameData;

    /// <summary>
    /// What the events and the record know it by: a chapter number or a level number, depending on
    /// IsDownloadChapter.
    /// </summary>
    int Number => IsDownloadChapter ? CurrentCategory : CurrentLevelNumber;
    string SizeText => LocalizationManager.Localize("Download_Size", GetLevelBundleSize());

    protected override void OnEnabled()
    {
        // Taken before the buttons are set, since they depend on the chapter.
        if (!CustomCurrentCategory) LevelCategory = Game.CurrentLevelCategory;
        SetButtonStatus();
        // Without a manager the buttons still show the record, but nothing updates them
        // afterwards.
        if (Manager is not { } manager) return;
        // Events of levels, too, can change what is true of a chapter.
        foreach (var change in Changes(manager)) change.Add(OnChanged);
        manager.OnZezaChapterDownloadFailed.Add(OnFailed);
        manager.OnZezaLevelDownloadFailed.Add(OnFailed);
        // IsDownloadChapter must stay as it is while this is enabled: OnDisabled picks the event
        // by it again, and would otherwise leave this handler on the other one.
        Progress(manager).Add(OnProgress);
    }

    protected override void OnDisabled()
    {
        if (Manager is not { } manager) return;
        foreach (var change in Changes(manager)) change.Remove(OnChanged);
        manager.OnZezaChapterDownloadFailed.Remove(OnFailed);
        manager.OnZezaLevelDownloadFailed.Remove(OnFailed);
        Progress(manager).Remove(OnProgress);
    }

    protected override void OnStarted()
    {
        DownloadChapterButton?.OnClick.Add(DownloadAllFilesProcess);
        RemoveChapterButton?.OnClick.Add(DeleteAllFilesProcess);
        CancelChapterButton?.OnClick.Add(CancelAllFilesProcess);
    }

    static SceneEvent<int>[] Changes(AddressableDownloadManager manager) =>
    [
        manager.OnZezaChapterDownloadStarted, manager.OnZezaChapterDownloadCompleted,
        manager.OnZezaLevelDownloadStarted, manager.OnZezaLevelDownloadCompleted,
    ];

    /// <summary>
    /// Only the event of its own kind, because chapter 3 and level 3 carry the same number.
    /// </summary>
    SceneEvent<(int Number, float Percent)> Progress(AddressableDownloadManager manager) =>
        IsDownloadChapter ? manager.OnZezaChapterDownloadProgress : manager.OnZezaLevelDownloadProgress;

    /// <summary>
    /// The number is ignored: reading the record again is right whichever chapter or level has
    /// changed.
    /// </summary>
    void OnChanged(int number) => SetButtonStatus();
    void OnFailed((int Number, string Reason) failure) => SetButtonStatus();

    void OnProgress((int Number, float Percent) progress)
    {
        // Percent runs from 0 to 100 and Fill from 0 to 1, so 45 gives 0.45.
        if (progress.Number == Number) DownloadProgressImage?.Fill = progress.Percent / 100;
    }

    /// <summary>For a page that is about to be shown: what is seen changes only then.</summary>
    public void SetCurrentLevelCategory(EnumLevelCategory levelCategory) => LevelCategory = levelCategory;

    public void SetCurrentLevelNumber(int levelNumber) => SetCurrentCategoryLevel(LevelCategory, levelNumber);

    public void SetCurrentCategoryLevel(EnumLevelCategory category, int levelNumber)
    {
        (LevelCategory, CurrentLevelNumber) = (category, levelNumber);
        // Comes after both values are set, so the buttons never show the new level with the old
        // chapter.
        SetButtonStatus();
    }

    /// <summary>Shows what the record says of its chapter or level.</summary>
    public void SetButtonStatus()
    {
        bool here = (IsDownloadChapter ? Game.DownloadedZezaChapters : Game.DownloadedZezaLevels).Contains(Number);
        bool coming = (IsDownloadChapter ? Game.DownloadingZezaChapters : Game.DownloadingZezaLevels).Contains(Number);
        // Offered only when the record has it neither as downloaded nor as on its way.
        DownloadChapterButton?.Object.Shown = !here && !coming;
        RemoveChapterButton?.Object.Shown = here;
        DownloadedImageParent?.Shown = here;
        DownloadProgressParent?.Shown = coming;
        // Only a chapter can be cancelled; a single level shows its progress without this button.
        CancelChapterButton?.Object.Shown = coming && IsDownloadChapter;
        BundleSizeText?.Object.Shown = here && IsDownloadChapter;
        // Worked out only when it is shown, since it adds up the sizes of all the chapter's
        // levels.
        if (here && IsDownloadChapter) BundleSizeText?.Text = SizeText;
        // The chapter check takes the enum value that counts from 0, while the level checks take
        // the level number.
        AllParent.Shown = IsDownloadChapter
            ? UtilityClass.CheckIsChapterAvailable((int)LevelCategory)
            : UtilityClass.CheckIsLevelAvailable(Number) && !UtilityClass.CheckIsCurrentIsOfflineSendedData(Number);
    }

    /// <summary>The megabytes that its chapter or level takes on the disk.</summary>
    public int GetLevelBundleSize()
    {
        var levels = IsDownloadChapter ? DownloadedLevels.LevelsOf(CurrentCategory) : [CurrentLevelNumber];
        // Bytes are added up before the one conversion, so whole megabytes are not rounded level
        // by level.
        return ContentFetch.Megabytes(levels.Sum(DownloadedLevels.BytesOf));
    }

    public void DownloadAllFilesProcess()
    {
        // The connection is checked before anything is asked. After that, a set flag skips the
        // question and starts the download at once.
        if (!UtilityClass.CanDownload()) DataManager.Instance.NoInternetPopUp.Raise();
        else if (IsDownloadChapter && Game.DontShowDownloadChapterPanel) Manager?.OnStartDownloadZezaChapter(CurrentCategory);
        else if (IsDownloadChapter) Manager?.ShowDownloadChapterPopUp.Raise(CurrentCategory);
        else if (Game.DontShowDownloadLevelPanel) Manager?.OnStartDownloadZezaLevel(CurrentCategory, CurrentLevelNumber, true);
        else Manager?.ShowDownloadLevelPopUp.Raise((CurrentCategory, CurrentLevelNumber));
    }

    public void DeleteAllFilesProcess()
    {
        // Needs no connection, unlike the download. Only the chapter's question is given a size.
        if (IsDownloadChapter && Game.DontShowDeleteChapterPanel) Manager?.DeleteZezaChapter(CurrentCategory);
        else if (IsDownloadChapter) Manager?.ShowDeleteChapterPopUp.Raise((CurrentCategory, SizeText));
        else if (Game.DontShowDeleteLevelPanel) Manager?.DeleteZezaLevel(CurrentCategory, CurrentLevelNumber);
        else Manager?.ShowDeleteLevelPopUp.Raise((CurrentCategory, CurrentLevelNumber));
    }

    public void CancelAllFilesProcess()
    {
        // The manager drops the chapter from the record and then raises its failure, which brings
        // the download button back through OnFailed. A level already on its way still finishes.
        if (IsDownloadChapter) Manager?.CancelZezaChapter(CurrentCategory);
    }
}
