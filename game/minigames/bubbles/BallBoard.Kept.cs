namespace Zeza_Common.Bubbles;

// A board as one line, for a round that is kept.
public abstract partial class BallBoard
{
    const char NextRow = '/';

    /// <param name="rows">As a layout writes them.</param>
    protected static string Join(IEnumerable<string> rows) => string.Join(NextRow, rows);

    protected bool IsServed(BallColors colour) => Pool.Looks.Exists(look => look.Color == colour);

    protected bool CanHang(string rows, int most) => rows.Split(NextRow).Length <= most
        && rows.All(letter => letter is '.' or NextRow || IsServed((BallColors)BallField.Letters.IndexOf(letter)));

    protected void HangUp(string rows)
    {
        var kept = BallField.Read(Space, rows.Split(NextRow));
        foreach (var cell in kept.Taken) Blow(cell, kept[cell]!.Value);
    }
}
