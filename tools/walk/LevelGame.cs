using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>A puzzle, mini game or solving as a player meets it, whatever its host is.</summary>
/// <param name="Thing">Its host's object; for a game without a host, what is seen while it is played.</param>
/// <param name="Covers">Whether it lies over the level's own buttons.</param>
/// <param name="Completed">Tells the level of its end, if it has a host.</param>
internal sealed record LevelGame(SceneObject Thing, bool Covers, Func<bool> IsOpen, Button? Skip, Button? Reset, Button? Close, SceneEvent? Completed)
{
    /// <summary>Its end will be told soon, and nothing can be tried any more.</summary>
    public bool IsDecided => Thing.Get<ActivityHost>() is { IsDecided: true };

    public static LevelGame? Of(ActivityHost any) => any switch
    {
        PuzzleManager host => new(host.Object, true, () => host.PuzzleGameObject.ShownInScene,
            host.SkipButton, host.ResetPuzzleButton, host.ClosePuzzleButton, host.OnPuzzleCompleted),
        MiniGameManager host => new(host.Object, true, () => host.MiniGameGameObject.ShownInScene,
            host.SkipButtons.FirstOrDefault(), host.ResetButtons.FirstOrDefault(), host.CloseMiniGameButton, host.OnMiniGameCompleted),
        SolvingManager host => new(host.Object, false, () => host.SolvingButtonPanel.ShownInScene,
            host.SkipButton, host.ResetSolvingButton, null, host.OnSolvingCompleted),
        _ => null,
    };

    public static LevelGame Of(SpotDifferenceManager game) =>
        new(game.Object, true, () => game.SpotDifferenceGameObject.ShownInScene, null, null, game.BackButton, game.OnWon);
}
