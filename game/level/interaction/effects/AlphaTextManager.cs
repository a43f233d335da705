using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Short texts that fade in and out over the scene.</summary>
public sealed class AlphaTextManager : Component
{
    Tween? fading;

    public SceneObject AlphaTextObject = null!;
    public Group TextCanvasGroup = null!;
    public LocalizeText AlphaText = null!;
    public bool IsShowingText;

    /// <summary>How long a text stays, in seconds.</summary>
    public float ShowHideTime { get; set; } = 1;

    /// <summary>How long it takes to appear, and to disappear.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Shows a text, given by its key; one that is still seen gives way to it at once.</summary>
    public void ShowAlphaText(string Text)
    {
        if (Text == "") return;
        AlphaText.LocalizationKey = Text;
        bool replaces = IsShowingText;
        fading?.Kill();
        SetTextState(true);
        TextCanvasGroup.Alpha = replaces ? 1 : 0;
        var steps = TextCanvasGroup.Sequence();
        if (!replaces) steps.Next(Fade(1));
        fading = steps.Pause(ShowHideTime).Next(Fade(0)).Call(() => SetTextState(false));
    }

    /// <summary>Shows a text unless another one is still seen.</summary>
    public void ShowAlphaTextOnce(string Text)
    {
        if (!IsShowingText) ShowAlphaText(Text);
    }

    public void SetTextState(bool value) => AlphaTextObject.Shown = IsShowingText = value;

    Tween Fade(float alpha) => TextCanvasGroup.Tween(() => TextCanvasGroup.Alpha, v => TextCanvasGroup.Alpha = v, alpha, Duration).With(Ease.Linear);
}
