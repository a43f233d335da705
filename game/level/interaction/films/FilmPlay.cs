using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What happens in a film: the level is opened once more, the puzzle in it, and a hand wins it at a pace that one can follow.</summary>
/// <remarks>Each number is that of the frames to play next. Several at once are those that nobody needs to see.</remarks>
sealed class FilmPlay(Stage film, Solution solution)
{
    // In frames: a quick turn of what isn't seen, a move of the hand, and the least time before a touch, also when the same thing is touched again.
    const int Unseen = 15, Move = 40, Calm = 45, Again = 12;

    // In seconds: how long a scene takes to settle, and a game that is set back; its start is seen so long, then its end, which may take a while to come.
    // Games that go by the clock are solved from there on: the sum of the two is part of their solutions.
    const float Settled = 1.6f, SetUp = 0.75f, Start = 3.05f, Look = 1.5f, Patience = 20;

    readonly Finder finder = new(film);
    readonly Steps steps = new(new Headless(film), new Fingers(film.Pointer) { DragFrames = Move });

    public IEnumerable<int> From(PuzzleManager shown)
    {
        int place = shown.BaseLevelManager.MainContainerLevelManager.PuzzleManagers.IndexOf(shown);
        string scene = $"{shown.Object.Scene.Name}.scene";
        // Without a window, frames race past whoever reads in the background.
        var load = shown.Stage.Options.Headless ? film.Scenes.Load(scene) : film.Scenes.LoadInBackground(scene);
        while (!load.Done) yield return Unseen;
        if (load.Error is not null) yield break;
        foreach (int frames in Wait(Settled, Unseen)) yield return frames;
        foreach (int frames in SkipStory()) yield return frames;

        var host = film.Find.First<MainContainerLevelManager>()!.PuzzleManagers[place];
        host.BaseLevelManager.TimerManager.StandAt(shown.BaseLevelManager.TimerManager.Timer);
        host.OpenInFilm();
        foreach (int frames in Wait(Settled, Unseen)) yield return frames;
        bool isWon = false;
        host.Events.Completed.Gate = () => !(isWon = true); // The level needn't hear of it.
        host.Events.Reset.Raise();
        foreach (int frames in Wait(SetUp, Unseen)) yield return frames;
        film.Content.Template("Level/FilmHand").Copy(film.Scenes.Lasting);
        host.BaseLevelManager.ShowAlphaText("Level_Video_Ends");
        foreach (int frame in Wait(Start)) yield return frame;
        host.BaseLevelManager.AlphaTextManager.Alive()?.EndText();

        foreach (int frame in Solve()) yield return frame;
        for (double end = film.Time.RealNow + Patience; !isWon;)
        {
            if (film.Time.RealNow > end) throw new StepException($"{solution.Game} isn't won by its solution");
            yield return 1;
        }
        foreach (int frame in Wait(Look)) yield return frame;
    }

    // What led into the game may begin again.
    IEnumerable<int> SkipStory()
    {
        for (double end = film.Time.RealNow + Patience; Blocker.CoversScreen && film.Time.RealNow < end;)
        {
            film.Keys.Press(Key.Back);
            yield return Unseen;
        }
    }

    static IEnumerable<int> Wait(float seconds, int atOnce = 1) => Enumerable.Repeat(atOnce, (int)Math.Ceiling(seconds / Clock.Frame / atOnce));

    IEnumerable<int> Solve()
    {
        float pace = 0, idle = 0;
        string touched = "";
        bool isTimed = false; // What is written after a wait has to come in time.
        foreach (var step in solution.Steps)
        {
            switch (step.Words)
            {
                case ["pace", var seconds]:
                    pace = Number(seconds);
                    continue;
                case ["wait", var seconds] when seconds[0] != '#':
                    idle += Number(seconds);
                    isTimed = true;
                    continue;
            }
            if (idle == 0 && !IsAsked(step)) continue;
            // What was waited for may be gone in a moment.
            bool isUrgent = isTimed && idle == 0;
            int frames = isUrgent ? 0 : (int)MathF.Round((idle + (step.Touches ? pace : 0)) / Clock.Frame);
            if (step.Touches && !isTimed) frames = Math.Max(frames, step.Words[1] == touched ? Again : Calm);
            if (step.Touches) touched = step.Words[1];
            foreach (int frame in Approach(step, frames)) yield return frame;
            bool isUnasked = !IsAsked(step);
            foreach (var _ in steps.Play(step)) yield return 1;
            (idle, isTimed) = (0, step.Words[0] == "wait" || (isTimed && isUnasked));
        }
        foreach (int frame in Wait(idle)) yield return frame;
    }

    // The answers to what isn't asked take no time.
    bool IsAsked(WrittenStep step) => step.Words is not ["answer", var question, _] || finder.Sees(question);

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Passes some frames; towards their end the hand goes to what it is going to touch.</summary>
    IEnumerable<int> Approach(WrittenStep step, int frames)
    {
        var from = film.Pointer.At;
        int way = Math.Min(frames, Move);
        for (int left = frames; left > 0; left--)
        {
            if (step.Touches && left <= way && PlaceOf(step) is { } goal)
                film.Pointer.Move(Vec.Lerp(from, goal, Ease.InOutSine.At(1 - (left - 1) / (float)way)));
            yield return 1;
        }
    }

    Vec? PlaceOf(WrittenStep step) => step.Words switch
    {
        ["answer", _, var answer] => IsAsked(step) ? finder.Reach(answer) : null,
        [_, var first, ..] => finder.Reach(first),
        _ => null,
    };
}
