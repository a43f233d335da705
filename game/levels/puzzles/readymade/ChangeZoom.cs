using Zeza.Engine;

/// <summary>Turns pages inside a close-up, to the left and to the right.</summary>
public sealed class ChangeZoom : Component
{
    public List<SceneObject> lists = [];

    /// <summary>Is seen on all pages but the first and the last.</summary>
    public SceneObject? frame;

    /// <summary>The keys that turn the pages; each is seen as long as there is a page to turn to.</summary>
    public SceneObject? back, on;

    public int curInd;

    public void GoLeft() => TurnTo(curInd - 1);
    public void GoRight() => TurnTo(curInd + 1);
    public void CloseZoomShot() => TurnTo(0);

    public void ExitGame() => Stage.Quit();

    void TurnTo(int page)
    {
        curInd = Math.Clamp(page, 0, lists.Count - 1);
        SetActivePanel();
    }

    public void SetActivePanel()
    {
        lists.ShowOnly(curInd);
        frame?.Shown = curInd > 0 && curInd < lists.Count - 1;
        back?.Shown = curInd > 0;
        on?.Shown = curInd < lists.Count - 1;
    }

    public override IEnumerable<string> Check() => lists.Count > 0 ? [] : ["there are no pages"];
}
