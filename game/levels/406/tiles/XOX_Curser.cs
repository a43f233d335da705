using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The tip of the pen on the light table: it lies where the player draws.</summary>
public sealed class XOX_Curser : Component;
