/*
 * Drags the two helmets to the figure or to the tunnel and expects the same from both: he is
 * dressed, the way to the galleries shows, and item 8 leaves the inventory.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What happens in the quarry before the galleries.</summary>
public sealed class LakeWindowQuarryTests : LakeWindow
{
    [Theory]
    [InlineData("#bg0/zeza-looks")]
    [InlineData("#gap")]
    public void The_helmets_are_put_on_whether_they_are_held_to_a_head_or_to_the_tunnel(string place)
    {
        Resume(Quarry);
        Do(() => Find<AnimationManager>().PlayAnimation(4, 1, true));
        Give(8);
        Do($"wait 8; see #bg0/zeza-looks; drag \"#inventory/Two helmets\" {place}; wait 2; see #bg0/zeza-dressed; see #to-galleries");
        Assert.False(Has(8));
    }
}
