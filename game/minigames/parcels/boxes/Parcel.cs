namespace Zeza_Common.VoviDidud;

/// <summary>A parcel: beside another one of its code it goes home, and when all are home the room is won.</summary>
public sealed class Parcel : LooseBox;
