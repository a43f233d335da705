namespace Zeza_Common.VoviDidud;

/// <summary>The mouth of a pneumatic tube: what is swiped into it drops out below its outlet.</summary>
public sealed class TubeMouth : Box
{
    /// <summary>The outlet; a mouth without one lets nobody in.</summary>
    internal TubeOutlet? toBox { get; set; }

    internal bool IsOpen => toBox is { Active: true } outlet && manager.IsFree(outlet.i + 1, outlet.j);

    internal void TelePort(LooseBox box)
    {
        var outlet = toBox!;
        Bounce();
        outlet.Bounce();
        box.Object.WorldAt = outlet.Centre;
        manager.ChangeObjectPostion(box, outlet.i + 1, outlet.j);
        manager.ApplyGravity();
        box.Bounce();
    }
}

/// <summary>The other end of a tube.</summary>
public sealed class TubeOutlet : Box;
