/*
 * Turns a written script into play and checks, one step after another. Read cuts the text into
 * steps lazily, and Do pulls them one at a time. Play looks the first word up in Words, checks the
 * number of arguments and picks the action. What comes back is a sequence whose items mean nothing
 * but their count: one item stands for one frame, which Do, or the caller of the public Play, has
 * to play before asking for the next. A failed step throws StepException, to which Do adds the
 * line. The pace and the text of the thing pressed last outlive a step and shape later ones.
 */
using System.Collections;
using System.Globalization;

namespace Zeza.Engine;

/// <summary>Plays a game from a list of steps such as "tap door; wait 2; drag key lock; see stairs".</summary>
/// <remarks>
/// One step a line, or several with semicolons between; a line that begins with // is a remark. Things are told by id, by #copy/part,
/// by name, or by the picture that they show, as pieces.svg#star; names and texts with spaces stand in "quotes"; places count canvas units from the middle: 120,-40.
/// </remarks>
/// <param name="fingers">How the hand moves, unless it is to be quick.</param>
public sealed class Steps(Headless player, Fingers? fingers = null)
{
    const float Patience = 30, SwipeLength = 60;

    /// <summary>
    /// The argument text is also the rule that Play checks: spaces in it part the arguments, and |
    /// only parts alternatives. "THING|PLACE WAY" thus asks for two words after swipe. A space
    /// inside an alternative would change the number that is expected.
    /// </summary>
    static readonly Dictionary<string, (string Arguments, string Help)> Words = new()
    {
        ["tap"] = ("THING|PLACE", "presses and lets go"),
        ["answer"] = ("THING THING", "taps the second, as soon as it can be reached, while the first can be seen: for games that ask at random"),
        ["drag"] = ("THING|PLACE THING|PLACE", "presses the first, moves to the second and lets go"),
        ["swipe"] = ("THING|PLACE WAY", "drags it a little: up, down, left, right, or as far as 80,-20"),
        ["press"] = ("THING|PLACE", "presses and holds on"),
        ["move"] = ("THING|PLACE", "moves there, pressed or not"),
        ["release"] = ("THING|PLACE", "moves there and lets go"),
        ["pace"] = ("SECONDS", "from now on waits so long before each tap, drag, swipe and press"),
        ["wheel"] = ("THING|PLACE TURNS", "turns the wheel over it, up if positive"),
        ["key"] = ("back|enter|…", "presses a key"),
        ["type"] = ("TEXT", "writes"),
        ["wait"] = ("SECONDS|THING|THING@THING", "plays on for a time, or until something can be seen, or lies on something else"),
        ["open"] = ("SCENE", "opens a scene"),
        ["show"] = ("THING", "shows something hidden, to look at it"),
        ["hide"] = ("THING", "hides something"),
        ["see"] = ("THING", "fails unless it can be seen"),
        ["hidden"] = ("THING", "fails if it can be seen"),
        ["text"] = ("THING TEXT", "fails unless this text stands on it"),
        ["scene"] = ("SCENE", "fails unless this scene is open"),
        ["shot"] = ("FILE.png", "takes a picture"),
    };

    /// <summary>What can be written in a list of steps, one line a word.</summary>
    public static string Help => string.Join("\n", Words.Select(w => $"{w.Key} {w.Value.Arguments}".PadRight(34) + w.Value.Help));

    readonly Finder finder = new(player.Stage);
    readonly Fingers hand = fingers ?? new Fingers(player.Stage.Pointer);
    /// <summary>
    /// Seconds played before a step that touches. It is zero until a pace step sets it, and Do
    /// alone heeds it: whoever plays the frames himself through Play gets no such pause.
    /// </summary>
    float pace;
    /// <summary>
    /// The word given to the last press, as it was written, until a release has run to its end.
    /// </summary>
    string? pressed;

    Stage Stage => player.Stage;

    /// <summary>Takes a list apart into its steps.</summary>
    /// <exception cref="StepException">A quote isn't closed.</exception>
    public static IEnumerable<WrittenStep> Read(string script) =>
        from line in script.Split('\n').Index()
        where !line.Item.TrimStart().StartsWith("//", StringComparison.Ordinal)
        from words in Split(line.Item)
        where words.Count > 0
        select new WrittenStep(line.Index + 1, [.. words]);

