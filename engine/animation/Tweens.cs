namespace Zeza.Engine;

/// <summary>All tweens under way.</summary>
public sealed class Tweens
{
    readonly Clock time;
    readonly List<Tween> running = [];

    internal Tweens(Clock time) => this.time = time;

    internal T Start<T>(T tween) where T : Tween
    {
        running.Add(tween);
        return tween;
    }

    /// <summary>Ends the tweens of one target where they are.</summary>
    public void KillOf(Entity target)
    {
        foreach (var tween in running)
            if (ReferenceEquals(tween.Target, target)) tween.Kill();
    }

    /// <summary>Ends every tween of a scene's objects; those of other scenes go on.</summary>
    public void KillAll(Scene scene)
    {
        foreach (var tween in running)
            if (SceneOf(tween.Target) == scene) tween.Kill();
    }

    public bool IsMoving(Entity target) => running.Exists(t => !t.Done && ReferenceEquals(t.Target, target));

    static Scene? SceneOf(Entity target) => target switch
    {
        SceneObject thing => thing.Scene,
        Component component => component.Object.Scene,
        _ => null,
    };

    internal void Advance()
    {
        // What callbacks start now has its first step in the next frame.
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = running[i];
            float delta = tween.Real ? time.RealDelta : time.Delta;
            if (tween.InSequence || delta == 0) continue;
            try
            {
                tween.Advance(delta);
            }
            catch (Exception e)
            {
                Log.Error($"{tween.Target}: {e}");
                tween.Kill();
            }
        }
        running.RemoveAll(t => t.Done || t.InSequence);
    }
}
