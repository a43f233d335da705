using UTF;
using Zeza.Engine;
using Zeza.Server;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Any board of the games service, in a scene of its own over the one that is open.</summary>
public sealed class BoardPage : Component
{
    const string Scene = "LeaderBoard", Points = "points_";
    const int Places = 50;

    public required Furniture Furniture;
    public required Showcase Showcase;
    public required LocalizeText Title;
    public required Template Row;

    /// <param name="board">Its name says whether it holds points or times.</param>
    public static void Open(string board, string titleKey = "Board_Title") => Open(board, titleKey, GamesService.LocalUser);

    /// <param name="player">The account under which the player's own place is kept; none if he isn't signed in.</param>
    public static void Open(string board, string titleKey, Account? player)
    {
        var stage = Stage.Current;
        if (stage.Scenes.IsOpen(Scene)) return;
        stage.Scenes.Add(Scene, () =>
        {
            var pages = stage.Scenes.Open[^1].Objects().Select(thing => thing.Get<BoardPage>()).OfType<BoardPage>();
            pages.First().Show(board, titleKey, player);
        });
    }

    protected override void OnCreated()
    {
        Furniture.OnClosed.Add(() => Stage.Scenes.Unload(Scene));
        Furniture.Shade!.Scale = new Vec(1, 2); // as high as an upright window
    }

    // Over an upright game it is as large as the window lets it be.
    protected override void OnFrame()
    {
        var room = Stage.Screen.Shown;
        Object.Scale = Vec.One * MathF.Min(room.X / Object.Size.X, room.Y / Object.Size.Y);
    }

    void Show(string board, string titleKey, Account? player)
    {
        Title.LocalizationKey = titleKey;
        Showcase.Load(() => GamesService.LoadScores(board, BoardPart.Top, Places, player?.Id ?? ""), page =>
        {
            Showcase.Sum.Text = page.Own is { } own ? $"#{own.Rank}" : "-";
            foreach (var score in page.Scores.Append(page.Own).OfType<Score>().DistinctBy(score => score.Id))
            {
                bool isOwn = score.Id == page.Own?.Id;
                string name = PlayerIdentity.CalledOnBoard(score.Id, score.Name);
                Row.Copy<ShowcaseRow>(Showcase.Rows).Show(isOwn, $"{score.Rank}", isOwn ? PlayerIdentity.You(name) : name, TextOf(score.Value));
            }
        }, player is null ? "PopUp_Board" : "Board_Empty");

        string TextOf(double value) =>
            board.StartsWith(Points, StringComparison.Ordinal) ? $"{(long)value}" : UtilityClass.MillisecondsToHoursFormat((float)value);
    }
}
