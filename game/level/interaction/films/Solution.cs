using Zeza.Engine;

namespace Zeza_Common;

/// <summary>How one game of a level is won, as the file beside its scene tells: "game THING", and then its steps.</summary>
/// <param name="Game">The game's host, or for a game without one something that is seen only while it can be played.</param>
/// <param name="Keeps">Neither its reset nor its closing brings back all that was moved in it.</param>
/// <param name="IsSilent">Its moves make no sound.</param>
public sealed record Solution(string Game, bool Keeps, bool IsSilent, int Line, List<WrittenStep> Steps)
{
    public const string FileName = "solutions.steps";

    /// <summary>Whether this is the game's host.</summary>
    public bool IsOf(SceneObject host) => Finder.IsCalled(host, Game);

    /// <summary>The steps of the first few moves, never of all.</summary>
    public IEnumerable<WrittenStep> Beginning
    {
        get
        {
            var moves = Steps.FindAll(step => step.Touches);
            if (moves.Count == 0) return [];
            var next = moves[Math.Min(3, moves.Count - 1)];
            return Steps.TakeWhile(step => !ReferenceEquals(step, next)).Reverse().SkipWhile(step => step.Words[0] == "wait").Reverse();
        }
    }

    /// <exception cref="StepException">The file isn't written as it should be.</exception>
    public static List<Solution> ReadAll(string levelFolder)
    {
        string file = Path.Combine(levelFolder, FileName);
        var all = new List<Solution>();
        foreach (var step in Zeza.Engine.Steps.Read(File.Exists(file) ? File.ReadAllText(file) : ""))
        {
            if (step.Words is ["game", var game, .. var traits] && traits.All(trait => trait is "keeps" or "silent"))
                all.Add(new Solution(game, traits.Contains("keeps"), traits.Contains("silent"), step.Line, []));
            else if (all.Count > 0 && step.Words[0] != "game") all[^1].Steps.Add(step);
            else throw new StepException($"line {step.Line}: expected game THING, and after it at most keeps and silent");
        }
        return all;
    }
}
