using Zeza.Engine;

namespace Zeza_Common.Earned_Coins.P11;

/// <summary>A panel that shows one of its children at a time, by name. Our scene has nothing to say on it.</summary>
public sealed class GenericDialog : Component
{
    /// <param name="optionaltext">For its child "Text"; "default" leaves what stands there.</param>
    public void SetActiveDialog(string dialogName, string optionaltext)
    {
        foreach (var dialog in Object.Children)
        {
            dialog.Shown = dialog.Name == dialogName;
            if (dialog.Shown && optionaltext != "default") dialog.Find("Text")?.Get<Label>()?.Text = optionaltext;
        }
    }
}
