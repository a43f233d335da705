using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Lets every widget below its object sound as its kind does.</summary>
public sealed class PageSounds : Component
{
    /// <summary>Plays one of the effects, by its name.</summary>
    public static void Play(string effect, float volume = 1) =>
        Stage.Current.Mixer.Play(Stage.Current.Sounds.Load($"sound/effects/{effect}.ogg"), volume: volume);

    protected override void OnEnabled() => Widget.Used.Add(Hear);
    protected override void OnDisabled() => Widget.Used.Remove(Hear);

    void Hear(Widget widget)
    {
        if (widget.Object.GetInParents<PageSounds>() != this || widget.Get<ButtonSound>() is not null) return;
        switch (widget)
        {
            case Toggle toggle: Play(toggle.Group == "" ? "toggle" : "tab"); break;
            case Slider or InputField: Play("slider"); break;
            case Button or Dropdown: BaseAudioManager.Instance?.PlayButtonSound(); break;
        }
    }
}
