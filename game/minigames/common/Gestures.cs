using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What things do alike in all mini games.</summary>
public static class Gestures
{
    /// <summary>Shakes and says no. A thing that is moving only says it.</summary>
    public static void Refuse(this SceneObject thing, string sound = "error")
    {
        PageSounds.Play(sound);
        if (!thing.Stage.Tweens.IsMoving(thing)) thing.Shake(new Vec(8, 0), 0.3f, swings: 3);
    }

    /// <summary>Lands: grows wide and flat, and springs back.</summary>
    public static Tween Squash(this SceneObject thing, float amount = 0.18f) => thing.Punch(thing.Scale * new Vec(amount, -amount), 0.3f);
}
