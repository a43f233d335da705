using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>What clips do that go round: how it looks depends on the moment at which somebody looks.</summary>
internal sealed class Rounds
{
    readonly HashSet<SceneObject> moved = [], switched = [];

    public Rounds(IEnumerable<Animator> animators)
    {
        foreach (var animator in animators)
        {
            if (animator is not { State: { Loop: true } clip, Object.ShownInScene: true }) continue;
            foreach (var action in clip.Actions)
                if (action is not ClipCall) (action is ClipSwitch ? switched : moved).Add(action.Of.Alive() ?? animator.Object);
        }
    }

    /// <summary>The names of what such clips play, as thunder.</summary>
    public static HashSet<string> SoundsOf(IEnumerable<Animator> animators, IEnumerable<SoundSource> sources)
    {
        var calls = animators.SelectMany(animator => animator.Clips).Where(clip => clip.Loop)
            .SelectMany(clip => clip.Actions.OfType<ClipCall>()).SelectMany(call => call.Do.Bound).Select(call => call.Text).ToList();
        return
        [
            .. from source in sources
               where source.Object.Id is { } id && calls.Exists(call => call.Contains($"#{id}.play(", StringComparison.Ordinal))
               from clip in source.Clips
               select Path.GetFileNameWithoutExtension(clip.Name),
        ];
    }

    public bool Moves(SceneObject thing) => moved.Contains(thing);

    /// <summary>Whether it comes and goes.</summary>
    public bool Switches(SceneObject thing) => switched.Contains(thing);
}
