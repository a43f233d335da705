/*
 * Opens level 398 for a test and hides the opening unless asked not to, so play can begin at once.
 */
using Zeza.Engine;
using Zeza_Common.Zeza_Level_398;

namespace Zeza.Tests;

/// <summary>"Number, Please" in the running game.</summary>
sealed class NumberPleaseRun : RealLevel
{
    public NumberPleaseRun(bool pastOpening = true) : base(398, settling: 0.2f)
    {
        Open();
        if (pastOpening) Thing("#opening").Hide();
    }

    public LevelManager_398 Script => Stage.Find.First<LevelManager_398>()!;
}
