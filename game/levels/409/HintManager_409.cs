/*
 * Gives the hint system this level's exceptions as tables keyed by number, beside the clue group
 * of the desk.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_409;

/// <summary>Where the hints of "The Wasp" leave the order of their clues.</summary>
public sealed class HintManager_409 : LevelHints
{
    const int Circles = 8, Switches = 11, Desk = 16, Sweeping = 17, Chart = 18, Ice = 19;

    public required SceneObject HiddenBtn, puzzle1, puzzle2;
    public required SolvingManager rotatesolving;

    protected override ClueGroup[] Groups => [new(Desk, [Sweeping, Chart], Closes: true)];

    protected override HintRules NextSolving => new() { [0] = [Via(Desk), Via(Ice), Itself] };
    protected override HintRules SolvingHints => new() { [0] = [Solve(rotatesolving)] };
    /// <summary>
    /// LevelManager_409 completes the hints of these same three numbers when their puzzles are
    /// done, so both places must agree.
    /// </summary>
    protected override HintRules CustomHints => new() { [12] = [PointAt(HiddenBtn)], [Switches] = [PointAt(puzzle1)], [Circles] = [PointAt(puzzle2)] };
}
