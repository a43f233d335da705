using Zeza_Common;
using Zeza_Common.Zeza_Level_411;

namespace Zeza.Tests;

/// <summary>The level "The Boy Who Remembers", and a player who has only the pointer.</summary>
public abstract class HarksVilla() : RealLevel(411, settling: 0.5f)
{
    protected const int Veranda = 0, PottingRoom = 1, WinterGarden = 2;
    protected const int Flowers = 1, Bird = 2, Tray = 15;

    protected LevelManager_411 Script => The<LevelManager_411>("#script");

    protected AnimationType StepOf(int animation, int step) => Hub.AnimationManager.FindAnimationTypes(animation, step)!;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("StartCutsceneCompleted"));

    protected void Play(int animation, params int[] steps) => Do(() => Array.ForEach(steps, step => Hub.AnimationManager.PlayAnimation(animation, step, true)));
}
