using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>What the walks through the first story level don't ask.</summary>
public class PleaseHurryTests
{
    [Fact]
    public void Who_knows_the_opening_talk_can_skip_it()
    {
        using var run = new GameRun();
        new Steps(new Headless(run.Stage)).Do("open Zeza_396; wait #talk/skip; wait 0.5; tap #talk/skip; hidden #talk");
    }
}
