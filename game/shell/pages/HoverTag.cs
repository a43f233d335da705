using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Hangs a tag with its name on a button while the pointer is over it.</summary>
public sealed class HoverTag : Component, IHoverable
{
    const float Gap = 26, Edge = 8, Lift = 34, Margin = 50;

    /// <summary>One for all buttons of a scene.</summary>
    public required SceneObject Tag;

    public string LocalizationKey = "";

    /// <summary>To the left of the button, for those that hang one below the other.</summary>
    public bool Beside;

    bool shows;
    string? said;

    /// <summary>Says this from now on, in place of its own text; null lets it say that again.</summary>
    public void Say(string? text)
    {
        if (said == text) return;
        said = text;
        if (shows) Write();
    }

    void IHoverable.OnEnter(PointerEvent e)
    {
        Write();
        Tag.Show();
        shows = true;
    }

    // As wide as its words, so that it covers no more than it must.
    void Write()
    {
        var label = Tag.GetInChildren<Label>(hiddenToo: true).First();
        label.Text = said ?? LocalizationManager.Localize(LocalizationKey);
        Tag.Size = new Vec(label.TextSize.X + Margin, Tag.Size.Y);
        Tag.CanvasAt = Place();
    }

    Vec Place() => Beside
        ? Object.CanvasAt + new Vec(-(Object.Size.X + Tag.Size.X) / 2, Lift)
        : PlaceBy(Object, Tag.Size.X, Object.Size.Y / 2 + Gap);

    /// <summary>Where a tag hangs: below a thing at the upper edge of the screen, above one at the lower.</summary>
    /// <param name="away">From the thing's middle to its own.</param>
    internal static Vec PlaceBy(SceneObject thing, float width, float away)
    {
        var at = thing.CanvasAt;
        float most = Stage.Current.Screen.UpperRight.X - width / 2 - Edge;
        return new Vec(Math.Clamp(at.X, -most, most), at.Y < 0 ? at.Y + away : at.Y - away);
    }

    void IHoverable.OnLeave(PointerEvent e) => TakeOff();
    protected override void OnCreated() => Get<Button>()?.OnClick.Add(TakeOff);
    protected override void OnDisabled() => TakeOff();

    void TakeOff()
    {
        if (shows) Tag.Alive()?.Hide();
        shows = false;
    }
}
