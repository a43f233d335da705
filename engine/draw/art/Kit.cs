using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Zeza.Engine.Art;

/// <summary>Everything one drawing is made from: its own file, the moods, and the pieces it takes from other files.</summary>
sealed class Kit
{
    readonly ConcurrentDictionary<string, DrawingFile> files = new();
    readonly DrawingFile moods, signs;
    readonly string content;
    readonly ContentLibrary? library; // None for a drawing that a tool is shown elsewhere.

    /// <exception cref="FormatException">There is no such mood.</exception>
    public Kit(DrawingFile drawing, string? mood)
    {
        files[drawing.Path] = drawing;
        if (Stage.Current?.Content.Holds(drawing.Path) == true) library = Stage.Current.Content;
        string folder = FolderAbove(drawing.Path) ?? Path.Combine(Drawing.ContentFolder, "art", "kit");
        content = Path.GetFullPath(Path.Combine(folder, "..", ".."));
        moods = DrawingFile.Open(Path.Combine(folder, "moods.xml"));
        MoodName = mood ?? drawing.Root.Attribute("mood")?.Value ?? "cellar";
        Mood = new Mood(moods.Root, MoodName);
        signs = DrawingFile.Open(Path.Combine(folder, "signs.svg"));
    }

    public Mood Mood { get; }
    public string MoodName { get; }
    public string Fonts => Path.Combine(content, "fonts");

    /// <summary>What a link such as "kit/rooms.svg#door-oak", "/art/kit/rooms.svg#door-oak" or "#own-piece" in a file leads to.</summary>
    /// <exception cref="FormatException">There is no such file or piece.</exception>
    public (DrawingFile File, XElement Piece) Find(string link, DrawingFile from)
    {
        if (link.Split('#') is not [var path, var id])
            throw new FormatException($"'{link}' is no link; expected one like kit/rooms.svg#door-oak");
        var file = path == "" ? from : Open(path, from) ?? throw new FormatException($"'{link}' leads to a file that is not there");
        return (file, file[id] ?? throw new FormatException($"'{link}' is not there: {Path.GetFileName(file.Path)} has no piece '{id}'"));
    }

    /// <summary>A hand-drawn letter or digit.</summary>
    /// <exception cref="FormatException">There is none for this letter.</exception>
    public (DrawingFile File, XElement Piece) Sign(char letter) => (signs, signs["sign-" + letter]
        ?? throw new FormatException($"there is no hand lettering for '{letter}', only a to z and 0 to 9"));

    /// <summary>Changes whenever anything changes that the drawing, or one piece of it, is made from.</summary>
    public string Fingerprint(DrawingFile drawing, string piece)
    {
        var all = new Dictionary<string, DrawingFile> { [moods.Path] = moods };
        var open = new Stack<DrawingFile>([drawing, signs]);
        while (open.TryPop(out var file))
            if (all.TryAdd(file.Path, file))
                foreach (string link in file.Links)
                    if (Open(link, file) is { } linked) open.Push(linked);
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes($"{MoodName} {piece}"));
        hash.AppendData(drawing.Hash); // Drawings that borrow from each other are made of the same files.
        // In an order that doesn't depend on their folders: a download's drawings are the same as the game's own.
        foreach (var file in all.Values.OrderBy(file => Path.GetFileName(file.Path), StringComparer.Ordinal).ThenBy(file => Convert.ToHexString(file.Hash), StringComparer.Ordinal))
            hash.AppendData(file.Hash);
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    DrawingFile? Open(string link, DrawingFile from)
    {
        string path = Path.GetFullPath(Path.Join(link.StartsWith('/') ? content : Path.GetDirectoryName(from.Path), link));
        if (files.TryGetValue(path, out var known)) return known;
        // A downloaded drawing must not reach other files of the machine.
        return library?.Holds(path) != false && File.Exists(path) ? files[path] = DrawingFile.Open(path) : null;
    }

    static string? FolderAbove(string file)
    {
        for (string? folder = Path.GetDirectoryName(file); folder != null; folder = Path.GetDirectoryName(folder))
            foreach (string place in new[] { "", "kit", "art/kit" })
                if (File.Exists(Path.Combine(folder, place, "moods.xml"))) return Path.Combine(folder, place);
        return null;
    }
}
