using System.Globalization;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Tells for a second the day of the lowest message in sight, whenever the talk has been scrolled to another day.</summary>
public sealed class MessageVisibilityChecker : Component
{
    const float SCROLL_THRESHOLD = 0.1f, DEBOUNCE_DELAY = 0.2f, ShownSeconds = 1;

    public required ScrollView ScrollView;
    public required MessageContainer Container;
    public required Label Datetext;
    public required SceneObject targetObject;

    float lastScrollPosition;
    double lookedAt;
    double hideAt;

    protected override void OnStarted() => lastScrollPosition = ScrollView.VerticalPlace;

    // A frame after the movement, when the bubbles have followed it.
    protected override void OnFrame()
    {
        double now = Stage.Time.RealNow;
        targetObject.Shown = now < hideAt;
        if (now - lookedAt < DEBOUNCE_DELAY || Math.Abs(ScrollView.VerticalPlace - lastScrollPosition) < SCROLL_THRESHOLD) return;
        (lastScrollPosition, lookedAt) = (ScrollView.VerticalPlace, now);
        var date = Container.LastVisible?.Time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (date is not null && date != Datetext.Text) (Datetext.Text, hideAt) = (date, now + ShownSeconds);
    }
}
