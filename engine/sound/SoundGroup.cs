namespace Zeza.Engine;

/// <summary>What a sound belongs to. The player has a volume for music and one for the rest, effects, voices and ambience; None follows neither.</summary>
public enum SoundGroup { None, Music, SFX, Voices, Ambience }
