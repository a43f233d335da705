namespace Zeza_Common;

// Words for tasks, conversations and the level's end.
public abstract partial class LevelScript
{
    protected Action Say(string text) => Word(() => BaseLevelManager.ShowAlphaText(text));
    protected Action JustShowTask() => Word(() => BaseLevelManager.TaskManager.JustShowTask());

    /// <summary>Ticks a task off and shows the next one; -1 means that there is none.</summary>
    protected Action ShowTaskCompleted(int task, int next)
    {
        foreach (int named in new[] { task, next }.Where(named => named != -1))
            mentions.Need($"task {named}", () => Find<TaskManager>()?.TaskTexts.ElementAtOrDefault(named));
        return Word(() => BaseLevelManager.TaskManager.ShowTaskCompleted(task, next));
    }

    /// <summary>Counts things as done on the progress bar.</summary>
    protected Action SetProgressPercent(int times = 1)
    {
        mentions.ProgressSteps += times;
        return Word(() =>
        {
            for (int i = 0; i < times; i++) BaseLevelManager.ProgressManager.SetProgressPercent();
        });
    }

    /// <summary>Begins a conversation, unless somebody speaks.</summary>
    protected Action PlayDialogue<T>(Dialogue<T> dialogue, int number) where T : Conversation =>
        With($"conversation {number}", () => dialogue.dialogueList.ElementAtOrDefault(number), Word(() => dialogue.PlayDialogue(number)));

    /// <summary>The same for a conversation without which the story doesn't go on: it waits for its turn.</summary>
    protected Action TellNext<T>(Dialogue<T> dialogue, int number) where T : Conversation =>
        With($"conversation {number}", () => dialogue.dialogueList.ElementAtOrDefault(number), Word(() => dialogue.TellNext(number)));

    /// <summary>Ends what is being said, for a cut-scene that is over.</summary>
    protected Action EndDialogue<T>(Dialogue<T> dialogue) where T : Conversation => Word(() => dialogue.EndAll());

    /// <summary>Ends the level.</summary>
    protected Action CompleteLevel()
    {
        mentions.EndsLevel = true;
        return Word(End, put: () => After(0, End)); // Who listens may not have started yet.

        void End() => BaseLevelManager.OnLevelCompleted.Raise();
    }
}
