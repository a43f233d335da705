using System.Xml;

namespace Zeza.Engine.SceneFiles;

/// <summary>A content file while it is read.</summary>
/// <param name="Path">Where it lies.</param>
/// <param name="Shown">What messages call it.</param>
internal sealed record ContentFile(string Path, string Shown)
{
    /// <summary>Namespaces whose classes the file calls by their short names.</summary>
    public string[] Uses { get; set; } = [];

    /// <summary>The file that has taken this one in. What isn't found beside a shared part is looked for beside that one.</summary>
    public ContentFile? IncludedBy { get; init; }
}

internal readonly record struct Entry(string Name, string Value, int Line);

/// <summary>An element of a content file with the line it stands in.</summary>
internal sealed class Element(ContentFile file, int line, string name)
{
    /// <summary>How deep things may lie in each other; all that reads them goes down by calls.</summary>
    public const int Deepest = 100;

    public ContentFile File => file;
    public int Line => line;
    public string Name => name;
    public List<Entry> Attributes { get; init; } = [];
    public List<Element> Children { get; } = [];
    public string Text { get; private set; } = "";

    /// <summary>Whether it is a word that stands for a class of the engine; others are called as their class or member is.</summary>
    public bool IsWord => SceneWords.Types.ContainsKey(name);

    public string? this[string attribute]
    {
        get
        {
            foreach (var a in Attributes)
                if (a.Name == attribute) return a.Value;
            return null;
        }
    }

    /// <summary>Reads a file into its elements; none if it is damaged, which is told as a fault.</summary>
    /// <exception cref="IOException">Another program holds it.</exception>
    public static Element? Read(ContentFile file, Faults faults)
    {
        try
        {
            using var reader = XmlReader.Create(file.Path, new XmlReaderSettings
            {
                DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, IgnoreComments = true, IgnoreProcessingInstructions = true,
            });
            var root = Read(reader, file);
            file.Uses = Words(root["uses"] ?? "");
            return root;
        }
        catch (XmlException e)
        {
            faults.Add(file, e.LineNumber, e.Message);
        }
        catch (Exception e) when (e is IOException && !KeptFile.MeansHeld(e))
        {
            faults.Add(file, 0, $"the file can't be read: {e.Message}");
        }
        return null;
    }

    static Element Read(XmlReader reader, ContentFile file)
    {
        var lines = (IXmlLineInfo)reader;
        var open = new Stack<Element>();
        while (reader.Read())
        {
            switch (reader.NodeType)
            {
                case XmlNodeType.Element:
                    if (open.Count == Deepest) throw new XmlException($"elements lie more than {Deepest} deep in each other.", null, lines.LineNumber, 1);
                    var element = new Element(file, lines.LineNumber, reader.Name);
                    if (open.TryPeek(out var parent)) parent.Children.Add(element);
                    bool empty = reader.IsEmptyElement;
                    while (reader.MoveToNextAttribute()) element.Attributes.Add(new Entry(reader.Name, reader.Value, lines.LineNumber));
                    if (!empty) open.Push(element);
                    else if (open.Count == 0) return element;
                    break;
                case XmlNodeType.EndElement:
                    var closed = open.Pop();
                    closed.Text = closed.Text.Trim();
                    if (open.Count == 0) return closed;
                    break;
                case XmlNodeType.Text or XmlNodeType.CDATA:
                    open.Peek().Text += reader.Value;
                    break;
            }
        }
        throw new XmlException("the file is empty");
    }

    /// <summary>Puts the values of parameters where the file names them in braces.</summary>
    public void Fill(IReadOnlyDictionary<string, string> parameters)
    {
        for (int i = 0; i < Attributes.Count; i++) Attributes[i] = Attributes[i] with { Value = Filled(Attributes[i].Value, parameters) };
        Text = Filled(Text, parameters);
        foreach (var child in Children) child.Fill(parameters);
    }

    static string Filled(string text, IReadOnlyDictionary<string, string> parameters)
    {
        if (!text.Contains('{')) return text;
        foreach (var (name, value) in parameters) text = text.Replace($"{{{name}}}", value);
        return text;
    }

    public static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
}
