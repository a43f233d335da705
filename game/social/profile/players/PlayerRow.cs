using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Shows one player, in a list or on a card. Every part may be left out.</summary>
public sealed class PlayerRow : Component
{
    public Picture? Face, Flag;
    public Label? Name, Id, Stars, Levels, Place;

    /// <summary>What can be done with him, and its picture.</summary>
    public Button? Key;
    public Picture? Icon;

    /// <summary>The key that says no to him, or does something else.</summary>
    public Button? Refusal;

    /// <summary>Takes the key's place once its deed is done.</summary>
    public SceneObject? Done;

    Action? act, refuse;

    public PlayerProfile Player { get; private set; } = new("");

    /// <summary>What a tap on the row itself does.</summary>
    public Action<PlayerProfile>? Chosen { get; set; }

    protected override void OnCreated()
    {
        Get<Button>()?.OnClick.Add(() => DoOnce(() => Chosen?.Invoke(Player)));
        Key?.OnClick.Add(() => DoOnce(act));
        Refusal?.OnClick.Add(() => DoOnce(refuse));
    }

    // The first half of a double press may have taken its key away, or moved the next player up to this place.
    void DoOnce(Action? deed)
    {
        if (!Stage.Pointer.IsDoublePress) deed?.Invoke();
    }

    /// <param name="scope">The place that is told is the next smaller one: the country in the world, the state in a country.</param>
    public void Show(PlayerProfile player, int scope = 0)
    {
        Player = player;
        Face?.Image = ZezaUserProfileImages.GetUserProfileImages(player.Face);
        Write(Name, player.Name);
        Write(Id, WrittenByOthers.Line(player.Id));
        Write(Stars, $"{player.Stars}");
        Write(Levels, $"{player.Levels}");
        Write(Place, WrittenByOthers.Line(player.PlaceCalled(scope + 1)));
        Flag?.Object.Shown = scope == 0 && player.Country != "";
        if (Flag is { Object.Shown: true }) Flag.Image = ZezaWorldFlags.GetWorldFlag(player.Country);
        ShowKeys(null, null);
    }

    /// <param name="icon">A piece of the pages' drawings, as "icons.svg#icon-plus".</param>
    public void Offer(string icon, Action? onClick, Action? onRefusal = null)
    {
        Icon?.Image = Pieces.Load(icon);
        ShowKeys(onClick, onRefusal);
    }

    public void MarkDone() => ShowKeys(null, null, done: true);

    void ShowKeys(Action? onClick, Action? onRefusal, bool done = false)
    {
        (act, refuse) = (onClick, onRefusal);
        Key?.Object.Shown = act is not null;
        Refusal?.Object.Shown = refuse is not null;
        Done?.Shown = done;
    }

    static void Write(Label? label, string text)
    {
        if (label is not null) (label.Text, label.Tags, label.Wrap, label.Shrink) = (text, false, false, 0.45f);
    }
}
