using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>One room of the cellar, and how it is cleared.</summary>
public sealed class BoxMatrixData : DataFile
{
    public int DestroyableObjects;

    /// <summary>The <see cref="Codes"/> of all cells, row by row.</summary>
    public required List<int> integers;

    /// <summary>The swipes that win, with spaces between them; a level fresh from the workbench has none.</summary>
    public string Solution = "";

    /// <summary>A walkthrough on the web, which is opened in place of the hand's.</summary>
    public string Link = "";

    public string[] Steps => Solution.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public int getMatrixAt(int row, int col) => integers[col + row * GameData.cols];

    public override IEnumerable<string> Check()
    {
        if (integers.Count != GameData.rows * GameData.cols) yield return $"expected {GameData.rows} rows of {GameData.cols} codes";
        if (integers.Any(code => Codes.TemplateOf(code) > Codes.LastTemplate)) yield return "a code is unknown";
        if (DestroyableObjects < 1 || DestroyableObjects != integers.Count(Codes.IsParcel)) yield return "expected parcels, and their number";
        if (Steps.Any(step => BoxSwipe.Read(step) is null)) yield return "expected swipes such as 7,4L";
    }

    /// <summary>The level as its file has it.</summary>
    public string ToFile()
    {
        var rows = integers.Chunk(GameData.cols).Select(row => string.Join(' ', row.Select(code => FormattableString.Invariant($"{code,2}"))));
        string link = Link == "" ? "" : $" Link=\"{System.Security.SecurityElement.Escape(Link)}\"";
        return $"<BoxMatrixData DestroyableObjects=\"{DestroyableObjects}\" Solution=\"{Solution}\"{link}"
            + $" integers=\"\n{string.Join('\n', rows)}\"/>\n";
    }
}
