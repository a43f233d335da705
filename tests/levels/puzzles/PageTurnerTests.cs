/*
 * Tests of a pager whose clues must be looked at, played as a string of acts on two buttons. Each
 * act gets 0.4 s before the next, and at the end the told win, the visible page and the visible
 * clue are compared.
 */
using Zeza_Common;

namespace Zeza.Tests;

public sealed class PageTurnerTests : PuzzleBench
{
    sealed class Book(int? only) : PageTurner
    {
        protected override IEnumerable<int> Wanted => only is { } page ? [page] : base.Wanted;
    }

    /// <param name="acts">">" turns, "o" looks, "x" closes the view and opens it again.</param>
    [Theory]
    [InlineData(null, "oo>o>", "--*", false)]
    [InlineData(null, ">o>ox>o", "*--", true)]
    [InlineData(2, "o>o>", "--*", false)]
    [InlineData(2, ">>o", "--*", true)]
    [InlineData(2, ">>o>", "*--", true)] // it can be read again
    public void It_is_solved_when_the_wanted_clues_were_seen(int? only, string acts, string pages, bool wins)
    {
        var book = Open(new Book(only) { Pages = Lights(3), Clues = Lights(3), NextButton = Key(100), LookButton = Key(0) });
        foreach (char act in acts)
        {
            if (act == 'x') CloseAndOpen();
            else Tap(act == '>' ? book.NextButton : book.LookButton);
            Play(0.4f);
        }
        Assert.Equal((wins, pages, acts.EndsWith('o') ? pages : "---"), (Ends(), Lit(book.Pages), Lit(book.Clues)));
    }
}
