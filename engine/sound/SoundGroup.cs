namespace Zeza.Engine;

/// <summary>Which of the player's volume settings a sound follows; None follows neither.</summary>
public enum SoundGroup { None, Music, SFX }
