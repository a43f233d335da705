/*
 * Treats the children of one object as a grid and answers questions about cells, their neighbours,
 * rows and columns. On creation each child is named after its row and column. Later calls turn a
 * name back into coordinates, check them against the grid and read the child by its position in
 * the list. The order of the children must therefore stay as it was when they were named.
 */
using System.Globalization;
using Zeza.Engine;

namespace CustomComponents;

/// <summary>Lays the children of an object out as rows of cells, from the top left, and finds them by their names: "row,column".</summary>
public sealed class GridSystem : Component
{
    // A name has one digit for its row.
    const int MostRows = 10;

    /// <summary>
    /// Down and Right are steps in rows and columns. Rows count from the top, so "up" is -1.
    /// </summary>
    static readonly (string Key, int Down, int Right)[] Sides = [("up", -1, 0), ("down", 1, 0), ("left", 0, -1), ("right", 0, 1)];

    static readonly (string Key, int Down, int Right)[] Corners =
        [("top-left", -1, -1), ("top-right", -1, 1), ("bottom-left", 1, -1), ("bottom-right", 1, 1)];

    public required SceneObject parentObject;
    public int rows, cols;

    /// <summary>
    /// Unless the count fits exactly, no cell is named and each lookup gives null.
    /// </summary>
    bool IsWhole => parentObject.Children.Count == rows * cols;

    protected override void OnCreated()
    {
        if (!IsWhole) return;
        // With 4 columns, child 6 gets 6 / 4 = 1 and 6 % 4 = 2, so its name is "1,2".
        foreach (var (place, cell) in parentObject.Children.Index()) cell.Name = FormattableString.Invariant($"{place / cols},{place % cols}");
    }

    /// <summary>Gives (-1, -1) for what is no cell's name.</summary>
    public static (int Row, int Column) ConvertNameToCoordinates(string name)
    {
        // Wants exactly two parts, the first of one character: "1,12" gives (1, 12), but "10,2"
        // gives (-1, -1).
        if (name.Split(',') is not [{ Length: 1 } first, var second]) return (-1, -1);
        if (!int.TryParse(first, CultureInfo.InvariantCulture, out int row)) return (-1, -1);
        if (!int.TryParse(second, CultureInfo.InvariantCulture, out int column)) return (-1, -1);
        // Only the form has been checked, so the cell can still lie outside this grid. Callers
        // need IsValidCoordinates.
        return (row, column);
    }

    public bool IsValidCoordinates((int Row, int Column) id) => id.Row >= 0 && id.Row < rows && id.Column >= 0 && id.Column < cols;

    public SceneObject? GetElement(string name) => Cell(ConvertNameToCoordinates(name));
    /// <summary>
    /// Sides beyond the edge get no key: in a grid of 2 by 2, "0,0" has only "down" and "right".
    /// </summary>
    public Dictionary<string, SceneObject?> GetNeighbors(string name) => Around(name, AddCardinalNeighbors);
    public Dictionary<string, SceneObject?> GetSurroundings(string name) => Around(name, AddDiagonalNeighbors, AddCardinalNeighbors);
    public SceneObject?[]? GetRowElements(string itemName) => Line(itemName, cols, (id, column) => (id.Row, column));
    public SceneObject?[]? GetColumnElements(string itemName) => Line(itemName, rows, (id, row) => (row, id.Column));
    /// <summary>
    /// Goes row by row, and gives as many nulls as there should be cells if the grid isn't whole.
    /// </summary>
    public SceneObject?[] GetAllElements() => [.. Enumerable.Range(0, rows * cols).Select(place => Cell((place / cols, place % cols)))];

    /// <summary>
    /// The largest valid place is (rows - 1) * cols + cols - 1, one less than the count that
    /// IsWhole demands, so the index stays in range.
    /// </summary>
    SceneObject? Cell((int Row, int Column) id) => IsWhole && IsValidCoordinates(id) ? parentObject.Children[id.Row * cols + id.Column] : null;

    SceneObject?[]? Line(string name, int length, Func<(int Row, int Column), int, (int, int)> cellAt)
    {
        var id = ConvertNameToCoordinates(name);
        // An unknown name gives null here, whereas Around gives an empty map.
        if (!IsValidCoordinates(id)) return null;
        return [.. Enumerable.Range(0, length).Select(step => Cell(cellAt(id, step)))];
    }

    /// <summary>Adds the cells at the sides of a cell to a map.</summary>
    public void AddCardinalNeighbors((int Row, int Column) id, Dictionary<string, SceneObject?> neighbors) => Add(id, neighbors, Sides);

    /// <summary>Adds the cells at the corners of a cell to a map.</summary>
    public void AddDiagonalNeighbors((int Row, int Column) id, Dictionary<string, SceneObject?> neighbors) => Add(id, neighbors, Corners);

    void Add((int Row, int Column) id, Dictionary<string, SceneObject?> neighbors, (string Key, int Down, int Right)[] ways)
    {
        // The pattern "is var next" matches whatever it gets and only names the moved position for
        // the check.
        foreach (var (key, down, right) in ways)
            if ((id.Row + down, id.Column + right) is var next && IsValidCoordinates(next)) neighbors[key] = Cell(next);
    }

    Dictionary<string, SceneObject?> Around(string name, params Action<(int Row, int Column), Dictionary<string, SceneObject?>>[] adds)
    {
        var id = ConvertNameToCoordinates(name);
        Dictionary<string, SceneObject?> around = [];
        // Without this check the (-1, -1) of a bad name would find the cell (0, 0) at its bottom
        // right.
        if (IsValidCoordinates(id)) Array.ForEach(adds, add => add(id, around));
        return around;
    }

    public override IEnumerable<string> Check()
    {
        if (!IsWhole) yield return $"there are {parentObject.Children.Count} cells for {rows} rows of {cols}";
        // Row 10 would need two digits, which ConvertNameToCoordinates refuses. Columns have no
        // such limit.
        if (rows > MostRows) yield return $"no more than {MostRows} rows can be named";
    }
}
