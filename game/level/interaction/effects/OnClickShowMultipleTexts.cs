using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Says one of several things about a thing that is tapped.</summary>
public sealed class OnClickShowMultipleTexts : LevelPart, IClickable
{
    public bool CanShowText { get; set; }

    /// <summary>The keys of the texts.</summary>
    public List<string> AlphaTexts = [];

    Tween? nod;

    void IClickable.OnClick(PointerEvent e)
    {
        if (!CanShowText) return;
        BaseLevelManager.Alive()?.ShowAlphaText(AlphaTexts[Stage.Chance.Next(AlphaTexts.Count)]);
        nod = Object.Nod(nod);
    }

    public override IEnumerable<string> Check()
    {
        if (AlphaTexts.Count == 0) yield return "AlphaTexts is empty";
    }
}
