using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The bar that tells how much of a level is done.</summary>
public class ProgressManager : LevelPart
{
    const float BarSeconds = 0.4f;

    bool isOver;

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
    public int Counted => Besides + Steps.Count() + Pieces.Count()
        + Object.Scene.Objects().SelectMany(thing => thing.GetAll<LevelScript>()).Sum(script => script.Mentions.ProgressSteps);

    IEnumerable<(int Animation, int Step)> Steps =>
        from animation in this.InScene<AnimationManager>()?.Animations ?? []
        from step in animation.AnimationTypes
        select (animation.UniqueID, step.UniqueID);

    IEnumerable<(int Item, int Piece)> Pieces =>
        from kind in this.InScene<InventoryObjectManager>()?.InventoryObject ?? []
        from piece in kind.Collectables
        where piece.TriggerButton is not null
        select (kind.UniqueID, piece.UniqueID);

    int Undone => Steps.Count(step => !SaveManager.LevelData.JSONCompletedAnimationTypesID.Has(step.Animation, step.Step))
        + Pieces.Count(piece => !SaveManager.LevelData.JSONCollectedInventoryID.Has(piece.Item, piece.Piece));

    /// <summary>Shows what was saved.</summary>
    public void InitLevelProgress()
    {
        if (totalObjectCount == 0) totalObjectCount = Counted;
        BaseLevelManager.OnLevelCompleted.Remove(CountNeedless);
        BaseLevelManager.OnLevelCompleted.Add(CountNeedless);
        if (progressImage.Alive() is not { } bar) return;
        currentObjectCount = SaveManager.LevelData.currentObjectCount;
        ProgressBarValue = SaveManager.LevelData.currentLevelProgress;
        ShowText();
        bar.Fill = ProgressBarValue / 100;
    }

    /// <summary>Counts one more thing done, and saves it.</summary>
    public void SetProgressPercent()
    {
        if (progressImage.Alive() is null || totalObjectCount == 0) return;
        var record = SaveManager.LevelData;
        record.currentObjectCount++;
        record.currentLevelProgress = PercentOf(record.currentObjectCount);
        BaseLevelManager.Save();
        Show();
    }

    /// <summary>The level is as good as over: what the player hasn't done by now wasn't needed, and counts as done.</summary>
    public void CountNeedless()
    {
        isOver = true;
        if (progressImage.Alive() is not null && totalObjectCount != 0) Show();
    }

    float PercentOf(int done) => MathF.Min(100, 100 * done / totalObjectCount);

    void Show()
    {
        currentObjectCount = SaveManager.LevelData.currentObjectCount + (isOver ? Undone : 0);
        ProgressBarValue = PercentOf(currentObjectCount);
        ShowText();
        var bar = progressImage!;
        Stage.Tweens.KillOf(bar);
        bar.Tween(() => bar.Fill, fill => bar.Fill = fill, ProgressBarValue / 100, BarSeconds);
    }

    public void Debug_SetProgressPercent() => SetProgressPercent();

    void ShowText() => progressText.Alive()?.SetTextValue($"{(int)ProgressBarValue}%");
}
