using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a key press the button on its object, unless a page lies over the game.</summary>
public sealed class PressedBy : Component
{
    public Key Key;

    protected override void OnFrame()
    {
        if (Stage.Keys.WentDown(Key) && PageKeys.Topmost is null) Get<Button>()?.Click();
    }
}
