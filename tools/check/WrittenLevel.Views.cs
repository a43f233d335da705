using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// A close-up is shut for good only when nothing is left in it: its spot in the scene sees to that. But the spot is lost with what it lies in.
internal sealed partial class WrittenLevel
{
    IEnumerable<SceneFault> Views()
    {
        foreach (var view in scene.All<Overlay>())
        {
            if (view.Places.LastOrDefault() is not { } spot || LeftIn(view.View) is not { } left) continue;
            foreach (var around in Around(spot))
                foreach (var hides in Hiding(around))
                    yield return hides($"#{around.Id} takes #{view.Spot!.Object.Id} with it, which opens {view.Name}, and {left} may still be there: hide the spot itself, which waits for that");
        }
    }

    /// <summary>What a spot lies in, up to its room or view.</summary>
    IEnumerable<SceneObject> Around(SceneObject spot)
    {
        SceneObject[] places = [.. hub.BGs, .. hub.ZoomShots, .. scene.All<Overlay>().Select(view => view.View)];
        for (var around = spot.Parent; around is not null && !places.Contains(around); around = around.Parent) yield return around;
    }

    /// <summary>The places where something is hidden, each as a way to tell a fault there.</summary>
    IEnumerable<Func<string, SceneFault>> Hiding(SceneObject thing)
    {
        foreach (var state in scene.All<InteractionState>().Where(state => state.Hides(thing))) yield return text => scene.Fault(state, text);
        foreach (var call in scene.Bindings.Where(call => ReferenceEquals(call.Target, thing) && call.Operation == nameof(SceneObject.Hide))) yield return call.Fault;
        foreach (var script in Scripts)
            foreach (var field in script.GetType().GetFields().Where(field => ReferenceEquals(field.GetValue(script), thing)))
                foreach (var line in code.Where(line => line.Has($@"\bHide\([^)]*\b{field.Name}\b"))) yield return line.Fault;
    }

    /// <summary>Something that the player has to do in a view.</summary>
    string? LeftIn(SceneObject view)
    {
        bool IsThere(Component? part) => part?.Object.IsBelow(view) == true;

        if (scene.All<InventoryObjects>().FirstOrDefault(kind => kind.Collectables.Exists(piece => IsThere(piece.TriggerButton))) is { } thing) return thing.Name;
        var moving = scene.All<Animations>().FirstOrDefault(animation => animation.AnimationTypes.Exists(step => IsThere(animation.PlaceOf(step))));
        return moving is null ? null : $"a step of animation {moving.UniqueID}";
    }
}
