using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets time stand still a second after the scene has come, for those who make levels and want to look at it.</summary>
public sealed class Test : Component
{
    protected override void OnEnabled() => After(1, () => Stage.Time.Scale = 0);
}
