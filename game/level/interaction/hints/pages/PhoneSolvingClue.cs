using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The phone that comes up for a moment with a picture of a clue.</summary>
public sealed class PhoneSolvingClue
{
    public SceneObject? Canvas;

    /// <summary>Answers to "Phone Up" and "Phone Down".</summary>
    public Animator? animator;

    public Picture? ClueImage;
    public List<Image> SolvingClues = [];
}
