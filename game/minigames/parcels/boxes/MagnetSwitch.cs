using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The switch of a magnet, which is on while a box rests here.</summary>
public sealed class MagnetSwitch : Box
{
    /// <summary>Has the triggers "play" and "reset".</summary>
    public Animator? MagnetAnimation;

    /// <summary>The magnet; without one the switch does nothing.</summary>
    internal Magnet? MagnetBox { get; set; }

    private protected override void SetBack() => MagnetAnimation?.Trigger("reset");

    internal override void Carry(LooseBox box)
    {
        if (MagnetBox is not null) box.Press(this);
    }

    internal override void Release()
    {
        if (MagnetBox is not null) Switch(on: false);
    }

    internal void Switch(bool on)
    {
        MagnetBox!.Switch(on);
        MagnetAnimation?.Trigger(on ? "play" : "reset");
    }
}
