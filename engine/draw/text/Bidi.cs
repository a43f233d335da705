/*
 * Works out in which direction each char of a paragraph runs and in which order runs stand on a
 * line. Levels classifies the chars and hands them to Resolve, which walks one level, calls itself
 * for each isolate inside and gathers the places directly on its own level. A Sequence then
 * settles those places in three steps, numbers, brackets and neutrals, and raises their entries in
 * the shared array of levels. VisualOrder stands apart: it needs only one level for each run.
 */
namespace Zeza.Engine;

/// <summary>
/// The order of lines that mix directions: the Unicode Bidirectional Algorithm. Of its invisible controls the marks and
/// isolates act; the older embeddings and overrides are passed over, so that nobody can turn another's words round.
/// </summary>
static class Bidi
{
    const int Deepest = 125;

    /// <summary>
    /// Partners stand at the same index in both strings. That index is the kind by which Pairs
    /// matches them, so change the two together.
    /// </summary>
    const string Opening = "([{\u2045\u207D\u208D\u2329\u3008\u300A\u300C\u300E\u3010\u3014\u3016\u3018\u301A\uFF08\uFF3B\uFF5B\uFF5F\uFF62";
    const string Closing = ")]}\u2046\u207E\u208E\u232A\u3009\u300B\u300D\u300F\u3011\u3015\u3017\u3019\u301B\uFF09\uFF3D\uFF5D\uFF60\uFF63";

    /// <summary>Whether the first letter of a paragraph runs from right to left; letters in isolates don't count.</summary>
    public static bool IsRightToLeft(ReadOnlySpan<char> paragraph) => FirstStrong(Classify(paragraph), 0) is BidiClass.R or BidiClass.AL;

    /// <summary>Whether anything in a paragraph runs from right to left.</summary>
    public static bool HasRightToLeft(ReadOnlySpan<char> paragraph) => HasRightToLeft(Classify(paragraph));

    /// <summary>The level of each char of a paragraph: odd ones run from right to left, higher ones lie within lower ones.</summary>
    public static byte[] Levels(ReadOnlySpan<char> paragraph, bool rightToLeft)
    {
        byte start = (byte)(rightToLeft ? 1 : 0);
        var levels = new byte[paragraph.Length];
        Array.Fill(levels, start);
        var classes = Classify(paragraph);
        if (rightToLeft || HasRightToLeft(classes))
            Resolve(paragraph, classes, levels, 0, start);
        return levels;
    }

    /// <summary>The order from left to right in which runs of the given levels stand.</summary>
    public static int[] VisualOrder(ReadOnlySpan<byte> levels)
    {
        // From the highest level down to 1, each stretch at or above the level is turned round.
        // Levels 0 1 2 2 1 give 0 1 3 2 4 and then 0 4 2 3 1: the two runs on level 2 are turned
        // twice and keep their order.
        var order = new int[levels.Length];
        int highest = 0;
        for (int i = 0; i < order.Length; i++) (order[i], highest) = (i, Math.Max(highest, levels[i]));
        for (int level = highest; level > 0; level--)
            for (int i = 0; i < order.Length; i++)
            {
                int from = i;
                while (i < order.Length && levels[i] >= level) i++;
                if (i > from) Array.Reverse(order, from, i - from);
            }
        return order;
    }

    /// <summary>
    /// AN counts because it needs a raised level, RLI because it raises what it holds. An FSI turns
    /// only for an R or AL inside, which is found by itself.
    /// </summary>
    static bool HasRightToLeft(BidiClass[] classes) => Array.Exists(classes, c => c is BidiClass.R or BidiClass.AL or BidiClass.AN or BidiClass.RLI);

