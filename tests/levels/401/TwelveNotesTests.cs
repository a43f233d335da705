/*
 * Tries level 401 with wrong moves, early resets and departures at bad moments. Most tests begin
 * with Resume, which writes keys into the record and reopens the level in a room, so that a puzzle
 * can be reached without playing up to it. Commands then act on the scene by name or by point, and
 * the assertions read the puzzle's component, found with The, or the saved keys. The waits in the
 * commands matter: many tests tap on purpose while something is still moving.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;
using Zeza_Common.Zeza_Level_401;

namespace Zeza.Tests;

/// <summary>What the walks through the sixth story level don't ask: wrong moves, resets, and leaving at a bad moment.</summary>
public sealed class TwelveNotesTests() : RealLevel(401, settling: 0.5f)
{
    const int Hall = 0, Library = 1, Study = 2, MusicRoom = 3, Office = 4;
    /// <summary>
    /// Several keys may stand in one string, parted by spaces, because Resume splits them.
    /// </summary>
    const string InOffice = "MiddleCutsceneCompleted", SignsOpen = "BG5_Matchingsolvingstart SymbolMatchprocessstart";
    /// <summary>
    /// Has no semicolon at its end, so a test that goes on puts one after it.
    /// </summary>
    const string OpenDesk = "tap #bg4/desk; wait 1; show #zoom-signs/notebook; show #zoom-signs/code-book";

    /// <summary>
    /// Read anew at each use, so it shows the record as it is after the level was reopened.
    /// </summary>
    static List<string> Keys => SaveManager.LevelData.customSave;
    /// <summary>
    /// Searches the scene that holds the level's hub and throws if no object there has the
    /// component.
    /// </summary>
    T The<T>() where T : Component =>
        run.Stage.Find.First<BaseLevelManager>()!.Object.Scene.Objects().Select(thing => thing.Get<T>()).OfType<T>().First();

    /// <summary>Comes back to the level as somebody who has left it in a room, with these keys in its record.</summary>
    void Resume(int room, string keys = "")
    {
        Open();
        var hub = The<BaseLevelManager>();
        run.Do(() =>
        {
            // The key for the opening goes in first, whatever the test asks for. Empty entries are
            // dropped, so a call without keys adds only that one.
            Array.ForEach($"StartCutseneCompleted {keys}".Split(' ', StringSplitOptions.RemoveEmptyEntries), hub.AddCustomStringToSaveData);
            hub.ActivateBG(room);
        });
        // Keys and room are set in the running level, but its objects were built without them;
        // only coming back builds them from the record.
        KillAndOpen();
    }

    [Fact]
    public void No_reset_opens_the_clock_or_the_books_before_their_clues_are_seen()
    {
        Resume(Hall);
        BasePuzzle[] puzzles = [The<ClockSolvingManager>(), The<BookSwap>()];
        Do("tap #bg0/clock; wait 1; hidden #clock-keys/skip; key back; wait 1; tap #bg0/stairs; wait 1.5; tap #bg1/books; wait 1");
        // Restart is called directly, since the puzzles' own keys are out of reach while they are
        // locked.
        run.Do(() => Array.ForEach(puzzles, puzzle => puzzle.Restart()));
        Assert.All(puzzles, puzzle => Assert.True(puzzle.IsLocked));

        Do("key back; wait 1; tap #bg1/hall; wait 1.5; tap #bg0/hole; wait 1");
        // The look into the hole is the clue for the books alone; the clock, first in the list,
        // stays locked.
        Assert.Equal([true, false], puzzles.Select(puzzle => puzzle.IsLocked));
    }

    [Fact]
    public void The_hands_of_the_clock_take_taps_as_its_knobs_do()
    {
        Resume(Hall, "BG1_ClockSolvingClueViewed");
        // The first two taps go to points on the hands, the last to a knob, and both kinds must
        // turn the dials.
        Do("tap #bg0/clock; wait 1; tap 0,170; wait 0.5; tap 0,125; wait 0.5; tap #zoom-clock/hour-knob; wait 0.5");
        Assert.Equal([60, 30], The<ClockSolvingManager>().Dials.Select(hand => hand.Angle));
    }

    [Fact]
    public void A_book_can_be_dragged_onto_its_neighbour()
    {
        Resume(Library, "BG2_Solving1ClueViewed");
        Do("tap #bg1/books; wait 1; drag book-3 book-0; wait 1");
        // Books 3 and 0 lie side by side in slots 1 and 2 and exchange them; books 1 and 2 keep
        // slots 0 and 4.
        Assert.Equal([1, 0, 4, 2], The<BookSwap>().Pieces.Take(4).Select(book => book.Slot));
    }

    [Fact]
    public void The_books_start_within_twelve_swaps_of_their_tunnel()
    {
        Open();
        int[] slots = [.. The<BookSwap>().Pieces.Select(book => book.ResetIndex)];
        // Counts the pairs in which a later book has a lower slot. A swap of neighbours mends one
        // such pair at most, so the sum is the fewest swaps needed: slots 2, 0, 1 would give 2.
        Assert.InRange(slots.Select((slot, book) => slots.Skip(book).Count(later => later < slot)).Sum(), 6, 12);
    }

    [Fact]
    public void A_reset_puts_back_the_wheel_of_the_composers_and_its_count_but_not_while_two_change_places()
    {
        Resume(Library);
        var composers = The<CoinSwaping>();
        // The reset comes one second after the second choice, while the two still change places,
        // and is ignored: count and turn remain.
        Do("tap #bg1/composers; wait 1; tap #zoom-composers/hat; tap #zoom-composers/bun; wait 1; tap #composer-keys/reset; wait 2");
        Assert.True(composers is { count: 1, Wheel.Turn: not 0 });

        // The same key works once the wheel is at rest.
        Do("tap #composer-keys/reset; wait 1");
        Assert.True(composers is { count: 0, Wheel.Turn: 0 });
    }

    [Fact]
    public void Composers_take_no_tap_until_the_last_two_have_settled()
    {
        Resume(Library);
        // One and a half seconds after the second choice the pair has still not settled, so the
        // third tap must choose nobody.
        Do("tap #bg1/composers; wait 1; tap #zoom-composers/hat; tap #zoom-composers/bun; wait 1.5; tap #zoom-composers/wig; wait 1");
        Assert.Null(The<CoinSwaping>().Selected);
    }

    [Fact]
    public void A_second_tap_on_the_chosen_composer_is_not_heard()
    {
        Resume(Library);
        Do("tap #bg1/composers; wait 2");
        Assert.True(Stage.Hears(() => Do("tap #zoom-composers/hat; wait 0.1")));
        Do("wait 1");
        // The composer is still chosen from the first tap, so the second one makes no sound.
        Assert.False(Stage.Hears(() => Do("tap #zoom-composers/hat; wait 0.1")));
    }

    [Fact]
    public void The_globe_needs_its_moon_besides_both_clues_and_a_wrong_land_leaves_it_as_it_is_turned()
    {
        Resume(Library, "BG3_Globecluecount1 BG3_Globecluecount2");
        var globe = The<GlobeSolving>();
        Do("tap #bg1/moon; wait 5");
        run.Do(() => The<BaseLevelManager>().ActivateBG(Study));
        Do("tap #bg2/globe; wait 1");
        // Both clues are known and the moon has been picked up, but it has not been put into the
        // globe yet.
        Assert.True(globe.IsLocked);

        Do("drag \"#inventory/Small moon\" 0,40; wait 2; tap #zoom-globe/handle; wait 1.7; tap #zoom-globe/fish; swipe 0,-80 left; wait 1.7");
        // The fish is the first right land, and the handle and the swipe have made one turn each.
        Assert.Equal((1, 2), (globe.currentGlowIndex, globe.Rotatecount));

        // The wrong land and the reset clear the progress but not the rotation. The next turn
        // therefore counts as 3; a globe put back to its start would give 1.
        Do("tap #zoom-globe/sickle; wait 0.5; see #zoom-globe/sickle; tap #globe-keys/reset; wait 2; see #zoom-globe/sickle; tap #zoom-globe/handle; wait 1.7");
        Assert.Equal((0, 3), (globe.currentGlowIndex, globe.Rotatecount));
    }

    [Fact]
    public void The_piano_takes_one_note_at_a_time_and_a_wrong_twelfth_costs_all()
    {
        Resume(MusicRoom, "PianoallSet");
        var piano = The<PianoSolving>();
        // The second note follows at once and is not taken, so only the first one counts.
        Do("tap #bg3/piano; wait 1; tap note-a; tap note-d");
        Assert.Equal(1, piano.currentGlowIndex);

        // Ten more notes with time between them bring the count to 11.
        Do($"pace 0.4; {string.Join("; ", "dfedcabdca".Select(note => $"tap note-{note}"))}");
        Assert.Equal(11, piano.currentGlowIndex);
        // The twelfth note should be g, as the full tune below shows; a wrong one here puts the
        // count back to 0 and the lamps out.
        Do("wait 0.4; tap note-a; wait 1; hidden #zoom-piano/lamp-1");
        Assert.Equal((0, false), (piano.currentGlowIndex, piano.IsWin));

        Do(string.Join("; ", "adfedcabdcag".Select(note => $"wait 0.4; tap note-{note}")));
        Assert.True(piano.IsWin);
    }

    /// <summary>
    /// The expected degrees are listed per ring; X 247 touches the first and X 173 the second. A
    /// turn lasts between 1.1 and 1.3 seconds, during which a tap on another ring is lost. In the
    /// last case the pointer slides 30 degrees along the first ring, which must give one step of
    /// 30, not a drag and a click together.
    /// </summary>
    [Theory]
    [InlineData("tap 173,0; wait 0.3; wait 2", 0, 30, 0, 0)]
    [InlineData("tap 173,0; wait 1.1; tap 247,0; wait 2", 0, 30, 0, 0)]
    [InlineData("tap 173,0; wait 1.3; tap 247,0; wait 2", 30, 30, 0, 0)]
    [InlineData("press 247,0; move 214,-124; release 214,-124; wait 2", 30, 0, 0, 0)] // a click that slips
    public void The_picture_wheel_turns_only_what_is_touched_and_one_ring_at_a_time(string steps, params int[] degrees)
    {
        Resume(MusicRoom, "AllToysDraged");
        var circles = The<ZezaCommon.Quilrane.Level06.Manager>().winPos;
        float[] start = [.. circles.Select(circle => circle.Object.Turn)];
        Do($"tap #bg3/toys; wait 1; tap #to-wheel; wait 1; {steps}");
        // The remainder brings a difference into the range from -180 to 180, so a ring that went
        // from 350 to 20 counts as 30 and not as -330.
        Assert.Equal(degrees, circles.Select((circle, place) => (int)Math.Round(Math.IEEERemainder(circle.Object.Turn - start[place], 360))));
    }

    [Fact]
    public void The_clock_runs_for_who_has_taken_the_lesson_times_and_not_opened_them()
    {
        Resume(Hall);
        // The timetable is taken from the door but never opened, and that alone must unlock the
        // clock.
        Do("tap #bg0/door; wait 1; tap #zoom-door/timetable; wait 5; see #view-door; key back; wait 1; tap #bg0/clock; wait 1");
        Assert.False(The<ClockSolvingManager>().IsLocked);
    }

    [Fact]
    public void Otto_can_be_helped_while_he_still_speaks()
    {
        Resume(MusicRoom);
        Give(14, 25);
        // After the hammer his box is still open when the fork is dragged; the notes can only
        // appear if that second drag is accepted.
        Do("tap #bg3/otto; wait 1; drag \"#inventory/Felt hammer\" #zoom-otto/pig; wait 2; see #box-otto; drag \"#inventory/Tuning fork\" 150,0; wait 6; see #zoom-otto/notes");
    }

    [Fact]
    public void A_tap_does_not_place_the_panel()
    {
        Resume(MusicRoom, "TableObjectDraged");
        // A tap ends where it began and must not count as a drag; the swipe after it shows that
        // the same piece can be placed.
        Do("tap #bg3/table; wait 1; tap #zoom-table/loose; wait 1; tap #zoom-inlay/panel-piece; wait 1; hidden #zoom-inlay/placed");
        Do("swipe #zoom-inlay/panel-piece 140,0; wait 3; see #zoom-table/instruments");
        Assert.True(The<NumberLock>().IsAllCluesViewed);
    }

    [Fact]
    public void The_globe_takes_no_turn_while_it_turns()
    {
        Resume(Study);
        var globe = The<GlobeSolving>();
        // Hiding the waiting sign and setting CanPlay stand in for the clues and the moon.
        Do("tap #bg2/globe; wait 1; hide #globe-waits");
        run.Do(() => globe.CanPlay = true);
        // Three taps fall within 0.8 seconds, less than a turn takes, so only the first counts.
        Do("tap #zoom-globe/handle; wait 0.4; tap #zoom-globe/handle; wait 0.4; tap #zoom-globe/handle; wait 2");
        Assert.Equal((1, false), (globe.Rotatecount, globe.IsMoving));
    }

    [Fact]
    public void Every_land_lights_up_for_who_skips_the_globe()
    {
        Resume(Study);
        var globe = The<GlobeSolving>();
        Do("tap #bg2/globe; wait 1; hide #globe-waits");
        run.Do(() => globe.CanPlay = true);
        run.Do(The<HintManager_401>().GlobeSolvingmanager.SolvingSkip);
        // No land was chosen before the skip, so it has to light them itself.
        Assert.All(globe.Glows, glow => Assert.True(glow.Shown));
    }

    [Fact]
    public void The_silent_piano_says_whose_sheet_is_missing_and_where_it_is()
    {
        Resume(MusicRoom);
        Give(14, 25, 27);
        Do("tap #bg3/otto; wait 1; drag \"#inventory/Felt hammer\" #zoom-otto/pig; wait 2; drag \"#inventory/Tuning fork\" 150,0; wait 8; key back; wait 1");
        Do("tap #bg3/piano; wait 1; drag \"#inventory/Piano key\" 0,-110; wait 2; tap 100,-110");
        // The piano has its key by now, so what it lacks is the sheet. Once the notes at Otto's
        // have been looked at, the same tap gives a different remark.
        Assert.Equal("L401_Piano_Sheet", Remark);

        Do("key back; wait 1; tap #bg3/otto; wait 1; tap #zoom-otto/notes; wait 5; key back; wait 1; tap #bg3/piano; wait 1; tap 100,-110");
        Assert.Equal("L401_Item_First_Notes_Says", Remark);
    }

    [Fact]
    public void A_sign_can_be_dragged_to_its_twin()
    {
        Resume(Office, $"{InOffice} {SignsOpen}");
        // The drop on a sign that does not match writes nothing and leaves the sheet free for its
        // twin.
        Do($"{OpenDesk}; drag sheet-3 other-0; wait 1; hidden #letter-3; drag sheet-3 paper-3; wait 1; see #letter-3");
    }

    [Fact]
    public void A_click_that_slips_chooses_a_sign()
    {
        Resume(Office, $"{InOffice} {SignsOpen}");
        Do(OpenDesk);
        var at = The<SymbolMatchProcess>().Pairs[3].Sheet.Object.CanvasAt;
        // The point is read from the scene and written with invariant formatting, as a decimal
        // comma would be mixed up with the comma between X and Y. A slip of 10 units still has to
        // count as a click.
        Do(FormattableString.Invariant($"press {at.X},{at.Y}; move {at.X + 10},{at.Y}; release {at.X + 10},{at.Y}; wait 0.3; tap paper-3; wait 1; see #letter-3"));
    }

    [Fact]
    public void A_sign_is_written_once_and_only_by_its_twin()
    {
        Resume(Office, $"{InOffice} {SignsOpen}");
        // A paper without a chosen sheet does nothing. With one chosen, a tap on a wrong paper or
        // on another sheet takes the choice back, so the paper tapped next finds none.
        Do($"{OpenDesk}; pace 0.7; tap paper-3; tap sheet-3; tap other-0; tap paper-3; tap sheet-6; tap sheet-3; tap paper-3; hidden #letter-3");
        Do("pace 0.7; tap sheet-3; tap paper-3; tap sheet-3; tap paper-3; tap sheet-1; tap paper-1; wait 0.7; see #letter-3");
        Do("pace 0.7; tap sheet-6; tap sheet-3; tap paper-6; wait 0.7; hidden #letter-6"); // a written one takes the choice back, too
        // The key ends in slot and letter: 03 is letter 3 in slot 0, 11 is letter 1 in slot 1. The
        // second try at letter 3 used up no slot.
        Assert.Equal(["LetterOrdersStore03", "LetterOrdersStore11"], Keys.Where(key => key.StartsWith("LetterOrders")));
    }

    [Fact]
    public void Who_begins_the_signs_anew_wipes_the_letters_also_from_the_record()
    {
        Resume(Office, $"{InOffice} {SignsOpen}");
        // Letter 6 is still being written when the signs are begun anew, and it must not turn up
        // afterwards.
        Do($"{OpenDesk}; tap sheet-3; tap paper-3; wait 1; see #letter-3; tap sheet-6; tap paper-6; tap #zoom-signs/again; wait 1; hidden #letter-3; hidden #letter-6");
        Assert.DoesNotContain(Keys, key => key.StartsWith("LetterOrders"));
    }

    [Fact]
    public void A_view_that_closes_under_the_pen_keeps_the_letter_but_a_level_that_is_left_does_not()
    {
        Resume(Office, $"{InOffice} {SignsOpen}");
        // The view is closed at once after the paper is tapped, yet the letter is there when the
        // desk is opened again.
        Do($"{OpenDesk}; tap sheet-3; tap paper-3; key back; wait 1; {OpenDesk}; see #letter-3; tap sheet-6; tap paper-6; wait 1; see #letter-6");

        KillAndOpen();
        Do($"{OpenDesk}; hidden #letter-3");
        // Letters of an unfinished puzzle are removed from the record on the return.
        Assert.DoesNotContain(Keys, key => key.StartsWith("LetterOrders"));
    }

    [Fact]
    public void Finished_letters_come_back_in_the_slots_where_they_were_written()
    {
        // The position in this array is the slot and the value the letter, so the first key is
        // LetterOrdersStore03.
        int[] letters = [3, 6, 1, 0, 8, 5, 4, 2, 7];
        string written = string.Join(' ', letters.Select((letter, slot) => $"LetterOrdersStore{slot}{letter}"));
        Resume(Office, $"{InOffice} {SignsOpen} Bg5_MatchingSolviangCompleted {written}");
        Do(OpenDesk);

        var signs = The<SymbolMatchProcess>();
        var leftToRight = signs.Pairs.Where(pair => pair.Letter.Shown).OrderBy(pair => pair.Letter.At.X);
        // The shown letters sorted by X give the slots from left to right, and the index of a pair
        // is its letter, so the order written must come back.
        Assert.Equal(letters, leftToRight.Select(pair => signs.Pairs.IndexOf(pair)));
    }

    [Fact]
    public void The_computer_marks_each_box_of_a_wrong_plate_and_then_clears_them()
    {
        Resume(Office, $"{InOffice} KeyboardSolvingClueViewed");
        // Eight characters do not fill the plate, so enter marks nothing yet.
        Do($"tap #bg4/computer; wait 1; {string.Join("; ", "pb14m78l".Select(key => $"tap key-{key}"))}; tap enter; hidden #right-1");
        // With ten characters enter marks right and wrong boxes. The p falls into the time of the
        // marks and is not typed, since the boxes are empty afterwards.
        Do("tap key-t; tap key-v; tap enter; see #right-8; see #wrong-9; tap key-p; see #wrong-9; wait 0.7; hidden #right-8; hidden #wrong-9");
        Assert.All(The<NuberEnterSolving>().Boxes, box => Assert.Equal("", box.Text));
    }

    [Fact]
    public void Who_left_before_the_list_was_printed_finds_the_computer_open()
    {
        Resume(Office, $"{InOffice} KeyboardSolvingClueViewed KeyBoardSolvoingCompleted");
        // The typing is saved as solved but the list is not, so the computer must offer its lines
        // without a new solving.
        Do("wait 3; tap #panel-computer/line-4; see #panel-computer/found");
    }

    [Theory]
    [InlineData("VekMindVoiceTextStart", 21)]
    [InlineData("ThridTaskCompleted Carafterfindtextstart", 24)]
    [InlineData("Carafterfindtextstart CaraftertextCompleted OrviktextStart", 22)]
    [InlineData("Carafterfindtextstart CaraftertextCompleted OrviktextStart OrvikTextCompleted", 23)]
    public void A_talk_of_the_ending_that_was_left_begins_again_and_keeps_its_number(string keys, int talk)
    {
        Resume(Office, $"{InOffice} {keys}");
        var voices = The<DialogueManager_369>();
        // Asks for talk 0, but the talk that the record shows as unfinished, or as next after a
        // completed one, must run under its own number.
        run.Do(() => voices.PlayDialogue(0));
        Assert.Equal((true, talk), (voices.started, voices.currentCount));
    }
}
