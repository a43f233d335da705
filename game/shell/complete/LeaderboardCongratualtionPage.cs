using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The chapter's board of the level that has ended, with the player's best time on it. A guest only reads it.</summary>
public sealed class LeaderboardCongratualtionPage : ListeningComponent
{
    /// <summary>Appears when there is something to tell.</summary>
    public required Button BoardButton;
    public required Furniture leaderboardObj;

    /// <summary>The board, from the top.</summary>
    public List<ScoreRow> Lines = [];
    public required ScoreRow OwnLine;
    public required Button LoginBtn;

    /// <summary>Says that the board can't be read.</summary>
    public required SceneObject Unreadable;

    LevelBoard? board;
    int readings;
    bool isSeen;

    /// <summary>Ends when the board is filled, or can't be read.</summary>
    public Task Reading { get; private set; } = Task.CompletedTask;

    /// <summary>Somebody is on it, and the player hasn't opened it yet.</summary>
    public bool IsDue => !isSeen && BoardButton.Object.Shown && !Unreadable.Shown;

    protected override void OnCreated() => board = CurrentActiveChallenge.IsInChallenge ? null : LevelBoard.OfChapter;

    protected override void OnShown() => Listen(Manager.SignInCompleted, LoignCheck);

    protected override void OnStarted()
    {
        BoardButton.OnClick.Add(EnableLeaderboard);
        LoginBtn.OnClick.Add(() => Manager.StartSignIn());
        Report();
    }

    public void EnableLeaderboard()
    {
        isSeen = true;
        if (Unreadable.Shown) Report();
        leaderboardObj.Open();
    }

    public void LoignCheck() => LoginBtn.Object.Shown = board is { IsSignedIn: false };

    void Report()
    {
        if (board is null) return;
        LoignCheck();
        if (!UtilityClass.IsConnectedToInternet() || Settings.Current.Server == "")
        {
            Show(null);
            return;
        }
        Reading = Read(board, ++readings);
        Log.Watch(Reading, "Reading a board");
    }

    async Task Read(LevelBoard asked, int reading)
    {
        BoardTimes? times = null;
        try
        {
            if (asked.IsSignedIn && !await asked.Report(LevelBoard.SecondsToReport)) return;
            times = await asked.Read(BoardPart.Top, Lines.Count);
        }
        catch (HttpRequestException e) { Log.Error("An error occurred while adding the score: " + e.Message); }
        if (this != null && reading == readings) Show(times);
    }

    void Show(BoardTimes? times)
    {
        foreach (var (index, line) in Lines.Index())
        {
            var entry = times?.Entries.ElementAtOrDefault(index);
            line.Show(entry, own: entry?.Player == times?.Own?.Player);
        }
        OwnLine.Show(times?.Own);
        Unreadable.Shown = times is null;
        if (times is not { Entries.Count: 0 }) BoardButton.Object.Show();
    }
}
