/*
 * Builds the shelves once, when the component is created: the entries of Games that are out are
 * grouped by Row, and each group becomes a shelf filled with copies of Card. A copy is handed its
 * game during the copying, because OfflineGameStatus reads Game when it is enabled. Taps on a card
 * leave through OnChosen, while its download and delete buttons go to the menu's
 * SetOfflineCurrentGame.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Puts a card on the shelves for each mini game that is out.</summary>
public sealed class MiniGameCards : Component
{
    public required MainMenuLevels Shelving;
    public required Template Card;

    /// <summary>The newest first.</summary>
    public List<MiniGameCard> Games = [];

    /// <summary>The player has tapped a card; its id is handed on.</summary>
    public SceneEvent<int> OnChosen = new();

    public List<OfflineGameStatus> Cards { get; } = [];
    public List<DynamicChapter> Shelves { get; } = [];

    /// <summary>
    /// Matches a card's gameIndex with a game's State; a card that isn't out yet counts as well.
    /// </summary>
    public override IEnumerable<string> Check() =>
        MiniGame.All.Where(game => game.Card != 0 && !Games.Exists(card => card.gameIndex == game.State)).Select(game => $"game {game.State} has no card");

    protected override void OnCreated()
    {
        // Grouping keeps the order of Games within a row, so rows 2, 1, 2 give shelf 1 and then
        // shelf 2 with its two cards in list order.
        foreach (var row in Games.Where(game => game.IsOut).GroupBy(game => game.Row).OrderBy(row => row.Key))
        {
            // Shelves is still empty for the first row only, so that one alone gets the title. The
            // sums are taken anew whenever the function is called.
            var shelf = Shelving.AddShelf(ChaperCategory.Challenge, Shelves.Count == 0 ? "Genre_Challenge" : "", row.Count(),
                () => (row.Sum(game => game.Levels.Completed), row.Sum(game => game.Levels.Total)));
            Shelves.Add(shelf);
            foreach (var game in row) Add(game, shelf);
        }
    }

    void Add(MiniGameCard game, DynamicChapter shelf)
    {
        var card = Card.Copy<OfflineGameStatus>(shelf.Places, copy => copy.Get<OfflineGameStatus>()!.Game = game);
        card.Object.Name = $"card-{game.gameIndex}";
        card.Button.OnClick.Add(() => OnChosen.Raise(game.MiniGameID));
        card.DownloadBtn.OnClick.Add(() => Shelving.mainMenuUpdated.SetOfflineCurrentGame(card, delete: false));
        card.DeleteBtn.OnClick.Add(() => Shelving.mainMenuUpdated.SetOfflineCurrentGame(card, delete: true));
        Cards.Add(card);
    }
}
