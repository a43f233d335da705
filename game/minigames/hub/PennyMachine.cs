using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>A machine of the arcade, with its game in the window and its name on the plate.</summary>
public sealed class PennyMachine : Component
{
    public required Button Button;
    public required Picture Case, Window;
    public required LocalizeText Title;

    /// <summary>The paints of the case; neighbours take turns.</summary>
    public List<Image> Cases = [];

    public void Show(MiniGame game, int place)
    {
        Object.Name = $"machine-{game.State}";
        Case.Image = Cases[place % Cases.Count];
        Window.Image = Stage.Images.Load(game.Picture);
        Title.LocalizationKey = game.TitleKey;
    }
}
