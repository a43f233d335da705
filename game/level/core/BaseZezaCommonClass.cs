using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What all levels have in common.</summary>
public static partial class BaseZezaCommonClass
{
    /// <summary>Help in levels costs gold; otherwise hints, skips and videos. It stays as it is while the game runs.</summary>
    public static bool UseOnlyCoins = true;

    public const string TextFontPath = "Fonts/NotoSans-Regular";
    public const string NewTextFontPath = "Fonts/Merienda-New";
    public const string AudioMixerPath = "Audio Mixer/Base Audio Mixer";
    public const string AudioMixerMusicGroupName = "Music";
    public const string AudioMixerSFXGroupName = "SFX";
    public const string MainContainerCSV = "";
    public const string EarnedCoinsPuzzleManagerPath = "Earned Coins/Zeza Earn Coin Manager";
    public const string ZezaMainMenuSceneName = "Zeza Main Menu";

    /// <summary>Whether an activity that was finished without a skip pays gold coins.</summary>
    public static readonly bool GiveRewardOnComplete = false;
    public const int SOLVING_COMPLETE_REWARD_VALUE = 1;
    public const int PUZZLE_COMPLETE_REWARD_VALUE = 2;
    public const int MINI_GAME_COMPLETE_REWARD_VALUE = 2;
    public const int HIDDEN_GAME_COMPLETE_REWARD_VALUE = 2;

    /// <summary>The text with another character in one place; unchanged when there is no such place.</summary>
    public static string ChangeCharInString(string str, int index, char c) =>
        index < 0 || index >= str.Length ? str : string.Concat(str.AsSpan(0, index), [c], str.AsSpan(index + 1));

    /// <summary>How large the picture of a collected thing may be.</summary>
    public static Vec GetInventoryCollectImageSize(EnumLevelCategory levelCategory) => levelCategory switch
    {
        EnumLevelCategory.Zeza7 => new(300, 275),
        EnumLevelCategory.Zeza14 => new(497, 497),
        _ => new(225, 175),
    };

    public static string GetZezaGameManagerName(EnumLevelCategory levelCategory) => $"Zeza {(int)levelCategory + 1} Game Manager";
}
