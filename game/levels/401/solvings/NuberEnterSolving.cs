using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>The computer's keys: a whole number plate is typed and tried, and each box tells whether its character is right.</summary>
public sealed class NuberEnterSolving : Keypad
{
    const float GlowSeconds = 0.3f;

    readonly Spotlight light = new();
    bool enteredTooSoon;

    public NuberEnterSolving()
    {
        Code = "P B 1 4 M 7 8 L V";
        NeedsAllEntries = true;
        EraseClearsAll = true;
        WrongSeconds = 0.5f;
    }

    protected override bool BeginsAnew => false;
    protected override float EndSeconds => 0.5f;

    protected override void Pressed(Button key)
    {
        base.Pressed(key);
        enteredTooSoon = key == enterButton && Boxes[^1].Text == "";
        light.Glow(key.Object);
        CancelCalls(Glowoof);
        After(GlowSeconds, Glowoof);
    }

    // There is room for a new plate only once the wrong one is gone.
    protected override void Missed() => After(WrongSeconds, Clear);

    protected override void Sound(PuzzleSound moment)
    {
        if (moment != PuzzleSound.Press || !enteredTooSoon) base.Sound(moment);
    }

    void Glowoof() => light.Off();
}
