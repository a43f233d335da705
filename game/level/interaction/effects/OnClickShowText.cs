using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Says something about a thing that is tapped.</summary>
public sealed class OnClickShowText : Component, IClickable
{
    public BaseLevelManager levelManager = null!;
    public bool CanShowText { get; set; }

    /// <summary>The key of the text.</summary>
    public string HintText { get; set; } = "";

    /// <summary>Said instead once the step of <see cref="LaterClue"/> is done: of several keys, with a space between them, the last whose step is done. Without one it says no more.</summary>
    public string Later = "";
    public List<int> LaterClue = [];

    /// <summary>What is heard then.</summary>
    public SoundSource? Sound { get; set; }

    string[] LaterTexts => Later.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The key of what a tap says now.</summary>
    public string Text => LaterClue.FindLastIndex(levelManager.IsClueDone) is >= 0 and var now ? LaterTexts.ElementAtOrDefault(now) ?? "" : HintText;

    Tween? nod;

    void IClickable.OnClick(PointerEvent e)
    {
        if (!CanShowText) return;
        if (SmallerBelow(e.At) is { } thing)
        {
            thing.OnClick(e);
            return;
        }
        if (Text != "")
        {
            levelManager.ShowAlphaText(Text);
            levelManager.AlphaTextManager.Alive()?.Follow(() => Text);
        }
        Sound?.Play(0);
        nod = Object.Nod(nod);
    }

    // A bird that sits before a lake speaks for itself, though the lake's spot lies over both.
    IClickable? SmallerBelow(Vec at) =>
        Get<Picture>() is null && Stage.Pointer.Under(at, without: Object) is { } thing && thing.Get<Picture>() is not null
            && thing.Size.X * thing.Size.Y < Object.Size.X * Object.Size.Y
            && thing.Get<OnClickShowText>() is { Active: true, CanShowText: true, Text: not "" } speaker ? speaker : null;

    public override IEnumerable<string> Check()
    {
        foreach (int clue in LaterClue.Where(clue => !this.HasClue(clue))) yield return $"there is no clue {clue}";
        if (LaterTexts.Length > LaterClue.Count) yield return "Later has more texts than LaterClue has steps";
    }
}
