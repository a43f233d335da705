using Room = Zeza_Common.VoviDidud.Rules.Room;
using static Zeza_Common.VoviDidud.Rules.Room;
using static Zeza_Common.VoviDidud.Codes;
using GameData = Zeza_Common.VoviDidud.GameData;
using Manager = Zeza_Common.VoviDidud.Manager;

namespace Zeza.Tools.Parcels;

/// <summary>A room that is carved out of solid shelving, and the places of all that is put into it.</summary>
internal sealed record RoomDraft(int[] Carved, (int Code, int Cell)[] Things)
{
    /// <summary>Ceiling and floor go in steps and are often the same on both sides; boards stand out from the walls or hang between them.</summary>
    public static RoomDraft Carve(int width, int height, Random random)
    {
        int[] cells = [.. Enumerable.Repeat(Shelf, Size)];
        int left = (Width - width) / 2, top = (GameData.rows - height) / 2;
        int[] floor = Steps(width, Math.Min(3, height - 2), mirrored: random.Next(2) == 0, random);
        int arch = random.Next(Math.Min(3, height - 2));
        for (int x = 0; x < width; x++)
            for (int y = Math.Max(0, arch - Math.Min(x, width - 1 - x)); y < height - floor[x]; y++)
                cells[(top + y) * Width + left + x] = Empty;
        for (int y = 1 + random.Next(2); y < height - 1; y += 2)
            for (int x = random.Next(3), length = random.Next(2, 5); x < width; x += length + random.Next(1, 3), length = random.Next(1, 4))
                for (int along = x; along < Math.Min(width, x + length) && y < height - floor[along] - 1; along++)
                    cells[(top + y) * Width + left + along] = Shelf;
        return new RoomDraft(cells, []);
    }

    static int[] Steps(int width, int highest, bool mirrored, Random random)
    {
        int[] steps = new int[width];
        for (int x = 0, step = random.Next(highest + 1); x < width; x++)
            steps[x] = mirrored && x >= (width + 1) / 2 ? steps[width - 1 - x] : step = Math.Clamp(step + random.Next(-1, 2), 0, highest);
        return Array.ConvertAll(steps, step => step - steps.Min());
    }

    /// <summary>Whether all of its air hangs together.</summary>
    public bool IsOneRoom()
    {
        var reached = new HashSet<int>();
        void Flood(int cell)
        {
            if (Carved[cell] != Empty || !reached.Add(cell)) return;
            foreach (var (down, right) in Manager.Neighbours) Flood(cell + down * Width + right);
        }
        Flood(Array.IndexOf(Carved, Empty));
        return reached.Count == Carved.Count(code => code == Empty);
    }

    public int[] Filled()
    {
        int[] cells = [.. Carved];
        foreach (var (code, cell) in Things) cells[cell] = code;
        return cells;
    }

    /// <summary>The cells of the level: only so much shelving is left as walls the room in, also after a blast.</summary>
    public int[] Trimmed()
    {
        int[] cells = Filled();
        int Reach(int cell) => cells[cell] == Jack ? 2 : Carved[cell] == Empty || cells[cell] == Cardboard ? 1 : -1;
        bool IsWall(int cell) => Enumerable.Range(0, Size).Any(other => Distance(cell, other) <= Reach(other));
        return [.. cells.Select((code, cell) => code == Shelf && !IsWall(cell) ? Empty : code)];
    }

    public static int Distance(int one, int other) => Math.Max(Math.Abs(one / Width - other / Width), Math.Abs(one % Width - other % Width));

    /// <summary>With one more thing, in a place that suits it; none if there is no such place.</summary>
    public RoomDraft? With(int code, Random random)
    {
        int[] cells = Filled();
        int[] places = [.. Enumerable.Range(0, Size).Where(cell => Suits(cells, code, cell))];
        return places.Length == 0 ? null : this with { Things = [.. Things, (code, places[random.Next(places.Length)])] };
    }

    /// <summary>With one of its things somewhere else.</summary>
    public RoomDraft? Varied(Random random)
    {
        var moved = Things[random.Next(Things.Length)];
        return (this with { Things = [.. Things.Where(thing => thing != moved)] }).With(moved.Code, random);
    }

    bool Suits(int[] cells, int code, int cell)
    {
        bool Air(int down, int right) => GameData.Holds(cell / Width + down, cell % Width + right) && Carved[cell + down * Width + right] == Empty;
        if (IsLoose(code)) return cells[cell] == Empty && (cells[cell + Width] == Shelf || IsLoose(cells[cell + Width]));
        if (code is FlapToLeft or FlapToRight) return cells[cell] == Empty && Air(0, -1) && Air(0, 1) && !Air(1, 0) && !Air(-1, 0);
        return cells[cell] == Shelf && TemplateOf(code) switch
        {
            Cardboard => Air(-1, 0) && Air(1, 0),
            Jack => Air(-1, 0) && cell / Width < GameData.rows - 2 && cell % Width is > 1 and < Width - 2,
            TubeOut or Magnet or LanternDown => Air(1, 0) && Air(2, 0),
            LanternRight => Air(0, 1) && Air(0, 2),
            LanternLeft => Air(0, -1) && Air(0, -2),
            LanternUp => Air(-1, 0) && Air(-2, 0),
            _ => Air(-1, 0),
        };
    }
}
