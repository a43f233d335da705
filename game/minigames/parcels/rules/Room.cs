/*
 * Works out where a swipe leads. The room is a flat array of box codes, row after row, and each
 * swipe is tried on a copy, so the room it starts from stays as it was. Moves picks boxes through
 * MovesOf, and After lets Swiped shift one and Settle play out falls, matches, magnets and
 * cardboard until the copy rests or is lost. Chances uses Drop in place of Settle, with magnets
 * and cardboard as steps of their own. Switches and tube outlets carry their partner's code,
 * negated.
 */
namespace Zeza_Common.VoviDidud.Rules;

using static Codes; // In here, its names win over those of the boxes.

/// <summary>The cellar's rules without a scene, for who looks ahead. Time is counted in ticks: in one, a box slides or falls one cell.</summary>
public sealed partial class Room
{
    public const int Width = GameData.cols, Size = GameData.rows * Width;

    // A parcel may rest in a beam twice in a row, and must be off cardboard that it reached this many ticks ago: both leave time to spare.
    const int LongestExposure = 2, OldestWetness = 2;
    const int MostRounds = 40;

    /// <summary>
    /// Copies share these three, so nothing may write to them. A jack may since have blown up a
    /// lantern or magnet that is listed, which is why Exposed and IsOn look at its cell again.
    /// </summary>
    readonly int[] flaps, lanterns, magnets;
    readonly List<int> held = [];
    readonly List<(int Cell, int Since)> wet = [];
    readonly short[] cells;
    int tick, exposure;

    /// <param name="codes">As a level's file has them.</param>
    public Room(IReadOnlyList<int> codes) : this(
        [.. codes.Select(code => code is FlapToLeft or FlapToRight ? Empty : code)],
        [.. codes.Select(code => code is FlapToLeft or FlapToRight ? code : Empty)]) { }

    /// <param name="held">The cells of the boxes that hang on a magnet.</param>
    public Room(int[] boxes, int[] flaps, params IEnumerable<int> held)
    {
        this.flaps = flaps;
        cells = Array.ConvertAll(boxes, code => (short)code);
        lanterns = [.. Enumerable.Range(0, Size).Where(cell => boxes[cell] is >= LanternRight and <= LanternDown)];
        magnets = [.. Enumerable.Range(0, Size).Where(cell => boxes[cell] >= FirstMagnet)];
        this.held.AddRange(held);
    }

    /// <summary>
    /// Has its own cells, held and wet, which change as it settles. Lost isn't carried over, so
    /// whoever goes on from a room has to look at Lost beforehand.
    /// </summary>
    Room(Room before)
    {
        (flaps, lanterns, magnets, cells) = (before.flaps, before.lanterns, before.magnets, [.. before.cells]);
        (tick, exposure) = (before.tick, before.exposure);
        held.AddRange(before.held);
        wet.AddRange(before.wet);
    }

    public bool Lost { get; private set; }
    public bool Won => !Lost && cells.AsSpan().IndexOfAny(ParcelCodes) < 0;
    public bool IsExposed => exposure > 0;
    public bool IsWet => wet.Count > 0;

    static readonly short[] ParcelCodes = [.. Codes.Parcels.Select(code => (short)code)], Takers = [Chute, DoubleChute, Jack];
    static readonly List<int> NoCells = [];

    public static bool IsLoose(int code) => IsParcel(code) || code is Sack or Clock;

    /// <summary>Tells states apart.</summary>
    public ulong Key
    {
        get
        {
            // Exposure is at most 2 in a room that isn't lost, so it stays below the cardboard
            // count, which goes up in eights. Held cells are added up, so their order doesn't
            // matter. Cast takes whole groups of four cells, so Size must be a multiple of four
            // for the last ones to count.
            ulong key = (ulong)(exposure + 8 * wet.Count);
            foreach (int cell in held) key += (ulong)(cell + 1) << 6;
            foreach (ulong four in System.Runtime.InteropServices.MemoryMarshal.Cast<short, ulong>(cells))
                key = ulong.RotateLeft((key ^ four) * 0x9E3779B97F4A7C15, 29);
            return key;
        }
    }

    /// <summary>A parcel is left without a partner, and nothing else could take it.</summary>
    public bool IsHopeless => cells.AsSpan().IndexOfAny(Takers) < 0 && ParcelCodes.Any(code => cells.AsSpan().Count(code) == 1);

    /// <summary>Whether nothing would happen by itself.</summary>
    public bool IsAtRest() => Waited() is { Lost: false, IsExposed: false } later && later.Key == Key;

