/*
 * Looks for named things without a Later text whose place can still be tapped when their steps are
 * over, but where no speaker has a later clue.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>What a tap on a thing still says when all its steps are over.</summary>
internal sealed class SolvedThings(WrittenScene scene)
{
    readonly List<OnClickShowText> speakers = [.. scene.All<OnClickShowText>()];

    /// <summary>
    /// The place is that of the last step that has one. Whatever any step hides counts as gone, and
    /// so do places and speakers below it. One speaker with a later clue is enough to leave the
    /// thing out; otherwise up to three different hints are quoted.
    /// </summary>
    public IEnumerable<string> Lines =>
        from thing in scene.All<Animations>()
        where thing is { Name: not "", Later: "", AnimationsControllerScript: not null }
        let place = thing.AnimationTypes.Select(thing.PlaceOf).LastOrDefault(place => place is not null)?.Object
        where place is not null
        let hidden = thing.AnimationTypes.SelectMany(step => step.InteractionState.objectsToHide).OfType<SceneObject>().ToList()
        where !hidden.Exists(place.IsBelow)
        let heard = speakers.Where(speaker => IsAt(speaker.Object, place) && !hidden.Exists(speaker.Object.IsBelow)).ToList()
        where !heard.Exists(speaker => speaker.LaterClue.Count > 0)
        select $"{thing.Name} {Answers.Named(place)} {(heard.Count == 0 ? "says nothing" : "says the same as before: " + string.Join(", ", heard.Select(speaker => speaker.HintText).Distinct().Take(3)))}";

    /// <summary>
    /// Checked both ways, since a speaker may sit on a part of the place or on what contains it.
    /// </summary>
    static bool IsAt(SceneObject speaker, SceneObject place) => speaker.IsBelow(place) || place.IsBelow(speaker);
}
