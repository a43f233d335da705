/*
 * Plays the lamp room of level 405: the winch, the shutter with its sliding mirrors and beams, and
 * the boat. OpenShutter and OpenBoat resume the level with the keys their puzzle needs and tap the
 * way to it. Push and Turn then translate short strings into swipes and double presses, so that a
 * whole solution fits in a few lines. Results are read from the pieces themselves, as a cell, an
 * angle, the points of a beam or the moves of the boat, or from the record.
 */
using CustomComponents;
using Zeza.Engine;
using Zeza_Common.Zeza_Level_405;
using ZezaCommon.Quilrane.Level10;

namespace Zeza.Tests;

/// <summary>The rules of the shutter, its grid and the boat.</summary>
public sealed class LakeLightLampRoomTests : LakeLight
{
    /// <summary>
    /// Swipes as x,y with up positive. Their length of 90 is well over what a slide needs: 66 is
    /// enough and 62 is too short.
    /// </summary>
    static readonly Dictionary<char, string> Pushes = new() { ['l'] = "-90,0", ['r'] = "90,0", ['u'] = "0,90", ['d'] = "0,-90" };

    void OpenShutter()
    {
        Resume(LampRoom, "puzzlepiece1", "puzzlepiece2");
        Do("tap #to-shutter; wait 1; tap #to-puzzle; wait 1.5");
    }

    L104_JoysticGame OpenBoat()
    {
        Resume(LampRoom, "TillerSet", "GearOiled", "FrameWiped");
        Do("tap #to-helm; wait 1; tap #to-boat; wait 1.5");
        return The<L104_JoysticGame>("#lake");
    }

    void Push(string piece, string ways) => Do(string.Join("; ", ways.Select(way => $"swipe {piece} {Pushes[way]}")));

    /// <summary>
    /// Two presses 0.25 seconds apart make a turn and two 0.5 apart do not. The wait therefore
    /// keeps the first tap from pairing with a press before it.
    /// </summary>
    void Turn(string mirror) => Do($"wait 0.5; tap {mirror}; tap {mirror}");

    [Fact]
    public void The_winch_answers_also_when_it_is_wound()
    {
        const string Crank = "211,38";
        Resume(LampRoom);
        Do($"tap #to-shaft; wait 1; tap {Crank}; wait 0.5");
        Assert.Equal("L405_Crank_Waits", Remark);
        // The first tap on the crank winds it now that the door is open; the second must still get
        // an answer.
        Do($"tap #zoom-shaft/door; wait 2; tap {Crank}; wait 3; tap {Crank}; wait 0.5");
        Assert.Equal("L405_Crank_Done", Remark);
    }

    [Theory]
    [InlineData("#mirror-2", "90,0", "1,4")]
    [InlineData("#mirror-2", "70,-70", "1,3")] // exactly between, it goes down: the pupil
    [InlineData("#mirror-2", "66,0", "1,4")]
    [InlineData("#mirror-2", "62,0", "1,3")] // too short
    [InlineData("#mirror-2", "0,-90", "1,3")] // the pupil
    [InlineData("#mirror-1", "0,90", "0,2")] // the edge
    [InlineData("#mirror-1", "-90,0", "0,2")] // the lid
    public void A_piece_slides_one_free_cell(string piece, string swipe, string cell)
    {
        OpenShutter();
        Do($"swipe {piece} {swipe}");
        Assert.Equal(cell, The<MirrorScipt>(piece).Cell);
    }

    /// <summary>
    /// Of three quick presses the first two make the turn and the third only begins a new pair, so
    /// the angle is 90 and not 180.
    /// </summary>
    [Theory]
    [InlineData("tap #mirror-3; wait 0.25; tap #mirror-3", 90)]
    [InlineData("tap #mirror-3; wait 0.5; tap #mirror-3", 0)]
    [InlineData("tap #mirror-3; tap #mirror-3; tap #mirror-3", 90)]
    public void Two_quick_presses_turn_a_mirror_once(string presses, int angle)
    {
        OpenShutter();
        Do(presses);
        Assert.Equal(angle, The<MirrorScipt>("#mirror-3").Angle);
    }

    [Fact]
    public void A_beam_grows_with_each_right_mirror_and_a_slow_last_swipe_wins()
    {
        OpenShutter();
        var beam = The<PlayerMovement>("#shutter/sun").lineRenderer;
        Push("#mirror-4", "d");
        Push("#shutter/sun", "ldlll");
        // The sun is still one cell short of where its beam begins; the next push to the left
        // gives the beam its first two points.
        Assert.Empty(beam.Points);
        Push("#shutter/sun", "l");
        Assert.Equal(2, beam.Points.Count);

        Push("#mirror-2", "u");
        Push("#shutter/moon", "rurrrr");
        Push("#mirror-1", "dl");
        Push("#mirror-2", "d");
        Push("#mirror-3", "ur");
        Turn("#mirror-1");
        Assert.Equal((3, false), (beam.Points.Count, beam.Arrives));
        Array.ForEach(["#mirror-2", "#mirror-3", "#mirror-4", "#mirror-4"], Turn);
        // The beam arrives, yet MirrorsSet is not saved, because #mirror-4 still has to slide.
        Assert.Equal((4, true, false), (beam.Points.Count, beam.Arrives, IsSaved("MirrorsSet")));

        // The pointer goes out to -160, rests there for a second and is let go at -110, so this
        // swipe is neither quick nor released at its farthest point.
        Do("wait 0.5; press #mirror-4; move -58,-160; wait 1; release -58,-110; wait 6");
        Assert.True(IsSaved("Bg3_puzzle1open"));
    }

    /// <summary>
    /// 4,6 is a corner: two sides and one diagonal make 3, while 1,1 has all 8 around it. Names
    /// outside the grid or without numbers give empty results instead of an error.
    /// </summary>
    [Theory]
    [InlineData("4,6", "up left", 3)]
    [InlineData("1,1", "up down left right", 8)]
    [InlineData("5,0", "", 0)]
    [InlineData("10,1", "", 0)]
    [InlineData("a,b", "", 0)]
    [InlineData("", "", 0)]
    public void A_cell_knows_the_neighbours_that_lie_in_the_grid(string name, string sides, int around)
    {
        OpenShutter();
        var grid = The<GridSystem>("#cells");
        Assert.Equal((sides, around), (string.Join(' ', grid.GetNeighbors(name).Keys), grid.GetSurroundings(name).Count));
    }

    [Fact]
    public void A_held_swipe_rows_on_also_from_the_start_to_which_a_rock_sends_the_boat_back()
    {
        var game = OpenBoat();
        Do("press 0,0; move 0,-60; wait 1.3; release 0,-60");
        // The numbers are cells: a move down adds 7, as from 15 to 22, and a move to the right
        // adds 1.
        Assert.Equal([15, 22], game.OrderMoveing);
        Do("press 0,0; move 60,0; wait 1.2");
        Assert.Equal([15, 22, 23, 24], game.OrderMoveing);
        // The pointer is still held to the right, so the boat rows on until the rock sends it
        // back, which empties the list.
        new Headless(Stage).Until(() => game.OrderMoveing.Count == 0, 1);
        Assert.Equal(game.PieceScript[0].OriginalPlace, game.PieceScript[0].CurrentPlace);
        // There is no new press here: the one from before still holds, and turning it downwards
        // must steer the boat from its start.
        Do("move 0,-60; wait 1.1; release 0,-60");
        Assert.Equal([15, 22], game.OrderMoveing);
    }
}
