/*
 * Opens Zeza_396 in a fresh run for each test and goes through its opening talk, once by skipping
 * it and once line by line, where arrow and sheet each lead on and skip finally gives way to
 * close.
 */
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

    [Fact]
    public void The_arrow_and_the_sheet_lead_on_by_one_line()
    {
        using var run = new GameRun();
        var steps = new Steps(new Headless(run.Stage));
        steps.Do("open Zeza_396; wait #talk/next; wait 0.5; tap #talk/next; tap #talk/paper; see #cut-phone; see #talk/skip");
        steps.Do("tap #talk/next; see #talk/close; hidden #talk/skip; tap #talk/close; hidden #talk");
    }
}
