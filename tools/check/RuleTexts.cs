/*
 * Finds texts that are too big for their labels by laying them out in the label itself, in each
 * language. Faults takes one scene, first its rule lines and then the labels on buttons; both go
 * to TooLong, which looks the key up in every language and lets Fits measure it. The texts are
 * read once, on first need, and an instance used for several scenes measures a repeated key label
 * only once.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Measures what is written on keys, and the rules of the mini games: in every language they must fit, and the rules in letters that can be read.</summary>
internal sealed class RuleTexts(string content)
{
    const float Smallest = 16, Slack = 2;

    // What templates bring is the same in many scenes.
    readonly HashSet<(string Key, Vec Room, float FontSize, float Shrink, bool Wrap, bool Title)> measured = [];

    readonly Lazy<List<(Languages Language, Dictionary<string, string> Texts)>> spoken = new(() =>
        [.. Enum.GetValues<Languages>().Select(language => (language, TextsIn(content, language)))]);

    public IEnumerable<SceneFault> Faults(WrittenScene scene)
    {
        foreach (var rule in scene.Scene.Objects().Select(thing => thing.Get<RuleLine>()).OfType<RuleLine>())
        {
            // The limit holds for the fully shrunk letters: size 40 with Shrink 0.5 comes to 20
            // and passes, with 0.3 it comes to 12 and is a fault.
            if (rule.Text.FontSize * rule.Text.Shrink < Smallest) yield return scene.Fault(rule, $"{scene.Scene.Name}: a rule may shrink to {Smallest} at the least");
            foreach (string fault in TooLong(rule.Text)) yield return scene.Fault(rule, $"{scene.Scene.Name}: {fault}");
        }
        // The Add stands last, so that only labels on keys are remembered; it is false for a
        // repeat, whose fault is therefore told for the first scene alone.
        foreach (var thing in scene.Scene.Objects())
            if (thing.Get<Label>() is { } label && IsOnKey(thing) && measured.Add((KeyOf(label), thing.Size, label.FontSize, label.Shrink, label.Wrap, label.Title)))
                foreach (string fault in TooLong(label)) yield return scene.Fault(label, $"{scene.Scene.Name}: {fault}");
    }

    static bool IsOnKey(SceneObject thing) => thing.Size is { X: > 0, Y: > 0 } && (thing.Get<Button>() ?? thing.Parent?.Get<Button>()) is not null;

    static string KeyOf(Label label) => label.Get<LocalizeText>()?.localizationKey ?? "";

    /// <summary>
    /// A language that lacks the key is passed over, not reported.
    /// </summary>
    IEnumerable<string> TooLong(Label label) =>
        from spoken in spoken.Value
        where spoken.Texts.TryGetValue(KeyOf(label), out string? text) && !Fits(label, text, spoken.Language)
        select $"{KeyOf(label)} doesn't fit in {spoken.Language}";

    static bool Fits(Label label, string text, Languages language)
    {
        var fonts = label.Stage.Fonts;
        // The language belongs to the fonts of the whole stage, so it is put back, but only after
        // TextSize has been read. The label keeps the text it was given.
        string before = fonts.Language;
        (fonts.Language, label.Text) = (language.Tag(), text);
        var (size, room) = (label.TextSize, label.Object.Size);
        fonts.Language = before;
        return size.X <= room.X + Slack && size.Y <= room.Y + Slack;
    }

    /// <summary>
    /// Where folders share a key, the one read first wins; without DistinctBy, ToDictionary would
    /// throw.
    /// </summary>
    static Dictionary<string, string> TextsIn(string content, Languages language) => TextFile.SharedFolders(content)
        .SelectMany(folder => TextFile.Read(folder, language)).DistinctBy(text => text.Key).ToDictionary();
}
