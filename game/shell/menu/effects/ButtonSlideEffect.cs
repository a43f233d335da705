using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A button of the menu that jumps out of sight, and slides back into its place a little later.</summary>
public sealed class ButtonSlideEffect : Component
{
    const float WaitSeconds = 3, SlideSeconds = 2;

    /// <summary>What is moved; its own object, if the scene names none.</summary>
    public SceneObject? rectTransform;
    public int leftMoveDistance = -1000;
    public int rightMoveDistance = 1000;
    public bool isright;

    SceneObject Moved => rectTransform ?? Object;
    int Offset => isright ? rightMoveDistance : leftMoveDistance;

    public void EffectStart()
    {
        Moved.At += new Vec(Offset, 0);
        After(WaitSeconds, DelayCheck);
    }

    // Also under a page that has taken the hall's place meanwhile: who comes back finds it there.
    public void DelayCheck()
    {
        if (Object.Shown) MoveButtonTo(Moved.At.X - Offset, Moved.At.Y, SlideSeconds);
    }

    public void MoveButtonTo(float endX, float endY, float duration) => Moved.MoveLocalTo(new Vec(endX, endY), duration).With(Ease.Linear);
}
