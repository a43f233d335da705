using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A page that always comes by itself: it takes no click until the player has seen it.</summary>
public sealed class ComesByItself : Component
{
    protected override void OnEnabled() => Unread.Cover(Object);
}
