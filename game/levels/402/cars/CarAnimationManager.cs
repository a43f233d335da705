using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_402;

/// <summary>Holds the animators that show what is parked.</summary>
public sealed class CarAnimationManager : Component
{
    public List<Animator> carAnimation = [];
}
