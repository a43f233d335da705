using UTF;
using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A chapter as a lost thing with its tag. One that isn't out stands in the dusk.</summary>
public sealed class ChapterTile : ListeningComponent, IHoverable
{
    static readonly Colour Dusk = new(0.74f, 0.7f, 0.8f), DuskOnPaper = new(0.8f, 0.76f, 0.78f), Light = new(1, 0.86f, 0.52f, 0.85f);

    public required Button Button;
    public required Picture Thing, Tag;
    public required LocalizeText Title;

    /// <summary>What only the tiles on the shelves have.</summary>
    public SceneObject? Counts, Stamp, Cat, LitTag;
    public Label? CountText;
    public LocalizeText? StateText;

    public Chapter Chapter { get; set; } = Chapter.All[0];

    protected override void OnShown()
    {
        bool isOut = Chapter.IsOut;
        Thing.Image = Stage.Images.Load(Chapter.Thing);
        Title.LocalizationKey = Chapter.TitleKey;
        (Thing.Colour, Tag.Colour) = isOut ? (Colour.White, Colour.White) : (Dusk, DuskOnPaper);
        if (Counts is null || Stamp is null) return;
        (Counts.Shown, Stamp.Shown) = (isOut, !isOut);
        StateText!.LocalizationKey = Chapter.KeyOf(Chapter.State);
        Follow(() =>
            CountText!.Text = $"{Manager.levelData[Chapter.Category].CompletedLevels}/{UtilityClass.GetTotalNoOfLevels(Chapter.Index)}");
    }

    void IHoverable.OnEnter(PointerEvent e) => Thing.Glow = Tag.Glow = Light;
    void IHoverable.OnLeave(PointerEvent e) => OnHidden();
    protected override void OnHidden() => Thing.Glow = Tag.Glow = null;

    /// <summary>While the thing is on the desk, the cat sleeps in its place.</summary>
    public void ShowOnDesk(bool onDesk)
    {
        Thing.Object.Shown = !onDesk;
        Cat!.Shown = onDesk;
        LitTag!.Shown = onDesk;
    }
}
