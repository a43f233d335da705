using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What a button does with the wheel of a lock.</summary>
public enum SolvingButton { Nothing, Increment, Decrement }

/// <summary>A wheel of a lock with the buttons that turn it.</summary>
public sealed class ClickingButton
{
    public Button? upButton;
    public Button? downButton;
    public SolvingButton upButtonType;
    public SolvingButton downButtonType;
    public EachNumbers thisObjects = new();

    /// <summary>The wheel may turn.</summary>
    public bool canClick;

    /// <summary>A button is shaking.</summary>
    public bool isAnimating;

    public void OnButtonClick(SolvingButton type)
    {
        if (!canClick) return;
        if (type == SolvingButton.Increment) thisObjects.ChangeObjectUp();
        else thisObjects.ChangeObjectDown();
    }

    /// <summary>Lets the button tremble; none while one of this wheel does.</summary>
    public Tween? DoShakeRotation(Button button)
    {
        if (isAnimating) return null;
        isAnimating = true;
        return button.Object.ShakeTurn(5, 0.5f).Then(() => isAnimating = false);
    }
}
