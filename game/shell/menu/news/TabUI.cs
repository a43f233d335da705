using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Tabs of which one shows its part of a page.</summary>
public sealed class TabUI : Component
{
    const float Rise = 8, Seconds = 0.12f;

    public required List<SceneObject> tabs;
    [AsLongAs(nameof(tabs))] public required List<Toggle> Buttons;

    /// <summary>The tab that is shown; at first, the one that the page opens with.</summary>
    public int currentState;

    /// <summary>The colours of the chosen tab's text, and of the others'.</summary>
    public Colour Chosen = new(0, 1, 0), Other = Colour.White;

    Vec[] places = [];

    protected override void OnStarted()
    {
        places = [.. Buttons.Select(button => button.Object.At)];
        foreach (var (id, button) in Buttons.Index())
        {
            button.Ticked = id == currentState;
            button.OnChanged.Add(ticked =>
            {
                if (ticked) ChangeUI(id);
            });
        }
        ChangeUI(currentState);
    }

    /// <summary>Turns to a tab from outside, also before the page is first shown.</summary>
    public void Choose(int id)
    {
        if (places.Length == 0)
        {
            currentState = id;
            return;
        }
        foreach (var (i, button) in Buttons.Index()) button.Ticked = i == id;
        ChangeUI(id);
    }

    // The tabs of the news.
    public void ChangeToRecommendedGames() => Choose(0);
    public void ChangeToTrendingGames() => Choose(1);
    public void ChangeToNewRelease() => Choose(2);

    public void ChangeUI(int id)
    {
        currentState = id;
        foreach (var (i, button) in Buttons.Index())
        {
            tabs[i].Shown = i == id;
            button.Label!.Colour = i == id ? Chosen : Other;
            button.Object.MoveLocalTo(places[i] + new Vec(0, i == id ? Rise : 0), Seconds).InRealTime();
        }
    }
}