    /// <exception cref="StepException">A step can't be done, or something isn't as expected.</exception>
    public void Do(string script)
    {
        // As Read is lazy, the steps before an unclosed quote have been played by the time the
        // quote is found.
        foreach (var step in Read(script)) Do(step);
    }

    /// <inheritdoc cref="Do(string)"/>
    public void Do(WrittenStep step)
    {
        try
        {
            // The pause comes before Play, which looks things up: the step finds them where they
            // are after waiting.
            if (step.Touches) player.Play(pace);
            // The step runs up to its next item, then a frame is played, then it goes on. Its
            // later parts therefore run inside this try as well, and their failures get the line
            // too.
            foreach (var _ in Play(step.Words)) player.Frame();
        }
        catch (StepException e)
        {
            throw new StepException($"line {step.Line}, {step}: {e.Message}");
        }
    }

    /// <summary>Does a step between frames that somebody else plays.</summary>
    /// <inheritdoc cref="Do(string)"/>
    public IEnumerable Play(WrittenStep step) => Play(step.Words);

    /// <summary>
    /// Not an iterator itself: the choice, the checks and the lookups in the switch happen at the
    /// call, even if nobody asks for a frame. What Release, Wait, Answer and Until do waits for the
    /// first item, or for later ones.
    /// </summary>
    IEnumerable Play(string[] step)
    {
        string word = step[0];
        if (!Words.TryGetValue(word, out var known)) throw new StepException($"there is no step '{word}', but {string.Join(", ", Words.Keys)}");
        if (step.Length - 1 != known.Arguments.Split(' ').Length) throw new StepException($"expected {word} {known.Arguments}");
        // With a single argument both are the same word. There is no word without arguments in the
        // table, so step[1] exists here.
        string first = step[1], last = step[^1];
        switch (word)
        {
            case "tap": return hand.Tap(finder.Place(first));
            case "answer": return Answer(first, last);
            // The goal is handed over as a function, so it can be looked up after the drag has
            // begun, not now.
            case "drag": return hand.Drag(finder.Place(first), () => finder.Place(last, dragged: first));
            case "swipe": return hand.Swipe(finder.Place(first), Way(last));
            case "press": return hand.Press(finder.Place(pressed = first));
            case "move": return hand.MoveTo(finder.Place(first, pressed));
            case "release": return Release(first);
            case "pace": pace = Number(first); break;
            // What is put in here needs a frame to take effect, as the stage steps its pointer and
            // keys within Frame. The same holds for key and type.
            case "wheel": Stage.Pointer.Turn(finder.Place(first), Number(last)); return OneFrame;
            case "key": Stage.Keys.Press(KeyOf(first)); return OneFrame;
            case "type": Stage.Keys.Type(first); return OneFrame;
            case "wait": return Wait(first);
            case "open": Open(first); break;
            case "show": ShowAll(finder.Thing(first)); return OneFrame;
            case "hide": finder.Thing(first).Hide(); return OneFrame;
            case "see": Expect(finder.Sees(first), "it can't be seen"); break;
            case "hidden": Expect(!finder.Sees(first), "it can be seen"); break;
            case "text": ExpectText(finder.Thing(first), last); break;
            case "scene": Expect(Stage.Scenes.IsLoaded(first), $"open is {string.Join(", ", Stage.Scenes.Open.Skip(1))}"); break;
            case "shot": player.Save(first); break;
        }
        return Nothing;
    }

    static IEnumerable Nothing => Frames(0);
    static IEnumerable OneFrame => Frames(1);
    static IEnumerable Frames(int count) => Enumerable.Repeat<object?>(null, count);

    static Key KeyOf(string name) => Enum.TryParse<Key>(name, ignoreCase: true, out var key) ? key : throw new StepException("there is no such key");

    /// <summary>
    /// Up is positive, as on the canvas. What is none of the four words is read as a point, so that
    /// 80,-20 goes 80 to the right and 20 down.
    /// </summary>
    static Vec Way(string text) => text switch
    {
        "up" => new Vec(0, SwipeLength),
        "down" => new Vec(0, -SwipeLength),
        "left" => new Vec(-SwipeLength, 0),
        "right" => new Vec(SwipeLength, 0),
        _ => Finder.Point(text) ?? throw new StepException($"'{text}' is no way"),
    };

