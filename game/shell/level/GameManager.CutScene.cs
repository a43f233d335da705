using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// Escape ends a cut scene as it ends a talk: the player comes to what follows it, and never out of the level.
public sealed partial class GameManager
{
    const float HurrySpeed = 12, LongestHurry = 3;

    bool hurries;

    /// <summary>Lets what the player can only watch run quickly to its end; false if there is nothing of the kind, or if it does so already.</summary>
    public bool HurryCutScene()
    {
        if (!Blocker.CoversScreen || hurries) return false;
        StartRoutine(Hurry());
        return true;
    }

    IEnumerator Hurry()
    {
        hurries = true;
        double end = Stage.Time.RealNow + LongestHurry;
        while (Blocker.CoversScreen && PageKeys.Topmost is null && Stage.Time.RealNow < end)
        {
            SetSpeed(HurrySpeed);
            yield return Wait.Frame;
        }
        SetSpeed(1);
        hurries = false;
    }

    // A page may have stopped the game meanwhile.
    void SetSpeed(float speed)
    {
        if (Stage.Time.Scale > 0) Stage.Time.Scale = speed;
    }
}
