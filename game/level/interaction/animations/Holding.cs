using Zeza.Engine;

namespace Zeza_Common;

static class Holding
{
    const float AboveFinger = 100;

    /// <summary>Takes a thing along with the pointer: above a finger, which would hide it, but right under a mouse.</summary>
    public static void HoldAt(this SceneObject thing, PointerEvent e)
    {
        thing.WorldAt = e.World;
        if (e.Touch != 0) thing.At += new Vec(0, AboveFinger);
    }
}
