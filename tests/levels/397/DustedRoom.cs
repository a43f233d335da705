using Zeza_Common.Zeza_Level_397;

namespace Zeza.Tests;

/// <summary>The second level with its real scene, played with the pointer.</summary>
public abstract class DustedRoom : RealLevel
{
    protected DustedRoom() : base(397) => Open();

    protected LevelManager_397 Script => Find<LevelManager_397>();

    /// <summary>Skips the opening, and lets the script do these steps.</summary>
    protected void After(params string[] steps)
    {
        run.Do(() => Script.Do("CutsceneSkipFun"));
        run.Play(6);
        foreach (string step in steps) run.Do(() => Script.Do(step));
    }
}
