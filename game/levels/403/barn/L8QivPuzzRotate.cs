using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>A board or the bucket of the apple chute: it follows the pointer around its middle, and rolls under one that has taken it there. A tap turns it a little.</summary>
public sealed class L8QivPuzzRotate : Component
{
    // In degrees. Faster than this in a frame, it would throw the apples through the walls.
    const float Fastest = 6, Nudge = 30;

    // So near to its middle no bearing can be told.
    const float Middle = 40;

    Grip? grip;
    float start, toGo;

    internal void Hold(Func<bool> mayTake, Func<bool> mayTurn, Action creak)
    {
        Vec held = default;
        float swept = 0;
        bool rolls = false;
        start = Object.Turn;
        grip = Grip.Of(Object, Take, Follow, Release, Drag);

        Vec FromMiddle(PointerEvent e) => Object.Parent!.FromWorld(e.World) - Object.At;

        bool Take(PointerEvent e)
        {
            (held, swept) = (FromMiddle(e), 0);
            rolls = held.Length < Middle;
            return mayTake();
        }

        // To the right and down it rolls clockwise, a degree for each step of the pointer.
        float TurnedBy(Vec way) => rolls ? way.Y - way.X : MathF.IEEERemainder((held + way).Angle - held.Angle, 360);

        void Follow(PointerEvent e)
        {
            float turned = TurnedBy(FromMiddle(e) - held);
            held = FromMiddle(e);
            if (!mayTurn()) return;
            toGo += turned;
            swept += MathF.Abs(turned);
        }

        void Drag(PointerEvent e)
        {
            if (mayTurn()) creak();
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
