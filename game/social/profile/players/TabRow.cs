using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Tabs of which one is chosen.</summary>
public sealed class TabRow : Component
{
    public List<Toggle> Tabs = [];

    /// <summary>The player has chosen another one.</summary>
    public SceneEvent<int> OnChosen = new();

    /// <summary>Setting it raises nothing.</summary>
    public int Chosen
    {
        get;
        set
        {
            field = value;
            foreach (var (index, tab) in Tabs.Index()) tab.Ticked = index == value;
        }
    }

    protected override void OnCreated()
    {
        string group = Guid.NewGuid().ToString(); // each copy of a template is a group of its own
        foreach (var (index, tab) in Tabs.Index())
        {
            (tab.Group, tab.Ticked) = (group, index == Chosen);
            tab.OnChanged.Add(ticked =>
            {
                if (ticked) OnChosen.Raise(Chosen = index);
            });
        }
    }
}
