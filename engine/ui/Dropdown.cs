namespace Zeza.Engine;

/// <summary>One of several options, chosen from a list that opens below; its label shows the choice.</summary>
public class Dropdown : Widget, IClickable
{
    // What is open lies over everything beside it.
    const int InFront = 1000;

    readonly List<SceneObject> entries = [];
    int value;

    public List<string> Options { get; set; } = [];

    /// <summary>The number of the chosen option; setting it from code raises nothing.</summary>
    public int Value
    {
        get => Math.Clamp(value, 0, Math.Max(0, Options.Count - 1));
        set
        {
            this.value = value;
            Refresh();
        }
    }

    public SceneEvent<int> OnChanged { get; set; } = new();

    /// <summary>The list that opens. Its entries stand in it, or in its scroll view's content, one below the other.</summary>
    public SceneObject? List { get; set; }

    /// <summary>What each option is a copy of: something with a button and a label.</summary>
    public Template? Entry { get; set; }

    public bool IsOpen => List.Alive() is { Shown: true };

    private protected override IEnumerable<SceneObject?> Parts => base.Parts.Append(List);
    private protected override SceneObject? Look => Usable && IsOpen ? Down ?? base.Look : base.Look;

    protected override void OnCreated() => List.Alive()?.Hide();

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    /// <summary>Chooses as the player does: what listens for changes is told.</summary>
    public void Change(int value)
    {
        int before = Value;
        Value = value;
        if (Value != before) OnChanged.Raise(Value);
    }

    public void Open()
    {
        if (IsOpen || !Usable || List.Alive() is not { } list || Entry is null) return;
        Refresh();
        var place = list.Get<ScrollView>()?.Content ?? list;
        foreach (string option in Options)
        {
            int number = entries.Count;
            var entry = Entry.Copy(place);
            entries.Add(entry);
            if (entry.GetInChildren<Label>(hiddenToo: true).FirstOrDefault() is { } label) label.Text = option;
            entry.GetInChildren<Button>(hiddenToo: true).FirstOrDefault()?.OnClick.Add(() => Choose(number));
        }
        list.Show();
        list.Order += InFront;
        place.Get<Layout>()?.Arrange();
        Stage.Pointer.Landed += CloseWhenElsewhere;
        Refresh();
    }

    public void Close()
    {
        Stage.Pointer.Landed -= CloseWhenElsewhere;
        if (!IsOpen) return;
        List!.Hide();
        List.Order -= InFront;
        foreach (var entry in entries) entry.Destroy();
        entries.Clear();
        Refresh();
    }

    internal override void Refresh()
    {
        base.Refresh();
        if (Label.Alive() is { } label) label.Text = Value < Options.Count ? Options[Value] : "";
    }

    void IClickable.OnClick(PointerEvent e)
    {
        if (!Usable) return;
        TellUsed();
        if (IsOpen) Close();
        else Open();
    }

    void Choose(int number)
    {
        Close();
        Change(number);
    }

    void CloseWhenElsewhere(SceneObject? on)
    {
        if (on is null || !on.IsBelow(Object)) Close();
    }
}
