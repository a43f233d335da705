using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keeps the button on its object from being used until it has been seen: whoever is still playing when it comes would press it unread.</summary>
public sealed class LateButton : Component
{
    public float Seconds;

    protected override void OnEnabled()
    {
        if (Seconds <= 0) return;
        var button = Get<Button>()!;
        button.Interactable = false;
        CancelCalls();
        After(Seconds, () => button.Interactable = true);
    }
}
