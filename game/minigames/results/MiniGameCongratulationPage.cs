/*
 * Fills the labels from the saved game when the page starts, then brings in the earned stars one
 * by one. OnStarted puts the last completed run into currrentData, and Reveal takes its star count
 * from there, so the field has to be set before updateStars runs.
 */
using System.Collections;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The time, score and stars of the level of a mini game that was finished last.</summary>
public sealed class MiniGameCongratulationPage : Component
{
    static readonly string[] StarSounds = ["star_first", "star_second", "star_third"];

    public required Label timerText, scoreText, goldCoinCountText, starCountText, KeyCountText;
    public required Button HomePageButton;
    public List<SceneObject> stars = [];

    MiniGamesData currrentData = new();

    protected override void OnStarted()
    {
        HomePageButton.OnClick.Add(GoHome);
        if (DataManager.Instance.Alive()?.gameData is not { } game) return;
        goldCoinCountText.Text = $"{game.GoldCoinCount}";
        KeyCountText.Text = $"{game.KeyCount}";
        starCountText.Text = $"{game.TotalStarCount}";
        currrentData = game.LastCompletedMinigame ?? currrentData;
        timerText.Text = UtilityClass.FormatTimer(TimeSpan.FromSeconds(currrentData.Timing));
        scoreText.Text = $"{currrentData.score}";
        updateStars();
    }

    public void updateStars()
    {
        // A reveal that is still running is stopped first, or two would scale the same stars and
        // double their sounds.
        StopRoutines();
        StartRoutine(Reveal());
    }

    IEnumerator Reveal()
    {
        // Zip ends with the shorter list, so at most three stars come; with star at 2 the first
        // two appear, half a second apart.
        foreach (var (star, sound) in stars.Zip(StarSounds).Take(currrentData.star))
        {
            star.Scale = Vec.Zero;
            star.Show();
            star.ScaleTo(0.5f, 0.3f).With(Ease.OutBack);
            PageSounds.Play(sound);
            yield return Wait.Seconds(0.5f);
        }
    }

    public void GoHome() => Stage.Scenes.Load(UtilityData.newMainMenuSceneName);
}
