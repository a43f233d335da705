using Zeza.Engine;

namespace Zeza_Common;

// Taps that find nothing and are no misses all the same: what was meant moves, has just gone, or can't be taken yet.
public partial class HiddenGameManager
{
    const float Remembers = 1.5f, Near = 14, Still = 2, Hammering = 1;

    readonly List<(Vec At, Vec Reach, double Until)> left = [];
    List<(Button Button, Vec? At)> seen = [];
    double triedAt = double.NegativeInfinity;
    Tween? nod;

    void WatchWhatMoves()
    {
        left.RemoveAll(place => place.Until < Stage.Time.Now);
        for (int i = 0; i < seen.Count; i++)
        {
            var (button, before) = seen[i];
            var thing = button.Object;
            Vec? now = thing.ShownInScene ? HiddenGame.FromWorld(thing.WorldAt) : null;
            if (before is { } place && (now is null || Vec.Distance(place, now.Value) > Still)) left.Add((place, thing.Size / 2 + new Vec(Near, Near), Stage.Time.Now + Remembers));
            else if (before is not null) continue; // Slow things are measured from where they were last noticed.
            seen[i] = (button, now);
        }
    }

    /// <summary>Whether a tap that found nothing was meant for something; what can't be taken yet says so.</summary>
    internal bool Forgives(PointerEvent tap)
    {
        if (seen.Find(thing => !thing.Button.On && tap.Hit?.IsBelow(thing.Button.Object) == true).Button is { } later)
        {
            nod = later.Object.Nod(nod);
            SayNotYet();
            return true;
        }
        var at = HiddenGame.FromWorld(tap.World);
        return left.Exists(place => MathF.Abs(at.X - place.At.X) < place.Reach.X && MathF.Abs(at.Y - place.At.Y) < place.Reach.Y);
    }

    /// <summary>Whether a miss costs nothing: who is told to open what is shut may try one thing after the other, as long as he doesn't hammer.</summary>
    internal bool LetsTry()
    {
        bool isCalm = Stage.Time.Now - triedAt > Hammering;
        triedAt = Stage.Time.Now;
        return isCalm && Lids.Exists(lid => lid.Shown);
    }

    void SayNotYet() => BaseLevelManager.ShowAlphaText(ItemAnswers.NotYet);
}
