using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Says something about a thing that is tapped.</summary>
public sealed class OnClickShowText : Component, IClickable
{
    public BaseLevelManager levelManager = null!;
    public bool CanShowText { get; set; }

    /// <summary>The key of the text.</summary>
    public string HintText { get; set; } = "";

    /// <summary>Said instead once the step of <see cref="LaterClue"/> is done.</summary>
    public string Later = "";
    public int LaterClue = -1;

    /// <summary>What is heard then.</summary>
    public SoundSource? Sound { get; set; }

    Tween? nod;

    void IClickable.OnClick(PointerEvent e)
    {
        if (!CanShowText) return;
        levelManager.ShowAlphaText(levelManager.IsClueDone(LaterClue) ? Later : HintText);
        Sound?.Play(0);
        nod = Object.Nod(nod);
    }

    public override IEnumerable<string> Check() => this.HasClue(LaterClue) ? [] : [$"there is no clue {LaterClue}"];
}