    /// <summary>The room when everything that runs on time has happened.</summary>
    public Room Waited()
    {
        var later = new Room(this);
        later.Settle(mayHurry: false);
        return later;
    }

    /// <summary>Every swipe that moves something, with the room it leads to.</summary>
    public IEnumerable<(BoxSwipe Swipe, Room After)> Moves()
    {
        if (wet.Count == 0) return MovesOf(0, Size);
        var later = Waited();
        // Only the box on the waiting cardboard can be swiped in haste. The other swipes start
        // from the room in which that cardboard is gone.
        return MovesOf(wet[0].Cell - Width, 1).Concat(later.Lost ? [] : later.MovesOf(0, Size));
    }

    IEnumerable<(BoxSwipe, Room)> MovesOf(int first, int count)
    {
        for (int cell = first; cell < first + count; cell++)
        {
            if (cells[cell] <= Empty || !IsLoose(cells[cell]) || At(cell, 1, 0) == Flypaper) continue;
            foreach (char way in "LRD")
            {
                var swipe = new BoxSwipe(cell / Width, cell % Width, way, Hasty: wet.Count > 0);
                if (After(swipe) is { Lost: false } after) yield return (swipe, after);
            }
        }
    }

    Room? After(BoxSwipe swipe)
    {
        if (Swiped(swipe) is not { } after) return null;
        if (swipe.Hasty)
        {
            // What else falls onto the cardboard would race with it.
            if (IsLoose(At(swipe.Row * Width + swipe.Col, -1, 0))) return null;
            after.cells[wet[0].Cell] = Empty;
            after.wet.Clear();
        }
        after.Settle(mayHurry: lanterns.Length == 0);
        return after;
    }

    /// <summary>
    /// Null when the swipe can't be made. Down works only into a tube's mouth, and the box comes
    /// out under the outlet; without an outlet, Size stands for a cell that is refused below. A
    /// flap stops what moves against it: FlapToRight in the target cell refuses a swipe to the
    /// left.
    /// </summary>
    Room? Swiped(BoxSwipe swipe)
    {
        var (row, col) = swipe.Target;
        if (!GameData.Holds(row, col)) return null;
        int from = swipe.Row * Width + swipe.Col, to = row * Width + col;
        if (TemplateOf(cells[to]) == TubeIn) to = cells.AsSpan().IndexOf((short)-cells[to]) is >= 0 and var outlet ? outlet + Width : Size;
        else if (swipe.Way == BoxSwipe.Down || flaps[to] == (swipe.Way == BoxSwipe.Left ? FlapToRight : FlapToLeft)) return null;
        if (to >= Size || cells[to] != Empty) return null;

        var after = new Room(this);
        (after.cells[to], after.cells[from]) = (cells[from], Empty);
        // A box swiped off a magnet stays held in its new cell, so it can match there before Pull
        // lets it fall.
        if (held.IndexOf(from) is >= 0 and var place) after.held[place] = to;
        return after;
    }

    int At(int cell, int down, int right) => GameData.Holds(cell / Width + down, cell % Width + right) ? cells[cell + down * Width + right] : Shelf;

    /// <summary>
    /// Falls run to their end first, then come matches, magnets and the oldest cardboard, and
    /// whatever happens starts a new round with falls. With mayHurry it stops while a swipe can
    /// still save the box on the only wet cardboard: if that was reached at tick 3, until tick 5.
    /// </summary>
    void Settle(bool mayHurry)
    {
        for (int round = 0; !Lost; round++)
        {
            // A magnet over its own switch lifts and drops a parcel for ever.
            Lost |= round == MostRounds;
            while (Fall()) tick++;
            if (Match()) continue;
            if (Pull())
            {
                tick += 5;
                if (Exposed()) exposure += LongestExposure;
                continue;
            }
            if (wet.Count == 0 || mayHurry && wet is [var only] && tick - only.Since <= OldestWetness && CanHurry(only.Cell - Width)) break;
            if (Exposed()) exposure += LongestExposure;
            cells[wet[0].Cell] = Empty;
            wet.RemoveAt(0);
        }
        // Ending in a beam adds one and ending in the dark wipes the count, so a third rest in a
        // row makes 3 and loses. A beam met on the way has added 2, which loses at once if a
        // parcel is still lit here.
        exposure = Exposed() ? exposure + 1 : 0;
        Lost |= exposure > LongestExposure;
    }

