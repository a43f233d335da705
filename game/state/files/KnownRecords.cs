using System.Text.Json.Serialization;

namespace Orun_Plix;

/// <summary>The records that each start and each level reads. The compiler looks into their classes, which would take too long while the player waits.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GameData))]
[JsonSerializable(typeof(LevelData))]
[JsonSerializable(typeof(ChapterProgress))]
[JsonSerializable(typeof(VersionData))]
[JsonSerializable(typeof(UserData))]
[JsonSerializable(typeof(ChatData))]
[JsonSerializable(typeof(Zeza_Common.LevelData), TypeInfoPropertyName = "OneLevel")]
[JsonSerializable(typeof(Zeza_Common.ZezaGameData))]
[JsonSerializable(typeof(Zeza_Common.LevelTimerData))]
[JsonSerializable(typeof(Zeza_Common.LevelHintData))]
[JsonSerializable(typeof(Zeza_Common.LevelHiddenGameHintData))]
[JsonSerializable(typeof(Zeza_Common.LevelSpotDifference))]
[JsonSerializable(typeof(Zeza_Common.LevelSilverManagerData))]
[JsonSerializable(typeof(Zeza_Common.EarnedCoinsPuzzleManagerData))]
sealed partial class KnownRecords : JsonSerializerContext;
