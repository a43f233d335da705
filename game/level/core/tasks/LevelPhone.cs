using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The phone that tells the player what to do next.</summary>
public sealed class LevelPhone
{
    public SceneObject LevelPhoneCanvas = null!;
    public Button PhoneUpButton = null!;
    public Button PhoneDownButton = null!;

    /// <summary>Moves the phone by the triggers "Show Task" and "Hide Task".</summary>
    public Animator animator = null!;

    public LocalizeText taskText = null!;
    public Picture taskImage = null!;
    public SceneObject? TickMark;

    /// <summary>The phone stands still and may be put away.</summary>
    public bool CanPressButtons { get; set; }

    // The second page offers the level's game of differences.
    public Button? SpotDifferenceButton;
    public Button? TaskPageButton;
    public SceneObject? TaskPage;
    public SceneObject? SpotDifferencePage;
    public Button? OpenSpotDiffButton;
    public Picture? SpotDiffImage;

    /// <summary>The box that the picture of a task has to fit.</summary>
    public Vec ImageSize { get; set; } = new(225, 175);

    /// <summary>Makes the task's picture as large as its box allows.</summary>
    public void SetSpriteScale()
    {
        if (taskImage.Image is not { } image) return;
        taskImage.Object.Size = image.Size * MathF.Min(ImageSize.X / image.Size.X, ImageSize.Y / image.Size.Y);
    }

    public void SetLevelPhoneCanvasState(bool value) => LevelPhoneCanvas.Shown = value;

    public bool ShowsDifferences => SpotDifferencePage.Alive() is { Shown: true };

    public void ShowSpotDifferencePage() => ShowPage(differences: true);
    public void ShowTaskPage() => ShowPage(differences: false);

    void ShowPage(bool differences)
    {
        SpotDifferencePage.Alive()?.Shown = differences;
        TaskPage.Alive()?.Shown = !differences;
    }
}
