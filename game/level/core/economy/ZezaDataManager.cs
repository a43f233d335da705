using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The wallet of a level: a mirror of the player's own, or the wallet itself where there is no other.</summary>
public partial class ZezaDataManager : Component
{
    const string NothingPaid = "0000000000";

    public ZezaGameData ZezaGameData = new();

    /// <summary>The player's own wallet, if there is one in the game.</summary>
    public BaseDataManager? BaseDataManager;

    /// <summary>The chapter, and its folder.</summary>
    public EnumLevelCategory SaveFolderName;

    /// <summary>Counters or settings have changed.</summary>
    public readonly SceneEvent OnUIUpdate = new();

    // Counters went down: by how much, and whether for the level (0) or a puzzle (1).
    public readonly SceneEvent<(int Count, int Kind)> OnHintCountUsed = new();
    public readonly SceneEvent<(int Count, int Kind)> OnVideoCountUsed = new();
    public readonly SceneEvent<(int Count, int Kind)> OnSkipCountUsed = new();

    public Mixer AudioMixer => Stage.Mixer;

    string ChapterFolder => Path.Combine(Stage.Options.DataFolder, SaveFolderName.ToString());
    string ChapterFile => Path.Combine(ChapterFolder, $"{SaveFolderName}_GameData.json");

    protected override void OnCreated()
    {
        LoadGameData();
        BaseDataManager = Stage.Find.First<BaseDataManager>();
    }

    protected override void OnStarted()
    {
        if (BaseDataManager is null)
        {
            SetZezaGameDataValues();
            return;
        }
        BaseDataManager.OnUIUpdate.Add(UpdateSaveData);
    }

    protected override void OnDestroyed() => BaseDataManager?.OnUIUpdate.Remove(UpdateSaveData);

    public void LoadGameData()
    {
        try
        {
            if (DueRecords.Read<ZezaGameData>(ChapterFile) is { } saved) ZezaGameData = saved;
            else if (!Directory.Exists(ChapterFolder)) InitializeGameData();
        }
        catch (Exception e) { Log.Error($"Failed To Load Level Data ERROR : {e.Message}"); }
    }

    /// <summary>Saves the chapter's record, also in a friend's challenge. A payment changes it several times in a frame.</summary>
    public void SaveGameData() => DueRecords.Mark(ChapterFile, ZezaGameData, e => Log.Error($"Failed To Save Zeza Game Data ERROR : {e.Message}"));

    public virtual void InitializeGameData()
    {
        ZezaGameData = new ZezaGameData();
        SaveGameData();
    }

    /// <summary>Gives each level of the chapter a place for what is paid for in it. What is there stays.</summary>
    public void SetZezaGameData()
    {
        var data = ZezaGameData;
        Array.Resize(ref data.LevelWalkthrough, data.numTotalLevels);
        Fit(ref data.BGHint);
        Fit(ref data.PuzzlePaidHint);
        Fit(ref data.PuzzleVideo);
        Fit(ref data.PuzzleSkip);
        Fit(ref data.PuzzleEasy);
        Fit(ref data.PuzzleMedium);
        Fit(ref data.MiniGamePaidHint);
        Fit(ref data.MiniGameSkip);
        Fit(ref data.SolvingSkip);
        Fit(ref data.HiddenGameSkip);

        void Fit(ref string?[]? paid)
        {
            Array.Resize(ref paid, data.numTotalLevels);
            for (int i = 0; i < paid.Length; i++)
                if (paid[i]?.Length != NothingPaid.Length) paid[i] = NothingPaid;
        }
    }

    /// <summary>Copies the player's own wallet and settings.</summary>
    public void UpdateSaveData()
    {
        if (BaseDataManager.Alive() is not { } player) return;
        ZezaGameData.IsFreeForNow = player.GetIsFreeForNow();
        ZezaGameData.GoldCoinCount = player.GetGoldCoinCount();
        ZezaGameData.SilverCoinCount = player.GetSilverCoinCount();
        ZezaGameData.HintCount = player.GetHintCount();
        ZezaGameData.VideoCount = player.GetVideoCount();
        ZezaGameData.SkipCount = player.GetSkipCount();
        ZezaGameData.MusicVolume = player.GetMusicVolume();
        ZezaGameData.SFXVolume = player.GetSFXVolume();
        ZezaGameData.IsVoiceOverOn = player.GetIsVoiceOverOn();
        ZezaGameData.NeedHintConfirmation = player.GetNeedHintConfirmation();
        SaveGameData();
        UpdateUI();
    }

    public void UpdateUI() => OnUIUpdate.Raise();
}
