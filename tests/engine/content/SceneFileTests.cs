/*
 * Checks how content files become live objects: scenes with includes, templates and their copies,
 * drawings, animation clips, data files and downloaded copies, and which faults are told when a
 * file is wrong. Write puts files into a temporary content folder that the test stage reads; Open
 * wraps its text in a scene, saves it as test.scene and loads it. Tests then compare the objects,
 * often found by id, with what was written. Files that a scene draws on must be written before it
 * is opened, and each Open replaces the test.scene of an earlier call.
 */
using Zeza.Engine;

namespace Zeza.Tests.Content;

public sealed class SceneFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("zeza-content-").FullName;
    readonly TestStage test;

    /// <summary>
    /// The separator at the end leaves the path without a last name, for which Path.GetFileName
    /// gives an empty text; faults must still begin with the folder's name.
    /// </summary>
    public SceneFileTests() => test = new TestStage(contentFolder: folder + Path.DirectorySeparatorChar); // as shells complete it

    public void Dispose()
    {
        test.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    Scene Open(string content)
    {
        Write("scenes/test.scene", $"<scene>{content}</scene>");
        return test.Open("test");
    }

    void Write(string path, string text)
    {
        path = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    [Fact]
    public void A_scene_is_built_as_its_file_says()
    {
        // The parameter far has a default of 30 and lamp has none; the include below gives only
        // lamp, so the object is called lamp and stands at 30,0.
        Write("scenes/common/lamp.scene", """
            <scene>
              <param name="lamp"/><param name="far" value="30"/>
              <object id="{lamp}" at="{far},0"/>
            </scene>
            """);
        // The rows fill several lists side by side: each adds one entry to Places and one to
        // Points, and its as-name stands for its position. So b means 1, in Points.right as in
        // Start. References may point to what comes later, as #count, #lamp and #tile do.
        var scene = Open("""
            <object id="board" name="The board" at="10,-20.5" turn="-90" scale="2" tag="game" layer="3" order="5">
              <Board Mood="Wild" Path="0,0 1.5,2" Counter="#count" Start="b" First.Speaker="none" Tile="#tile">
                <row as="a" Places="#lamp" Points.right="b"/>
                <row as="b" Places="none" Points.left="a"/>
                <Lines Id="1"><Texts>Hello, you</Texts><Texts/><Faces>#lamp none</Faces></Lines>
                <Lines Id="2" Speaker=""/>
              </Board>
              <object id="count" hidden="true"><Counter/></object>
            </object>
            <include src="common/lamp.scene" lamp="lamp"/>
            <template id="tile"><Counter Total="4"/></template>
            """);

        var thing = scene.ById("board")!;
        // A turn of -90 is read back as 270, and a single number for scale counts for both
        // directions.
        Assert.Equal(("The board", new Vec(10, -20.5f), 270f, new Vec(2, 2), "game", 3, 5),
            (thing.Name, thing.At, thing.Turn, thing.Scale, thing.Tag, thing.Layer, thing.Order));
        var board = thing.Get<Board>()!;
        Assert.Equal(Board.Mode.Wild, board.Mood);
        Assert.Equal(2, board.Speed);
        Assert.Equal([Vec.Zero, new Vec(1.5f, 2)], board.Path);
        Assert.False(board.Counter!.Object.Shown);
        // Row a sets right to b, which is 1, and row b sets left to a, which is 0; the sides not
        // given keep -1.
        Assert.Equal([(-1, 1), (0, -1)], board.Points.Select(p => (p.left, p.right)));
        Assert.Equal(["lamp", null], board.Places.Select(p => p?.Id));
        Assert.Equal(new Vec(30, 0), board.Places[0]!.At);
        Assert.Equal(1, board.Start);
        // The word none turns the Speaker into null, and Id keeps its 7: the file fills the record
        // already there, since First has no setter.
        Assert.Equal((7, null), (board.First.Id, board.First.Speaker));
        Assert.Equal(["nobody", ""], board.Lines.Select(l => l.Speaker));
        Assert.Equal(["Hello, you", ""], board.Lines[0].Texts);
        Assert.Equal(["lamp", null], board.Lines[0].Faces.Select(f => f?.Id));
        Assert.Equal(4, board.Tile!.Copy<Counter>(thing).Total);
    }

    [Fact]
    public void Events_call_what_the_file_binds_in_its_order()
    {
        // Fail throws in the middle of the list; the calls bound after it must still run, so the
        // error is logged and not passed on.
        LoggedErrors.Expect("on purpose");
        // The semicolon inside quotes belongs to the text and ends no call. Where the component's
        // name is left out, as in #count.Add, the operation is looked for on the object.
        var scene = Open("""
            <object id="board">
              <Board OnScore="#count.Add(value); #count.Add(2); #count.Add(0.5); #count.Add('a; b'); #count.Counter.Fail(); #count.PipeTurned();
                              #count.Look(#board); #count.Counter.Total = value; #box.hide(); #box.Counter.On = false">
                <Lines OnDone="#count.Look(none)"/>
              </Board>
            </object>
            <object id="count" hidden="true"><Counter/></object>
            <object id="box"><Counter/></object>
            """);
        var board = scene.ById("board")!.Get<Board>()!;
        board.OnScore.Raise(12);
        board.Lines[0].OnDone.Raise();

        var counter = scene.ById("count")!.Get<Counter>()!;
        // The word value carries the raised 12 and picks the overload for int. The last entry has
        // nothing after "look " because none arrives as null, and it comes last because OnDone is
        // raised after OnScore.
        Assert.Equal(["int 12", "int 2", "float 0.5", "text a; b False", "pipe", "look board", "look "], counter.Calls);
        Assert.Equal(12, counter.Total);
        Assert.False(scene.ById("box")!.Shown);
        Assert.False(scene.ById("box")!.Get<Counter>()!.On);
    }

    [Fact]
    public void Copies_of_a_template_differ_where_the_file_says()
    {
        Write("templates/Game Manager/Tile.template", """
            <template size="80,80">
              <Board Counter="#lock"/>
              <object id="lock" turn="5"><Counter Total="1"/></object>
            </template>
            """);
        var scene = Open("""
            <template id="pair"><copy id="one" of="Game Manager/Tile"/><copy id="two" of="Game Manager/Tile"/></template>
            <copy of="pair" id="first"/>
            <copy of="pair" id="second" at="100,0">
              <set on="one" Board.Speed="9"/>
              <object id="extra"/>
            </copy>
            <copy of="Game Manager/Tile" id="tile"><set on="lock" hidden="true" turn="12"><Counter Total="3"/></set></copy>
            <object id="board"><Board Places="#second/extra #tile/lock" Counter="#tile/lock"/></object>
            """);

        // The first name is a root of the scene and the rest a path below it: second/one/lock
        // looks in second for one/lock. The path needs a slash, as a bare root would be looked for
        // within itself.
        SceneObject Find(string path) => scene.Roots.Single(r => r.Id == path.Split('/')[0]).Find(path[(path.IndexOf('/') + 1)..])!;
        // A set changes a part inside this one copy: second/one gets a Speed of 9, while
        // second/two stays at 2.
        Assert.Equal((2, 9), (Find("second/two").Get<Board>()!.Speed, Find("second/one").Get<Board>()!.Speed));
        // Each copy's #lock has to lead to the lock in the same copy, not to that of a sibling or
        // of the template.
        Assert.Same(Find("second/one/lock"), Find("second/one").Get<Board>()!.Counter!.Object);
        // The set wins over the template: the turn is 12 in place of 5, and Total 3 in place of 1.
        Assert.Equal((12, false, 3), (Find("tile/lock").Turn, Find("tile/lock").Shown, Find("tile/lock").Get<Counter>()!.Total));
        var board = scene.ById("board")!.Get<Board>()!;
        Assert.Equal([Find("second/extra"), Find("tile/lock")], board.Places);

        // A copy made by code shows the template's own turn of 5, so the set in the scene has left
        // the template as it was.
        var copy = test.Stage.Content.Template("Game Manager/Tile").Copy(board.Object);
        Assert.Same(copy.Find("lock"), copy.Get<Board>()!.Counter!.Object);
        Assert.Equal((5, new Vec(80, 80)), (copy.Find("lock")!.Turn, copy.Size));
    }

    /// <summary>
    /// Puts the layers on a page of 1280 by 720 whose first layer, back, covers it whole, and
    /// writes the mood that the drawing names. Colours such as $iron are taken from that mood.
    /// </summary>
    void WriteDrawing(string path, string layers)
    {
        Write("art/kit/moods.xml", "<moods><mood id='cellar' ink='#000000' light='#ffffff' shade='#101010' iron='#404040'/></moods>");
        Write("art/kit/signs.svg", "<svg xmlns='http://www.w3.org/2000/svg'/>");
        Write(path, $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1280 720" mood="cellar" ink="0" rim="0">
            <g id="back"><rect width="1280" height="720" fill="#203040"/></g>{layers}</svg>
            """);
    }

    // Lines are drawn as by hand, never quite where they are written.
    static void Near((float X, float Y, float Width, float Height) expected, SceneObject thing) =>
        Assert.True(Vec.Distance(new Vec(expected.X, expected.Y), thing.At) < 2 && Vec.Distance(new Vec(expected.Width, expected.Height), thing.Size) < 4,
            $"{thing}: {thing.At}, {thing.Size}");

    [Fact]
    public void Layers_of_a_drawing_are_objects_where_they_were_drawn()
    {
        // Places are measured from the middle of the page, up being positive, and inside a layer
        // from that layer's middle. The door's middle is at 790,360 on a page whose own is
        // 640,360, so it stands at 150,0. The knob's is 760,360, which makes -30,0 within the
        // door; the box of t-door has its middle at 790,220, which is 140 above the door's.
        WriteDrawing("art/room.svg", """
            <g id="door"><rect x="740" y="260" width="100" height="200" fill="#806040"/>
              <g id="knob" display="none"><rect x="750" y="350" width="20" height="20" fill="#c0a040"/></g>
              <rect x="760" y="300" width="10" height="10" fill="#c0a040"/></g>
            <g id="light"><rect width="1280" height="720" fill="#ffffff/80"/></g>
            <g id="words"><g id="t-door" box="740 200 100 40" size="18" align="left" stroke="$iron"/><g id="t-other" box="0 0 9 9"/></g>
            """);
        var scene = Open("""
            <object id="room" art="room.svg">
              <layer id="door" turn="5"><Counter Total="1"/><layer id="t-door" Label.Text="Open"/></layer>
              <object id="mouse" behind="light"/>
              <object id="board"><Board Places="#knob #room/door" Counter="#door"/></object>
            </object>
            """);

        var room = scene.ById("room")!;
        // The mouse goes in just before light and board goes to the end; words is not among them,
        // t-door having moved into the door.
        Assert.Equal(["back", "door", "mouse", "light", "board"], room.Children.Select(c => c.Id));
        Assert.Equal((Vec.Zero, new Vec(1280, 720)), (room.At, room.Size));
        var door = room.Find("door")!;
        Near((150, 0, 100, 200), door);
        Assert.Equal(5, door.Turn);
        // The rectangle drawn after the knob becomes an object of its own without an id, which
        // keeps it in front of the knob; its picture still counts as part of the door's.
        Assert.Equal(["knob", null, "t-door"], door.Children.Select(c => c.Id));
        Near((-30, 0, 20, 20), door.Find("knob")!);
        Assert.False(door.Find("knob")!.Shown);
        Assert.Same(door.Get<Picture>(), door.Children[1].Get<Picture>()!.PartOf);
        var label = door.Find("t-door")!.Get<Label>()!;
        Assert.Equal(("Open", 18, TextAlign.Left, new Colour(0.25098f, 0.25098f, 0.25098f)), (label.Text, label.FontSize, label.Align, label.Colour));
        Near((0, 140, 100, 40), label.Object);
        Assert.Equal([door.Find("knob"), door], room.Find("board")!.Get<Board>()!.Places);
        Assert.NotNull(new Finder(test.Stage).Reach(door)); // through the light
    }

    [Fact]
    public void Flat_drawings_are_grouped_and_their_rows_become_templates()
    {
        WriteDrawing("art/list.svg", """
            <g id="panel"><rect x="440" y="160" width="400" height="400" fill="#806040"/></g>
            <g id="row-1"><rect x="440" y="160" width="400" height="100" fill="#c0a040"/></g><g id="face-1"><rect x="450" y="190" width="40" height="40" fill="#806040"/></g>
            <g id="row-2"><rect x="440" y="260" width="400" height="100" fill="#c0a040"/></g><g id="face-2"><rect x="450" y="290" width="40" height="40" fill="#806040"/></g>
            <g id="close"><rect x="820" y="140" width="40" height="40" fill="#c0a040"/></g>
            """);
        // The attribute without leaves rows and faces out of the page, as they are to come from
        // the template. In the drawing face-1 lies beside row-1, not inside it; naming it as a
        // layer of the row takes it in.
        var scene = Open("""
            <template id="row" art="list.svg#row-1"><layer id="face-1"/></template>
            <object id="page" art="list.svg" without="row-* face-*">
              <object id="furniture"><layer id="panel"/><layer id="close"/></object>
              <object id="list"><Board Tile="#row"/></object>
            </object>
            """);
        var page = scene.ById("page")!;
        Assert.Equal(["back", "furniture", "list"], page.Children.Select(c => c.Id));
        Near((200, 200, 40, 40), page.Find("furniture/close")!);
        // The copy keeps its drawn place: the row's middle, 640,210, is 150 above the page's, and
        // the face's, 470,210, lies 170 to the left of the row's.
        var row = page.Find("list")!.Get<Board>()!.Tile!.Copy(page);
        Near((0, 150, 400, 100), row);
        Near((-170, 0, 40, 40), row.Children.Single());
    }

    [Fact]
    public void Clips_are_written_in_words()
    {
        // The trigger leads to open from shut as well as from open itself. Both steps at 0.1
        // concern dust: it is hidden and still gets its call.
        var scene = Open("""
            <object id="lid">
              <animator first="shut">
                <clip name="shut"/>
                <clip name="open" trigger="go" from="shut open">
                  <scale to="2" for="0.2" ease="Linear"/><hide of="#dust" at="0.1"/><call at="0.1" do="#dust.Add(1)"/>
                </clip>
              </animator>
            </object>
            <object id="dust"><Counter/></object>
            """);
        scene.ById("lid")!.Get<Animator>()!.Trigger("go");
        test.Play(0.5f);
        Assert.Equal(new Vec(2, 2), scene.ById("lid")!.Scale);
        Assert.False(scene.ById("dust")!.Shown);
        Assert.Equal(["int 1"], scene.ById("dust")!.Get<Counter>()!.Calls);
    }

    [Fact]
    public void Everything_in_the_content_folder_is_checked()
    {
        Write("levels/1/fine.scene", "<scene><object><Board Tones='low'/></object><object><Board Tones='low'/></object></scene>");
        Write("levels/2/fine.scene", "<scene/>");
        Write("data/low.data", "<Tones Notes='1 2' Bell='bell'/>");
        Write("data/high.data", "<Tones Notes='1 x'/>");
        Write("templates/bell.template", "<template><Board Speed='-1'/></template>");

        Assert.Equal(["data/high.data(1)", "levels/2/fine.scene(1)", "templates/bell.template(1)"],
            test.Stage.Content.Check([]).Select(f => $"{f.File[(Path.GetFileName(folder).Length + 1)..]}({f.Line})"));
        var boards = test.Open("Assets/Level 1/fine.scene").Objects().Select(o => o.Get<Board>()!).ToList();
        Assert.Equal([1, 2], boards[0].Tones!.Notes);
        // A data file is read into one record that its users share, so a change made through one
        // board would be seen by the other.
        Assert.Same(boards[0].Tones, boards[1].Tones);
        Assert.True(test.Stage.Scenes.IsLoaded("Assets/Level 1/fine.scene"));
    }

    [Fact]
    public void A_content_key_leads_to_the_downloaded_copy()
    {
        Write("levels/1/fine.scene", "<scene><object id='own'/></scene>");
        var download = Directory.CreateDirectory(Path.Combine(test.DataFolder, "download")).FullName;
        File.WriteAllText(Path.Combine(download, "fine.scene"), "<scene><object id='downloaded'/></scene>");
        string Opened(string name) => test.Open(name).Roots[0].Id!;

        Assert.Equal("own", Opened("Assets/Level 1/fine.scene"));
        test.Stage.Content.AddFolder(download);
        // Only the full key leads to the download, which holds fine.scene at its top; the short
        // name still opens the game's own one.
        Assert.Equal(("own", "downloaded"), (Opened("fine"), Opened("Assets/Level 1/fine.scene")));
        test.Stage.Content.RemoveFolder(download);
        Assert.Equal("own", Opened("Assets/Level 1/fine.scene"));
    }

    /// <summary>
    /// The minutes shift the download folder's time against the own file, which is written just
    /// now. At 1 the download is newer and opened; at -1 it is older, so the own file opens and the
    /// folder is deleted.
    /// </summary>
    [Theory]
    [InlineData(1, "downloaded")]
    [InlineData(-1, "own")]
    public void A_download_stays_until_the_games_own_copy_changes(int minutesLater, string opened)
    {
        Write("levels/1/fine.scene", "<scene><object id='own'/></scene>");
        var download = Path.Combine(test.DataFolder, "ContentCache", "a");
        Directory.CreateDirectory(Path.Combine(download, "levels/1"));
        File.WriteAllText(Path.Combine(download, "levels/1/fine.scene"), "<scene><object id='downloaded'/></scene>");
        Directory.SetLastWriteTimeUtc(download, DateTime.UtcNow.AddMinutes(minutesLater));

        using var next = new Stage(test.Stage.Options);
        next.Scenes.Load("levels/1/fine.scene");
        next.Frame();
        Assert.Equal(opened, next.Scenes.Main!.Roots[0].Id);
        Assert.Equal(opened == "downloaded", Directory.Exists(download));
    }

    [Theory]
    [InlineData("<object id='a' att='1,2'/>", "<object> has no att; did you mean at?")]
    [InlineData("<object id='a' at='1 2'/>", "at=\"1 2\": expected a point such as 12.5,-40")]
    [InlineData("<object id='a'/><object id='a'/>", "the id a is taken in line 2")]
    [InlineData("<object><Bord/></object>", "there is no component Bord; did you mean Board")]
    [InlineData("<object><Board Sped='1'/></object>", "Board has no Sped; did you mean Speed?")]
    [InlineData("<object><Board Speed='fast'/></object>", "Speed=\"fast\": expected a number")]
    [InlineData("<object><Board Mood='Wyld'/></object>", "Mood=\"Wyld\": expected one of Mode; did you mean Wild?")]
    [InlineData("<object><Board Places='#x'/></object><object id='y'/>", "there is no object x; did you mean y?")]
    [InlineData("<object id='a'><Board Counter='#a'/></object>", "the object has no Counter, only Board")]
    [InlineData("<object><Board Speed='1'><Speed>2</Speed></Board></object>", "Speed is given twice")]
    [InlineData("<object><Board><Lines Id='1'/><Lines Id='1'/></Board></object>", "Id 1 is taken in line 2; it must be unique in its list")]
    [InlineData("<object><Board><Lines Faces='none none'><Texts/></Lines></Board></object>", "Faces has 2 places, but Texts 1: both must be equally long")]
    [InlineData("<object><Board><row Places='none'/><row Points.left='0'/></Board></object>", "the row gives no Places as others do")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Ad(1)'/></object>", "#a.Ad(1): there is no operation Ad; did you mean Add?")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Look(1)'/></object>", "#a.Look(1): expected Look(SceneObject thing) (1: expected an object, written as # and its id)")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Add(one)'/></object>", "texts stand in quotes")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Stop'/></object>", "'#a.Stop' is no call; expected #id.Operation(…)")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Remove()'/></object>", "several have it, write which: #a.Counter.Remove or #a.Board.Remove")]
    [InlineData("<copy of='tile'/><template id='tiles'/>", "there is no template tile; did you mean tiles?")]
    [InlineData("<template id='a'><copy of='a'/></template>", "the template copies itself")]
    [InlineData("<template id='a'/><copy of='a' id='b'><set on='c'/></copy>", "there is no single part c in b; there are none")]
    [InlineData("<include src='../../secret.scene'/>", "there is no file ../../secret.scene")]
    [InlineData("<object><Board><Remark/></Board></object>", "Note needs Key, a text")]
    [InlineData("<object><Board Tones='deep'/></object>", "there is no data file deep")]
    [InlineData("<object><Board Level='10'/></object>", "Level can't be set: there are ten levels")]
    [InlineData("<object><Board Speed='-1'/></object>", "Board: Speed must not be negative")]
    [InlineData("<object id='a'><Counter/><Board Places='#a.Counter'/></object>", "expected an object; #a.Counter names a component")]
    [InlineData("<object><Board Tile='bell'/></object>", "there is no template file bell; expected its path below templates, or the #id of a template")]
    [InlineData("<template id='bell'/><object><Board Tile='#bel'/></object>", "there is no template of this id; did you mean bell?")]
    [InlineData("<copy/>", "<copy> needs of, the id of a template")]
    [InlineData("<object art='shed.svg'/>", "there is no drawing shed.svg, neither beside this file nor in the content folder")]
    [InlineData("<object><layer id='door'/></object>", "<layer> can only stand below an object with art")]
    [InlineData("<object id='a'><Counter/><Board OnScore='#a.Conter.Fail()'/></object>", "the object has no component Conter; did you mean Counter?")]
    [InlineData("<object Bord.Speed='1'><Board/></object>", "the object has no component Bord; did you mean Board?")]
    [InlineData("<object><Board><row Speed='1'/></Board></object>", "Speed is a number; rows fill lists only")]
    [InlineData("<object><Board Speed.left='1'/></object>", "Speed is no record with a field left, but a number")]
    [InlineData("<object></objekt>", "does not match")]
    public void A_fault_is_told_with_its_place_and_what_was_expected(string content, string expected)
    {
        LoggedErrors.Expect(expected);
        Write("scenes/test.scene", $"<scene>\n{content}\n</scene>");
        // Load throws nothing here: the exception is found in Error once a frame has been played.
        // Content.Scene, used in the tests below, throws it directly.
        var load = test.Stage.Scenes.Load("test");
        test.Stage.Frame();

        var fault = Assert.Single(Assert.IsType<SceneException>(load.Error).Faults);
        Assert.Contains(expected, fault.Text);
        Assert.Equal((Path.GetFileName(folder) + "/scenes/test.scene", 2), (fault.File, fault.Line));
    }

    [Fact]
    public void A_scene_opens_anew_each_time_and_also_after_it_failed()
    {
        Write("scenes/test.scene", "<scene><object id='a' at='x'/></scene>");
        // The failure must not be remembered: the same name is opened again below with the file
        // mended.
        Assert.Throws<SceneException>(() => test.Stage.Content.Scene("test"));

        var first = Open("<object id='board' at='3,4'><Board Path='1,1 2,2'><Lines Id='1'><Texts>Hello</Texts></Lines></Board></object>").ById("board")!;
        // Changes the object, an array and a list within a list; if the scenes shared any of
        // these, the second opening would show 9,9 or Bye.
        first.At = new Vec(9, 9);
        first.Get<Board>()!.Path[0] = new Vec(9, 9);
        first.Get<Board>()!.Lines[0].Texts[0] = "Bye";
        var second = test.Open("test").ById("board")!;
        Assert.Equal((new Vec(3, 4), new Vec(1, 1), "Hello"), (second.At, second.Get<Board>()!.Path[0], second.Get<Board>()!.Lines[0].Texts[0]));
    }

    [Fact]
    public void All_faults_are_told_at_once()
    {
        Write("scenes/test.scene", "<scene>\n<object at='x'/>\n<object><Board Speed='x' Mood='x'/></object>\n</scene>");
        var error = Assert.Throws<SceneException>(() => test.Stage.Content.Scene("test"));
        Assert.Equal([2, 3, 3], error.Faults.Select(f => f.Line));
    }
}
