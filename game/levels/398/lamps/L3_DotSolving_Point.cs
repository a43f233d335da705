using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_398.DotSolving;

/// <summary>A lamp of the lamp board.</summary>
public sealed class L3_DotSolving_Point : Component
{
    /// <summary>Shows that the selected box can light it.</summary>
    public required SceneObject ClickPointObj;

    public required Picture LightObj;

    /// <summary>The box that feeds it on a skipped board.</summary>
    public required L3_DotSolving_Box SolvedBy;

    /// <summary>The box that has lit it.</summary>
    public L3_DotSolving_Box? CurrentBox { get; set; }

    public bool isClicked => CurrentBox is not null;

    public void Show(bool offered)
    {
        ClickPointObj.Shown = offered;
        LightObj.Object.Shown = isClicked;
        if (CurrentBox is { } box) LightObj.Colour = box.Colour;
    }
}
