using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The store's page for gifts: one view at a time, under its own tab.</summary>
public sealed class SharingPanel : Component
{
    public required TabRow Tabs;

    /// <summary>One for each tab.</summary>
    public List<SceneObject> Views = [];

    protected override void OnCreated() => Tabs.OnChosen.Add(index => Open(Views[index]));

    // The store may close with it, and opens without it.
    protected override void OnDisabled() => Object.Hide();

    public void Open(SceneObject? chosen)
    {
        foreach (var view in Views) view.Shown = view == chosen;
        Get<Furniture>()!.Open();
        Tabs.Chosen = Views.FindIndex(view => view == chosen);
    }
}
