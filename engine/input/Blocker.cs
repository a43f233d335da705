namespace Zeza.Engine;

/// <summary>While shown, swallows every press on what lies behind it, also those that scripts ask for each frame; without a size it covers the whole screen.</summary>
public sealed class Blocker : Component;
