using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A page of the level itself, for when the shell has none.</summary>
public partial class ZezaStorePage : Component
{
    public ZezaGameManager GameManager = null!;
}