    bool CanHurry(int cell) => IsLoose(cells[cell]) && (At(cell, 0, -1) == Empty || At(cell, 0, 1) == Empty);

    /// <returns>Whether anything happened.</returns>
    bool Fall()
    {
        bool any = false;
        // Goes from the bottom up, so that a stack moves together, each box finding the cell below
        // just left empty. The last row has nothing to fall into.
        for (int cell = Size - Width; (cell = BoxBefore(cell)) >= 0;)
            if (IsLoose(cells[cell]) && !held.Contains(cell)) any |= Step(cell, cell + Width);
        return any;
    }

    // The solver's time goes into scans, and nearly all cells are empty or shelf.
    int BoxBefore(int cell) => cells.AsSpan(0, cell).LastIndexOfAnyInRange((short)1, (short)Clock);

    bool Step(int cell, int below)
    {
        switch (cells[below])
        {
            case Empty:
                cells[below] = cells[cell];
                break;
            case Stove:
                Lost |= IsParcel(cells[cell]);
                break;
            case Chute or DoubleChute:
                cells[below] = (short)(cells[below] == Chute ? FullChute : Chute);
                break;
            case Jack:
                Blast(below);
                break;
            case Cardboard:
                if (!wet.Exists(known => known.Cell == below)) wet.Add((below, tick));
                return false;
            default:
                return false;
        }
        cells[cell] = Empty;
        return true;
    }

    /// <summary>
    /// Clears the jack, its neighbours and the box that set it off. A held cell that is cleared
    /// stays in the list until Pull drops it.
    /// </summary>
    void Blast(int jack)
    {
        for (int down = -1; down <= 1; down++)
            for (int right = -1; right <= 1; right++)
            {
                if (!GameData.Holds(jack / Width + down, jack % Width + right)) continue;
                Lost |= At(jack, down, right) == Clock;
                cells[jack + down * Width + right] = Empty;
            }
    }

    bool Match()
    {
        // Pairs are gathered before any is cleared, so that three alike in a row go together;
        // clearing the first pair at once would leave the third alone.
        List<int>? matched = null;
        for (int cell = Size; (cell = BoxBefore(cell)) >= 0;)
        {
            if (!IsParcel(cells[cell])) continue;
            if (cell % Width > 0 && cells[cell - 1] == cells[cell]) (matched ??= []).AddRange(cell, cell - 1);
            if (cell >= Width && cells[cell - Width] == cells[cell]) (matched ??= []).AddRange(cell, cell - Width);
        }
        foreach (int cell in matched ?? NoCells)
        {
            cells[cell] = Empty;
            held.Remove(cell);
        }
        return matched is not null;
    }

    /// <returns>Whether a magnet let go or took hold.</returns>
    bool Pull()
    {
        if (magnets.Length == 0) return false;
        if (held.RemoveAll(cell => cell < Width || cells[cell] == Empty || !IsOn(cell - Width)) > 0) return true;
        foreach (int magnet in magnets)
        {
            if (!IsOn(magnet) || held.Contains(magnet + Width) || ParcelSeen(magnet, 1, 0) is not { } parcel) continue;
            Lift(parcel, magnet);
            return true;
        }
        return false;
    }

    /// <summary>
    /// Also works for a parcel that already lies right under the magnet: both targets are then one
    /// cell, which gets Empty first and the parcel after.
    /// </summary>
    void Lift(int parcel, int magnet)
    {
        (cells[parcel], cells[magnet + Width]) = (Empty, cells[parcel]);
        held.Add(magnet + Width);
    }

    bool IsOn(int magnet) =>
        cells[magnet] >= FirstMagnet && cells.AsSpan().IndexOf((short)-cells[magnet]) is >= 0 and var pressed && IsLoose(At(pressed, -1, 0));

    bool Exposed() => lanterns.Length > 0 && lanterns.Any(cell => cells[cell] switch
    {
        LanternRight => ParcelSeen(cell, 0, 1),
        LanternLeft => ParcelSeen(cell, 0, -1),
        LanternUp => ParcelSeen(cell, -1, 0),
        LanternDown => ParcelSeen(cell, 1, 0),
        _ => null,
    } is not null);

    /// <summary>
    /// The first thing that isn't empty decides, so a sack hides the parcel behind it.
    /// </summary>
    int? ParcelSeen(int cell, int down, int right)
    {
        while (At(cell, down, right) == Empty) cell += down * Width + right;
        return IsParcel(At(cell, down, right)) ? cell + down * Width + right : null;
    }
}
