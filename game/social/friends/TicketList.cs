using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A list of what friends have sent, with what it says while it waits, is empty or has failed.</summary>
public sealed class TicketList : Component
{
    public required ReusingList Lines;
    public required SceneObject Waiting, Failed, Note;

    /// <summary>What is listed stays until an answer has come, and when none comes.</summary>
    public bool Keeps;

    Action? reload;
    int asked;
    bool isAsking;

    /// <summary>Shows what comes of a question. Only the last question counts.</summary>
    /// <param name="known">What an earlier answer told: if it holds anything, nobody is asked until the player refreshes the list.</param>
    public void Load<T>(Func<Task<List<T>>> question, string fault, Action<SceneObject, T> fill, List<T>? known = null)
    {
        reload = () =>
        {
            if (!isAsking) Log.Watch(Ask(++asked), "Listing");
        };
        if (known is { Count: > 0 })
        {
            asked++;
            isAsking = false;
            (Waiting.Shown, Failed.Shown) = (false, false);
            Show(known, fill);
        }
        else reload();

        async Task Ask(int turn)
        {
            (isAsking, Waiting.Shown, Failed.Shown, Note.Shown) = (true, true, false, false);
            if (!Keeps) Lines.Count = 0;
            var answer = await FriendsCloud.Read(question(), fault);
            if (this == null || turn != asked) return;
            (isAsking, Waiting.Shown, Failed.Shown) = (false, false, answer is null);
            if (answer is not null) Show(answer, fill);
        }
    }

    public void Show<T>(List<T> entries, Action<SceneObject, T> fill)
    {
        Lines.Fill = (row, index) => fill(row, entries[index]);
        (Lines.Count, Note.Shown) = (entries.Count, entries.Count == 0);
    }

    public void Refresh() => reload?.Invoke();
    public void Redraw() => Lines.Refresh();
}
