using System.Text.Json.Serialization;

namespace Orun_Plix;

/// <summary>The records that each start reads. The compiler looks into their classes, which would take too long while the player waits.</summary>
[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GameData))]
[JsonSerializable(typeof(LevelData))]
[JsonSerializable(typeof(ChapterProgress))]
[JsonSerializable(typeof(VersionData))]
[JsonSerializable(typeof(UserData))]
[JsonSerializable(typeof(ChatData))]
sealed partial class KnownRecords : JsonSerializerContext;
