using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410.Swipe;

/// <summary>A hollow that holds one plug. Those on the dial turn with it.</summary>
public sealed class ColSG0_464 : Component;
