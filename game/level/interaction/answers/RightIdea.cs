using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A thing was let go on the way to the one place that wants it: it goes on there by itself, once the player sees the place. What he does meanwhile comes first.</summary>
/// <param name="view">What has just been opened for it.</param>
/// <param name="thing">A slot of the bar, or a thing from the bag.</param>
/// <param name="place">What takes it.</param>
/// <param name="aim">Where hints would show that it belongs, if the level has such a clue.</param>
sealed class RightIdea(BaseLevelManager level, SceneObject view, Component thing, SceneObject place, Button? aim)
{
    // In seconds: how long the open view is seen before something moves in it, and how long the way takes.
    const float Glance = 0.1f, Glide = 0.5f;

    // After so long in which the view shows something else he has other things in mind.
    const float Patience = 2;

    public Component Thing => thing;

    bool IsOvertaken => level.Stage.Pointer.Touched || !view.Shown || thing.Get<IUsable>() is not { IsHeld: true };

    /// <summary>Brings the thing to its place and drops it there. It is still held at the end if that couldn't be.</summary>
    /// <param name="picture">What is seen of it.</param>
    public IEnumerator Carry(SceneObject picture)
    {
        float seen = 0;
        for (double since = level.Stage.Time.RealNow; seen < Glance; seen = level.IsFree ? seen + Clock.Frame : 0)
        {
            yield return Wait.Frame;
            if (IsOvertaken || level.Stage.Time.RealNow - since > Patience) yield break;
        }
        var drop = new PointerEvent { Dragged = thing.Object };
        if (HasRival(drop) || Goal(picture) is not { } goal)
        {
            level.ShowAlphaText(ItemAnswers.Closer);
            yield break;
        }
        var from = picture.CanvasAt;
        for (float time = 0; time < Glide; time += level.Stage.Time.Delta)
        {
            picture.CanvasAt = Vec.Lerp(from, goal, Ease.InOutSine.At(time / Glide));
            yield return Wait.Frame;
            if (IsOvertaken || !level.IsFree) yield break;
        }
        foreach (var taker in place.GetAll<IDropTarget>().ToList()) taker.OnDrop(drop);
    }

    /// <summary>Whether something else in there asks for the thing, though only to refuse it: then the player has to choose.</summary>
    bool HasRival(PointerEvent drop) =>
        view.GetInChildren<IDropTarget>().Any(other => other is Component { Active: true } part and not TakesFor && part.Object != place && other.Wants(drop));

    /// <summary>Where a drop would meet the place, if nothing lies before it.</summary>
    Vec? Goal(SceneObject picture)
    {
        foreach (var at in new[] { aim.Alive()?.Object.CanvasAt, new Finder(level.Stage).Reach(place, picture) })
            if (at is { } goal && level.Stage.Pointer.Under(goal, picture)?.IsBelow(place) == true) return goal;
        return null;
    }
}
