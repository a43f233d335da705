using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows the chapter's board of the level that has ended, with the player's best time on it. A guest only reads it.</summary>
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

    protected override void OnCreated() => board = CurrentActiveChallenge.IsInChallenge ? null : LevelBoard.OfChapter;

    protected override void OnShown() => Listen(Manager.SignInCompleted, Report);

    protected override void OnStarted()
    {
        BoardButton.OnClick.Add(EnableLeaderboard);
        LoginBtn.OnClick.Add(Manager.StartSignIn);
        Report();
    }

    public void EnableLeaderboard()
    {
        if (Unreadable.Shown) Report();
        leaderboardObj.Open();
    }

    void Report()
    {
        if (board is null) return;
        LoginBtn.Object.Shown = !board.IsSignedIn;
        if (!UtilityClass.IsConnectedToInternet() || Settings.Current.Server == "")
        {
            Show(null);
            return;
        }
        // Also at once: a time that is too short is not reported, and a report may fail.
        Log.Watch(Read(board), "Reading a board");
        Log.Watch(Send(), "An error occurred while adding the score");

        async Task Send()
        {
            if (await board.Report(LevelBoard.SecondsToReport) && this != null) await Read(board);
        }
    }

    async Task Read(LevelBoard asked)
    {
        int reading = ++readings;
        var times = await asked.Read(BoardPart.Top, Lines.Count);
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
