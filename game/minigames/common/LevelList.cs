using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Reads the levels of a long list one at a time, so that a bad one spoils no other.</summary>
public static class LevelList
{
    /// <summary>The level of an index from 0, or the first good one after it, round the list; none if all are bad.</summary>
    /// <param name="index">As it was stored: one outside the list means the first.</param>
    public static (int Index, T Level)? Reach<T>(int index, int count, Func<int, T> read)
    {
        if (index < 0 || index >= count) index = 0;
        for (int tried = 0; tried < count; tried++, index = (index + 1) % count)
        {
            try { return (index, read(index)); }
            catch (Exception e) when (e is SceneException or IOException) { Log.Error($"Level {index + 1} is passed over: {e.Message}"); }
        }
        return null;
    }

    /// <summary>Copies a level that is a template. A copy alone checks the template's form, but not the level's own rules.</summary>
    public static T Copy<T>(string template, SceneObject parent) where T : Component
    {
        var level = parent.Stage.Content.Template(template).Copy<T>(parent);
        if (level.Check().FirstOrDefault() is not { } fault) return level;
        level.Object.DestroyNow();
        throw new IOException(fault);
    }
}
