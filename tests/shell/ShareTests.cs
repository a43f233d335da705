/*
 * Tests ShareWindow inside a headless game: that it takes the focus, copies its message, reports
 * the result and shortens a long link on screen. Attentive records the focus changes that the page
 * behind the window gets.
 */
using Orun_Plix;
using Zeza.Engine;

namespace Zeza.Tests;

public sealed class ShareTests
{
    sealed class Attentive : Component
    {
        public readonly List<bool> Focus = [];
        protected override void OnFocus(bool focused) => Focus.Add(focused);
    }

    [Fact]
    public void A_link_is_copied_in_a_window_that_takes_the_focus_until_it_is_closed()
    {
        using var run = new GameRun();
        var page = new SceneObject(run.Stage.Scenes.Lasting, "page").Add<Attentive>();
        run.Stage.Frame();
        var results = new List<ShareResult>();
        // With game time standing still, the window must still open and answer taps.
        run.Stage.Time.Scale = 0;
        ShareWindow.Open("Play with me: https://zeza.example", closed: results.Add);
        run.Play(0.5f);
        Assert.Equal([false], page.Focus);

        new Steps(new Headless(run.Stage)).Do("see t-copy; hidden t-copied; tap copy; see t-copied; tap close");
        Assert.Equal("Play with me: https://zeza.example", run.Stage.Device.Clipboard);
        Assert.Equal([ShareResult.Copied], results);
        // Opening took the focus once and closing gave it back once.
        Assert.Equal([false, true], page.Focus);
    }

    [Fact]
    public void Only_a_long_link_is_cut_in_the_window_and_none_of_the_words_around_it()
    {
        using var run = new GameRun();
        const string Words = "ゲームの「友だち」→「友だちに追加」に、これを貼りつけてね。夜の遺失物取扱所、どの錠前にも謎がひとつ：";
        string link = "zeza://open?referrer=" + new string('a', 80);
        var window = ShareWindow.Open(Words + link);
        Assert.Equal(Words + link[..31] + "…", window.Text.Text);
        Assert.Equal(Words + link, window.Message);
    }
}
