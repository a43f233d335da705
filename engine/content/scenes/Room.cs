namespace Zeza.Engine.SceneFiles;

/// <summary>How much one file may become by what it takes in and copies: a few lines can name each other until they fill any memory.</summary>
/// <remarks>The largest scenes of the game take a tenth of it.</remarks>
internal sealed class Room
{
    const int MostElements = 30_000, MostLetters = 2_000_000, MostObjects = 10_000, LongestValue = 1000;

    int elements, letters, objects;

    /// <summary>Counts a file that was taken in, its parameters filled. May be called on any thread.</summary>
    public void Take(Element root)
    {
        lock (this) Count(root);
        if (elements > MostElements || letters > MostLetters) throw Refused(root, "the files taken in become too many");
    }

    /// <summary>Counts an object.</summary>
    public void TakeObject(Element at)
    {
        if (++objects > MostObjects) throw Refused(at, $"there are more than {MostObjects} objects");
    }

    /// <summary>The value of a parameter, which may be written many times.</summary>
    public static string Checked(string value, Element include) =>
        value.Length <= LongestValue ? value : throw Refused(include, $"a parameter has more than {LongestValue} letters");

    void Count(Element element)
    {
        elements++;
        letters += element.Text.Length;
        foreach (var attribute in element.Attributes) letters += attribute.Value.Length;
        foreach (var child in element.Children) Count(child);
    }

    static SceneException Refused(Element at, string fault) => new([new SceneFault(at.File.Shown, at.Line, fault)]);
}
