using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The shelves of one genre, or of a row of mini games: the first tells their name and how many levels are done.</summary>
public sealed class DynamicChapter : ListeningComponent
{
    public required Template Board;

    /// <summary>Holds the boards, one below the other; and what stands on them.</summary>
    public required SceneObject Boards, Places;

    public required LocalizeText Name;
    public required Label Count;

    Func<(int Completed, int Total)> levels = () => (0, 0);
    int boards;

    public ChaperCategory chaperCategory { get; private set; }

    internal void SetUp(ChaperCategory category, string nameKey, int places, Func<(int Completed, int Total)> levels)
    {
        var grid = Places.Get<GridLayout>()!;
        chaperCategory = category;
        Name.LocalizationKey = nameKey;
        this.levels = levels;
        boards = (places + grid.Columns - 1) / grid.Columns;
        Object.Size = new Vec(Object.Size.X, boards * grid.Cell.Y);
    }

    protected override void OnCreated()
    {
        for (int i = 0; i < boards; i++) Board.Copy(Boards);
    }

    protected override void OnShown() => Follow(SetCategoryLevelCompleteData);

    void SetCategoryLevelCompleteData() => Count.Text = levels() is (var completed, > 0 and var total) ? $"{completed}/{total}" : "";
}