    IEnumerable Release(string place)
    {
        // Told by the same word as the press, it lets go where the pointer is now: after "press
        // door; move 50,0" a "release door" doesn't go back to the door.
        foreach (var frame in hand.MoveTo(place == pressed ? Stage.Pointer.At : finder.Place(place, pressed))) yield return frame;
        foreach (var frame in hand.Release()) yield return frame;
        pressed = null;
    }

    IEnumerable Wait(string what)
    {
        // A number is tried first, so a thing whose name reads as a number can't be waited for by
        // that name, not even in quotes, which Split has taken off.
        if (float.TryParse(what, CultureInfo.InvariantCulture, out float seconds)) return Frames(Clock.FramesIn(seconds));
        // Just one @ makes a pair; with none or several the whole word is sought as one thing.
        return what.Split('@') is [var thing, var place]
            ? Until(() => finder.LiesOn(thing, place), $"it doesn't lie there after {Patience} seconds")
            : Until(() => finder.Sees(what), $"it can't be seen after {Patience} seconds");
    }

    IEnumerable Answer(string question, string answer)
    {
        Vec? place = null;
        // The condition also fills in the place. It ends in two ways: the question is gone, and
        // place is still null, or the answer can be reached, and place says where.
        foreach (var frame in Until(() => !finder.Sees(question) || (place = finder.Reach(answer)) is not null, $"'{answer}' can't be touched after {Patience} seconds"))
            yield return frame;
        // The question went away, or was never there: that is no failure, and nothing is tapped.
        if (place is not { } found) yield break;
        foreach (var frame in hand.TapAtOnce(found)) yield return frame;
    }

    IEnumerable Until(Func<bool> isTrue, string otherwise)
    {
        // The condition is asked before the deadline and before the first frame. What is true
        // already costs no frame, and what comes true in the last frame still counts. A game that
        // quits ends the waiting with the same message.
        for (double end = Stage.Time.RealNow + Patience; !isTrue(); )
        {
            Expect(Stage.Time.RealNow < end && !Stage.Quitting, otherwise);
            yield return null;
        }
    }

    void Open(string scene)
    {
        try
        {
            player.Open(scene);
        }
        catch (InvalidOperationException e)
        {
            // Do catches StepException alone; turned into one, this failure gets its line like the
            // others.
            throw new StepException(e.Message);
        }
    }

    static void ShowAll(SceneObject thing)
    {
        // The parents are shown too, up to the root, since a thing can't be seen within a hidden
        // one.
        for (var at = thing; at is not null; at = at.Parent) at.Show();
    }

    static void ExpectText(SceneObject thing, string text)
    {
        // One label on the thing or below it must have exactly this text, capitals included; a
        // part of it isn't enough.
        var found = thing.GetInChildren<Label>().Select(l => l.Text).ToList();
        Expect(found.Contains(text), found.Count == 0 ? "there is no text on it" : $"the text is \"{string.Join("\", \"", found)}\"");
    }

    static void Expect(bool right, string otherwise)
    {
        if (!right) throw new StepException(otherwise);
    }

    static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : throw new StepException($"'{text}' is no number");

    /// <summary>Takes a line apart into steps and their words.</summary>
    static IEnumerable<List<string>> Split(string line)
    {
        var words = new List<string>();
        for (int i = 0; i < line.Length; i++)
        {
            if (char.IsWhiteSpace(line[i])) continue;
            if (line[i] == ';')
            {
                yield return words;
                // A new list, not a cleared one: the last still belongs to whoever received it.
                words = [];
                continue;
            }
            // For a quote this is its closing mark, or -1 if there is none; a bare word ends at a
            // blank, a semicolon or the end of the line, so it never gives -1. The \r is there
            // because lines are parted at \n alone.
            int end = line[i] == '"' ? line.IndexOf('"', i + 1) : line.AsSpan(i).IndexOfAny(" \t\r;") is >= 0 and var length ? i + length : line.Length;
            if (end < 0) throw new StepException($"a quote is missing at the end of {line[i..]}");
            words.Add(line[i] == '"' ? line[(i + 1)..end] : line[i..end]);
            // The loop adds one. After a quote that steps over the closing mark; after a bare word
            // it lands on the sign that ended it, so that a semicolon isn't lost. In "tap door;
            // wait 2" door takes 4 to 7, i becomes 7, and the turn at 8 sees the semicolon.
            i = line[i] == '"' ? end : end - 1;
        }
        // The last step needs no semicolon. An empty list, as from a blank line or a closing
        // semicolon, is dropped by Read.
        yield return words;
    }
}
