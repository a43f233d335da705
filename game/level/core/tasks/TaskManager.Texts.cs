/*
 * Runs both texts through the one panel and its one close button. Showing a text adds the handler
 * that fits it; closing raises the event, hides the text, removes the handlers and saves a flag.
 * The flags keep OnStarted from showing the opening text again, so LoadTaskSaveData has to fill
 * them before that.
 */
using Zeza.Engine;

namespace Zeza_Common;

// What somebody says before the first task and after the last one.
public partial class TaskManager
{
    const int TextCloses = 0;

    public bool HasStartingText { get; set; }
    public bool IsStartingTextShown { get; set; }
    public bool IsEndingTextShown { get; set; }

    // The text was closed.
    public SceneEvent OnStartTextShown = new();
    public SceneEvent OnEndTextShown = new();

    public void ShowStartingText()
    {
        StartEndTextPanel.ShowStartText();
        StartEndTextPanel.StartEndCloseButton.Alive()?.OnClick.Add(OnStartTextClosed);
        BaseLevelManager.ChangeBGAudioVolume(true);
    }

    public void OnStartTextClosed()
    {
        // Listeners run while the panel is still up and before the flag is set and saved.
        OnStartTextShown.Raise();
        CloseText();
        BaseLevelManager.ChangeBGAudioVolume(false);
        SetIsStartTextShown(true);
    }

    /// <summary>Ends the story; the time stands still from here.</summary>
    public void ShowEndingText()
    {
        BaseLevelManager.TimerManager.StopTimer(true);
        StartEndTextPanel.ShowEndText();
        StartEndTextPanel.StartEndCloseButton.Alive()?.OnClick.Add(OnEndTextClosed);
    }

    public void OnEndTextClosed()
    {
        OnEndTextShown.Raise();
        CloseText();
        SetIsEndTextShown(true);
    }

    public void HideStartEndText() => StartEndTextPanel.HideStartEndText();

    void CloseText()
    {
        HideStartEndText();
        StartEndAudioManager.Alive()?.StartPlayingAudio(TextCloses);
        // Both texts use this button: a handler left from the opening would run again when the
        // ending is closed.
        StartEndTextPanel.StartEndCloseButton.Alive()?.OnClick.RemoveAll();
    }

    public void SetIsStartTextShown(bool value)
    {
        IsStartingTextShown = SaveManager.LevelData.isStartTextShown = value;
        BaseLevelManager.Save();
    }

    public void SetIsEndTextShown(bool value)
    {
        IsEndingTextShown = SaveManager.LevelData.isEndTextShown = value;
        BaseLevelManager.Save();
    }
}
