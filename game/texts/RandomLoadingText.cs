using Orun_Plix;
using UTF;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Gives another tip each time the loading page is shown.</summary>
public sealed class RandomLoadingText : Component
{
    static readonly (string English, string Key)[] tips =
    [
        ("Every level has a hint button you can utilize if you get stuck", "Text_115"),
        ("There are levels of medium and challenging puzzles", "Text_116"),
        ("Some levels offer dynamic game play that twists and turns", "Text_116"),
        ("Purchase the item from the Armory and use it wherever you like", "Text_115"),
        ("Pick carefully because not all objects are identical", "Text_115"),
        ("Watch the puzzle walkthrough video whenever you stuck  in puzzle", "Text_120"),
        ("Click the hint button for assistance with the puzzle", "Text_121"),
        ("Play prudently since someone is looking out for you", "Text_121"),
        ("Use the coins to skip and avoid the timing", "Text_123"),
        ("In the challenging game stages, use the special features", "Text_123"),
    ];

    /// <summary>Gets the tip in plain English.</summary>
    public Label text = null!;

    /// <summary>Shows it in the house's own words and the player's language. On the same label, that is what he reads.</summary>
    public LocalizeText loadingLocalizedText = null!;

    public IReadOnlyList<string> loadingText { get; } = [.. tips.Select(tip => tip.English)];
    public IReadOnlyList<string> loadingTextLocalize { get; } = [.. tips.Select(tip => tip.Key)];

    protected override void OnEnabled() => GetRandomString();

    public void GetRandomString()
    {
        int index = GetRandomInteger(tips.Length);
        text.Text = loadingText[index];
        loadingLocalizedText.LocalizationKey = loadingTextLocalize[index];
    }

    public int GetRandomInteger(int total) => Stage.Chance.Next(total);
}
