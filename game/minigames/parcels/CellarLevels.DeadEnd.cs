using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

// Where nothing helps but a new try, the restart key says so.
public sealed partial class CellarLevels
{
    (int Try, bool AtRest) judged;
    Tween? breath;

    void LookForDeadEnd()
    {
        if (judged == (manager.Tries, manager.IsAtRest)) return;
        judged = (manager.Tries, manager.IsAtRest);
        breath?.Kill();
        Again.Scale = Vec.One;
        breath = judged.AtRest && DeadEnd.IsReached(manager) ? Again.ScaleTo(1.25f, 0.6f).With(Ease.InOutSine).Repeat(pingPong: true) : null;
    }
}
