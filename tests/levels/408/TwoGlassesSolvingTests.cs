/*
 * Plays the level's small games by pointer and checks their rules from the game object, the
 * picture or the saved key. The sign game runs on its own clock, so its tests go through OpenCart
 * and Answer, which wait for the cart before pressing anything. The other games use "pace" or
 * explicit waits to let movements finish, or leave the wait out where a result has to count at
 * once. Resume supplies the keys that get past the opening, and LookAt the close-up in which a
 * game is played.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_408;

namespace Zeza.Tests;

/// <summary>The rules of the games of the carnival.</summary>
public sealed class TwoGlassesSolvingTests : TwoGlasses
{
    static readonly string[] Signs = ["star", "moon", "fish", "heart"];

    JoyStickGame_408 OpenCart()
    {
        Resume(Gate, "BG1_CardPiecesAreDragged");
        LookAt(Gate, 5);
        // The game is looked up only after the close-up has been opened, and the same object
        // serves for the rest of the test.
        return Find<JoyStickGame_408>();
    }

    // Waits for the next sign, and presses it or the one after it.
    void Answer(JoyStickGame_408 cart, bool right)
    {
        // Presses made while isSelected is true are not counted, so an answer given too early
        // would be lost. The wait gives up after five seconds.
        new Headless(Stage).Until(() => !cart.isSelected, 5);
        // The wrong answer is the next sign in the list, and the remainder takes it round the end:
        // after heart, index 3, comes star, index 0.
        Do($"tap #zoom-guess/key-{Signs[(cart.currentDisplayId + (right ? 0 : 1)) % Signs.Length]}");
    }

    [Fact]
    public void The_cart_never_asks_for_the_same_sign_twice_in_a_row()
    {
        var cart = OpenCart();
        Do("wait 2");
        for (int times = 0; times < 30; times++)
        {
            int asked = cart.currentDisplayId;
            Do("wait 3");
            Assert.NotEqual(asked, cart.currentDisplayId);
        }
        // Closing and reopening the game must not bring the same sign back either, so the last one
        // has to be remembered across Hide and Show.
        for (int times = 0; times < 15; times++)
        {
            int asked = cart.currentDisplayId;
            Do(() => cart.Object.Hide());
            Do(() => cart.Object.Show());
            Do("wait 2");
            Assert.NotEqual(asked, cart.currentDisplayId);
        }
    }

    [Fact]
    public void The_cart_counts_whole_answers_and_silence_as_a_wrong_one()
    {
        var cart = OpenCart();
        Answer(cart, right: false);
        // A wrong answer takes one away, but never below zero.
        Assert.Equal(0, cart.Holes);
        Answer(cart, right: true);
        Assert.True(cart.allImages[cart.currentDisplayId].Shown); // It stays until the next one.
        Do("tap #zoom-guess/key-star; tap #zoom-guess/key-moon"); // It isn't listening.
        Answer(cart, right: true);
        Assert.Equal(2, cart.Holes);
        // No answer for five seconds costs one, so two become one.
        Do("wait 5");
        Assert.Equal(1, cart.Holes);
    }

    [Fact]
    public void The_cart_waits_while_its_rules_are_read()
    {
        var cart = OpenCart();
        Answer(cart, right: true);
        // Waits until a sign is being asked, so that the rules are opened over a live question.
        // The eight seconds that follow are longer than the silence that otherwise costs a point.
        new Headless(Stage).Until(() => !cart.isSelected, 5);
        int asked = cart.currentDisplayId;
        Do("tap #cart-keys/free-hint; wait 8");
        Assert.Equal((1, asked), (cart.Holes, cart.currentDisplayId));
    }

    [Fact]
    public void A_point_of_the_star_counts_only_where_it_is_let_go()
    {
        Resume(Gate);
        LookAt(Gate, 7);
        Do("pace 0.3; drag -199,127 -131,155; drag -36,86 -64,18; drag -129,-25 -61,-53; drag -178,-53 -246,-81");
        // The last point is carried across its right place at -254,98 and let go beyond it at
        // -288,78. Passing over the place must not count, and the drag back to it must.
        Do("wait 0.3; press -225,30; move -254,98; move -288,78; wait 0.5; release -288,78; wait 2");
        Assert.False(IsSaved("StarSet"));
        Do("drag -288,78 -254,98; wait 2");
        Assert.True(IsSaved("StarSet"));
    }

    [Fact]
    public void A_button_lights_only_under_its_own_sign()
    {
        Resume(Carousel, "BG2_SolvingKeysAreDragged");
        LookAt(Carousel, 14);
        // The same button is pressed before and after the left key is tapped, and only the second
        // press may light it.
        Do("show #zoom-keys/left-key; tap #zoom-keys/press-drop; wait 0.5; hidden #zoom-keys/lit-drop; tap #zoom-keys/left-key; wait 0.5; tap #zoom-keys/press-drop; see #zoom-keys/lit-drop");
        Do("tap #zoom-keys/left-key; wait 0.5; see #zoom-keys/lit-drop; hidden #zoom-keys/lit-star");
    }

    [Fact]
    public void Five_bottles_in_a_row_fill_a_glass_and_a_wrong_one_empties_it()
    {
        Resume(Tent, "suitConvosationEnded", "BG4_AfterDragAllSolutionProps", "SolutionPopUpShowed", "OptionA");
        LookAt(Tent, 31);
        const string four = "tap #zoom-pour-open/tri; tap #zoom-pour-open/round; tap #zoom-pour-open/star; tap #zoom-pour-open/square";
        // After four right bottles, a second round one empties the glass. The heart would have
        // been the right fifth bottle, so had the glass kept its level, the pour would wrongly be
        // recorded here.
        Do($"pace 0.8; {four}; see #zoom-pour-open/fill-4; tap #zoom-pour-open/round; hidden #zoom-pour-open/fill-1; tap #zoom-pour-open/heart; wait 2");
        Assert.False(IsSaved("OpenEarPoured"));
        Do($"{four}; tap #zoom-pour-open/heart; wait 2");
        Assert.True(IsSaved("OpenEarPoured"));
    }

    [Fact]
    public void A_tooth_of_the_locker_comes_round_again()
    {
        Resume(Pharmacy);
        LookAt(Pharmacy, 30);
        Do(string.Concat(Enumerable.Repeat("tap #wheel-3; wait 0.4; ", 6)) + "see #zoom-wheels/w3-1; hidden #zoom-wheels/w3-6");
    }

    [Fact]
    public void The_last_tooth_of_the_locker_counts_before_they_have_slipped()
    {
        Resume(Pharmacy);
        LookAt(Pharmacy, 30);
        Do("pace 0.4; tap #wheel-1; tap #wheel-1; tap #wheel-2; tap #wheel-2; tap #wheel-2; tap #wheel-2; tap #wheel-2; tap #wheel-3; tap #wheel-3; tap #wheel-3; wait 0.4");
        // The wheel is pressed and released with no wait after it, so the lock has to judge the
        // new setting at once and not when the wheel comes to rest.
        Do("press #wheel-4; release #wheel-4");
        Assert.True(IsSaved("LockerOpen"));
    }

    [Fact]
    public void Drops_leave_a_flask_only_by_a_reset()
    {
        Resume(Costumes);
        Do("show #to-flasks; wait 0.1");
        Do(() => The<PuzzleManager>("#lamps-frame").PuzzleOpen());
        Do("wait 1.5; tap #flask-lamps/flask-1; drag #flask-lamps/gold-1 #flask-lamps/flask-3; wait 1.5; tap #flask-lamps/gold-1; wait 1"); // It goes at the press.
        var flask = The<Zeza_Common.Quilrane.Level_13.Puzzle_1.Flasks>("#flask-lamps/flask-1");
        // The piece went into the chosen flask at the press. Neither dragging it on to the third
        // flask nor tapping it again may take it out.
        Assert.Single(flask.colorTriangles);
        Do("tap #lamps-frame/reset; wait 1");
        Assert.Empty(flask.colorTriangles);
    }

    [Fact]
    public void A_switch_marks_the_flasks_of_its_colour_for_a_while_or_until_the_next_is_pressed()
    {
        Resume(Costumes);
        Do("show #to-flasks; wait 0.1");
        Do(() => The<PuzzleManager>("#lamps-frame").PuzzleOpen());
        Do("wait 1.5; hidden #marks-red; tap #flask-lamps/switch-red; wait 0.5; see #marks-red");
        // The red marks go because gold is pressed, well before their own time is up. The gold
        // ones are left alone and have to go by themselves within five seconds.
        Do("tap #flask-lamps/switch-gold; wait 0.5; hidden #marks-red; see #marks-gold; wait 5; hidden #marks-gold");
    }

    [Fact]
    public void Whoever_left_while_the_cupboards_lock_got_its_cog_hears_the_music_as_loud_as_before()
    {
        Resume(Costumes, "BG3_CupBoardSolvingClueViewed");
        // Reads the volume of each background music, once before the animation and once after the
        // reload. A volume lowered along the way and never restored would show as a difference.
        float[] Loudness() => [.. Hub.BGAudioManagers.Select(music => music.Get<SoundSource>()!.Volume)];
        var before = Loudness();
        Do(() => Hub.AnimationManager.PlayAnimation(19, 0, PlayNow: true));
        KillAndOpen();
        Assert.True(Hub.IsClueDone(84));
        Assert.Equal(before, Loudness());
    }

    [Theory]
    [InlineData("drop", "left")]
    [InlineData("cat", "right")]
    public void A_key_let_go_on_a_sign_beside_its_hole_goes_in(string sign, string side)
    {
        Resume(Carousel);
        Give(8);
        LookAt(Carousel, 14);
        // The key is let go on the button's sign and not on the hole: drop belongs to the left
        // hole, cat to the right. The inner quotes are needed because the item's name contains a
        // space.
        Do($"drag \"#inventory/Flower key\" #zoom-keys/press-{sign}; wait 1; see #zoom-keys/{side}-key");
    }
}
