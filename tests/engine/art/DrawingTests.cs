/*
 * Checks how SVG drawings are read, split into layers, drawn, cached on disk and refused when they
 * are faulty. The constructor makes a small content folder with one mood and one piece, and points
 * the static settings of Drawing at it; Dispose puts the old settings back. Load wraps some layers
 * in a 100 by 100 page and reads it, Show paints its visible layers onto one bitmap, and ColourAt
 * or Sign turns single pixels into names to compare. As those settings are shared by the whole
 * process, nothing else may draw while a test here has changed them.
 */
using System.Text.RegularExpressions;
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Small drawings in flat colours, so that single pixels tell what was drawn where.</summary>
public sealed class DrawingTests : IDisposable
{
    /// <summary>
    /// The # in the folder's name is on purpose: in a picture's path, # also parts the file from
    /// the piece, and the two must not be confused.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("zeza-art-C#-").FullName;
    /// <summary>
    /// Read as the object is made, before the constructor's body changes the settings, so that
    /// Dispose can put them back.
    /// </summary>
    readonly (string Content, string? Cache) usual = (Drawing.ContentFolder, Drawing.CacheFolder);

    /// <summary>
    /// The cache is off unless a test turns it on. The piece frame is 40 by 40, with a border of 10
    /// in its own colour main, which is red unless a user gives another, around a leaf middle.
    /// </summary>
    public DrawingTests()
    {
        (Drawing.ContentFolder, Drawing.CacheFolder) = (folder, null);
        // Pure colours, so that a drawn pixel can be told by ColourAt and Sign.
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

    /// <summary>
    /// Settings go back first, so that Drawing no longer points to the folder when it is deleted.
    /// </summary>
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
            <g id="words"><g id="t-title" box="5 6 70 8" size="24"><path d="M0 0H9"/></g><g id="t-name"><path d="M0 0H9" fill="$leaf"/></g></g>
            """);

        Assert.Equal(["back", "desk", "key", "words"], drawing.Layers.Select(l => l.Id));
        // The red path comes after drawer and has to cover it, so it can't be drawn with desk's
        // first path. It gets a nameless layer of its own.
        Assert.Equal(["drawer", ""], drawing.Find("desk")!.Children.Select(l => l.Id));
        Assert.Equal(["key"], drawing.AllLayers.Where(l => l.Hidden).Select(l => l.Id));
        Assert.Equal("5 6 70 8", drawing.Find("t-title")!.Attributes["box"]);
        // The group t-name has no colour itself. It takes the one of the path inside it, where it
        // was written as a fill.
        Assert.Equal("$leaf", drawing.Find("t-name")!.Attributes["stroke"]);
        // The path begins at 0,0. The inner group moves it by 10,10 and desk by another 10,0, so
        // drawer begins at 20,10.
        Assert.Equal(new SKRect(20, 10, 50, 40), drawing.Find("drawer")!.Body);

        using var picture = Show(drawing, 2);
        // At 35,25 the red path lies over drawer, and at 85,85 the back shows because key is
        // hidden. Coordinates are doubled as the picture has two pixels to a unit.
        foreach (var (x, y, colour) in new[] { (5, 5, "red"), (15, 5, "leaf"), (25, 15, "water"), (35, 25, "red"), (85, 85, "red") })
            Assert.Equal((x, y, colour), (x, y, ColourAt(picture, x * 2, y * 2)));
    }

    [Fact]
    public void A_piece_is_found_by_its_path_whatever_the_folder_is_called()
    {
        using var test = new TestStage(contentFolder: folder);
        // A plain picture beside the drawings, 40 by 40 pixels, to show that files without a piece
        // are found the same way.
        File.WriteAllBytes(Path.Combine(folder, "art", "door.png"), Drawing.LoadPiece(Path.Combine(folder, "art/kit/boxes.svg"), "frame").Layers[0].Render(1)!.Image.Encode().ToArray());
        // Once as a path within the content folder, once as a full path, which has the folder's
        // own # in it.
        foreach (string start in new[] { "", folder + "/" })
        {
            Assert.Equal(new Vec(40, 40), test.Stage.Images.Load(start + "art/kit/boxes.svg#frame").Size);
            Assert.Equal(new Vec(40, 40), test.Stage.Images.Load(start + "art/door.png").Size);
        }
    }

    /// <summary>What is seen at four times four places: R, G, B for red, leaf and water, K and W for black and white, small where it is half clear.</summary>
    [Theory]
    [InlineData("""<rect x="25" y="0" width="50" height="75" fill="$red"/>""", ".RR. .RR. .RR. ....")]
    [InlineData("""<rect width="100" height="100" rx="50" fill="$red"/>""", ".RR. RRRR RRRR .RR.")]
    [InlineData("""<circle cx="75" cy="25" r="25" fill="$red"/>""", "..RR ..RR .... ....")]
    [InlineData("""<ellipse cx="50" cy="75" rx="50" ry="16" fill="$red"/>""", ".... .... .RR. .RR.")]
    [InlineData("""<line x1="0" y1="12" x2="75" y2="12" stroke="$red" stroke-width="10"/>""", "RRR. .... .... ....")]
    [InlineData("""<line x1="0" y1="12" x2="75" y2="12" stroke="$red" stroke-width="40" stroke-linecap="square"/>""", "RRRR .... .... ....")]
    [InlineData("""<line x1="0" y1="37" x2="100" y2="37" stroke="$red" stroke-width="9" stroke-dasharray="25 25"/>""", ".... R.R. .... ....")]
    [InlineData("""<polyline points="12,0 12,87 100,87" fill="none" stroke="$red" stroke-width="9"/>""", "R... R... R... RRRR")]
    [InlineData("""<polygon points="0,-5 105,100 0,100" fill="$red"/>""", "R... RR.. RRR. RRRR")]
    [InlineData("""<path d="M0 0H100V100H0ZM25 25H75V75H25Z" fill="$red" fill-rule="evenodd"/>""", "RRRR R..R R..R RRRR")]
    [InlineData("""<g transform="translate(50 25)"><rect width="25" height="50" fill="$red"/></g>""", ".... ..R. ..R. ....")]
    [InlineData("""<g transform="translate(25) scale(2 3)"><rect width="25" height="25" fill="$red"/></g>""", ".RR. .RR. .RR. ....")]
    [InlineData("""<rect width="50" height="25" transform="rotate(90 50 50)" fill="$red"/>""", "...R ...R .... ....")]
    [InlineData("""<rect x="-10" width="20" height="100" transform="skewX(45)" fill="$red"/>""", "R... .R.. ..R. ...R")]
    [InlineData("""<rect y="-10" width="100" height="20" transform="skewY(45)" fill="$red"/>""", "R... .R.. ..R. ...R")]
    [InlineData("""<rect width="25" height="50" transform="matrix(0 1 2 0 0 50)" fill="$red"/>""", ".... .... RRRR ....")]
    [InlineData("""<defs><clipPath id="c"><rect y="50" width="50" height="50"/></clipPath></defs><g clip-path="url(#c)"><rect width="100" height="100" fill="$red"/></g>""", ".... .... RR.. RR..")]
    [InlineData("""<g opacity=".5"><rect width="100" height="50" fill="$red"/><rect width="50" height="100" fill="$leaf"/></g>""", "ggrr ggrr gg.. gg..")]
    [InlineData("""<rect width="100" height="100" fill="$red"/><g display="none"><rect width="50" height="50" fill="$leaf"/></g>""", "RRRR RRRR RRRR RRRR")]
    [InlineData("""<rect width="50" height="50" fill="$water/50"/><rect x="50" width="50" height="50" fill="$red+9"/><rect y="50" width="50" height="50" fill="$red-9"/>""", "bbWW bbWW KK.. KK..")]
    [InlineData("""<rect width="100" height="100" fill="down $red $water"/>""", "RRRR RRRR BBBB BBBB")]
    [InlineData("""<rect width="100" height="100" fill="up $red $water@50 $water"/>""", "BBBB BBBB BBBB RRRR")]
    [InlineData("""<rect width="100" height="100" fill="right $red $red@50 $water@55"/>""", "RRBB RRBB RRBB RRBB")]
    [InlineData("""<rect width="100" height="100" fill="left $red $water"/>""", "BBRR BBRR BBRR BBRR")]
    [InlineData("""<rect width="100" height="100" fill="round $red $water"/>""", "BBBB BRRB BRRB BBBB")]
    [InlineData("""<rect width="100" height="100" fill="glow $red"/>""", ".... .rr. .rr. ....")]
    [InlineData("""<rect x="12.5" y="12.5" width="75" height="75" fill="$red" ink="9"/>""", "KKKK KRRK KRRK KKKK")]
    [InlineData("""<use href="/art/kit/boxes.svg#frame" x="50" y="50" width="50" height="50" main="$water"/>""", ".... .... ..GG ..GG")]
    public void Each_kind_of_shape_is_drawn_where_and_as_it_is_written(string shape, string seen)
    {
        // One pixel to a unit, so Places can be used as pixels. The first case covers 25 to 75
        // across and 0 to 75 down: columns 37 and 62 are red in the upper three rows, hence ".RR.
        // .RR. .RR. ....".
        using var picture = Show(Load($"""<g id="a">{shape}</g>"""), 1);
        var rows = from y in Places select string.Concat(from x in Places select Sign(picture.GetPixel(x, y)));
        Assert.Equal(seen, string.Join(' ', rows));
    }

    /// <summary>
    /// About the middle of each quarter of the page, away from the edges at 25, 50 and 75 where
    /// pixels may be blended.
    /// </summary>
    static readonly int[] Places = [12, 37, 62, 87];

    /// <summary>
    /// Alpha is judged first: under 40 is empty, over 215 is a capital, and between them a small
    /// letter. A group at half opacity has an alpha near 127, so its red reads as r. Where leaf
    /// covers red inside that group it reads g, because the group is blended as one.
    /// </summary>
    static char Sign(SKColor pixel)
    {
        if (pixel.Alpha < 40) return '.';
        char sign = (pixel.Red > 127, pixel.Green > 127, pixel.Blue > 127) switch
        {
            (true, false, false) => 'R', (false, true, false) => 'G', (false, false, true) => 'B',
            (false, false, false) => 'K', (true, true, true) => 'W', _ => '?'
        };
        return pixel.Alpha > 215 ? sign : char.ToLowerInvariant(sign);
    }

    [Fact]
    public void However_deep_its_layers_lie_a_drawing_looks_as_if_it_had_only_one()
    {
        const string layers = """
            <g id="room" transform="translate(5 0)">
              <path d="M0 0H90V90H0Z" fill="$red"/>
              <g transform="scale(2)" opacity=".6">
                <path d="M0 0H10V10H0Z" fill="$leaf"/>
                <g id="desk"><path d="M12 0H22V10H12Z" fill="$leaf"/><g id="lid" transform="rotate(20)"><path d="M20 2H30V9H20Z" fill="$water"/></g></g>
                <path d="M0 12H10V22H0Z" fill="$water"/>
              </g>
              <path d="M10 10H50V30H10Z" fill="$leaf"/>
              <g id="lamp"><path d="M40 5H60V40H40Z" fill="$water"/></g>
              <path d="M50 20H70V50H50Z" fill="$red"/><path d="M60 0H70V10H60Z" fill="$leaf" display="none"/>
              <g><path d="M55 30H80V60H55Z" fill="$leaf"/></g>
              <g id="cat"><path d="M60 40H65V80H60Z" fill="$red"/></g>
            </g>
            """;
        using var layered = Show(Load(layers), 1);
        // Without their ids the inner groups are no longer layers, so the same shapes are drawn in
        // one go inside all. The outer picture is the measure for the layered one.
        using var whole = Show(Load($"""<g id="all">{Regex.Replace(layers, " id=\"\\w+\"", "")}</g>"""), 1);
        // A small difference is let through, since blending in several steps rounds differently
        // from blending in one.
        Assert.DoesNotContain(layered.Pixels.Zip(whole.Pixels), pair => Math.Abs(pair.First.Red - pair.Second.Red) + Math.Abs(pair.First.Green - pair.Second.Green) > 20);
    }

    /// <summary>
    /// The shadow reaches from 10 to 90 across and from 80 to 120 down, but is cut at the canvas
    /// edge, 100. The solid path is not cut and keeps its right edge at 120. Body leaves the shadow
    /// out, while the picture's box holds both: 110 by 80 units, which at three pixels each is 330
    /// by 240.
    /// </summary>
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

    /// <summary>
    /// Borders keep their width of 10 while the middle takes up the rest. At 60 by 90, plain
    /// scaling would make them 15 and 22.5 wide, and the point 11,11 would be red instead of leaf.
    /// </summary>
    [Theory]
    [InlineData(40, 40)]
    [InlineData(100, 20)]
    [InlineData(60, 90)]
    public void A_piece_is_stretched_between_its_borders(int width, int height)
    {
        int border = Math.Min(10, height / 2);
        using var piece = Drawing.LoadPiece(Path.Combine(folder, "art/kit/boxes.svg"), "frame", null, width, height).Layers[0].Render(1)!;
        // The same piece used on a page, in another colour. Water replaces red at the border, but
        // the middle stays leaf since it doesn't use main.
        string use = $"""<use href="/art/kit/boxes.svg#frame" x="5" y="5" width="{width}" height="{height}" main="$water"/>""";
        var used = Load($"""<g id="a">{use}</g>""");
        using var onPage = used.Layers[0].Render(1)!;

        foreach (var (picture, edge) in new[] { (piece, "red"), (onPage, "water") })
        {
            using var pixels = SKBitmap.FromImage(picture.Image);
            Assert.Equal((width, height), (pixels.Width, pixels.Height));
            Assert.Equal((edge, edge), (ColourAt(pixels, border - 2, height / 2), ColourAt(pixels, width - border + 1, height / 2)));
            Assert.Equal((edge, edge), (ColourAt(pixels, width / 2, border - 2), ColourAt(pixels, width / 2, height - border + 1)));
            // At a height of 20 the upper and lower borders meet and there is no middle to look
            // at.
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
        // Loading and drawing both happen inside, so a fault counts whichever of them finds it.
        var fault = Assert.Throws<DrawingException>(() => Load(layers).RenderAll(1));

        // The file named is the page, even where the missing piece belongs to boxes.svg.
        Assert.Equal((Path.Combine(folder, "levels", "a.svg"), line), (fault.File, fault.Line));
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void Pictures_on_disk_equal_fresh_ones_until_something_changes()
    {
        const string layers = """
            <g id="a"><use href="/art/kit/boxes.svg#frame"/><ellipse cx="50" cy="50" rx="40" ry="20" fill="glow $red/80"/></g>
            """;
        // Load writes the page anew each time with the same text, so a cached picture must be
        // recognised by more than the age of that file.
        byte[] Pixels() => Load(layers).Layers[0].Render(1.5f)!.Image.PeekPixels().GetPixelSpan().ToArray();
        byte[] fresh = Pixels();
        Drawing.CacheFolder = Path.Combine(folder, "cache");

        Assert.Equal(fresh, Pixels());
        string file = Assert.Single(Directory.GetFiles(Drawing.CacheFolder));
        var written = File.GetLastWriteTimeUtc(file);
        // The first call with a cache folder stores the picture, and this one must use it. The
        // unchanged write time shows that it wasn't stored again.
        Assert.Equal(fresh, Pixels());
        Assert.Equal(written, File.GetLastWriteTimeUtc(file));

        byte[] bytes = File.ReadAllBytes(file);
        // Flips the lowest bit of one byte at 40 places spread over the file. The last place is
        // 40/41 of the length, so the index stays inside.
        var flipped = Enumerable.Range(1, 40).Select(i => bytes.Length * i / 41).Select(at => (byte[])[.. bytes[..at], (byte)(bytes[at] ^ 1), .. bytes[(at + 1)..]]);
        // After the flipped files come an empty one, one cut in half and one whose last nine bytes
        // are zero. Each has to be noticed and drawn afresh, not shown or thrown on.
        foreach (byte[] damaged in flipped.Concat([[], bytes[..(bytes.Length / 2)], [.. bytes[..^9], .. new byte[9]]]))
        {
            File.WriteAllBytes(file, damaged);
            Assert.Equal(fresh, Pixels());
        }

        File.Delete(file);
        // A folder in the file's place can neither be read nor overwritten. The picture must still
        // come out, and no half-written file may be left beside it.
        Directory.CreateDirectory(file);
        Assert.Equal(fresh, Pixels());
        Assert.Empty(Directory.GetFiles(Drawing.CacheFolder));

        string kit = Path.Combine(folder, "art/kit/boxes.svg");
        // The page itself stays the same. Only the piece it borrows changes, and that alone must
        // make the stored picture invalid.
        File.WriteAllText(kit, File.ReadAllText(kit).Replace("$leaf", "$water"));
        Assert.NotEqual(fresh, Pixels());
    }

    [Fact]
    public void What_was_measured_when_the_game_was_published_isnt_measured_again()
    {
        Drawing.CacheFolder = Path.Combine(folder, "cache");
        var body = Load("""<g id="a"><use href="/art/kit/boxes.svg#frame"/></g>""").Layers[0].Body;
        Drawing.KeepMeasures();
        // From here on, a new measurement would show itself by creating this folder.
        Drawing.CacheFolder = Path.Combine(folder, "other");

        // The same text at another place has to find the same kept measure, so measures can't go
        // by path. The piece is still found there because its address begins with a slash and
        // counts from the content folder.
        Write("elsewhere/levels/a.svg", File.ReadAllText(Path.Combine(folder, "levels/a.svg")));
        foreach (string place in new[] { "levels/a.svg", "elsewhere/levels/a.svg" }) Assert.Equal(body, Drawing.Load(Path.Combine(folder, place)).Layers[0].Body);
        Assert.False(Directory.Exists(Drawing.CacheFolder));
        Drawing.KeepMeasures(); // Publishing again finds nothing new.

        // The same file name with other contents must be measured anew.
        Assert.NotEqual(body, Load("""<g id="a"><path d="M0 0H10V10H0Z" fill="$red"/></g>""").Layers[0].Body);
    }

    /// <summary>
    /// The two files borrow from each other, a from b and b from a, though no piece contains
    /// itself. Following whole files instead of pieces would go round in a circle. The different
    /// bodies show that neither gets the other's picture.
    /// </summary>
    [Fact]
    public void Drawings_that_borrow_from_each_other_keep_their_own_pictures_on_disk()
    {
        Drawing.CacheFolder = Path.Combine(folder, "cache");
        // Has to be there before Load, because the page written then borrows from it.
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

    /// <summary>
    /// Layers are painted in the order of AllLayers, later ones over earlier ones. A layer without
    /// a picture is passed over. The canvas is scaled because each picture's box is in units of the
    /// drawing, not in pixels. The caller disposes of the bitmap.
    /// </summary>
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

    /// <summary>
    /// A blended or unexpected colour is given back as its own text, so that a failed comparison
    /// tells what was there.
    /// </summary>
    static string ColourAt(SKBitmap picture, int x, int y) => picture.GetPixel(x, y) switch
    {
        { Red: > 250, Green: < 5, Blue: < 5 } => "red",
        { Red: < 5, Green: > 250, Blue: < 5 } => "leaf",
        { Red: < 5, Green: < 5, Blue: > 250 } => "water",
        var other => other.ToString()
    };
}
