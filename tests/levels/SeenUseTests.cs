/*
 * Brings the level to a point where the lamp asks a price, lets the player see or hear the answer
 * in the scene, and checks that the price is gone.
 */
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What things are for, where a drawing shows it or somebody has asked for them.</summary>
public sealed class SeenUseTests() : RealLevel(396, settling: 0.5f)
{
    const int Mask = 4, Coffee = 18;
    const string Costs = "wait 1; text #hud/t-hint-price -1", IsFree = "wait 1; hidden #hud/hint-price; text #hud/t-hint-where Level_Lamp_What";

    /// <summary>
    /// The machine is tapped before and after the look at the blackboard, so only that look can
    /// have made the difference.
    /// </summary>
    [Fact]
    public void Whoever_has_looked_at_the_blackboard_has_its_order_free()
    {
        ComeBack(2, ["isFirstTextShown", "PhoneRang", "PhoneAnswered", "OnSpannerFullyDragged", "OnDripFullyDragged"]);
        HaveDone(63, 65);
        Give(Coffee);
        Do($"tap #machine-place; {Costs}; key back; wait 1; tap #bg2/blackboard; wait 1; key back; wait 1; tap #machine-place; {IsFree}");
    }

    /// <summary>
    /// The man's two looks are swapped by hand here, and the tap on him then has to make the hint
    /// free.
    /// </summary>
    [Fact]
    public void Whoever_is_told_what_the_man_misses_has_it_free()
    {
        ComeBack(1, ["isFirstTextShown", "PhoneRang", "PhoneAnswered", "BG2_LevelPulled"]);
        HaveDone(2, 4, 6, 8, 12, 15, 17, 27, 30, 31, 34, 38);
        Give(Mask);
        Do($"wait 6; key back; {Costs}; hide #man-early; show #man-wants; tap #man-wants; wait 2; {IsFree}");
    }

    void HaveDone(params int[] clues) => Array.ForEach(clues, clue => run.Do(() => Find<BaseHintManager>().CompleteGivenHints(clue)));
}
