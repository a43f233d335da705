using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>One level of a bubble game, as its file tells it.</summary>
public sealed class BubbleLevel : DataFile
{
    public Venue Venue;

    /// <summary>The layout from the top, in <see cref="BallField.Letters"/>; the first row holds all others.</summary>
    public List<string> Rows = [];

    /// <summary>How many shots there are.</summary>
    public int maxBall;

    public BallColors startingBall, spareBall;

    /// <summary>The colours that are loaded after those two, round and round.</summary>
    public List<BallColors> ballTransformList = [];

    /// <summary>The angle of each shot; a minus means: swap first.</summary>
    public List<int> Solution = [];

    public BallField Lay() => BallField.Read(PlaySpace.Of(Venue), Rows);

    public override IEnumerable<string> Check()
    {
        var space = PlaySpace.Of(Venue);
        bool Fits((int Index, string Letters) row) =>
            row.Letters.Length == space.CellsOf(row.Index).Count() && row.Letters.All($".{BallField.Letters}".Contains);

        if (maxBall < Math.Max(1, Solution.Count)) yield return "expected enough shots for the solution";
        if (ballTransformList.Count == 0) yield return "expected an order of colours";
        if (Rows.Count > space.LosingRow) yield return "the layout reaches the line";
        else if (!Rows.Index().All(Fits)) yield return $"expected a dot or one of {BallField.Letters} for each cell of a row";
        else if (!HangsOnTheTopRow()) yield return "expected balls that all hang on the top row";
    }

    bool HangsOnTheTopRow()
    {
        var field = Lay();
        return field.Taken.Count > 0 && field.Floating().Count == 0;
    }
}
