namespace Zeza_Common;

/// <summary>The hints of a level that needs no rules of its own: where a solving comes next, they show its paid page.</summary>
public sealed class SceneHints : LevelHints
{
    protected override HintRules SolvingHints
    {
        get
        {
            var rules = new HintRules();
            foreach (var host in this.InScene<MainContainerLevelManager>()!.SolvingManagers) rules[host.SolvingUniqueID] = [Solve(host)];
            return rules;
        }
    }
}
