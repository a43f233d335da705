using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P1;

/// <summary>The board on which the players of Shelf Nine compare how far they have come.</summary>
public sealed class ShelfBoard : Component
{
    const string Board = MinigameLeaderboard.TileMatchBoard;
    const int PatienceMs = 1000;

    Task noted = Task.CompletedTask;

    public void Open() => Log.Watch(Show(), "Opening its board");

    // Who has just won a level finds it there.
    async Task Show()
    {
        await Task.WhenAny(noted, Task.Delay(PatienceMs));
        if (this.Alive() is not null) BoardPage.Open(Board, MiniGame.Of(15)!.TitleKey, AccountService.Player);
    }

    /// <summary>Notes a level that was won, by its index from 0, for a player who has an account.</summary>
    public void Note(int index)
    {
        if (AccountService.Player is null) return;
        noted = Post(index + 1);
        Log.Watch(noted, "Noting a level on its board");
    }

    // One that is lost on the way is made up for by the next.
    static async Task Post(int level)
    {
        try { await MinigameLeaderboard.AddScoreWithMetadata(Board, level); }
        catch (HttpRequestException) { Log.Warn("Failed to report score to leaderboard."); }
    }
}
