using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

// Escape leads on in a cut scene as in a talk: the player comes to the next words or to what follows it, and never out of the level.
public sealed partial class GameManager
{
    const float HurrySpeed = 12, LongestHurry = 3;

    // Who presses it again so soon still means the same; after that there must be a way out.
    const float Impatience = 1;

    double? hurriesSince;

    /// <summary>Lets what the player can only watch run quickly to its end, or until somebody speaks; false if there is nothing of the kind, or if even that takes long.</summary>
    public bool HurryCutScene()
    {
        if (!Blocker.CoversScreen) return false;
        if (hurriesSince is { } since) return Stage.Time.RealNow < since + Impatience;
        StartRoutine(Hurry());
        return true;
    }

    IEnumerator Hurry()
    {
        double end = Stage.Time.RealNow + LongestHurry;
        hurriesSince = Stage.Time.RealNow;
        while (Blocker.CoversScreen && PageKeys.Topmost is null && !IsSomebodySpeaking && Stage.Time.RealNow < end)
        {
            SetSpeed(HurrySpeed);
            yield return Wait.Frame;
        }
        SetSpeed(1);
        hurriesSince = null;
    }

    bool IsSomebodySpeaking => Stage.Find.First<AlphaTextManager>() is { Speakers.Count: > 0 };

    // A page may have stopped the game meanwhile.
    void SetSpeed(float speed)
    {
        if (Stage.Time.Scale > 0) Stage.Time.Scale = speed;
    }
}
