using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>The showcase in which a poster fills the screen: it counts the time down, and asks before a reward is given up.</summary>
public sealed class PosterFrame : Component
{
    public const float RewardedSeconds = 8, InterstitialSeconds = 5;
    const float FadeSeconds = 0.18f, PageWidth = 940, UprightTag = 1.24f;

    public required SceneObject Back, Page, Place, Gift, Tag;
    public required Label Title, Line, SecondsLeft;
    public required Picture Dial;
    public required Furniture Question;

    Poster poster = null!;
    Action<bool>? ended;
    bool pays;
    float watched;

    float Seconds => pays ? RewardedSeconds : InterstitialSeconds;

    /// <param name="onEnd">Told once whether the reward was earned.</param>
    internal void Begin(Template template, bool rewarded, Action<bool> onEnd)
    {
        poster = template.Copy<Poster>(Place);
        pays = rewarded;
        ended = onEnd;
        Gift.Shown = rewarded;
        Title.Text = LocalizationManager.Localize(poster.TitleKey);
        Line.Text = LocalizationManager.Localize(poster.LineKey);
        PageSounds.Play("panel_opens");
        Refresh();
    }

    public void Close()
    {
        if (pays && ended is not null) Question.Open();
        else Leave();
    }

    public void Leave() => End(earned: false);

    protected override void OnFrame()
    {
        if (ended is null) return;
        var goesOn = !Question.Object.Shown && Billboard.Instance is { HasFocus: true };
        poster.Move(goesOn);
        if (goesOn) watched += Stage.Time.RealDelta;
        Refresh();
        if (watched >= Seconds) End(earned: pays);
    }

    void Refresh()
    {
        SecondsLeft.Text = Math.Ceiling(Math.Max(0, Seconds - watched)).ToString(CultureInfo.InvariantCulture);
        Dial.Fill = 1 - watched / Seconds;
        // A game that is played upright can open or close beneath the poster.
        var screen = Stage.Screen.Size;
        Back.Scale = Vec.One * (screen.Y / Back.Size.Y);
        Page.Scale = Vec.One * Math.Min(1, screen.X / PageWidth);
        Tag.Scale = Vec.One * (Stage.Screen.Portrait ? UprightTag : 1);
    }

    void End(bool earned)
    {
        if (ended is not { } tell) return;
        ended = null;
        // While it fades it still takes the second click of a double one.
        Object.FadeTo(0, FadeSeconds).InRealTime().Then(Object.Destroy);
        tell(earned);
    }
}
