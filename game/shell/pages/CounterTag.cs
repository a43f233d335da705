using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Tells under the pointer what a counter counts and what that is good for; that of the keys tells it by itself when the first ones come.</summary>
public sealed class CounterTag : Component, IHoverable
{
    const string Template = "Shell/CounterTag", KeysAreKnown = "KeysAreKnown";
    const float Gap = 4, Margin = 20, Seconds = 7;

    static readonly PerRun<CounterTag?> speaking = new(() => null);

    public Currency Of;

    SceneObject? slip;
    Tween? going;

    /// <summary>Gives a counter its tag; each has one.</summary>
    public static void Hang(SceneObject counter, Currency of)
    {
        if (counter.Get<CounterTag>() is null) counter.Add<CounterTag>().Of = of;
    }

    void IHoverable.OnEnter(PointerEvent e) => Show();
    void IHoverable.OnLeave(PointerEvent e) => Hide();
    protected override void OnDisabled() => Hide();

    /// <summary>Something comes to this counter.</summary>
    public void Introduce()
    {
        if (Of != Currency.Key || Stage.Prefs.Has(KeysAreKnown)) return;
        Stage.Prefs.Set(KeysAreKnown, 1);
        Show();
        going = this.AfterRealSeconds(Seconds, Hide);
    }

    void Show()
    {
        speaking.Value.Alive()?.Hide();
        speaking.Value = this;
        slip ??= Stage.Content.Template(Template).Copy(Object.GetInParents<Canvas>()?.Object ?? Object);
        var text = slip.GetInChildren<Label>(hiddenToo: true).First();
        text.Text = LocalizationManager.Localize($"Purse_{Of}");
        slip.Size = new Vec(slip.Size.X, text.TextSize.Y + Margin);
        slip.CanvasAt = Place(slip.Size);
        slip.Show();
    }

    // One in a column has it beside itself.
    Vec Place(Vec size) => Object.Parent?.Get<ColumnLayout>() is null
        ? HoverTag.PlaceBy(Object, size.X, (Object.Size.Y + size.Y) / 2 + Gap)
        : Object.CanvasAt + new Vec((Object.Size.X + size.X) / 2 + Gap, 0);

    void Hide()
    {
        going?.Kill();
        slip.Alive()?.Hide();
    }
}
