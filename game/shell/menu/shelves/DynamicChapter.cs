using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The shelves of one genre, or of a group of mini games: the first tells their name and how many levels are done.</summary>
public sealed class DynamicChapter : ListeningComponent
{
    const int Lots = 8;

    public required Template Board;

    /// <summary>Something that still waits for its owner, for a place where nothing stands to be played.</summary>
    public required Template Lot;

    /// <summary>Hold the boards, one below the other; what is left over there; and what can be played.</summary>
    public required SceneObject Boards, Leftovers, Places;

    /// <summary>Bears the name; gone where the shelf above has told it.</summary>
    public required SceneObject Plate;
    public required LocalizeText Name;
    public required Label Count;

    Func<(int Completed, int Total)> levels = null!;
    int boards, places, firstLot;

    public ChaperCategory chaperCategory { get; private set; }

    GridLayout Grid => Places.Get<GridLayout>()!;

    internal int FreePlaces => boards * Grid.Columns - places;

    /// <param name="firstLot">So many lots stand on the shelves above: none comes twice in a row.</param>
    /// <param name="levels">How many are completed, and how many there are.</param>
    internal void SetUp(ChaperCategory category, string nameKey, int places, int firstLot, Func<(int Completed, int Total)> levels)
    {
        var grid = Grid;
        (this.places, this.firstLot) = (places, firstLot);
        chaperCategory = category;
        Name.LocalizationKey = nameKey;
        Plate.Shown = nameKey != "";
        this.levels = levels;
        boards = (places + grid.Columns - 1) / grid.Columns;
        Object.Size = new Vec(Object.Size.X, boards * grid.Cell.Y);
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < boards; i++) Board.Copy(Boards);
        for (int i = 0; i < FreePlaces; i++) AddLot(places + i, (firstLot + i) % Lots + 1);
    }

    void AddLot(int place, int number)
    {
        var (row, column) = Math.DivRem(place, Grid.Columns);
        var lot = Lot.Copy<Picture>(Leftovers);
        lot.Image = Stage.Images.Load($"art/ui/menu/lost.svg#lot-{number}");
        lot.Object.At = new Vec(column - (Grid.Columns - 1) / 2f, -row - 0.5f) * Grid.Cell;
    }

    protected override void OnShown() => Follow(SetCategoryLevelCompleteData);

    void SetCategoryLevelCompleteData()
    {
        var (completed, total) = levels();
        Count.Text = $"{completed}/{total}";
    }
}
