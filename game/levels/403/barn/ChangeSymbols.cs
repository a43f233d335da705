using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>A window that shows the next of its signs with each tap.</summary>
public sealed class SymbolWheel
{
    public required Button Button;
    public required Picture Face;
    public List<Image?> Symbols = [];
    public int winidex;

    public int currentidex { get; private set; }

    internal void Show(int symbol)
    {
        currentidex = symbol % Symbols.Count;
        Face.Image = Symbols[currentidex];
    }
}

/// <summary>Two wheels under a brand that is made of one sign of each.</summary>
public sealed class ChangeSymbols : Component
{
    public List<SymbolWheel> Wheels = [];
    public required SceneObject SolvedLook;

    /// <summary>Holds the wheels; is there while it is the pair's turn.</summary>
    public required SceneObject ScrollObj;

    public bool IsRight => Wheels.TrueForAll(wheel => wheel.currentidex == wheel.winidex);

    public void resetfun()
    {
        Wheels.ForEach(wheel => wheel.Show(0));
        ScrollObj.Hide();
        SolvedLook.Hide();
    }

    public void ShowSolved()
    {
        ScrollObj.Hide();
        SolvedLook.Show();
    }
}
