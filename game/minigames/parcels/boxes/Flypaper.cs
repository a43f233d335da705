namespace Zeza_Common.VoviDidud;

/// <summary>Flypaper: what rests on it can't be swiped any more.</summary>
public sealed class Flypaper : Box
{
    internal override void Carry(LooseBox box) => box.IsStuck = true;
}
