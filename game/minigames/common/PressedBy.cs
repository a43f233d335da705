using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a key press the button on its object, unless a page lies over it.</summary>
public sealed class PressedBy : Component
{
    public Key Key;

    protected override void OnFrame()
    {
        if (Stage.Keys.WentDown(Key) && PageKeys.Topmost == Object.GetInParents<PageKeys>()) Get<Button>()?.Click();
    }
}