    static BidiClass[] Classify(ReadOnlySpan<char> text)
    {
        // One class for each char keeps the indices in step with the text; a lone surrogate is
        // read as one replacement char and counts once.
        var classes = new BidiClass[text.Length];
        int i = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            var c = BidiClasses.Of(rune);
            classes[i++] = c;
            if (rune.Utf16SequenceLength == 2) classes[i++] = c;
        }
        return classes;
    }

    /// <summary>
    /// From 0 it reads the whole paragraph and ignores a stray PDI; from a later place, the inside
    /// of an isolate, it stops at the PDI that closes it. ON means no letter was found, which
    /// callers take as left to right.
    /// </summary>
    static BidiClass FirstStrong(BidiClass[] classes, int from)
    {
        int depth = 0;
        for (int i = from; i < classes.Length; i++)
        {
            var c = classes[i];
            if (c is BidiClass.LRI or BidiClass.RLI or BidiClass.FSI) depth++;
            else if (c == BidiClass.PDI && depth > 0) depth--;
            else if (c == BidiClass.PDI && from > 0) break;
            else if (depth == 0 && c is BidiClass.L or BidiClass.R or BidiClass.AL) return c;
        }
        return BidiClass.ON;
    }

    /// <summary>Resolves the chars from a place up to the end of their isolate, and tells where that is.</summary>
    static int Resolve(ReadOnlySpan<char> text, BidiClass[] classes, byte[] levels, int from, byte level)
    {
        var places = new List<int>();
        int i = from;
        // Flat counts the open isolates that were too deep for a level of their own, so that their
        // PDIs don't end this one.
        for (int flat = 0; i < classes.Length; i++)
        {
            var c = classes[i];
            if (c == BidiClass.PDI && from > 0 && flat-- == 0) break;
            levels[i] = level;
            if (c == BidiClass.BN) continue;
            places.Add(i);
            if (c is not (BidiClass.LRI or BidiClass.RLI or BidiClass.FSI)) continue;

            bool inner = c == BidiClass.RLI || c == BidiClass.FSI && FirstStrong(classes, i + 1) is BidiClass.R or BidiClass.AL;
            // The next higher level of the wanted direction: from 0, right to left goes to 1 and
            // left to right to 2; from 1, they go to 3 and 2.
            int next = level + 1 + (level % 2 == 0 == inner ? 0 : 1);
            if (next > Deepest)
            {
                flat++;
                continue;
            }
            // Comes back with the place of the closing PDI, which lies on this level again, or
            // with the length if the isolate stays open.
            i = Resolve(text, classes, levels, i + 1, (byte)next);
            if (i == classes.Length) break;
            levels[i] = level;
            places.Add(i);
        }
        new Sequence(text, classes, places, level).Apply(levels);
        return i;
    }

    /// <summary>The chars that stand directly on one level, isolates between them counting as one sign.</summary>
    readonly ref struct Sequence
    {
        readonly ReadOnlySpan<char> text;
        readonly List<int> places;
        readonly BidiClass[] first;
        readonly BidiClass[] now;
        readonly BidiClass own;
        readonly byte level;

        public Sequence(ReadOnlySpan<char> text, BidiClass[] classes, List<int> places, byte level)
        {
            this.text = text;
            this.places = places;
            this.level = level;
            own = level % 2 == 0 ? BidiClass.L : BidiClass.R;
            first = new BidiClass[places.Count];
            for (int i = 0; i < first.Length; i++) first[i] = classes[places[i]];
            now = [.. first];
        }

        /// <summary>
        /// The order matters: ResolveNumbers turns leftover separators into ON and AL into R, as
        /// the later steps expect, and brackets need their direction before the neutrals beside
        /// them look for one.
        /// </summary>
        public void Apply(byte[] levels)
        {
            ResolveNumbers();
            ResolveBrackets();
            ResolveNeutrals();
            for (int i = 0; i < now.Length; i++)
                levels[places[i]] += (level % 2, now[i]) switch
                {
                    (0, BidiClass.R) or (1, BidiClass.L or BidiClass.EN or BidiClass.AN) => 1,
                    (0, BidiClass.EN or BidiClass.AN) => 2,
                    _ => (byte)0,
                };
        }

        void ResolveNumbers()
        {
            var strong = own;
            for (int i = 0; i < now.Length; i++)
            {
                // A mark takes the class of what it stands on, but ON after an isolate's sign. The
                // comparison relies on LRI, RLI, FSI and PDI being last in the enum.
                if (now[i] == BidiClass.NSM) now[i] = i == 0 ? own : now[i - 1] is >= BidiClass.LRI ? BidiClass.ON : now[i - 1];
                if (now[i] is BidiClass.L or BidiClass.R or BidiClass.AL) strong = now[i];
                else if (now[i] == BidiClass.EN && strong == BidiClass.AL) now[i] = BidiClass.AN;
            }
            // A single separator between two numbers of one kind joins them: 1.5 is one number,
            // 1..5 isn't. After an Arabic letter the digits are AN by now, so a comma still joins
            // them but a plus doesn't.
            for (int i = 1; i < now.Length - 1; i++)
                if (now[i - 1] == now[i + 1] && (now[i], now[i - 1]) is (BidiClass.ES or BidiClass.CS, BidiClass.EN) or (BidiClass.CS, BidiClass.AN))
                    now[i] = now[i - 1];
            for (int i = 0; i < now.Length; i++)
            {
                int from = i;
                while (i < now.Length && now[i] == BidiClass.ET) i++;
                // A stretch of signs joins a European number on either side, as in 5% or #5.
                if (i > from && (from > 0 && now[from - 1] == BidiClass.EN || i < now.Length && now[i] == BidiClass.EN))
                    now.AsSpan(from, i - from).Fill(BidiClass.EN);
            }
            strong = own;
            for (int i = 0; i < now.Length; i++)
            {
                if (now[i] is BidiClass.ES or BidiClass.ET or BidiClass.CS) now[i] = BidiClass.ON;
                if (now[i] == BidiClass.AL) now[i] = BidiClass.R;
                if (now[i] is BidiClass.L or BidiClass.R) strong = now[i];
                else if (now[i] == BidiClass.EN && strong == BidiClass.L) now[i] = BidiClass.L;
            }
        }

        // A pair of brackets goes the way of what it holds; if that is only the foreign way, the letters before it decide.
        void ResolveBrackets()
        {
            // Outer pairs come first, and a pair that has been set counts as a direction for those
            // after it.
            foreach (var (open, close) in Pairs())
            {
                bool holdsOwn = false, holdsOther = false;
                for (int i = open + 1; i < close; i++)
                {
                    holdsOwn |= Direction(i) == own;
                    holdsOther |= Direction(i) is { } d && d != own;
                }
                if (!holdsOwn && !holdsOther) continue;
                var way = holdsOwn ? own : Before(open);
                SetBracket(open, way);
                SetBracket(close, way);
            }
        }

        void SetBracket(int i, BidiClass way)
        {
            // Marks on a bracket became ON with it and have to follow it; only first still tells
            // that they are marks.
            now[i] = way;
            while (++i < now.Length && first[i] == BidiClass.NSM) now[i] = way;
        }

        List<(int Open, int Close)> Pairs()
        {
            var pairs = new List<(int, int)>();
            var open = new List<(int Kind, int Place)>();
            for (int i = 0; i < now.Length; i++)
            {
                if (now[i] != BidiClass.ON) continue;
                char c = text[places[i]];
                if (Opening.IndexOf(c) is >= 0 and var kind)
                {
                    if (open.Count == 63) break;
                    open.Add((Same(kind), i));
                }
                else if (Closing.IndexOf(c) is >= 0 and var closed && open.FindLastIndex(o => o.Kind == Same(closed)) is >= 0 and var match)
                {
                    pairs.Add((open[match].Place, i));
                    // Openings inside the pair are dropped unmatched: in ([)] only the round
                    // brackets are a pair.
                    open.RemoveRange(match, open.Count - match);
                }
            }
            pairs.Sort();
            return pairs;
        }

        // The two kinds of angle brackets are one.
        static int Same(int kind) => Opening[kind] == '\u2329' ? Opening.IndexOf('\u3008') : kind;

        void ResolveNeutrals()
        {
            for (int i = 0; i < now.Length; i++)
            {
                int from = i;
                while (i < now.Length && Direction(i) == null) i++;
                if (i == from) continue;
                // The ends of the sequence count as own. On level 0 a space between two Hebrew
                // letters becomes R, one between a Hebrew and a Latin letter becomes L.
                var before = Before(from);
                var after = i < now.Length ? Direction(i) : own;
                now.AsSpan(from, i - from).Fill(before == after ? before : own);
            }
        }

        BidiClass Before(int i)
        {
            while (--i >= 0)
                if (Direction(i) is { } way) return way;
            return own;
        }

        // Numbers count as right to left here.
        BidiClass? Direction(int i) => now[i] switch
        {
            BidiClass.L => BidiClass.L,
            BidiClass.R or BidiClass.EN or BidiClass.AN => BidiClass.R,
            _ => null,
        };
    }
}
