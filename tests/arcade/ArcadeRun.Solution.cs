/*
 * Wins a level with the moves that its own data hold, read from the running game and handed to
 * that game's pilot or helper. PlaySolution makes half of them, so that a test can do something in
 * between; the second half needs the first on the board. PlayToTheLastMove makes them all and
 * returns without waiting for the win panel.
 */
using Zeza.Tools;
using Zeza_Common.Bubbles;

namespace Zeza.Tests;

// A level as its maker has solved it.
sealed partial class ArcadeRun
{
    /// <param name="half">The first or the second one.</param>
    public void PlaySolution(int half)
    {
        // The odd move goes to the first half: of 5 moves it gets (5 + 1) / 2 = 3 and the second
        // the other 2, so together they make each move once.
        IEnumerable<T> Half<T>(IReadOnlyCollection<T> moves) => half == 1 ? moves.Take((moves.Count + 1) / 2) : moves.Skip((moves.Count + 1) / 2);

        if (state == 2) foreach (string move in Half(Find<Zeza.ExtraPuzzle_2.Manager>().Level!.Steps)) Do($"tap {move}; wait 2");
        else if (state == 3) RoasteryTests.Solve(this, Half(RoasteryTests.Layout(this).Solution));
        else if (state == 10) foreach (var piece in Half(Find<Zeza_Common.Quilt.TileRegion>().pieces.ToList())) QuiltTests.Carry(this, piece, piece.Patch.Cells[0]);
        else if (state == 11) new RoadPilot(Player).Play(Half(Find<Zeza_Common.Earned_Coins.P11.MainManager>().Level!.Steps));
        else if (state == 12) new ParcelPilot(Player).Play(Half(Find<Zeza_Common.VoviDidud.CellarLevels>().Level!.Steps));
        else foreach (int angle in Half(Find<LevelManager>().Level!.Solution)) Player.Fire(angle);
    }

    /// <summary>Plays a game's first level up to the moment in which it is won, before anything of that is shown.</summary>
    public void PlayToTheLastMove()
    {
        if (state is 1 or 5 or 15)
        {
            Player.Play(0.9f);
            Zeza_Common.Earn_Coins_P1.Point[] cards = [.. Find<Zeza_Common.Earn_Coins_P1.Manager>().Cards.OrderBy(card => card.id)];
            CardsTests.Turn(Player, cards[..^1]);
            // Tapped without Turn, which would play on until the game takes taps again, and so
            // past the moment that is wanted.
            Player.Tap(cards[^1].Object.CanvasAt);
        }
        else if (state == 2)
        {
            foreach (string move in Find<Zeza.ExtraPuzzle_2.Manager>().Level!.Steps)
            {
                Until(() => !Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
                Find<Zeza.ExtraPuzzle_2.Manager>().Play(move);
            }
            Until(() => !Find<Zeza.ExtraPuzzle_2.Manager>().isMoving);
        }
        else
        {
            if (Sees("understood")) Do("tap understood; wait 0.3");
            PlaySolution(half: 1);
            PlaySolution(half: 2);
            if (state == 3) Until(() => Find<Zeza_Common.Zeza_Extra_3.Manager>().IsCleared);
            if (state == 12) Until(() => Find<Zeza_Common.VoviDidud.Manager>().isWin);
        }
    }
}
