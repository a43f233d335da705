/*
 * Builds the chapter shelves of the main menu and handles what is chosen on them. OnCreated adds a
 * shelf for each genre and a tile for each of its chapters; AddShelf is public, so that further
 * shelves can join the same scroll view. A click on a tile leads to the story page, or to a notice
 * if the chapter isn't out, while a recommendation leads straight to the map. Both ways pass
 * through Choose, which records and saves the chapter before a page opens.
 */
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Puts every chapter on the shelf of its genre, and leads from there to its story page and its map.</summary>
[Order(-10)]
public sealed class MainMenuLevels : ListeningComponent
{
    /// <summary>
    /// Also the order in which the shelves are added. A chapter whose genre isn't listed here gets
    /// no tile.
    /// </summary>
    static readonly ChaperCategory[] Genres =
    [
        ChaperCategory.Detective, ChaperCategory.Adventure, ChaperCategory.Mystery, ChaperCategory.Thriller, ChaperCategory.Fantacy,
        ChaperCategory.ScienceFiction, ChaperCategory.Historical,
    ];

    /// <summary>
    /// The order is the rank in Recommendations: 0 for the first, 1 for the second, and 2 for all
    /// other chapters.
    /// </summary>
    static readonly EnumLevelCategory[] Favourites = [EnumLevelCategory.Zeza8, EnumLevelCategory.Zeza6];

    public required MainMenuPage mainMenuPage;
    public required MainMenuUpdated mainMenuUpdated;
    public required ScrollView LevelChaptersScrollRect;
    public required Template Shelf, Tile;
    public required Furniture RecommendedPopUp;

    /// <summary>The places on that pop-up.</summary>
    public required List<ChapterTile> Recommended;

    /// <summary>
    /// The sum of free places on the shelves added so far, which tells the next shelf where to go
    /// on in the row of lots. If the first shelf has 2 free places, it shows lots 1 and 2, and the
    /// next begins with lot 3.
    /// </summary>
    int lots;

    public List<DynamicChapter> dynamicChapters { get; } = [];

    /// <summary>Genre by genre, each in the order of the catalogue.</summary>
    public List<ChapterTile> Tiles { get; } = [];

    protected override void OnCreated()
    {
        foreach (var genre in Genres)
        {
            var chapters = Array.FindAll(Chapter.All, chapter => chapter.Genre == genre);
            // The counts are given as a function, so that the shelf gets fresh sums each time it
            // calls it.
            var shelf = AddShelf(genre, $"Genre_{genre}", chapters.Length, () =>
                (chapters.Sum(chapter => Manager.levelData[chapter.Category].CompletedLevels), chapters.Sum(chapter => chapter.LevelCount)));
            dynamicChapters.Add(shelf);
            Tiles.AddRange(chapters.Select(chapter => AddTile(shelf, chapter)));
        }
        // The chapter is read at the click, not here, since EnableRecommendedPopUp assigns the
        // chapters later.
        foreach (var offer in Recommended) offer.Button.OnClick.Add(() => OpenRecommended(offer.Chapter));
    }

    /// <param name="nameKey">Empty where the shelf above has told the name.</param>
    /// <param name="levels">How many levels of what stands there are completed, and how many there are.</param>
    public DynamicChapter AddShelf(ChaperCategory category, string nameKey, int places, Func<(int Completed, int Total)> levels)
    {
        // SetUp is passed into the copying because DynamicChapter.OnCreated needs the number of
        // boards that it works out.
        var shelf = Shelf.Copy<DynamicChapter>(LevelChaptersScrollRect.Content!,
            copy => copy.Get<DynamicChapter>()!.SetUp(category, nameKey, places, lots, levels));
        // FreePlaces is known only after SetUp, so this has to follow the copying.
        lots += shelf.FreePlaces;
        return shelf;
    }

    ChapterTile AddTile(DynamicChapter shelf, Chapter chapter)
    {
        // The chapter is set within the copying, for ChapterTile.OnShown takes picture, title and
        // state from it; until then a tile holds the first chapter of all.
        var tile = Tile.Copy<ChapterTile>(shelf.Places, copy => copy.Get<ChapterTile>()!.Chapter = chapter);
        tile.Object.Name = $"tile-{chapter.Index + 1}";
        tile.Button.OnClick.Add(() =>
        {
            if (chapter.IsOut) NewOpenZezaLevelSelectionPage(chapter.Category);
            else ShowComingSoonPopUp();
        });
        return tile;
    }

    protected override void OnStarted()
    {
        mainMenuUpdated.SetListenerDropDown();
        mainMenuUpdated.SetListenterMoveToTop();
        if (UtilityData.mainMenuId == 1) mainMenuPage.ShowCurrentStateOfMainMenu(MainMenuPage.Map, atOnce: true);
        Game.chapterNewPlayer = false;
        Manager.SaveGameData();
    }

