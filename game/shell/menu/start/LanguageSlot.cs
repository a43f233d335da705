using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One line of the language page; its lamp burns while it is picked.</summary>
public sealed class LanguageSlot : Component
{
    public required SceneObject Tick;
    public required Label Name;
    public required Button Button;

    /// <summary>The language's number from 1.</summary>
    public int LanguageId;

    public void MakeItActive() => Tick.Show();
    public void MakeItDeActive() => Tick.Hide();
}
