using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The dark around a page: a click on it closes the page.</summary>
public sealed class BlackButton : Component, IClickable
{
    public required Furniture Page;

    void IClickable.OnClick(PointerEvent e) => Page.Close();
}