    /// <summary>Marks the chapter whose thing is on the desk.</summary>
    public void ShowCurrent(Chapter? chapter)
    {
        // With null, no tile is marked and each thing is back in its place.
        foreach (var tile in Tiles) tile.ShowOnDesk(tile.Chapter == chapter);
    }

    /// <summary>Opens a chapter's map.</summary>
    public void OpenZezaLevelSelectionPage(EnumLevelCategory chapter)
    {
        Choose(chapter);
        mainMenuPage.LoadLevelPanel();
    }

    public void OpenZezaLevelSelectionPageForPlay(EnumLevelCategory chapter) => OpenZezaLevelSelectionPage(chapter);

    /// <summary>Opens a chapter's story page.</summary>
    public void NewOpenZezaLevelSelectionPage(EnumLevelCategory chapter)
    {
        // Set before Choose, so that the save in there includes it.
        Game.MiniGameIndex = -1;
        Choose(chapter);
        mainMenuUpdated.OpenStoryTelling();
    }

    void Choose(EnumLevelCategory chapter)
    {
        Game.CurrentLevelCategory = chapter;
        Game.TempCurrentLevelCategory = chapter;
        Manager.SaveGameData();
        // Comes last, so that whoever updates reads the new category.
        Manager.InvokeUIUpdate();
    }

    public void ShowComingSoonPopUp() => mainMenuPage.showPopUp(POPUPID.COMING_SOON_PANEL);

    public void LoadCreditPage()
    {
        if (Manager.IsCreditPageActivated) Manager.ActivateCreditPage.Raise();
        else mainMenuPage.loadingPage.LoadCreditPage();
    }

    /// <summary>
    /// Worked out anew at each use: chapters that are out, not current and without a completed
    /// level. The sort is stable, so those that aren't favourites stay in the order of the
    /// catalogue.
    /// </summary>
    static IEnumerable<Chapter> Recommendations =>
        Chapter.All.Where(chapter => chapter.Category != Game.CurrentLevelCategory && chapter.IsOut && Manager.levelData[chapter.Category].CompletedLevels == 0)
            .OrderBy(chapter => Array.IndexOf(Favourites, chapter.Category) is >= 0 and var place ? place : Favourites.Length);

    /// <summary>The player knows the game well enough to be told of more.</summary>
    public bool IsRecommendationDue => Game.OneTimeRecommendedPopUp && Manager.GetTotalLevelsCompleted() > 0 && Recommendations.Any();

    /// <summary>Recommends other chapters, once in a player's life.</summary>
    public void CheckPopUp()
    {
        // Unlike IsRecommendationDue, this doesn't ask for a completed level.
        if (Game.OneTimeRecommendedPopUp && Recommendations.Any()) EnableRecommendedPopUp();
    }

    public void EnableRecommendedPopUp()
    {
        // Cleared and saved before the pop-up opens, so that it counts as shown even if the game
        // ends while it is open.
        Game.OneTimeRecommendedPopUp = false;
        Manager.SaveGameData();
        var chapters = Recommendations.ToList();
        for (int i = 0; i < Recommended.Count; i++)
        {
            // The chapter is assigned before the place is shown, since the tile reads it on
            // showing. With one chapter for two places, the second is hidden.
            if (i < chapters.Count) Recommended[i].Chapter = chapters[i];
            Recommended[i].Object.Shown = i < chapters.Count;
        }
        RecommendedPopUp.Open();
    }

    public void DisableRecommendedPopUp() => RecommendedPopUp.Close();
    public void RecommendedOne() => OpenRecommended(Recommended[0].Chapter);
    public void RecommendedTwo() => OpenRecommended(Recommended[1].Chapter);

    void OpenRecommended(Chapter chapter)
    {
        DisableRecommendedPopUp();
        OpenZezaLevelSelectionPage(chapter.Category);
    }

    /// <summary>Scrolls the shelves at once, 1 being their top.</summary>
    public void MoveScrollViewHorizontally(float p) => LevelChaptersScrollRect.VerticalPlace = Math.Clamp(p, 0, 1);

    public void SmoothScrollToTop() => ScrollTo(1, 0.5f);

    /// <param name="place">From 0, the end, to 1.</param>
    internal void ScrollTo(float place, float seconds)
    {
        var view = LevelChaptersScrollRect;
        // Stops a scroll still under way, which could otherwise pull against the tween.
        view.Velocity = Vec.Zero;
        view.Tween(() => view.VerticalPlace, at => view.VerticalPlace = at, place, seconds).With(Ease.InOutSine);
    }
}
