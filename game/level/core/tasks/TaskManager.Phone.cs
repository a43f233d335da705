using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// The phone comes up by itself when a task is done, and for the player when asked.
public partial class TaskManager
{
    const int PhoneMoves = 1;
    const float UpSeconds = 3.25f, DownSeconds = 1.2f;

    Routine? lookingAtIt;

    public void ShowPhoneUp()
    {
        RaisePhone();
        lookingAtIt = StartRoutine(PutAwayLater());

        IEnumerator PutAwayLater()
        {
            yield return Wait.Seconds(UpSeconds);
            LevelPhone.CanPressButtons = true;
            ShowPhoneDown();
        }
    }

    // The phone must not lie over the game that it has opened.
    void PutAwayNow()
    {
        lookingAtIt?.Stop();
        LevelPhone.CanPressButtons = true;
        ShowPhoneDown();
    }

    /// <summary>Puts the phone away, unless it is moving.</summary>
    public void ShowPhoneDown()
    {
        if (!LevelPhone.CanPressButtons) return;
        LevelPhone.CanPressButtons = false;
        StartRoutine(PutAway(DownSeconds));
    }

    /// <summary>Shows the present task for a moment.</summary>
    public void JustShowTask()
    {
        RaisePhone();
        StartRoutine(PutAwayLater());

        IEnumerator PutAwayLater()
        {
            yield return Wait.Seconds(UpSeconds);
            yield return PutAway(DownSeconds);
        }
    }

    /// <summary>Ticks a task off and shows the next one; -1 means that there is none.</summary>
    public void ShowTaskCompleted(int currentTask, int nextTask)
    {
        if (currentTask < 0 || currentTask >= IsTaskShown.Count || IsTaskShown[currentTask]) return;
        StartRoutine(TickOff(currentTask, nextTask));
    }

    IEnumerator TickOff(int currentTask, int nextTask)
    {
        RaisePhone();
        ShowTask(TaskCompletedText, TaskEndSprites[currentTask]);
        yield return Wait.Seconds(0.25f);
        LevelPhone.TickMark.Alive()?.Show();
        yield return Wait.Seconds(1.5f);
        LevelPhone.TickMark.Alive()?.Hide();
        yield return Wait.Seconds(0.25f);
        if (nextTask != -1)
        {
            SetCurrentTaskIndex(nextTask);
            ShowCurrentTask();
            yield return Wait.Seconds(3);
        }
        yield return PutAway(1.25f, () => OnTaskShown(currentTask));
    }

    void RaisePhone()
    {
        StartEndAudioManager.Alive()?.StartPlayingAudio(PhoneMoves);
        LevelPhone.CanPressButtons = false;
        LevelPhone.SetLevelPhoneCanvasState(true);
        ShowCurrentTask();
        LevelPhone.ShowTaskPage();
        LevelPhone.animator.Trigger("Show Task");
    }

    IEnumerator PutAway(float seconds, Action? then = null)
    {
        StartEndAudioManager.Alive()?.StartPlayingAudio(PhoneMoves);
        LevelPhone.animator.Trigger("Hide Task");
        yield return Wait.Seconds(seconds);
        then?.Invoke();
        LevelPhone.SetLevelPhoneCanvasState(false);
    }

    public void ShowCurrentTask()
    {
        if (CurrentTaskIndex != -1) ShowTask(TaskTexts[CurrentTaskIndex], TaskStartSprites[CurrentTaskIndex]);
    }

    void ShowTask(string text, Image? picture)
    {
        LevelPhone.taskText.LocalizationKey = text;
        LevelPhone.taskImage.Image = picture;
        LevelPhone.SetSpriteScale();
    }

    // For the page of settings in a level.
    public void Debug_ShowCurrentTask() => JustShowTask();
    public void Debug_ShowCompletedTask() => ShowTaskCompleted(CurrentTaskIndex, CurrentTaskIndex == IsTaskShown.Count - 1 ? -1 : CurrentTaskIndex + 1);
}
