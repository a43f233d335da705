using System.Globalization;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Tells for a second the day of the lowest message in sight, or that there is none, whenever the talk has been scrolled to another day.</summary>
public sealed class MessageVisibilityChecker : Component
{
    const float SCROLL_THRESHOLD = 0.1f, DEBOUNCE_DELAY = 0.2f, ShownSeconds = 1;

    public required ScrollView ScrollView;
    public required MessageContainer Container;
    public required Label Datetext;
    public required SceneObject targetObject;

    float lastScrollPosition, placeBefore;
    double lookedAt;
    double hideAt;

    protected override void OnStarted() => lastScrollPosition = placeBefore = ScrollView.VerticalPlace;

    // Its place in the scene is behind the talk: the bubbles have followed the movement by now.
    protected override void OnLateFrame()
    {
        double now = Stage.Time.RealNow;
        targetObject.Shown = now < hideAt;
        float place = ScrollView.VerticalPlace;
        bool scrolls = place != placeBefore;
        placeBefore = place;
        if (!scrolls || now - lookedAt < DEBOUNCE_DELAY || Math.Abs(place - lastScrollPosition) < SCROLL_THRESHOLD) return;
        (lastScrollPosition, lookedAt) = (place, now);
        string date = Container.LastVisible?.Time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) ?? LocalizationManager.Localize("Chat_None_Visible");
        if (date != Datetext.Text) (Datetext.Text, hideAt) = (date, now + ShownSeconds);
    }
}
