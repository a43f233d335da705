using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Zeza.Engine;

namespace UTF;

/// <summary>What may differ from one installation to another: keys, addresses, identifiers.</summary>
/// <remarks>They stand in the content's settings.json; one in the data folder overrides what it names.</remarks>
public sealed class Settings
{
    static readonly JsonSerializerOptions Names = new(JsonSerializerDefaults.Web);
    static readonly JsonSerializerOptions Written = new() { WriteIndented = true };
    static readonly PerRun<Settings> current = new(() => Read(Stage.Current?.Options));

    public static Settings Current => current.Value;

    // The records' cipher; a file can only be read with the pair it was written with.
    public required byte[] RecordKey { get; init; }
    public required byte[] RecordVector { get; init; }

    /// <summary>Enciphers shared links: 16 digits, the same for all players who send each other links.</summary>
    public required string TokenKey { get; init; }

    /// <summary>Where the outside services are. Empty: on the game's own server, which writes its address here.</summary>
    public string Server { get; set; } = "";

    /// <summary>The game's own server, once it answers.</summary>
    [JsonIgnore]
    public string OwnServer { get; set; } = "";

    /// <summary>Where downloads come from, and where from when that fails. Empty: the game's own server, or else the one above.</summary>
    public string ContentServer { get; init; } = "";
    public string AlternateContentServer { get; init; } = "";

    /// <summary>Where the player is: country, regionName and city. None: where his machine says it is.</summary>
    public Zeza.Server.Place? Place { get; init; }

    /// <summary>Pages for the browser by name, on the content server unless they are whole addresses.</summary>
    public required Dictionary<string, string> Links { get; init; }

    /// <summary>The accounts that ads are shown for.</summary>
    public required Dictionary<string, string> Ads { get; init; }

    /// <summary>Which of the ad networks are switched off.</summary>
    public required Dictionary<string, bool> DisabledNetworks { get; init; }

    /// <exception cref="InvalidDataException">The player's file isn't what it should be; playing on with other keys would put all records aside.</exception>
    public static Settings Read(StageOptions? options)
    {
        options ??= new StageOptions { DataFolder = "" };
        var settings = Parse(Path.Combine(options.ContentFolder, "settings.json"));
        var own = Path.Combine(options.DataFolder, "settings.json");
        if (!File.Exists(own)) return Complete(settings);
        return Use(own, () =>
        {
            Override(settings, Parse(own));
            return Complete(settings);
        });
    }

    /// <summary>Writes a text into the player's file, and leaves the rest of it as it is.</summary>
    /// <exception cref="InvalidDataException">It isn't what it should be, or can't be written.</exception>
    public static void Keep(string dataFolder, string name, string value)
    {
        var own = Path.Combine(dataFolder, "settings.json");
        Use(own, () =>
        {
            var settings = File.Exists(own) ? Parse(own) : [];
            if (((string?)settings[name] ?? "") == value) return false;
            settings[name] = value;
            File.WriteAllText(own, settings.ToJsonString(Written));
            return true;
        });
    }

    static T Use<T>(string file, Func<T> use)
    {
        try { return use(); }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{file} can't be used: {e.Message}", e);
        }
    }

    static Settings Complete(JsonObject settings)
    {
        foreach (var address in (string[])["server", "contentServer", "alternateContentServer"])
            if ((string?)settings[address] is { Length: > 0 } text && !text.EndsWith('/')) settings[address] = text + "/";
        var read = settings.Deserialize<Settings>(Names)!;
        if (read.RecordKey.Length is not (16 or 24 or 32)) throw new JsonException("recordKey must have 16, 24 or 32 bytes.");
        if (read.RecordVector.Length != 16) throw new JsonException("recordVector must have 16 bytes.");
        if (Encoding.UTF8.GetByteCount(read.TokenKey) != 16) throw new JsonException("tokenKey must have 16 digits.");
        if (read.Place is { Country: null } or { Region: null } or { City: null }) throw new JsonException("place needs country, regionName and city.");
        return read;
    }

    // Read as a text, which leaves out the mark that some editors begin with.
    static JsonObject Parse(string path) =>
        JsonNode.Parse(File.ReadAllText(path), documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject
        ?? throw new JsonException("Settings stand in braces, each with its name.");

    static void Override(JsonObject settings, JsonObject own)
    {
        foreach (var (name, value) in own)
            if (value is JsonObject group && settings[name] is JsonObject known) Override(known, group);
            else settings[name] = value?.DeepClone() ?? throw new JsonException($"{name} has no value.");
    }
}
