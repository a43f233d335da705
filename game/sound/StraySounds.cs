using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Plays one of its source's clips now and then, so that a place never sounds the same twice.</summary>
public sealed class StraySounds : Component
{
    /// <summary>How long it is quiet between two, in seconds.</summary>
    public float AtLeast { get; set; } = 7;
    public float AtMost { get; set; } = 30;

    protected override void OnEnabled() => StartRoutine(Stirring());

    IEnumerator Stirring()
    {
        for (Clip? last = null; Get<SoundSource>() is { Clips: [_, ..] } source;)
        {
            yield return Wait.Seconds(float.Lerp(AtLeast, AtMost, Stage.Chance.NextSingle()));
            var others = source.Clips.FindAll(clip => clip != last);
            last = others.Count > 0 ? others[Stage.Chance.Next(others.Count)] : last;
            source.PlayOneShot(last, float.Lerp(0.4f, 1, Stage.Chance.NextSingle()));
        }
    }
}
