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

    Tween? nod;

    void IClickable.OnClick(PointerEvent e)
    {
        if (!CanShowText) return;
        levelManager.ShowAlphaText(LaterClue.FindLastIndex(levelManager.IsClueDone) is >= 0 and var now ? LaterTexts.ElementAtOrDefault(now) ?? "" : HintText);
        Sound?.Play(0);
        nod = Object.Nod(nod);
    }

    public override IEnumerable<string> Check()
    {
        foreach (int clue in LaterClue.Where(clue => !this.HasClue(clue))) yield return $"there is no clue {clue}";
        if (LaterTexts.Length > LaterClue.Count) yield return "Later has more texts than LaterClue has steps";
    }
}
