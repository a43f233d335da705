/*
 * Reads the best times of the level's own board and of its chapter's board, and shows them on a
 * card copied from a template. The two reads run on their own and share that card, so the answer
 * that comes last fills it. A press on the card opens the full board, the level's own before the
 * chapter's.
 */
using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Shows the three fastest in a level on a card at its edge. The level goes on meanwhile.</summary>
public sealed class TopPlayers : GetTopInLeaderBoard
{
    public LeaderboardManager? leaderboardManager;

    SceneObject? card;

    protected override void OnStarted() => Stage.Find.First<BaseLevelManager>()?.getTopInLeaderBoard = this;

    /// <summary>A level may have a board of its own and one in its chapter: the later answer is shown.</summary>
    public override void Loadtop3Player()
    {
        if (GamesService.LocalUser is null || !UtilityClass.IsConnectedToInternet()) return;
        if (LevelBoard.OfLevel is { } own) Load(own);
        if (LevelBoard.OfChapter is not { } ofChapter) return;
        // Without a token the chapter's board waits for ServerCodeCallBack, and is read only if
        // that reports true.
        if (UtilityData.Token != "") Load(ofChapter);
        else DataManager.Instance.ServerCodeCallBack(signedIn =>
        {
            if (signedIn) Load(ofChapter);
        });
    }

    void Load(LevelBoard board)
    {
        Log.Watch(Read(), "Failed to load leaderboard");

        async Task Read()
        {
            // A failed or empty answer leaves the card as it was, and so does one that comes after
            // this component is gone.
            if (await board.Read(BoardPart.Top, UtilityData.LEADERBOARD_FETCH_DATA_PEOPLE) is { Entries: { Count: > 0 } best } && this != null) UpdateLeaderBoard(best);
        }
    }

    public void LeaderBoardFetch()
    {
        if (leaderboardManager is null) Log.Error("LeaderboardManager not found in the scene.");
        else if (LeaderBoardEffect.CurrentBoard is { } board) leaderboardManager.FetchLeaderboard(board, LeaderboardManager.Places);
    }

    public void UpdateLeaderBoard(IReadOnlyList<BoardEntry> best)
    {
        // The card is copied once and then kept, so its button gets a single handler.
        if (card is null)
        {
            card = Stage.Content.Template("Shell/TopPlayers").Copy(Object);
            card.Find("whole-board")!.Get<Button>()!.OnClick.Add(ShowLeaderBoardCurrentLevel);
        }
        // Rows beyond the list get null and hide: two entries leave the row at index 2 hidden.
        // Hidden rows are searched too, so that a longer answer can bring them back.
        foreach (var (index, row) in card.GetInChildren<ScoreRow>(hiddenToo: true).Index()) row.Show(best.ElementAtOrDefault(index));
        card.Show();
    }

    static void ShowLeaderBoardCurrentLevel()
    {
        if ((LevelBoard.OfLevel ?? LevelBoard.OfChapter) is { } board) BoardPage.Open(board.Id, "Complete_Board");
    }
}
