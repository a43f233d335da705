using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

/// <summary>Measures the rules of the mini games: in every language they must fit their strip, in letters that can be read.</summary>
internal sealed class RuleTexts(string content)
{
    const float Smallest = 16, Slack = 2;

    readonly Lazy<List<(Languages Language, Dictionary<string, string> Texts)>> spoken = new(() =>
        [.. Enum.GetValues<Languages>().Select(language => (language, TextsIn(content, language)))]);

    public IEnumerable<SceneFault> Faults(WrittenScene scene)
    {
        foreach (var rule in scene.Scene.Objects().Select(thing => thing.Get<RuleLine>()).OfType<RuleLine>())
        {
            string key = rule.Text.Get<LocalizeText>()!.localizationKey;
            if (rule.Text.FontSize * rule.Text.Shrink < Smallest) yield return scene.Fault(rule, $"{scene.Scene.Name}: a rule may shrink to {Smallest} at the least");
            foreach (var (language, texts) in spoken.Value)
                if (texts.TryGetValue(key, out string? text) && !Fits(rule.Text, text, language))
                    yield return scene.Fault(rule, $"{scene.Scene.Name}: {key} doesn't fit in {language}");
        }
    }

    static bool Fits(Label label, string text, Languages language)
    {
        var fonts = label.Stage.Fonts;
        string before = fonts.Language;
        (fonts.Language, label.Text) = (language.Tag(), text);
        var (size, room) = (label.TextSize, label.Object.Size);
        fonts.Language = before;
        return size.X <= room.X + Slack && size.Y <= room.Y + Slack;
    }

    static Dictionary<string, string> TextsIn(string content, Languages language) => TextFile.SharedFolders(content)
        .SelectMany(folder => TextFile.Read(folder, language)).DistinctBy(text => text.Key).ToDictionary();
}
