using UTF;
using Zeza.Engine;
using static Zeza_Common.LocalizationManager;

namespace Orun_Plix;

/// <summary>The achievements that the player has, on this device or with his account, and after them those that he can still reach.</summary>
public sealed class AchievementsPage : Component
{
    const double Whole = 100;

    public required Showcase Showcase;
    public required Template Row;

    protected override void OnEnabled()
    {
        var played = Chapter.Find((int)DataManager.Instance.gameData.CurrentLevelCategory);
        Showcase.Remark.Text = played is { AchievementCount: 0 } ? Localize("Board_NoMedalsHere", Localize(played.TitleKey)) : "";
        Showcase.Load(GamesService.LoadAchievements, Show, "Board_NoAchievements");
    }

    void Show(Dictionary<string, double> progress)
    {
        var reached = Achievement.All.Where(one => one.Reached || progress.GetValueOrDefault(one.Id) >= Whole).ToList();
        var all = reached.Union(Achievement.Listed).ToList();
        Showcase.Sum.Text = $"{reached.Count}/{all.Count}";
        foreach (var one in all) Row.Copy<ShowcaseRow>(Showcase.Rows).Show(reached.Contains(one), one.Name, $"{one.Text} {one.Progress}".TrimEnd());
    }
}
