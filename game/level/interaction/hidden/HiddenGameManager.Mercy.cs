using Zeza.Engine;

namespace Zeza_Common;

// Taps that find nothing and are no misses all the same: what was meant moves, has just gone, or can't be taken yet.
public partial class HiddenGameManager
{
    const float Remembers = 1.5f, Near = 14, Still = 2, DoubleClick = 0.4f;

    // Who looks before he taps stays below that.
    const int MostTries = 4;
    const float TriesWithin = 2;

    readonly List<(Vec At, Vec Reach, double Until)> left = [];
    List<(Button Button, Vec? At)> seen = [];
    readonly Queue<double> tries = [];
    double rightAt = double.NegativeInfinity;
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

    /// <summary>Whether a tap that found nothing has had its answer: what can't be taken yet says so, and the second tap of a double click belongs to the first.</summary>
    internal bool Answers(PointerEvent tap)
    {
        if (seen.Find(thing => !thing.Button.On && tap.Hit?.IsBelow(thing.Button.Object) == true).Button is not { } later)
            return Stage.Time.Now - rightAt < DoubleClick && HasLeft(tap);
        nod = later.Object.Nod(nod);
        BaseLevelManager.ShowAlphaText(ItemAnswers.NotYet);
        return true;
    }

    /// <summary>Whether a tap that found nothing costs nothing: it was meant for what moves or has just gone, or the player is told to open what is shut, and tries one thing after the other without hammering.</summary>
    internal bool Forgives(PointerEvent tap) => HasLeft(tap) || LetsTry();

    bool HasLeft(PointerEvent tap)
    {
        var at = HiddenGame.FromWorld(tap.World);
        return left.Exists(place => MathF.Abs(at.X - place.At.X) < place.Reach.X && MathF.Abs(at.Y - place.At.Y) < place.Reach.Y);
    }

    bool LetsTry()
    {
        tries.Enqueue(Stage.Time.Now);
        while (tries.Peek() < Stage.Time.Now - TriesWithin) tries.Dequeue();
        return tries.Count <= MostTries && Lids.Exists(lid => lid.Shown);
    }
}
