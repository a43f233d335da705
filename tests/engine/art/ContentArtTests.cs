/*
 * Loads each SVG file under the content folder's art, whole and piece by piece, and checks that it
 * can be drawn.
 */
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>The drawings that all levels and pages share.</summary>
public sealed class ContentArtTests
{
    static readonly string Art = Path.Combine(new StageOptions().ContentFolder, "art");

    public static TheoryData<string> Files =>
        [.. Directory.GetFiles(Art, "*.svg", SearchOption.AllDirectories).Select(f => Path.GetRelativePath(Art, f)).Order()];

    [Theory]
    [MemberData(nameof(Files))]
    public void Every_layer_and_every_piece_can_be_drawn(string name)
    {
        // Without a cache folder, no picture from an earlier run can stand in for a drawing.
        Drawing.CacheFolder = null;
        string file = Path.Combine(Art, name);
        var drawings = Drawing.PiecesOf(file).Select(id => Drawing.LoadPiece(file, id)).Prepend(Drawing.Load(file)).ToList();

        Assert.All(drawings, drawing => Assert.Empty(drawing.Check()));
        // The whole drawing comes first and is skipped.
        Assert.All(drawings.Skip(1), piece => Assert.False(piece.Layers[0].Bounds.IsEmpty));
    }
}
