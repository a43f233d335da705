/*
 * Adds up frame time in Timer and keeps it in a record that the levels of a folder share, one
 * entry for each level name. OnCreated loads that record and OnEnabled takes this level's time out
 * of it, so the load has to come first. While the timer isn't stopped, UpdateTimerData saves at
 * intervals, on disabling and on quitting.
 */
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Counts the time spent in a level, over all sittings.</summary>
public class TimerManager : LevelPart
{
    const float FirstSave = 1, SaveInterval = 60;

    public TextManager? TimerText;

    /// <summary>Seconds played.</summary>
    public float Timer;

    /// <summary>Neither counts nor saves any more.</summary>
    public bool IsStopTimer;

    // As shown now.
    public int hours, minutes, seconds;

    protected override void OnCreated() => SaveManager.LoadTimerData(BaseLevelManager.GetFolderName());

    protected override void OnEnabled() => LoadSavedTimerData();

    protected override void OnStarted() => Every(FirstSave, SaveInterval, UpdateTimerData);

    // By whatever way the player leaves.
    protected override void OnDisabled() => UpdateTimerData();
    protected override void OnQuit() => UpdateTimerData();

    protected override void OnFrame()
    {
        if (IsStopTimer) return;
        int shown = (int)Timer;
        Timer += Stage.Time.Delta;
        // The text is set when the whole second changes: from 12.98 to 13.01 it is, from 13.01 to
        // 13.04 it isn't.
        if ((int)Timer != shown) SetTimerText();
    }

    public void LoadSavedTimerData()
    {
        // A level without an entry gives -1, and Timer keeps its present value.
        if (GetSaveTimerIndex(BaseLevelManager.CurrentLevelName) is >= 0 and var index) Timer = SaveManager.LevelTimerData.JSONLevelTimer[index].value;
        SetTimerText();
    }

    public void SetTimerText()
    {
        // 3725.6 seconds are shown as 01:02:05; the fraction is dropped.
        var time = TimeSpan.FromSeconds(Timer);
        (hours, minutes, seconds) = (time.Hours, time.Minutes, time.Seconds);
        TimerText.Alive()?.SetTextValue($"{hours:D2}:{minutes:D2}:{seconds:D2}");
    }

    public void StopTimer(bool value) => IsStopTimer = value;

    /// <summary>Shows a time that doesn't go on.</summary>
    internal void StandAt(float seconds)
    {
        Timer = seconds;
        SetTimerText();
        StopTimer(true);
    }

    public void UpdateTimerData()
    {
        if (!IsStopTimer) SaveTimer(BaseLevelManager.CurrentLevelName);
    }

    /// <summary>
    /// Writes even when the timer is stopped, unlike UpdateTimerData.
    /// </summary>
    public void SaveTimer(string levelName)
    {
        var list = SaveManager.LevelTimerData.JSONLevelTimer;
        var entry = new JSONLevelTimer { key = levelName, value = Timer };
        // Replacing keeps one entry for each level; a second one would never be read, as the
        // search returns the first.
        if (GetSaveTimerIndex(levelName) is >= 0 and var index) list[index] = entry;
        else list.Add(entry);
        SaveManager.SaveTimerData(BaseLevelManager.GetFolderName());
    }

    /// <summary>The place of a level's entry, or -1.</summary>
    public int GetSaveTimerIndex(string levelName) => SaveManager.LevelTimerData.JSONLevelTimer.FindIndex(entry => entry.key == levelName);
}
