namespace Zeza.Tests;

/// <summary>"Breakfast at the Moor Inn" after its opening, and a player who has only the pointer.</summary>
public abstract class MoorInn() : RealLevel(403, settling: 0.5f)
{
    /// <summary>Opens the level as it was left with these keys.</summary>
    protected void Resume(params string[] keys) => ComeBack(0, keys.Append("CarTextCompleted"));

    /// <summary>The lines that win a game.</summary>
    protected string[] Solution(string game) =>
    [
        .. File.ReadLines(Path.Combine(run.Stage.Content.FolderOf("Zeza_403")!, "solutions.steps"))
            .SkipWhile(line => line != $"game {game}").TakeWhile(line => line != "").Skip(2),
    ];
}
