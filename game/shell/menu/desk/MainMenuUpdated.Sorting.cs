using UTF;
using Zeza.Engine;

namespace Orun_Plix;

// The order of what stands on the shelves.
public sealed partial class MainMenuUpdated
{
    enum Sort { NewToOld, Expert, Beginner, OldToNew }

    const int NewPlayerLevels = 9, OldHandLevels = 50;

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

    public void DropChat(int value) => OnDropdownChanged(value);
    public void SetNewToOld() => OnDropdownChanged((int)Sort.NewToOld);
    public void SetExpert() => OnDropdownChanged((int)Sort.Expert);
    public void SetBeginner() => OnDropdownChanged((int)Sort.Beginner);
    public void SetSortOldToNew() => OnDropdownChanged((int)Sort.OldToNew);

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

    /// <summary>Puts the genres into the order of the house, and what can't be played yet to their ends, until the player is an old hand.</summary>
    public void SetChapterPos()
    {
        if (Manager.GetTotalLevelsCompleted() >= OldHandLevels) return;
        foreach (var (i, shelf) in mainMenuLevels.dynamicChapters.Index()) SetChapters(i + 1, shelf.chaperCategory);
        EarlyAceesRectTransforms.ForEach(tile => tile.ToFront());
        Arrange(mainMenuLevels.Tiles.Where(tile => !tile.Chapter.IsOut));
    }

    /// <summary>Puts a genre to a place from the top, the first being 1.</summary>
    public void SetChapters(int place, ChaperCategory category) => ShelfOf(category)?.Index = place - 1;

    /// <summary>A genre changes places with the one that the house has put to a place.</summary>
    public void SwapChapters(int place, ChaperCategory category)
    {
        if (ShelfOf(category) is { } one && mainMenuLevels.dynamicChapters.ElementAtOrDefault(place - 1)?.Object is { } other)
            (one.Index, other.Index) = (other.Index, one.Index);
    }

    SceneObject? ShelfOf(ChaperCategory category) => mainMenuLevels.dynamicChapters.Find(shelf => shelf.chaperCategory == category)?.Object;

    public void SetListenterMoveToTop()
    {
        moveToTop.OnClick.Add(MoveToTopValue);
        mainMenuLevels.LevelChaptersScrollRect.OnScrolled.Add(_ => moveToTop.Object.Shown = !IsScrollAtTop());
    }

    public void MoveToTopValue()
    {
        moveToTop.Object.Show();
        SmoothScrollToTop();
    }

    public void SmoothScrollToTop() => mainMenuLevels.SmoothScrollToTop();
    public void SmoothScrollToCategory() => mainMenuLevels.ScrollTo(0.72f, 0.4f);
    public bool IsScrollAtTop() => mainMenuLevels.LevelChaptersScrollRect.VerticalPlace >= 0.9f;
    public bool IsDivisibleBy10(int value) => value % 10 == 0;
}
