using Zeza_Common;
using Zeza_Common.Zeza_Level_415;

namespace Zeza.Tests;

/// <summary>The level "The Last Call", and a player who has only the pointer.</summary>
public abstract class LastCall() : RealLevel(415, settling: 0.5f)
{
    protected const int Parlour = 0, Office = 1, LinenRoom = 2;

    protected LevelManager_415 Script => The<LevelManager_415>("#script");

    protected AnimationType StepOf(int animation, int step) => Hub.AnimationManager.FindAnimationTypes(animation, step)!;

    /// <summary>Opens the level as it was left in a place after its opening, with these keys in its record.</summary>
    protected void Resume(int place, params string[] keys) => ComeBack(place, keys.Append("isTaskShowned"));

    protected void Play(int animation, params int[] steps) => Do(() => Array.ForEach(steps, step => Hub.AnimationManager.PlayAnimation(animation, step, true)));
}
