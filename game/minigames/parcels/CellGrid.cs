using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>Where the cells lie in the world, in the game and on the workbench: the board hangs from the screen's top edge.</summary>
public abstract class CellGrid : Component
{
    const float Shrink = 0.493f;

    public float leftPadding, screenCoverage = 1, lineWidth = 0.02f;
    public Colour lineColor = Colour.Black;

    Vec bottomLeft => Stage.Screen.LowerLeft / SceneObject.CanvasUnitsInWorld;
    Vec topRight => Stage.Screen.UpperRight / SceneObject.CanvasUnitsInWorld;
    float xStart => bottomLeft.X + leftPadding;

    public float cellWidth => Math.Min((topRight.X - bottomLeft.X) * screenCoverage, topRight.Y - bottomLeft.Y) / GameData.rows;

    /// <summary>At which a box just fills a cell.</summary>
    public Vec BoxScale => Vec.One * (cellWidth - Shrink);

    public Vec GetCellCenter(int row, int column) => Corner(row + 0.5f, column + 0.5f);

    /// <summary>None outside the board.</summary>
    public (int Row, int Col)? GetCellByPosition(Vec point)
    {
        int row = (int)MathF.Floor((topRight.Y - point.Y) / cellWidth), column = (int)MathF.Floor((point.X - xStart) / cellWidth);
        return GameData.Holds(row, column) ? (row, column) : null;
    }

    /// <summary>A copy of the template that a code stands for, in a cell.</summary>
    public Box MakeBox(IReadOnlyList<Template> templates, int code, int row, int column)
    {
        var box = templates[Codes.TemplateOf(code)].Copy<Box>(Object);
        (box.Object.WorldAt, box.Object.Scale) = (GetCellCenter(row, column), BoxScale);
        if (Codes.IsPaired(code)) box.code = code;
        return box;
    }

    public Line DrawLine(Vec start, Vec end, float width, Colour colour) =>
        (Line)new SceneObject(Object.Scene, "Line", Object) { Order = -1 }.Add(new Line { Points = [start, end], Width = width, Colour = colour });

    protected void SpawnLine()
    {
        for (int row = 0; row <= GameData.rows; row++) DrawLine(Corner(row, 0), Corner(row, GameData.cols), lineWidth, lineColor);
        for (int column = 0; column <= GameData.cols; column++) DrawLine(Corner(0, column), Corner(GameData.rows, column), lineWidth, lineColor);
    }

    Vec Corner(float row, float column) => new(xStart + cellWidth * column, topRight.Y - cellWidth * row);
}
