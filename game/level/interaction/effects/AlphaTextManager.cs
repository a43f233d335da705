using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Short texts that fade in and out over the scene.</summary>
public sealed class AlphaTextManager : Component
{
    public SceneObject AlphaTextObject = null!;
    public Group TextCanvasGroup = null!;
    public LocalizeText AlphaText = null!;
    public bool IsShowingText;

    /// <summary>How long a text stays, in seconds.</summary>
    public float ShowHideTime { get; set; } = 1;

    /// <summary>How long it takes to appear, and to disappear.</summary>
    public float Duration { get; set; } = 1;

    public void ShowAlphaText(string Text) => throw new NotImplementedException();
    public void ShowAlphaTextOnce(string Text) => throw new NotImplementedException();
    public void SetTextState(bool value) => throw new NotImplementedException();
}
