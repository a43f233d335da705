using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// The phone comes up by itself when a task is done, and for the player when asked.
public partial class TaskManager
{
    const int PhoneMoves = 1;
    const float RiseSeconds = 0.5f, UpSeconds = 3.25f, DownSeconds = 1.2f;
    const float NextSeconds = 3;

    internal bool IsPhoneUp => LevelPhone.LevelPhoneCanvas.Alive() is { Shown: true };

    /// <summary>The phone lies over the room for as long as reading takes. Its page about the differences stays while the player plays beside it.</summary>
    internal bool TellsTask => IsPhoneUp && !LevelPhone.ShowsDifferences;

    /// <summary>The phone has gone back to its key.</summary>
    public SceneEvent OnPhoneAway = new();

    readonly Queue<(int Done, int Next)> done = new(); // The first is being ticked off.
    Routine? moves;
    bool isAsked; // by the player, who need not wait

    /// <summary>Shows the present task for a moment, for the player who asks.</summary>
    public void ShowPhoneUp()
    {
        isAsked = true;
        BaseLevelManager.Alive()?.LookElsewhere();
        if (done.Count == 0) Move(ShowForAMoment());
    }

    /// <summary>Shows the present task for a moment, when nobody says anything.</summary>
    public void JustShowTask()
    {
        isAsked = false;
        if (done.Count == 0) Move(ShowForAMoment());
    }

    /// <summary>Puts the phone away, unless it is moving.</summary>
    public void ShowPhoneDown()
    {
        if (!LevelPhone.CanPressButtons) return;
        LevelPhone.CanPressButtons = false;
        if (done.Count == 0) Move(PutAway(DownSeconds)); // Else it goes as soon as it has ticked off.
    }

    // The phone must not lie over the game that it has opened. A task that it is ticking off is done all the same.
    void PutAwayNow()
    {
        if (done.Count > 0)
        {
            LevelPhone.SetLevelPhoneCanvasState(false);
            return;
        }
        LevelPhone.CanPressButtons = true;
        ShowPhoneDown();
    }

    /// <summary>Ticks a task off and shows the next one; -1 means that there is none.</summary>
    public void ShowTaskCompleted(int currentTask, int nextTask)
    {
        if (currentTask < 0 || currentTask >= IsTaskShown.Count || IsTaskShown[currentTask] || done.Any(task => task.Done == currentTask)) return;
        done.Enqueue((currentTask, nextTask));
        if (done.Count > 1) return;
        isAsked = false;
        Move(TickOff());
    }

    // Whatever the phone did before ends here, or it would go down in the middle of the next.
    void Move(IEnumerator steps)
    {
        moves?.Stop();
        moves = StartRoutine(steps);
    }

    IEnumerator ShowForAMoment()
    {
        yield return WaitForQuiet();
        RaisePhone();
        if (IsTaskShown.ElementAtOrDefault(CurrentTaskIndex)) ShowTaskIsCompleted(CurrentTaskIndex); // It was the last one.
        yield return Wait.Seconds(RiseSeconds);
        LevelPhone.CanPressButtons = true;
        yield return Wait.Seconds(MathF.Max(UpSeconds - RiseSeconds, SecondsToRead));
        yield return Wait.Until(() => !LevelPhone.ShowsDifferences);
        BaseLevelManager.Alive()?.OnShowLeaderboard();
        ShowPhoneDown();
    }

    float SecondsToRead => Reading.Seconds(LocalizationManager.Localize(LevelPhone.taskText.LocalizationKey));

    // Nobody is interrupted, but for the player who asks.
    IEnumerator WaitForQuiet()
    {
        while (!isAsked && !IsPhoneUp && BaseLevelManager.Alive()?.AlphaTextManager.Alive() is { Speakers.Count: > 0 }) yield return Wait.Frame;
    }

    IEnumerator TickOff()
    {
        yield return WaitForQuiet();
        while (done.TryPeek(out var task))
        {
            RaisePhone();
            ShowTask(TaskCompletedText, TaskEndSprites[task.Done]);
            yield return Wait.Seconds(0.25f);
            LevelPhone.TickMark.Alive()?.Show();
            yield return Wait.Seconds(1.5f);
            LevelPhone.TickMark.Alive()?.Hide();
            yield return Wait.Seconds(0.25f);
            if (task.Next != -1)
            {
                SetCurrentTaskIndex(task.Next);
                ShowCurrentTask();
                LevelPhone.CanPressButtons = true;
                for (double since = Stage.Time.Now; LevelPhone.CanPressButtons && Stage.Time.Now - since < MathF.Max(NextSeconds, SecondsToRead);) yield return Wait.Frame;
            }
            LevelPhone.CanPressButtons = false;
            yield return PutAway(1.25f);
            done.Dequeue();
            OnTaskShown(task.Done);
            // After the last task the level's ending begins, which no poster interrupts.
            if (task.Next != -1 && done.Count == 0) BaseLevelManager.Alive()?.OnShowTaskAd();
        }
    }

    // What the player drags may belong where the phone lies.
    protected override void OnFrame()
    {
        if (TellsTask) LetThrough(Stage.Pointer.Drags);
    }

    void LetThrough(bool value) => LevelPhone.LevelPhoneCanvas.Get<Group>()?.TakesHits = !value;

    void RaisePhone()
    {
        StartEndAudioManager.Alive()?.StartPlayingAudio(PhoneMoves);
        LevelPhone.CanPressButtons = false;
        LevelPhone.LevelPhoneCanvas.Get<PageKeys>()?.ComesUnasked = !isAsked;
        LevelPhone.SetLevelPhoneCanvasState(true);
        ShowCurrentTask();
        BeginWithTask();
        LevelPhone.animator.Trigger("Show Task");
    }

    IEnumerator PutAway(float seconds)
    {
        StartEndAudioManager.Alive()?.StartPlayingAudio(PhoneMoves);
        LevelPhone.animator.Trigger("Hide Task");
        yield return Wait.Seconds(seconds);
        LevelPhone.SetLevelPhoneCanvasState(false);
        OnPhoneAway.Raise();
    }

    public void ShowCurrentTask()
    {
        if (CurrentTaskIndex != -1) ShowTask(TaskTexts[CurrentTaskIndex], TaskStartSprites[CurrentTaskIndex]);
    }

    /// <summary>Calls a task done on the phone, under the picture that it began with.</summary>
    public void ShowTaskIsCompleted(int lastTaskIndex) => ShowTask(TaskCompletedText, TaskStartSprites[lastTaskIndex]);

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
