using Zeza.Tools;
using Zeza_Common.Earn_Coins_P1;
using Zeza_Common.Quilt;

namespace Zeza.Tests;

/// <summary>Each mini game's lesson, a few moves, a loss and a win look, sound and pay as they did when its diary was found right.</summary>
public sealed class DiaryTests
{
    [Theory]
    [InlineData(1, "cards")]
    [InlineData(2, "plums")]
    [InlineData(3, "roastery")]
    [InlineData(4, "laundry")]
    [InlineData(5, "hard-cards")]
    [InlineData(6, "moth")]
    [InlineData(8, "tray")]
    [InlineData(9, "fizz")]
    [InlineData(10, "quilt")]
    [InlineData(11, "road")]
    [InlineData(12, "parcels")]
    [InlineData(15, "shelf")]
    [InlineData(16, "tower")]
    public void Each_step_changes_what_it_did_when_the_diary_was_found_right(int state, string diary)
    {
        using var run = new ArcadeRun(state, repeatable: true);
        new Diary($"arcade/{diary}", keeps: true, closely: true).Compare(() => run.Stage, steps => Do(run, steps));
    }

    /// <summary>Whatever a game's first levels don't have, with a bought solution, a swap, a level that is left out.</summary>
    [Theory]
    [InlineData(1, 9, "cards")]
    [InlineData(2, 17, "plums")]
    [InlineData(3, 9, "roastery")]
    [InlineData(4, 7, "laundry")]
    [InlineData(10, 40, "quilt")]
    [InlineData(11, 40, "road")]
    [InlineData(12, 11, "boxes")]
    [InlineData(12, 34, "parcels")]
    [InlineData(12, 45, "cellar")]
    [InlineData(16, 30, "tower")]
    public void So_does_each_step_of_a_later_level(int state, int level, string diary)
    {
        using var run = ArcadeRun.AtLevel(state, level, repeatable: true);
        new Diary($"arcade/later/{diary}", keeps: true, closely: true).Compare(() => run.Stage, steps => Do(run, steps));
    }

    /// <summary>Does what <see cref="Steps"/> know, and the moves that the games' tests have words for.</summary>
    static void Do(ArcadeRun run, string steps)
    {
        foreach (string step in steps.Split("; "))
        {
            string[] words = step.Split(' ');
            string[] moves = words[1..];
            switch (words[0])
            {
                case "solve": run.PlaySolution(int.Parse(moves[0])); break;
                case "follow": Assert.True(run.FollowHand()); break;
                case "kill": run.KillAndRestart(); break;
                case "turn": CardsTests.Turn(run.Player, moves.Select(number => Card(run, int.Parse(number)))); break;
                case "fire": Array.ForEach(moves, angle => run.Player.Fire(int.Parse(angle))); break;
                case "lay": TrayMoment.Place(run.Player, int.Parse(moves[0]), int.Parse(moves[1])); break;
                case "sew": QuiltTests.Carry(run, run.Find<TileRegion>().pieces[int.Parse(moves[0])], Cell.Parse(moves[1])); break;
                case "slide": new RoadPilot(run.Player).Play(moves); break;
                case "push": new ParcelPilot(run.Player).Play(moves); break;
                case "fly": Fly(run, int.Parse(moves[0])); break;
                default: run.Do(step); break;
            }
        }
    }

    // Those of a pair follow each other, wherever they lie.
    static Point Card(ArcadeRun run, int number) => run.Find<Manager>().Cards.OrderBy(card => card.id).ElementAt(number);

    static void Fly(ArcadeRun run, int seconds)
    {
        double end = run.Stage.Time.Now + seconds;
        new MothPilot(run.Player).FlyUntil(() => run.Stage.Time.Now >= end);
    }
}
