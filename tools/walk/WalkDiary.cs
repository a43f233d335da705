using System.Text.Json;
using System.Text.Json.Nodes;
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>What a walk's player sees and hears after each of his deeds, what is saved of it, and where the lamp would lead him: nothing that goes by its own clock.</summary>
internal sealed class WalkDiary
{
    // What follows from other fields, and what hints keep for themselves.
    static readonly string[] unread =
    [
        "MakesSense", "currentLevelName", "currentObjectCount", "currentLevelProgress", "completedHints", "linkedHints", "closedHints",
        "completedAnimationsID", "JSONCompletedAnimationTypesID", "JSONCollectedInventoryID", "JSONCollectableObjectLifeTime",
    ];

    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    // A shake that swings ten or twenty times a second is never met at its middle.
    readonly Teller teller = new() { Reads = true, FramesALook = 4 };
    readonly List<(string Deed, IEnumerable<string> Lines)> entries = [];
    readonly List<string> over = [];
    List<string> kept = [];
    Sitting? sitting;
    string deed = "opens the level";

    /// <summary>The diary, when the level is over.</summary>
    /// <param name="deeds">How those end of which it tells, if not of all.</param>
    public List<string> Finish(string deeds = "")
    {
        Tell();
        var told = entries.Where(entry => entry.Deed.EndsWith(deeds, StringComparison.Ordinal)).Select(entry => (entry.Deed, Lines: entry.Lines.ToList()));
        return
        [
            .. told.Where(entry => entry.Lines.Count > 0 || !LooksOn(entry.Deed)).SelectMany(entry => entry.Lines.Prepend($"> {entry.Deed}")),
            teller.Background,
        ];
    }

    /// <summary>To be called before the level opens.</summary>
    public void SitDown(Stage stage) => teller.SitDown(stage);

    /// <summary>To be called after each frame.</summary>
    public void Watch(Sitting player)
    {
        if (sitting != player) GetToKnow(sitting = player);
        teller.Watch();
    }

    /// <summary>To be called when nobody has done anything for a while.</summary>
    public void Rest() => teller.Rest(but: sitting!.Hub.AlphaTextManager?.AlphaTextObject);

    /// <summary>From now until his next deed the player only asks what to do.</summary>
    public void Ask()
    {
        Tell();
        teller.Reads = false;
    }

    public void Begin(string next)
    {
        Tell();
        teller.Begin();
        (deed, teller.Reads) = (next, true);
    }

    /// <summary>Notes how long after the last deed the level hears of a game's end.</summary>
    public void Over(string game) => over.Add(FormattableString.Invariant($"over {game} after {teller.Frames / 60f:0.0} s"));

    // Hints, prices and the frames of close-ups are the same in all levels, and so is how close-ups fly. Where the bar's things lie is told by what is carried.
    void GetToKnow(Sitting player)
    {
        var (hub, guide) = (player.Hub, player.Hub.BaseHintManager!);
        SceneObject?[] always =
        [
            guide.HintGameObject, guide.HandGameObject, guide.HintButton?.Object, hub.MainContainerLevelManager.HintCountButton.CountText?.Object,
            .. player.All<HiddenGameManager>().Select(search => search.HiddenGameHintText.CountText?.Object),
            hub.ZoomShotManager.ZoomShotFramePanel.framePanel, hub.ZoomShotManager.ZoomShotFramePanel.backgroundBlurPanel, .. SlipTag.Slips(player.Stage),
        ];
        teller.PassedOver = [.. always.OfType<SceneObject>()];
        teller.Unread = hub.InventoryManager?.Object;
        teller.Flying =
        [
            .. player.All<InventorySlot>().Select(slot => slot.Object), .. hub.BGs,
            .. hub.ZoomShotManager.ZoomShots.Select(shot => shot.View), .. hub.InnerPanelManager.InnerPanels.Select(panel => panel.View),
        ];
        teller.SoundsOfRounds = Rounds.SoundsOf(player.All<Animator>(), player.All<SoundSource>());
    }

    void Tell()
    {
        if (!teller.Reads) return;
        var all = Kept();
        string[] saved = [.. over, .. Without(all, kept), .. Without(kept, all).Where(value => !value.Contains('=')).Select(value => $"no longer {value}")];
        entries.Add((deed, teller.Tell(LooksOn(deed)).Concat(saved.Select(change => $"  {change}"))));
        kept = all;
        over.Clear();
    }

    static bool LooksOn(string deed) => deed.EndsWith(Walker.LooksOn, StringComparison.Ordinal);

    static List<string> Without(List<string> some, List<string> others)
    {
        var left = others.ToList();
        return some.FindAll(value => !left.Remove(value));
    }

    /// <summary>What the player carries, what is saved of the level, and what its own rules for hints say, wherever he might ask.</summary>
    List<string> Kept() =>
    [
        .. from slot in sitting!.All<InventorySlot>()
           where slot.IsOnBar
           select $"carried {slot.Object.Name} {Path.GetFileName(slot.InventoryObject.Sprite?.Name)} {WordsOf(slot.InventoryObject)}{(slot.CurrentCount == 1 ? "" : $" {slot.CurrentCount}")}",
        .. from field in JsonSerializer.SerializeToNode(SaveManager.LevelData, withFields)!.AsObject()
           where !unread.Contains(field.Key)
           from text in field.Value is JsonArray list ? list.Select(value => $"{field.Key} {Plainly(value)}") : [$"{field.Key} = {field.Value}"]
           select $"saved {text}",
        .. from rules in (sitting.End is null ? sitting.Hub.BaseHintManager as LevelHints : null)?.Everywhere() ?? []
           select $"lamp {rules.List} = {Told(rules.Hint)}",
    ];

    // On its tag when it is found, and when it is tapped on the bar.
    static string WordsOf(InventoryObjects thing) =>
        string.Join(' ', thing.Collectables.Select(piece => piece.LocalizationText).Append(thing.LocalizationText).Distinct().Select(key => $"\"{LocalizationManager.Localize(key)}\""));

    // What a rule does besides, or who chooses for it, has no name.
    static string Told(NextHint? hint) => hint switch
    {
        null => "as usual",
        { Clue: { } clue } => $"clue {clue.UniqueID} {clue.Name}".TrimEnd(),
        { Place: { } place } => place.Name,
        { IsNothing: true } => "nothing",
        _ => "its own",
    };

    static string Plainly(JsonNode? value) => value is JsonObject fields ? string.Join(' ', fields.Select(field => field.Value)) : $"{value}";
}
