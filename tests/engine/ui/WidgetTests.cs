/*
 * Checks pages, buttons, toggles, sliders, scroll views, lists, dropdowns and layouts through a
 * simulated pointer and keyboard. Put makes an object with one component on it; Tap and Drag then
 * work the stage's pointer and run the frames in which the input is handled. Positions are
 * measured from the centre of the canvas with y upwards, and a child's position counts from its
 * parent. Most expected numbers follow from the sizes given to Put, so changing a size means
 * working them out again.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public partial class WidgetTests
{
    static T Put<T>(Scene scene, string name, Vec at = default, float width = 100, float height = 100, SceneObject? parent = null) where T : Component, new() =>
        new SceneObject(scene, name, parent) { At = at, Size = new(width, height) }.Add<T>();

    /// <summary>
    /// Press and release each get a frame of their own, so one tap takes two frames and animations
    /// have already moved on a little when it returns.
    /// </summary>
    static void Tap(TestStage test, Vec at)
    {
        test.Stage.Pointer.Press(at);
        test.Stage.Frame();
        test.Stage.Pointer.Release(at);
        test.Stage.Frame();
    }

    /// <summary>
    /// Needs at least one point. The first is both pressed and moved to, so a widget gets a frame
    /// at the starting place before the finger travels; the release is at the last point.
    /// </summary>
    static void Drag(TestStage test, params Vec[] way)
    {
        test.Stage.Pointer.Press(way[0]);
        foreach (var at in way)
        {
            test.Stage.Pointer.Move(at);
            test.Stage.Frame();
        }
        test.Stage.Pointer.Release(way[^1]);
        test.Stage.Frame();
    }

    [Fact]
    public void Escape_closes_the_pages_from_the_top_and_only_then_reaches_the_scripts()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var (lifted, later) = (Put<PageKeys>(scene, "lifted"), Put<PageKeys>(scene, "later"));
        // The order lifts the page made first above the later one, so it is the first to be
        // closed.
        lifted.Object.Order = 1;
        lifted.OnEscape.Add(lifted.Object.Hide);
        later.Escape = Put<Button>(scene, "close", parent: later.Object);
        later.Escape.OnClick.Add(later.Object.Hide);

        (bool, bool, bool) After(Key key)
        {
            test.Stage.Keys.Press(key);
            test.Stage.Frame();
            return (lifted.Object.Shown, later.Object.Shown, test.Stage.Keys.WentDown(key));
        }

        // Enter closes neither page, yet WentDown does not report it while they are open. Back
        // then hides one page at a time, the second by way of its Escape button, and is reported
        // to scripts once both are gone.
        Assert.Equal((true, true, false), After(Key.Enter));
        Assert.Equal((false, true, false), After(Key.Back));
        Assert.Equal((false, false, false), After(Key.Back));
        Assert.Equal((false, false, true), After(Key.Back));
    }

    [Fact]
    public void The_second_half_of_a_double_tap_does_nothing_on_a_page_that_the_first_has_opened_or_uncovered()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        int opened = 0, used = 0;
        Put<Button>(scene, "open").OnClick.Add(() =>
        {
            opened++;
            var page = Put<PageKeys>(scene, "page").Object;
            Put<Button>(scene, "yes", parent: page).OnClick.Add(() =>
            {
                used++;
                page.Destroy();
            });
        });
        // The five taps hit the same spot, where "yes" comes to lie over "open". The second falls
        // on the page just opened and the fourth on the button just uncovered, so neither counts;
        // the third and the fifth do. Select is lazy: the taps happen while the assertion reads
        // the results, and a second reading would tap again.
        var counts = Enumerable.Range(0, 5).Select(_ =>
        {
            Tap(test, Vec.Zero);
            return (opened, used);
        });
        Assert.Equal([(1, 0), (1, 0), (1, 1), (1, 1), (2, 1)], counts);
    }

    [Fact]
    public void Setting_a_value_from_code_tells_nobody_and_the_player_tells_everybody()
    {
        using var test = new TestStage();
        var heard = new List<string>();
        var scene = test.Open(_ => { });
        var toggle = Put<Toggle>(scene, "toggle", new(-300, 0));
        toggle.OnChanged.Add(v => heard.Add($"toggle {v}"));
        var slider = Put<Slider>(scene, "slider", width: 224);
        slider.Knob = new SceneObject(scene, "knob");
        // In whatever order a scene file tells them.
        (slider.Value, slider.Maximum, slider.Whole) = (7, 10, true);
        Assert.Equal(7, slider.Value);
        slider.OnChanged.Add(v => heard.Add($"slider {v}"));
        test.Stage.Frame();

        toggle.Ticked = true;
        slider.Value = 25;
        Assert.Equal(10, slider.Value);
        // The value was cut from 25 to 10, the maximum, so the knob lies at the right end. On a
        // slider 224 wide that is 100 from the middle, which leaves 12 at either end.
        Assert.Equal(new Vec(100, 0), slider.Knob.CanvasAt);
        Assert.Empty(heard);

        Tap(test, new(-300, 0));
        // The knob's way runs from -100 to 100 for values from 0 to 10. The press at -100 gives 0,
        // and -40 is 60 of 200 along, which gives 3.
        Drag(test, new(-100, 0), new(-40, 0));
        // Change is heard like a tap, unlike setting Ticked.
        toggle.Change(true);
        Assert.Equal(["toggle False", "slider 0", "slider 3", "toggle True"], heard);
    }

    [Fact]
    public void A_button_needs_to_be_on_interactable_and_in_an_enabled_group()
    {
        using var test = new TestStage();
        int clicks = 0;
        var scene = test.Open(_ => { });
        var group = Put<Group>(scene, "group");
        var button = Put<Button>(scene, "button", parent: group.Object);
        button.OnClick.Add(() => clicks++);

        // Counts the clicks from one tap and one call of Click while something is switched off, so
        // 2 means that both got through and 0 that neither did. The setting is put back
        // afterwards, which the last case relies on.
        int ClicksWhen(Action<bool> set)
        {
            set(false);
            clicks = 0;
            Tap(test, Vec.Zero);
            button.Click();
            set(true);
            return clicks;
        }

        Assert.Equal(2, ClicksWhen(_ => { }));
        Assert.Equal(0, ClicksWhen(v => button.Interactable = v));
        Assert.Equal(0, ClicksWhen(v => button.On = v));
        Assert.Equal(0, ClicksWhen(v => group.Interactable = v));
        Assert.Equal(2, ClicksWhen(_ => { }));
    }

    [Fact]
    public void A_button_sinks_under_the_finger_but_nothing_that_is_dragged_or_written_on()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        Widget[] widgets = [Put<Button>(scene, "button", new(-200, 0)), Put<Slider>(scene, "slider"), Put<InputField>(scene, "field", new(200, 0))];
        // Each widget is held for a tenth of a second, looked at and let go before the next is
        // pressed. Like other lazy queries this runs when the assertion reads it.
        var sunk = widgets.Select(widget =>
        {
            widget.Lively = true;
            test.Stage.Pointer.Press(widget.Object.At);
            test.Play(0.1f);
            bool isSunk = widget.Object.Sunk > 0;
            test.Stage.Pointer.Release(widget.Object.At);
            test.Stage.Frame();
            return isSunk;
        });
        Assert.Equal([true, false, false], sunk);
    }

    [Fact]
    public void Parts_that_were_drawn_beside_a_widget_are_hidden_with_it()
    {
        using var test = new TestStage();
        SceneObject text = null!;
        Button button = null!;
        test.Open(scene =>
        {
            button = Put<Button>(scene, "again");
            button.Object.Hide();
            // The text is no child of the button. Being its Label is what makes it hide, show and
            // move along, keeping its distance of (0, 5).
            text = new SceneObject(scene, "text") { At = new(0, 5) };
            button.Label = text.Add<Label>();
        });
        Assert.False(text.ShownInScene);
        button.Object.At = new(100, 0);
        button.Object.Show();
        Assert.True(text.ShownInScene);
        Assert.Equal(new Vec(100, 5), text.CanvasAt);
    }

    [Fact]
    public void Of_a_group_of_toggles_one_stays_ticked()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var tabs = Enumerable.Range(0, 3).Select(i => Put<Toggle>(scene, $"tab{i}", new(i * 100, 0))).ToArray();
        foreach (var tab in tabs) tab.Group = "tabs";
        test.Stage.Frame();
        Tap(test, new(100, 0));
        Tap(test, new(200, 0));
        // Tapping the ticked one again must not untick it, or the group would be left with none.
        Tap(test, new(200, 0));
        Assert.Equal([false, false, true], tabs.Select(t => t.Ticked));
    }

    [Fact]
    public void The_knob_of_a_switch_lies_as_it_is_set_and_slides_when_it_is_tapped()
    {
        using var test = new TestStage();
        Toggle toggle = null!;
        test.Open(scene =>
        {
            toggle = Put<Toggle>(scene, "switch");
            // The place given here is the one for a ticked switch. Unticked, the knob lies at the
            // mirrored x of -25 with the same y.
            toggle.Knob = new SceneObject(scene, "knob") { At = new(25, 4) };
        });
        Assert.Equal(new Vec(-25, 4), toggle.Knob!.At);
        toggle.Ticked = true;
        Assert.Equal(new Vec(25, 4), toggle.Knob.At);

        Tap(test, Vec.Zero);
        // Right after the tap the knob must have left 25 without having reached -25, which shows
        // that it slides and does not jump.
        Assert.InRange(toggle.Knob.At.X, -24, 24);
        test.Play(0.2f);
        Assert.Equal(new Vec(-25, 4), toggle.Knob.At);
    }

    [Fact]
    public void A_scroll_view_stays_within_its_content_and_glides_on()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var view = Put<ScrollView>(scene, "view", height: 200);
        // Content of 1000 in a view of 200 can scroll by 800. With its middle at -400 its upper
        // edge is at 100, level with that of the view, so it starts at the top, where
        // VerticalPlace is 1. The row then lies at the middle of the canvas, under the finger.
        view.Content = new SceneObject(scene, "content", view.Object) { Size = new(100, 1000), At = new(0, -400) };
        int clicks = 0;
        Put<Button>(scene, "row", new(0, 400), parent: view.Content).OnClick.Add(() => clicks++);
        test.Stage.Frame();
        Assert.Equal(1, view.VerticalPlace);

        // Pulling down at the top moves nothing, and a drag that begins on the row is no click.
        Drag(test, new(0, 0), new(0, -50), new(0, -90));
        Assert.Equal((1, 0), (view.VerticalPlace, clicks));
        Drag(test, new(0, 0), new(0, 40), new(0, 80));
        Assert.Equal(0, clicks);
        float let = view.Scrolled.Y;
        Assert.InRange(let, 40, 80);
        test.Play(1);
        Assert.True(view.Scrolled.Y > let + 40);

        // Places count from the bottom, so 0.25 means three quarters of 800, which is 600. The -3
        // below is held at 0: all 800 are scrolled and the content lies at -400 + 800 = 400.
        view.VerticalPlace = 0.25f;
        Assert.Equal(600, view.Scrolled.Y, 3);
        view.VerticalPlace = -3;
        Assert.Equal(new Vec(0, 400), view.Content.At);
    }

    [Fact]
    public void A_list_reuses_its_rows()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var view = Put<ScrollView>(scene, "view", height: 200);
        view.Content = new SceneObject(scene, "content", view.Object) { Pivot = new(0.5f, 1), At = new(0, 100), Size = new(100, 0) };
        var list = view.Object.Add<ReusingList>();
        list.View = view;
        list.Step = 50;
        list.Row = new Template("row", (s, parent) => new SceneObject(s, "row", parent, building: true) { Size = new(100, 50) });
        list.Fill = (row, index) => row.Name = $"row {index}";
        list.Count = 1000;

        string Seen() => string.Join(", ", view.Content.Children.Where(c => c.Shown).OrderByDescending(c => c.At.Y).Select(c => $"{c.Name} at {c.CanvasAt.Y}"));
        Assert.Equal("row 0 at 75, row 1 at 25, row 2 at -25, row 3 at -75", Seen());
        // Unscrolled, row 500 would have its middle at 75 - 500 * 50 = -24925, so scrolling by
        // 24925 brings it to 0. Rows 498 and 502 then stick out by half at the edges, and five are
        // in view instead of four.
        view.ScrollTo(new Vec(0, 500 * list.Step - 75));
        test.Stage.Frame();
        Assert.Equal("row 498 at 100, row 499 at 50, row 500 at 0, row 501 at -50, row 502 at -100", Seen());
        // Five row objects serve a list of a thousand, because those that leave the view are
        // filled anew.
        Assert.Equal(5, view.Content.Children.Count);
        // With two rows there is nothing left to scroll, so the list must return to its top at
        // once, without a frame.
        list.Count = 2;
        Assert.Equal("row 0 at 75, row 1 at 25", Seen());
    }

    [Fact]
    public void A_dropdown_opens_chooses_and_closes()
    {
        using var test = new TestStage();
        var heard = new List<int>();
        var scene = test.Open(_ => { });
        var dropdown = Put<Dropdown>(scene, "dropdown", width: 200, height: 40);
        dropdown.Label = Put<Label>(scene, "choice");
        dropdown.Options = ["red", "green", "blue"];
        dropdown.List = new SceneObject(scene, "list") { At = new(0, -80), Size = new(200, 120), Shown = false };
        dropdown.List.Add<ColumnLayout>();
        dropdown.Entry = new Template("entry", (s, parent) =>
        {
            var entry = new SceneObject(s, "entry", parent, building: true) { Size = new(200, 40) };
            entry.Add<Button>();
            entry.Add<Label>();
            return entry;
        });
        dropdown.OnChanged.Add(heard.Add);
        test.Stage.Frame();
        dropdown.Value = 2;
        Assert.Equal("blue", dropdown.Label.Text);

        Tap(test, Vec.Zero);
        Assert.True(dropdown.IsOpen);
        // The list is 120 high around -80 and its entries are 40 each, so their middles lie at
        // -40, -80 and -120. This tap hits the second, "green".
        Tap(test, new(0, -80));
        Assert.Equal((false, 1, "green"), (dropdown.IsOpen, dropdown.Value, dropdown.Label.Text));
        foreach (var elsewhere in (Vec[])[new(500, 0), Vec.Zero]) // also on the key that has opened it
        {
            Tap(test, Vec.Zero);
            Assert.True(dropdown.IsOpen);
            Tap(test, elsewhere);
            Assert.False(dropdown.IsOpen);
        }
        // Setting Value to 2 from code and closing the list without a choice are not heard.
        Assert.Equal([1], heard);
    }

    [Fact]
    public void Layouts_place_their_children_at_once_when_asked()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var column = Put<ColumnLayout>(scene, "column", width: 300, height: 500);
        (column.Gap, column.Top, column.Fit) = (10, 20, true);
        var grid = Put<GridLayout>(scene, "grid", width: 300, parent: column.Object);
        (grid.Cell, grid.Fit) = (new(100, 50), true);
        for (int i = 0; i < 5; i++) _ = new SceneObject(scene, $"cell{i}", grid.Object) { Size = new(20, 20) };
        grid.Object.Children[1].Hide();
        var last = new SceneObject(scene, "last", column.Object) { Size = new(300, 40) };

        // The grid must get its height before the column can add up its own. Four shown cells,
        // three to a row, make two rows of 50, so the column needs 20 + 100 + 10 + 40 = 170. Its
        // upper edge is then at 85, and the middle of the last child at 85 - 20 - 100 - 10 - 20 =
        // -65.
        column.Arrange();
        Assert.Equal(170, column.Object.Size.Y);
        Assert.Equal(new Vec(0, -65), last.At);
        Assert.Equal([new Vec(-100, 25), new Vec(0, 25), new Vec(100, 25), new Vec(-100, -25)],
            grid.Object.Children.Where(c => c.Shown).Select(c => c.At));
    }
}
