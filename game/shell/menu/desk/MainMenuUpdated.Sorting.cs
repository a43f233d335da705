using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The order of what stands on the shelves.
public sealed partial class MainMenuUpdated
{
    enum Sort { NewToOld, Expert, Beginner, OldToNew }

    const int NewPlayerLevels = 9;

    public required Dropdown sortDropdown;
    public required Button moveToTop;

    /// <summary>Tiles that stand at the end of their shelves for new players: those in early access, of which there are none so far.</summary>
    public List<SceneObject> EarlyAceesRectTransforms = [];

    /// <summary>Applies the sort that is remembered, and listens to the list.</summary>
    public void SetListenerDropDown()
    {
        sortDropdown.Value = Game.sortState;
        OnDropdownChanged(Game.sortState);
        sortDropdown.OnChanged.Add(OnDropdownChanged);
    }

    public void OnDropdownChanged(int value)
    {
        var sort = (Sort)value;
        if (!Enum.IsDefined(sort)) return;
        foreach (var shelf in mainMenuLevels.dynamicChapters)
            Arrange(Sorted(mainMenuLevels.Tiles.Where(tile => tile.Chapter.Genre == shelf.chaperCategory), sort));
        foreach (var row in miniGames.Cards.GroupBy(card => card.Game.Row)) Arrange(Sorted(row, sort));
        Game.sortState = value;
        Manager.SaveGameData();
    }

    IEnumerable<Component> Sorted(IEnumerable<ChapterTile> tiles, Sort sort)
    {
        var newFirst = tiles.OrderBy(tile => !UtilityClass.IsNewCategory(tile.Chapter.Index));
        var sorted = sort switch
        {
            Sort.Expert => tiles.OrderByDescending(tile => tile.Chapter.State),
            Sort.Beginner => tiles.OrderBy(tile => tile.Chapter.State),
            Sort.OldToNew => newFirst.Reverse(),
            _ => newFirst,
        };
        bool newPlayer = Manager.GetTotalLevelsCompleted() <= NewPlayerLevels;
        return sorted.Where(tile => tile.Chapter.IsOut).OrderBy(tile => newPlayer ? EarlyAceesRectTransforms.IndexOf(tile.Object) : -1)
            .Concat(tiles.Where(tile => !tile.Chapter.IsOut)); // no sort changes these
    }

    static IEnumerable<Component> Sorted(IEnumerable<OfflineGameStatus> cards, Sort sort) => sort switch
    {
        Sort.Expert => cards.OrderBy(card => card.Game.Difficulty).Reverse(),
        Sort.Beginner => cards.OrderBy(card => card.Game.Difficulty),
        Sort.OldToNew => cards.Reverse(),
        _ => cards,
    };

    static void Arrange(IEnumerable<Component> inOrder)
    {
        foreach (var thing in inOrder.ToList()) thing.Object.ToFront();
    }

    public void SetListenterMoveToTop()
    {
        moveToTop.OnClick.Add(MoveToTopValue);
        mainMenuLevels.LevelChaptersScrollRect.OnScrolled.Add(_ => moveToTop.Object.Shown = !IsScrollAtTop());
    }

    public void MoveToTopValue() => mainMenuLevels.SmoothScrollToTop();
    public bool IsScrollAtTop() => mainMenuLevels.LevelChaptersScrollRect.VerticalPlace >= 0.9f;
}
