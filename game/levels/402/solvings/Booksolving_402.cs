namespace Zeza_Common.Zeza_Level_402;

/// <summary>The guest book: six pages tell the story, and the seventh gives it away.</summary>
public sealed class Booksolving_402 : PageTurner
{
    protected override IEnumerable<int> Wanted => [6];
}
