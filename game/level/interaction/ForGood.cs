using Zeza.Engine;

namespace Zeza_Common;

static class ForGood
{
    /// <summary>Hides what was taken or used up: it doesn't come back, whoever shows it.</summary>
    public static void HideForGood(this SceneObject thing)
    {
        thing.Allows = null;
        thing.Hide();
        thing.Allows = shown => !shown;
    }
}
