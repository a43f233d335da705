namespace Zeza.Engine;

/// <summary>Makes the images of a run and keeps them as sharp as its window.</summary>
public sealed class Images
{
    internal Images() { }

    /// <summary>How many pixels a canvas unit takes at present.</summary>
    public float Resolution { get; private set; } = 1.5f;

    /// <summary>One image for each layer of a drawing that has something to show. May be called on any thread.</summary>
    public IReadOnlyDictionary<DrawingLayer, Image> Of(Drawing drawing) => throw new NotImplementedException();

    /// <summary>A picture file (PNG, JPEG) or a piece of a drawing ("items.svg#lamp"), by its path in the content folder; loaded once.</summary>
    public Image Load(string path) => throw new NotImplementedException();

    /// <summary>A picture that came as the bytes of a PNG or JPEG file; a damaged one gives a visible placeholder and a line in the log.</summary>
    public Image Read(byte[] file, string name = "bytes") => throw new NotImplementedException();
}
