/*
 * Keeps an index into a row of panels and shows the one it points at; steps stop at either end
 * instead of wrapping round.
 */
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows one of a row of panels, and steps along it.</summary>
public sealed class ChangeBG : Component
{
    static readonly PerRun<ChangeBG?> instance = new(() => null);

    public static ChangeBG? Instance => instance.Value.Alive();

    public List<SceneObject> lists = [];
    public int curInd;

    protected override void OnCreated()
    {
        if (Instance is null) instance.Value = this;
        else Remove();
        Go(0);
    }

    public void GoLeft() => Go(-1);
    public void GoRight() => Go(1);
    public void ExitGame() => Stage.Quit();

    void Go(int step)
    {
        // With no panels the upper bound is -1, and the outer Max still gives 0.
        curInd = Math.Max(0, Math.Min(curInd + step, lists.Count - 1));
        lists.ShowOnly(curInd);
    }
}
