using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Zeza.Engine.Art;

/// <summary>A file with drawings or pieces, read once for all who show them at a time; its XML is parsed when somebody asks for it.</summary>
sealed class DrawingFile
{
    const int Deepest = 40;

    // Held weakly: a room's drawings are of no use in the next level.
    static readonly ConcurrentDictionary<string, WeakReference<DrawingFile>> Read = new();

    readonly DateTime written;
    readonly Lazy<XElement> root;
    readonly Lazy<Dictionary<string, XElement>> named;

    DrawingFile(string path, DateTime written)
    {
        (Path, this.written) = (path, written);
        byte[] bytes = File.ReadAllBytes(path);
        Hash = SHA256.HashData(bytes);
        Links = FindLinks(bytes);
        root = new(() => Parse(bytes));
        named = new(FindNames);
    }

    public string Path { get; }
    public byte[] Hash { get; }

    /// <summary>The other files that this one takes pieces from, as they are written.</summary>
    public IReadOnlyList<string> Links { get; }

    /// <exception cref="DrawingException">The file is no XML.</exception>
    public XElement Root => root.Value;

    /// <summary>The piece or clip path of that name; a piece goes first.</summary>
    public XElement? this[string id] => named.Value.GetValueOrDefault(id);

    /// <exception cref="DrawingException">The file is missing or can't be read.</exception>
    public static DrawingFile Open(string path)
    {
        try
        {
            path = System.IO.Path.GetFullPath(path);
            var written = File.GetLastWriteTimeUtc(path);
            if (Read.TryGetValue(path, out var known) && known.TryGetTarget(out var file) && file.written == written) return file;
            file = new(path, written);
            Read[path] = new(file);
            return file;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            bool missing = e is FileNotFoundException or DirectoryNotFoundException;
            throw new DrawingException(path, 0, missing ? "the drawing is not there" : e.Message, e);
        }
    }

    XElement Parse(byte[] bytes)
    {
        try
        {
            if (!Path.StartsWith(Drawing.ContentFolder, StringComparison.Ordinal)) RefuseDepths(bytes);
            return XDocument.Load(new MemoryStream(bytes), LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new DrawingException(Path, e.LineNumber, e.Message, e);
        }
    }

    // Groups are drawn by calls, one for each depth. The game's own drawings are spared this second reading.
    static void RefuseDepths(byte[] bytes)
    {
        using var reader = XmlReader.Create(new MemoryStream(bytes));
        while (reader.Read())
            if (reader.Depth > Deepest) throw new XmlException($"elements lie more than {Deepest} deep in each other.", null, ((IXmlLineInfo)reader).LineNumber, 1);
    }

    Dictionary<string, XElement> FindNames()
    {
        var names = new Dictionary<string, XElement>();
        foreach (var element in Root.Descendants().Where(e => e.Attribute("id") != null))
        {
            string id = element.Attribute("id")!.Value;
            if (!names.ContainsKey(id) || element.Name.LocalName == "symbol") names[id] = element;
        }
        return names;
    }

    // Each scene's opening waits for this: an expression would have to be loaded first, and the whole text decoded.
    static List<string> FindLinks(ReadOnlySpan<byte> text)
    {
        var links = new List<string>();
        for (int at; (at = text.IndexOf("href="u8)) >= 0;)
        {
            text = text[(at + "href=".Length)..];
            if (text.IsEmpty || text[0] is not ((byte)'"' or (byte)'\'')) continue;
            text = text[1..];
            int end = text.IndexOfAny("\"'#"u8);
            if (end > 0 && text[end] == '#' && Encoding.UTF8.GetString(text[..end]) is var link && !links.Contains(link)) links.Add(link);
        }
        return links;
    }
}
