using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Tells on a slip, while the pointer is over its object, what that is good for.</summary>
public class SlipTag : Component, IHoverable
{
    /// <summary>Who reads it ahead spares the first slip a long frame.</summary>
    internal const string Template = "Shell/CounterTag";

    const float Gap = 4, Margin = 20, SideMargin = 16, Seconds = 7;

    static readonly PerRun<SlipTag?> speaking = new(() => null);

    public string LocalizationKey = "";

    /// <summary>Of the slip, in canvas units: a narrow one covers less beside its object.</summary>
    public float Width = 330;

    /// <summary>It keeps silent while a page, a close-up or the phone is open.</summary>
    public bool GivesWay;

    SceneObject? slip;
    Tween? going;
    Vec? leftAt; // A page that comes and goes over a pointer at rest is no reason to tell it again.

    /// <summary>All slips of a stage, shown or not: they come and go by themselves.</summary>
    public static IEnumerable<SceneObject> Slips(Stage stage) => stage.Find.All<SlipTag>(hiddenToo: true).Select(tag => tag.slip.Alive()).OfType<SceneObject>();

    void IHoverable.OnEnter(PointerEvent e)
    {
        if (!HasToWait && Stage.Pointer.At != leftAt) Show();
    }

    void IHoverable.OnLeave(PointerEvent e)
    {
        leftAt = Stage.Pointer.At;
        Hide();
    }

    protected override void OnDisabled() => Hide();

    bool HasToWait => GivesWay && PageKeys.Topmost is not null;

    protected override void OnFrame()
    {
        if (slip.Alive() is { Shown: true } && HasToWait) Hide();
    }

    /// <summary>Tells it by itself for a while, once in a player's life.</summary>
    public virtual void Introduce() => TellOnce("Told." + LocalizationKey);

    protected void TellOnce(string note)
    {
        if (HasToWait || Stage.Prefs.Has(note)) return;
        Stage.Prefs.Set(note, 1);
        Show();
        going = this.AfterRealSeconds(Seconds, Hide);
    }

    void Show()
    {
        speaking.Value.Alive()?.Hide();
        speaking.Value = this;
        slip ??= Stage.Content.Template(Template).Copy(Object.GetInParents<Canvas>()?.Object ?? Object);
        var text = slip.GetInChildren<Label>(hiddenToo: true).First();
        text.Object.Size = new Vec(Width - 2 * SideMargin, text.Object.Size.Y);
        text.Text = LocalizationManager.Localize(LocalizationKey);
        slip.Size = new Vec(Width, text.TextSize.Y + Margin);
        slip.CanvasAt = Place(slip.Size);
        slip.Show();
    }

    // One in a column has it beside itself.
    Vec Place(Vec size) => Object.Parent?.Get<ColumnLayout>() is null
        ? KeepOffCloseKey(HoverTag.PlaceBy(Object, size.X, (Object.Size.Y + size.Y) / 2 + Gap), size)
        : Object.CanvasAt + new Vec((Object.Size.X + size.X) / 2 + Gap, 0);

    // A close-up may open while the slip is seen: it hangs to the left of where the key will be.
    Vec KeepOffCloseKey(Vec at, Vec size)
    {
        if (Stage.Find.First<ZoomShotManager>()?.ZoomShotFramePanel.closeButton.Alive()?.Object is not { } key) return at;
        Vec reach = (size + key.Size) / 2 + new Vec(Gap, Gap), away = at - key.At;
        return MathF.Abs(away.X) < reach.X && MathF.Abs(away.Y) < reach.Y ? new Vec(key.At.X - reach.X, at.Y) : at;
    }

    void Hide()
    {
        going?.Kill();
        slip.Alive()?.Hide();
    }
}
