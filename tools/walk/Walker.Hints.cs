using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// Asks for a hint and does what it shows.
internal sealed partial class Walker
{
    // Some things want several taps that nothing keeps; and a level may let the player wait for a while without covering anything.
    const int MostRepeats = 8;
    const float LongWait = 30;
    const float TwoGlides = 2.2f;

    readonly Dictionary<string, int> repeats = [];

    /// <summary>What a hint shows.</summary>
    /// <param name="At">Where to tap, or to begin a drag; nowhere if it points at nothing.</param>
    /// <param name="To">Where to drag to.</param>
    sealed record Shown(HintClueObjects? Clue, Vec? At, Vec? To)
    {
        public string Name => Clue is null ? "no clue" : $"clue {Clue.UniqueID} {Clue.Name}".Trim();
    }

    void FollowHint()
    {
        var guide = Hub.BaseHintManager!;
        Ask(guide, Hub.MainContainerLevelManager.HintCountButton);
        bool helps = now.All<SolvingHintPanelManager>().Any(pages => pages.SolvingHintCanvas.ShownInScene);
        var shown = Look(guide.GetHintClueObject(guide.HintIndex), guide.HintGameObject, guide.HandGameObject);
        int times = Count(shown);

        // Hints lead up to a game, not through it.
        if (shown.At is null || helps || times > 1)
        {
            if (helps) Rest(Glance);
            if ((OpenGame(covering: false) ?? GameWithoutHost()) is { } game)
            {
                PlayGame(game);
                return;
            }
        }
        if (helps) Note($"{shown.Name}: a picture that helps");
        else if (shown.At is not null || times > 2 || !LeaveView()) Follow(shown, fromBar: true);
        CheckRepeats(shown, times, helps ? " It shows a picture, but no game can be skipped here, and solutions.steps has none that can be seen." : "");
    }

    // Who is shown nothing in a close-up looks around elsewhere.
    bool LeaveView()
    {
        Button[] waysOut = [Hub.ZoomShotManager.ZoomShotFramePanel.closeButton, Hub.InnerPanelManager.InnerPanelFrame.closeButton];
        if (!Array.Exists(waysOut, now.TryTap)) return false;
        Note("no hint: leaves the view");
        return true;
    }

    HiddenGameManager? OpenHiddenGame => Array.Find(now.All<HiddenGameManager>(), game => game.HiddenGame.Alive() is { ShownInScene: true });

    void Search(HiddenGameManager game)
    {
        if (game.BaseHiddenGameHintManager is not { } guide) throw Stuck($"{game.Object.Name} has no hints");
        LookOn(game.Object.Name);
        Ask(guide, game.HiddenGameHintText);
        var shown = Look(guide.GetHintClueObject(guide.HintIndex), guide.HintGameObject, guide.HandGameObject);
        int times = Count(shown);
        Follow(shown, fromBar: false);
        CheckRepeats(shown, times, $" It is one of {game.Object.Name}.");
    }

    void Ask(HintGiver guide, ValueCountButton badge)
    {
        Hints++;
        Diary?.Ask();
        now.FillPurse();
        int before = now.Gold, shownBefore = guide.HintClueObjects.Count(clue => clue.IsShown);
        Tap(guide.HintButton, "the hint button");
        if (Question is { } yes)
        {
            Player.Play(0.5f);
            sheet?.Take(Player, "question", onlyOnce: true);
            Tap(yes, "the question's yes");
        }
        int taken = before - now.Gold;
        if (taken > 0) PaidHints++;
        string price = guide.HintClueObjects.Count(clue => clue.IsShown) > shownBefore ? badge.ReduceValueText!.Text.TrimStart('-') : "0";
        if ($"{taken}" != price) throw Stuck($"a hint takes {taken} gold where {price} is due: its badge tells the price of a clue, which is paid for once");
    }

    Shown Look(HintClueObjects? clue, SceneObject pointer, SceneObject hand)
    {
        var shown = new Shown(clue, pointer.ShownInScene ? pointer.CanvasAt : hand.ShownInScene ? hand.CanvasAt : null, null);
        if (!hand.ShownInScene)
        {
            if (shown.At is not null) sheet?.Take(Player, shown.Name);
            return shown;
        }

        // The hand glides from the thing to its place, and the bar waits until it has done so twice.
        var (from, to) = (shown.At!.Value, hand.CanvasAt);
        bool pictured = false;
        for (double begun = now.Time; hand.ShownInScene && now.Time < begun + TwoGlides; Player.Frame())
        {
            if (Vec.Distance(hand.CanvasAt, from) > Vec.Distance(to, from)) to = hand.CanvasAt;
            if (pictured || now.Time < begun + 0.85) continue;
            sheet?.Take(Player, shown.Name);
            pictured = true;
        }
        return shown with { To = to };
    }

