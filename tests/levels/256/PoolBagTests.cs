/*
 * Plays level 256 from a saved state in which the cupboard's kit can be taken, and checks when the
 * bag's panel is open. The panel opens when the kit is taken, and the back key closes it.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The rescue kit of "A Pool Without Water", whose bag takes the place of the bar.</summary>
public sealed class PoolBagTests() : RealLevel(256, settling: 0.5f)
{
    const int WindingKey = 2, Cupboard = 2, Crane = 3;

    [Fact]
    public void The_kit_lies_open_only_where_it_is_needed_and_hides_no_other_find()
    {
        ComeBack(0, ["handed in"]);
        Give(WindingKey);
        LookAt(0, Cupboard);
        Do(() => Find<SceneScript>().Do("kit taken"));
        Do("wait 2; see #bag/panel");
        Assert.True(Find<HiddenObjectBagManager>().IsOpen);

        Do("key back; wait 2; see \"#inventory/Winding key\"");
        Assert.False(Find<HiddenObjectBagManager>().IsOpen);
        Do("tap #to-crane; wait 2; drag #pocket-1 #place-flag; wait 1; see #zoom-crane/flag; key back; wait 2");

        // After a kill the panel stays shut, but the pockets still hold what was not used.
        KillAndOpen();
        Assert.False(Find<HiddenObjectBagManager>().IsOpen);
        Do("tap #to-crane; wait 2; drag #pocket-4 #place-crank; wait 1; see #zoom-crane/crank");
    }
}
