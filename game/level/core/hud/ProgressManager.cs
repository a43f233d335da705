using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bar that tells how much of a level is done.</summary>
public class ProgressManager : LevelPart
{
    const float BarSeconds = 0.4f;

    public TextManager? progressText;
    public Picture? progressImage;

    /// <summary>How many things there are to do: steps of animations, pieces to collect, and what the level's script counts itself.</summary>
    /// <remarks>Left out, it is <see cref="Counted"/>.</remarks>
    public float totalObjectCount;

    /// <summary>What no table tells: steps of progress that only code makes, less the steps of animations that are never played.</summary>
    public int Besides;

    public int currentObjectCount;

    /// <summary>In percent.</summary>
    public float ProgressBarValue { get; private set; }

    /// <summary>How many things the level's tables give the player to do.</summary>
    public int Counted => Besides
        + (this.InScene<AnimationManager>()?.Animations.Sum(animation => animation.AnimationTypes.Count) ?? 0)
        + (this.InScene<InventoryObjectManager>()?.InventoryObject.Sum(kind => kind.Collectables.Count(piece => piece.TriggerButton is not null)) ?? 0)
        + Object.Scene.Objects().SelectMany(thing => thing.GetAll<LevelScript>()).Sum(script => script.Mentions.ProgressSteps);

    /// <summary>Shows what was saved.</summary>
    public void InitLevelProgress()
    {
        if (totalObjectCount == 0) totalObjectCount = Counted;
        if (progressImage.Alive() is not { } bar) return;
        currentObjectCount = SaveManager.LevelData.currentObjectCount;
        ProgressBarValue = SaveManager.LevelData.currentLevelProgress;
        ShowText();
        bar.Fill = ProgressBarValue / 100;
    }

    /// <summary>Counts one more thing done, and saves it.</summary>
    public void SetProgressPercent()
    {
        if (progressImage.Alive() is not { } bar || totalObjectCount == 0) return;
        currentObjectCount++;
        ProgressBarValue = currentObjectCount == totalObjectCount ? 100 : MathF.Min(100, ProgressBarValue + 100 / totalObjectCount);
        SaveManager.LevelData.currentObjectCount = currentObjectCount;
        SaveManager.LevelData.currentLevelProgress = ProgressBarValue;
        BaseLevelManager.Save();
        ShowText();
        Stage.Tweens.KillOf(bar);
        bar.Tween(() => bar.Fill, fill => bar.Fill = fill, ProgressBarValue / 100, BarSeconds);
    }

    public void Debug_SetProgressPercent() => SetProgressPercent();

    void ShowText() => progressText.Alive()?.SetTextValue($"{(int)ProgressBarValue}%");
}
