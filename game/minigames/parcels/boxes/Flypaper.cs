namespace Zeza_Common.VoviDidud;

/// <summary>Flypaper: what rests on it can't be swiped any more (<see cref="LooseBox.canClick"/>).</summary>
public sealed class Flypaper : Box;
