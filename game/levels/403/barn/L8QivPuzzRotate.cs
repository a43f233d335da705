using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>A board or the bucket of the apple chute: it follows the pointer around its middle. A tap turns it a little.</summary>
public sealed class L8QivPuzzRotate : Component
{
    // In degrees. Faster than this in a frame, it would throw the apples through the walls.
    const float Fastest = 6, Nudge = 30, Creak = 25;

    Grip? grip;
    float start, toGo;

    internal void Hold(Func<bool> mayTake, Func<bool> mayTurn, Action creak)
    {
        float bearing = 0, swept = 0;
        start = Object.Turn;
        grip = Grip.Of(Object, Take, Follow, Release);

        float BearingOf(PointerEvent e) => (e.World - Object.WorldAt).Angle;

        bool Take(PointerEvent e)
        {
            (bearing, swept) = (BearingOf(e), 0);
            return mayTake();
        }

        void Follow(PointerEvent e)
        {
            float turned = MathF.IEEERemainder(BearingOf(e) - bearing, 360), before = swept;
            bearing = BearingOf(e);
            if (!mayTurn()) return;
            toGo += turned;
            swept += MathF.Abs(turned);
            if ((int)(swept / Creak) > (int)(before / Creak)) creak();
        }

        void Release(PointerEvent e)
        {
            Follow(e);
            if (swept > 2 || !mayTurn()) return;
            Tip(left: e.World.X < Object.WorldAt.X);
            creak();
        }
    }

    /// <summary>Lowers one end a little.</summary>
    internal void Tip(bool left) => toGo += left ? Nudge : -Nudge;

    internal void SetBack()
    {
        grip?.Drop();
        (Object.Turn, toGo) = (start, 0);
    }

    protected override void OnFrame()
    {
        float step = Math.Clamp(toGo, -Fastest, Fastest);
        if (step == 0) return;
        Object.Turn += step;
        toGo -= step;
    }
}
