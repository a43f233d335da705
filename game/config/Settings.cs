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
    static readonly JsonSerializerOptions Written = new() { WriteIndented = true };
    static readonly PerRun<Settings> current = new(() => Read(Stage.Current?.Options));

    public static Settings Current => current.Value;

    // The records' cipher; a file can only be read with the pair it was written with.
    public required byte[] RecordKey { get; init; }
    public required byte[] RecordVector { get; init; }

    /// <summary>Enciphers shared links: 16 digits, the same for all players who send each other links.</summary>
    public required string TokenKey { get; init; }

    /// <summary>Where the outside services are. Empty: on the game's own server, which writes its address here.</summary>
    public string Server { get; set => field = Known(value); } = "";

    /// <summary>The game's own server, once it answers.</summary>
    [JsonIgnore]
    public string OwnServer { get; set => field = Known(value); } = "";

    /// <summary>Where friends on other machines find this one's server, while it lets them in.</summary>
    [JsonIgnore]
    public string OpenServer { get; set; } = "";

    /// <summary>Where downloads come from, and where from when that fails. Empty: the game's own server, or else the one above.</summary>
    public string ContentServer { get; set; } = "";
    public string AlternateContentServer { get; init; } = "";

    /// <summary>Where the player is: country, regionName and city. None: where his machine says it is.</summary>
    public Zeza.Server.Place? Place { get; init; }

    /// <summary>Pages for the browser by name, on the content server unless they are whole addresses.</summary>
    public required Dictionary<string, string> Links { get; init; }

    /// <summary>Videos that show how a level is played: their ids, level by level, in lists such as "Zeza21". Their host is the link "walkthroughs".</summary>
    /// <remarks>"R_Zeza21" is the list for players in Russia, where a blank and the video's token follow each id; its host is "walkthroughsInRussia".</remarks>
    public required Dictionary<string, string[]> Videos { get; init; }

    /// <summary>The accounts that ads are shown for.</summary>
    public required Dictionary<string, string> Ads { get; init; }

    /// <summary>Which of the ad networks are switched off.</summary>
    public required Dictionary<string, bool> DisabledNetworks { get; init; }

    /// <summary>Why the player's file can't be used as it is; the last good copy of it holds then, if there is one.</summary>
    [JsonIgnore]
    public string? Fault { get; private set; }

    /// <summary>There is no good copy either, so that these keys may not be the player's.</summary>
    [JsonIgnore]
    public bool MayLackKeys { get; private set; }

    public static Settings Read(StageOptions? options)
    {
        options ??= new StageOptions { DataFolder = "" };
        var game = OfGame(options.ContentFolder);
        var own = Path.Combine(options.DataFolder, "settings.json");
        string? fault = null;
        byte[] good = [];
        Settings Use(ReadOnlyMemory<byte> text)
        {
            try
            {
                var settings = (JsonObject)game.DeepClone();
                Override(settings, Parse(text));
                var complete = Complete(settings);
                good = text.ToArray();
                return complete;
            }
            catch (Exception e)
            {
                fault ??= $"{own} can't be used: {e.Message}";
                throw;
            }
        }

        var read = KeptFile.Glimpse(own, Use);
        if (read is null && fault is null && File.Exists(own)) fault = $"{own} can't be used: another program holds it";
        if (fault is not null) Log.Error(fault);
        else if (read is not null) KeepCopy(own + ".old", good);
        var settings = read ?? Complete(game);
        settings.Fault = fault;
        settings.MayLackKeys = fault is not null && read is null;
        return settings;
    }

    /// <summary>What the game itself brings.</summary>
    /// <exception cref="InvalidDataException">It isn't whole, as after an unpacking that broke off.</exception>
    internal static JsonObject OfGame(string contentFolder)
    {
        var file = Path.Combine(contentFolder, "settings.json");
        try { return Parse(File.ReadAllBytes(file)); }
        catch (JsonException e) { throw new InvalidDataException($"{file} can't be used: {e.Message}", e); }
    }

    // Players write into it themselves. Without the keys that stood there no record could be read.
    static void KeepCopy(string copy, byte[] good)
    {
        try
        {
            if (File.Exists(copy) && File.ReadAllBytes(copy).AsSpan().SequenceEqual(good)) return;
            using (var file = KeptFile.Create(copy + ".part")) file.Write(good);
            File.Move(copy + ".part", copy, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { } // the next start tries again
    }

    /// <summary>Writes a text into the player's file, and leaves the rest of it as it is.</summary>
    /// <exception cref="InvalidDataException">It isn't what it should be, or can't be written.</exception>
    public static void Keep(string dataFolder, string name, string value)
    {
        var own = Path.Combine(dataFolder, "settings.json");
        try
        {
            var settings = File.Exists(own) ? Parse(File.ReadAllBytes(own)) : [];
            if (((string?)settings[name] ?? "") == value) return;
            settings[name] = value;
            var file = new KeptFile(own);
            file.Write(Encoding.UTF8.GetBytes(settings.ToJsonString(Written)));
            KeptFile.Settle(file);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{own} can't be used: {e.Message}", e);
        }
    }

    static Settings Complete(JsonObject settings)
    {
        foreach (var address in (string[])["server", "contentServer", "alternateContentServer"])
        {
            if ((string?)settings[address] is not { Length: > 0 } text) continue;
            if (!Uri.TryCreate(text, UriKind.Absolute, out var place) || place.Scheme is not ("http" or "https")) throw new JsonException($"{address} must be an address such as https://192.168.1.20:5080/.");
            if (address == "server" && place is { Scheme: "http", IsLoopback: false, Port: Zeza.MeetingPlace.Port }) text = "https" + text[4..]; // from before there was a word: anybody could answer
            settings[address] = text.EndsWith('/') ? text : text + "/";
        }
        var read = settings.Deserialize(SettingsJson.Default.Settings)!;
        if (read.RecordKey.Length is not (16 or 24 or 32)) throw new JsonException("recordKey must have 16, 24 or 32 bytes.");
        if (read.RecordVector.Length != 16) throw new JsonException("recordVector must have 16 bytes.");
        if (Encoding.UTF8.GetByteCount(read.TokenKey) != 16) throw new JsonException("tokenKey must have 16 digits.");
        if (read.Place is { Country: null } or { Region: null } or { City: null }) throw new JsonException("place needs country, regionName and city.");
        return read;
    }

    static string Known(string address)
    {
        Log.Hide(Zeza.Server.Word.In(address));
        return address;
    }

    static JsonObject Parse(ReadOnlyMemory<byte> text)
    {
        var json = text.Span.StartsWith(Encoding.UTF8.Preamble) ? text.Span[Encoding.UTF8.Preamble.Length..] : text.Span; // some editors begin with that mark
        return JsonNode.Parse(json, documentOptions: new() { AllowDuplicateProperties = false }) as JsonObject
            ?? throw new JsonException("Settings stand in braces, each with its name.");
    }

    static void Override(JsonObject settings, JsonObject own)
    {
        foreach (var (name, value) in own)
            if (value is JsonObject group && settings[name] is JsonObject known) Override(known, group);
            else settings[name] = value?.DeepClone() ?? throw new JsonException($"{name} has no value.");
    }
}

[JsonSourceGenerationOptions(JsonSerializerDefaults.Web)]
[JsonSerializable(typeof(Settings))]
sealed partial class SettingsJson : JsonSerializerContext;
