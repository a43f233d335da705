using Zeza.Engine;

namespace Zeza_Common.VoviDidud;

/// <summary>The workbench's palette: one box of every kind, and a new one where one was taken.</summary>
public sealed class Spwaner : Component
{
    const int Across = 5;
    const float Step = 72;

    /// <summary>By their codes, as the board has them.</summary>
    public required List<Template> LevelObjets;
    public required CellGrid Grid;

    protected override void OnStarted() => spwanObjects();

    public void spwanObjects()
    {
        foreach (var (place, template) in LevelObjets.Where((_, code) => code != Codes.FullChute).Index())
        {
            var at = new Vec(place % Across, -(place / Across)) * Step;
            if (!Object.Children.Any(box => box.At == at)) template.Copy(Object, box => (box.At, box.Scale) = (at, Grid.BoxScale));
        }
    }
}
