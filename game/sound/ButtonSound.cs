using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets a button click when it is tapped.</summary>
public sealed class ButtonSound : Component
{
    public Button button = null!;

    protected override void OnStarted() => button.OnClick.Add(() => BaseAudioManager.Instance?.PlayButtonSound());
}
