/*
 * Checks how text fields take the keyboard, give it up and report what was written. Keys are
 * queued on the stage and take effect in the next Frame, so a test can type and press several keys
 * and then look at the outcome once. Focus comes from a call, a tap or the Tab key, and the
 * field's events are gathered in lists or counters.
 */
using Zeza.Engine;

namespace Zeza.Tests;

// Fields to write in.
public partial class WidgetTests
{
    [Fact]
    public void Escape_ends_the_writing_in_a_field_but_means_its_page_while_nothing_was_written()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var page = Put<PageKeys>(scene, "page");
        page.OnEscape.Add(page.Object.Hide);
        var field = Put<InputField>(scene, "field", parent: page.Object);
        field.Text = "Ada";

        void Write(string text)
        {
            field.Focus();
            test.Stage.Keys.Type(text);
            test.Stage.Keys.Press(Key.Back);
            test.Stage.Frame();
        }

        // Focus puts the caret behind "Ada", so "m" makes "Adam" and Back merely ends the writing.
        // The second round types nothing, so the same key goes through to the page and hides it.
        Write("m");
        Assert.Equal((true, false, "Adam"), (page.Object.Shown, field.Focused, field.Text));
        Write("");
        Assert.False(page.Object.Shown);
    }

    [Fact]
    public void Tab_leads_to_the_next_field_of_the_page_and_from_the_last_to_the_first()
    {
        using var test = new TestStage();
        var scene = test.Open(_ => { });
        var page = Put<Picture>(scene, "page").Object;
        InputField name = Put<InputField>(scene, "name", parent: page), hidden = Put<InputField>(scene, "hidden", parent: page);
        InputField word = Put<InputField>(scene, "word", parent: page), elsewhere = Put<InputField>(scene, "elsewhere");
        hidden.Object.Hide();
        name.Focus();
        // The keys lead from name past the hidden field to word, and from there back to name.
        // "Zoe" stands there alone and not behind "Ada", because text reached by Tab is replaced
        // by what is typed.
        foreach (string typed in (string[])["Ada", "wool", "Zoe"])
        {
            test.Stage.Keys.Type(typed);
            test.Stage.Keys.Press(Key.Tab);
            test.Stage.Frame();
        }
        Assert.Equal(("Zoe", "wool", "", ""), (name.Text, word.Text, hidden.Text, elsewhere.Text));
    }

    [Fact]
    public void A_field_that_nobody_wrote_in_is_destroyed_without_a_word()
    {
        using var test = new TestStage();
        int ended = 0;
        var scene = test.Open(_ => { });
        InputField idle = Put<InputField>(scene, "idle"), written = Put<InputField>(scene, "written", new(200, 0));
        foreach (var field in new[] { idle, written }) field.OnEndEdit.Add(_ => ended++);
        idle.Object.Destroy();
        test.Stage.Frame();
        Assert.Equal(0, ended);

        // Having the focus is enough to make the end of the field count as an end of editing, even
        // with nothing typed.
        written.Focus();
        written.Object.Destroy();
        test.Stage.Frame();
        Assert.Equal(1, ended);
        Assert.Null(test.Stage.Keys.Field);
    }

    [Fact]
    public void What_is_typed_goes_to_the_field_that_was_tapped()
    {
        using var test = new TestStage();
        var heard = new List<string>();
        var scene = test.Open(_ => { });
        var field = Put<InputField>(scene, "field");
        field.MaxLength = 8;
        field.Validator = (_, _, letter) => letter == '!' ? null : char.ToUpperInvariant(letter);
        field.OnChanged.Add(t => heard.Add(t));
        field.OnSubmit.Add(t => heard.Add($"submit {t}"));
        field.OnEndEdit.Add(t => heard.Add($"end {t}"));
        field.Object.Hide();
        // Nine characters, small letters and a "!" all stay: neither MaxLength nor Validator
        // applies to text set from code, and OnChanged is silent.
        field.Text = "as it is!";
        Assert.Equal("as it is!", field.Text);
        field.Text = "";
        field.Object.Show();

        var keys = test.Stage.Keys;
        keys.Type("lost");
        test.Stage.Frame();
        Tap(test, Vec.Zero);
        keys.Type("ca!t");
        keys.Press(Key.Left);
        // This one visible sign takes five UTF-16 units, so with "CAT" it just fills the limit of
        // 8. Backspace has to remove it whole.
        keys.Type("👩‍🚀");
        keys.Press(Key.Backspace);
        keys.Press(Key.Back);
        test.Stage.Frame();
        Assert.False(keys.Back);
        Tap(test, Vec.Zero);
        keys.Press(Key.SelectAll);
        keys.Press(Key.Cut);
        // Three pastes of "CAT" would make nine letters; the last is cut to fit 8, hence
        // "CATCATCA".
        keys.Press(Key.Paste);
        keys.Press(Key.Paste);
        keys.Press(Key.Paste);
        keys.Press(Key.Enter);
        test.Stage.Frame();
        Tap(test, Vec.Zero);
        Tap(test, new(400, 0));
        Assert.Equal(["CAT", "CA👩‍🚀T", "CAT", "end CAT", "", "CAT", "CATCAT", "CATCATCA", "submit CATCATCA", "end CATCATCA", "end CATCATCA"], heard);
    }
}