    /// <summary>How often the same was shown while nothing else has changed.</summary>
    int Count(Shown shown)
    {
        string same = $"{lastStray} {shown.Name} {(shown.At is { } at ? Rounded(at) : "")} {now.Situation}";
        return repeats[same] = repeats.GetValueOrDefault(same) + 1;
    }

    void CheckRepeats(Shown shown, int times, string more)
    {
        if (times == MostRepeats && !SomethingHappens()) throw Stuck($"the same hint comes again and again: {shown.Name}.{more}");
    }

    void Follow(Shown shown, bool fromBar)
    {
        foreach (var place in new[] { shown.At, shown.To }.OfType<Vec>()) EndTalkOver(place);
        if (Fault(shown) is { } fault)
        {
            if (!SomethingHappens() && Fault(shown) is not null) throw Stuck(fault); // The phone may have lain over it.
            return;
        }
        var at = shown.At!.Value;
        while (now.Stage.Pointer.WouldBeDouble(at)) Player.Play(Glance); // It is meant for what lies there now.
        if (shown.To is not { } to)
        {
            Note($"{shown.Name}: tap {Rounded(at)} on {now.Finder.Listener<IPointerHandler>(at)!.Name}");
            Player.Tap(at);
            return;
        }
        Note($"{shown.Name}: drag {Rounded(at)} to {Rounded(to)}");
        Drag(at, to, fromBar);
    }

    // Who solves games hears it out.
    void EndTalkOver(Vec place)
    {
        if (now.Stage.Pointer.Under(place) is not { } thing || now.All<BubbleSkip>().FirstOrDefault(key => thing.IsBelow(key.Object.Parent!)) is not { } skip) return;
        if (!way.Solves && now.TryTap(skip.Get<Button>())) Note("talk: skip");
        for (double end = now.Time + Patience; skip.Object.ShownInScene && now.Time < end;) Player.Play(Glance);
    }

    string? Fault(Shown shown)
    {
        if (shown.At is not { } at) return $"the hint shows nothing; the last one chosen is {shown.Name}";
        var size = now.Stage.Screen.Size / 2;
        if (Math.Abs(at.X) > size.X || Math.Abs(at.Y) > size.Y) return $"{shown.Name} points beside the screen, at {Rounded(at)}";
        if (now.Finder.Listener<IPointerHandler>(at) is not { } hit) return $"a tap where {shown.Name} points, at {Rounded(at)}, meets nothing";

        // A button without a size only marks a place, and so does one that is still under a lid.
        var meant = shown.Clue?.Button.Alive()?.Object;
        bool aimsAtIt = shown.To is null && meant is { ShownInScene: true } && meant.Size != Vec.Zero && Vec.Distance(meant.CanvasAt, at) < 1;
        return aimsAtIt && now.Finder.Listener<IClickable>(at) is var clicked && clicked != meant && clicked?.IsBelow(meant!) != true
            ? $"a tap where {shown.Name} points, at {Rounded(at)}, misses {meant!.Path} and meets {hit.Path}" : null;
    }

    // Along the bar a drag scrolls it, so things are first pulled out of it, towards the middle.
    void Drag(Vec from, Vec to, bool fromBar)
    {
        Player.Press(from);
        bool lies = Hub.InventoryManager.Alive()?.Object.GetInChildren<ScrollView>().FirstOrDefault() is not { Horizontal: false };
        if (fromBar) Player.MoveTo(from - 70 * (lies ? new Vec(0, Math.Sign(from.Y)) : new Vec(Math.Sign(from.X), 0)));
        Player.MoveTo(to);
        Player.Release();
    }

    /// <summary>Whether the level goes on by itself when the player waits.</summary>
    bool SomethingHappens()
    {
        var (situation, speaks) = (now.Situation, SomebodySpeaks);
        for (double end = now.Time + LongWait; now.Time < end; Player.Play(Glance))
            if (now.Situation != situation || !IsFree || speaks != SomebodySpeaks) return true;
        return false;
    }

    // His bubble may lie where a hint points.
    bool SomebodySpeaks => Hub.AlphaTextManager is { Speakers.Count: > 0 };

    static string Rounded(Vec at) => FormattableString.Invariant($"{Math.Round(at.X)},{Math.Round(at.Y)}");
}
