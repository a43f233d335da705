using System.Text.Json;

namespace UTF;

/// <summary>What may differ from one installation to another: keys, addresses, identifiers.</summary>
public sealed class Settings
{
    static readonly JsonSerializerOptions Names = new(JsonSerializerDefaults.Web);

    public static Settings Current { get; } = Read(Path.Combine(AppContext.BaseDirectory, "content", "settings.json"));

    public required string RecordKey { get; init; }
    public required string RecordVector { get; init; }

    static Settings Read(string path) => JsonSerializer.Deserialize<Settings>(File.ReadAllBytes(path), Names)!;
}
