using Zeza_Common.Zeza_Level_400;

namespace Zeza.Tests;

/// <summary>The fifth level with its real scene, after its opening.</summary>
public abstract class QuietOffice : RealLevel
{
    protected QuietOffice() : base(400, settling: 1)
    {
        Open();
        run.Do(() => Script.Save("isFirstCutscenePlayed"));
        Thing("#opening").Hide();
    }

    protected LevelManager_400 Script => Find<LevelManager_400>();
}
