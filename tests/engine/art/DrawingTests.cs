using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Small drawings in flat colours, so that single pixels tell what was drawn where.</summary>
public sealed class DrawingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-art-C#-").FullName;
    readonly (string Content, string? Cache) usual = (Drawing.ContentFolder, Drawing.CacheFolder);

    public DrawingTests()
    {
        (Drawing.ContentFolder, Drawing.CacheFolder) = (folder, null);
        Write("art/kit/moods.xml", """
            <moods><mood id="cellar" ink="#000000" shade="#000000" light="#ffffff" red="#ff0000" leaf="#00ff00" water="#0000ff"/></moods>
            """);
        Write("art/kit/signs.svg", "<svg/>");
        Write("art/kit/boxes.svg", """
            <svg xmlns="http://www.w3.org/2000/svg">
            <symbol id="frame" viewBox="0 0 40 40" slice="10 10 10 10" main="$red">
              <g ink="0" rim="0" wobble="0"><path d="M0 0H40V40H0Z" fill="$main"/><path d="M10 10H30V30H10Z" fill="$leaf"/></g>
            </symbol>
            </svg>
            """);
    }

    public void Dispose()
    {
        (Drawing.ContentFolder, Drawing.CacheFolder) = usual;
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Layers_drawn_in_their_order_give_the_whole()
    {
        var drawing = Load("""
            <g id="back"><path d="M0 0H100V100H0Z" fill="$red"/></g>
            <g id="desk" transform="translate(10 0)">
              <path d="M0 0H60V60H0Z" fill="$leaf"/>
              <g transform="translate(10 10)"><g id="drawer"><path d="M0 0H30V30H0Z" fill="$water"/></g></g>
              <path d="M20 20H30V30H20Z" fill="$red"/>
            </g>
            <g id="key" display="none"><path d="M80 80H90V90H80Z" fill="$water"/></g>
            <g id="words"><g id="t-title" box="5 6 70 8" size="24"><path d="M0 0H9"/></g></g>
            """);

        Assert.Equal(["back", "desk", "key", "words"], drawing.Layers.Select(l => l.Id));
        Assert.Equal(["drawer", ""], drawing.Find("desk")!.Children.Select(l => l.Id));
        Assert.Equal(["key"], drawing.AllLayers.Where(l => l.Hidden).Select(l => l.Id));
        Assert.Equal("5 6 70 8", drawing.Find("t-title")!.Attributes["box"]);
        Assert.Equal(new SKRect(20, 10, 50, 40), drawing.Find("drawer")!.Body);

        using var picture = Show(drawing, 2);
        foreach (var (x, y, colour) in new[] { (5, 5, "red"), (15, 5, "leaf"), (25, 15, "water"), (35, 25, "red"), (85, 85, "red") })
            Assert.Equal((x, y, colour), (x, y, ColourAt(picture, x * 2, y * 2)));
    }

    [Fact]
    public void A_piece_is_found_by_its_path_whatever_the_folder_is_called()
    {
        using var test = new TestStage(contentFolder: folder);
        File.WriteAllBytes(Path.Combine(folder, "art", "door.png"), Drawing.LoadPiece(Path.Combine(folder, "art/kit/boxes.svg"), "frame").Layers[0].Render(1)!.Image.Encode().ToArray());
        foreach (string start in new[] { "", folder + "/" })
        {
            Assert.Equal(new Vec(40, 40), test.Stage.Images.Load(start + "art/kit/boxes.svg#frame").Size);
            Assert.Equal(new Vec(40, 40), test.Stage.Images.Load(start + "art/door.png").Size);
        }
    }

    [Fact]
    public void A_layer_is_cropped_to_its_things_and_light_ends_at_the_canvas()
    {
        var drawing = Load("""
            <g id="thing"><path d="M90 20H120V40H90Z" fill="$leaf"/><ellipse cx="50" cy="100" rx="40" ry="20" fill="shadow"/></g>
            """);
        var thing = drawing.Layers[0];
        using var picture = thing.Render(3)!;

        Assert.Equal(new SKRect(90, 20, 120, 40), thing.Body);
        Assert.Equal(new SKRect(10, 20, 120, 100), picture.Box);
        Assert.Equal((330, 240), (picture.Image.Width, picture.Image.Height));
    }

    [Theory]
    [InlineData(40, 40)]
    [InlineData(100, 20)]
    [InlineData(60, 90)]
    public void A_piece_is_stretched_between_its_borders(int width, int height)
    {
        int border = Math.Min(10, height / 2);
        using var piece = Drawing.LoadPiece(Path.Combine(folder, "art/kit/boxes.svg"), "frame", null, width, height).Layers[0].Render(1)!;
        string use = $"""<use href="/art/kit/boxes.svg#frame" x="5" y="5" width="{width}" height="{height}" main="$water"/>""";
        var used = Load($"""<g id="a">{use}</g>""");
        using var onPage = used.Layers[0].Render(1)!;

        foreach (var (picture, edge) in new[] { (piece, "red"), (onPage, "water") })
        {
            using var pixels = SKBitmap.FromImage(picture.Image);
            Assert.Equal((width, height), (pixels.Width, pixels.Height));
            Assert.Equal((edge, edge), (ColourAt(pixels, border - 2, height / 2), ColourAt(pixels, width - border + 1, height / 2)));
            Assert.Equal((edge, edge), (ColourAt(pixels, width / 2, border - 2), ColourAt(pixels, width / 2, height - border + 1)));
            if (height > 2 * border) Assert.Equal("leaf", ColourAt(pixels, border + 1, border + 1));
        }
    }

    [Theory]
    [InlineData("""<g id="a"><path d="M0 0H9" fill="$gold"/></g>""", 3, "colour '$gold' is not known")]
    [InlineData("""<g id="a"><path d="M0 0H9" fill="glow "/></g>""", 3, "needs one colour")]
    [InlineData("""<g id="a"><path d="M0 0H9" texture="brik 9"/></g>""", 3, "expected brick")]
    [InlineData("""<g id="a"><path d="M0 0H9" textur="brick 9"/></g>""", 3, "<path> knows no textur")]
    [InlineData("""<g id="a"><use href="/art/kit/boxes.svg#frame" trim="$leaf"/></g>""", 3, "own colours are main")]
    [InlineData("""<g id="a"><circle r="1O"/></g>""", 3, "expected a number")]
    [InlineData("""<g id="a"><path d="M0 0Hx"/></g>""", 3, "path data")]
    [InlineData("<g id=\"a\">\n<use href=\"/art/kit/boxes.svg#box\"/></g>", 4, "boxes.svg has no piece 'box'")]
    [InlineData("""<g id="a"><use href="none.svg#box"/></g>""", 3, "a file that is not there")]
    [InlineData("""<g id="a"><text>hello</text></g>""", 3, "<text> can't be drawn")]
    [InlineData("""<path d="M0 0H9"/>""", 3, "outside of the layers")]
    [InlineData("<g id=\"a\"/>\n<g id=\"a\"/>", 4, "two layers are called 'a'")]
    [InlineData("<g id=\"a\">", 4, "end tag")]
    public void A_fault_is_told_with_its_line_and_what_was_expected(string layers, int line, string message)
    {
        var fault = Assert.Throws<DrawingException>(() => Load(layers).RenderAll(1));

        Assert.Equal((Path.Combine(folder, "levels", "a.svg"), line), (fault.File, fault.Line));
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void Pictures_on_disk_equal_fresh_ones_until_something_changes()
    {
        const string layers = """
            <g id="a"><use href="/art/kit/boxes.svg#frame"/><ellipse cx="50" cy="50" rx="40" ry="20" fill="glow $red/80"/></g>
            """;
        byte[] Pixels() => Load(layers).Layers[0].Render(1.5f)!.Image.PeekPixels().GetPixelSpan().ToArray();
        byte[] fresh = Pixels();
        Drawing.CacheFolder = Path.Combine(folder, "cache");

        Assert.Equal(fresh, Pixels());
        string file = Assert.Single(Directory.GetFiles(Drawing.CacheFolder));
        var written = File.GetLastWriteTimeUtc(file);
        Assert.Equal(fresh, Pixels());
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));

        byte[] bytes = File.ReadAllBytes(file);
        var flipped = Enumerable.Range(1, 40).Select(i => bytes.Length * i / 41).Select(at => (byte[])[.. bytes[..at], (byte)(bytes[at] ^ 1), .. bytes[(at + 1)..]]);
        foreach (byte[] damaged in flipped.Concat([[], bytes[..(bytes.Length / 2)], [.. bytes[..^9], .. new byte[9]]]))
        {
            File.WriteAllBytes(file, damaged);
            Assert.Equal(fresh, Pixels());
        }

        File.Delete(file);
        Directory.CreateDirectory(file);
        Assert.Equal(fresh, Pixels());
        Assert.Empty(Directory.GetFiles(Drawing.CacheFolder));

        string kit = Path.Combine(folder, "art/kit/boxes.svg");
        File.WriteAllText(kit, File.ReadAllText(kit).Replace("$leaf", "$water"));
        Assert.NotEqual(fresh, Pixels());
    }

    [Fact]
    public void Drawings_that_borrow_from_each_other_keep_their_own_pictures_on_disk()
    {
        Drawing.CacheFolder = Path.Combine(folder, "cache");
        Write("levels/b.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" mood="cellar" ink="0" rim="0" wobble="0">
            <g id="near"><path d="M50 50H90V90H50Z" fill="$leaf"/></g><g id="far"><use href="a.svg#room"/></g>
            </svg>
            """);
        var room = Load("""<g id="room"><path d="M0 0H10V10H0Z" fill="$red"/></g><g id="small"><use href="b.svg#near"/></g>""");

        Assert.Equal(new SKRect(0, 0, 10, 10), room.Layers[0].Body);
        Assert.Equal(new SKRect(50, 50, 90, 90), Drawing.Load(Path.Combine(folder, "levels/b.svg")).Layers[0].Body);
    }

    Drawing Load(string layers)
    {
        Write("levels/a.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100"
              mood="cellar" ink="0" rim="0" wobble="0">
            {layers}
            </svg>
            """);
        return Drawing.Load(Path.Combine(folder, "levels/a.svg"));
    }

    void Write(string name, string text)
    {
        string file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    static SKBitmap Show(Drawing drawing, float pixelsPerUnit)
    {
        var pictures = drawing.RenderAll(pixelsPerUnit);
        var shown = new SKBitmap((int)(drawing.Box.Width * pixelsPerUnit), (int)(drawing.Box.Height * pixelsPerUnit));
        using var canvas = new SKCanvas(shown);
        canvas.Scale(pixelsPerUnit);
        foreach (var layer in drawing.AllLayers.Where(l => !l.Hidden))
            if (pictures.TryGetValue(layer, out var picture)) canvas.DrawImage(picture.Image, picture.Box, SKSamplingOptions.Default);
        return shown;
    }

    static string ColourAt(SKBitmap picture, int x, int y) => picture.GetPixel(x, y) switch
    {
        { Red: > 250, Green: < 5, Blue: < 5 } => "red",
        { Red: < 5, Green: > 250, Blue: < 5 } => "leaf",
        { Red: < 5, Green: < 5, Blue: > 250 } => "water",
        var other => other.ToString()
    };
}
