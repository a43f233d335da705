using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zeza.Server;

/// <summary>
/// A document's fields. JSON knows no times, so a time is written {"$time": "2026-05-01T12:00:00Z"}, and
/// {"$time": "now"} asks for the server's own; no other field begins with a dollar sign.
/// </summary>
public sealed class DocumentBody
{
    const string Time = "$time";
    const string Stamp = "timestamp";

    static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false, MaxDepth = 16 };
    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly JsonObject fields;

    DocumentBody(JsonObject fields) => this.fields = fields;

    /// <summary>Reads what a client sent; the server's time is filled in where it is asked for.</summary>
    public static DocumentBody Parse(string json, DateTime now)
    {
        try
        {
            if (JsonNode.Parse(json, documentOptions: Strict) is not JsonObject fields) throw new BadHttpRequestException("A document is a JSON object");
            FillTimes(fields, now);
            _ = fields.ToJsonString(Plain); // Half a character shows only when its text is read.
            return new(fields);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw new BadHttpRequestException("A document is a JSON object");
        }
    }

    /// <summary>The time in the field that documents are ordered by, if there is one.</summary>
    public long? StampTicks =>
        fields[Stamp] is JsonObject time && time[Time]?.GetValue<string>() is { } text ? ReadTime(text).Ticks : null;

    /// <summary>This body with the fields of <paramref name="change"/> in place of its own of the same names.</summary>
    public static string Merge(string stored, DocumentBody change)
    {
        var merged = JsonNode.Parse(stored)!.AsObject();
        foreach (var (name, value) in change.fields) merged[name] = value?.DeepClone();
        return merged.ToJsonString(Plain);
    }

    public override string ToString() => fields.ToJsonString(Plain);

    static void FillTimes(JsonNode? node, DateTime now)
    {
        switch (node)
        {
            case JsonArray list:
                foreach (var item in list) FillTimes(item, now);
                break;
            case JsonObject { Count: 1 } time when time[Time] is JsonValue value && value.TryGetValue(out string? text):
                time[Time] = (text == "now" ? now : ReadTime(text)).ToString("O", CultureInfo.InvariantCulture);
                break;
            case JsonObject map:
                foreach (var (name, value) in map)
                {
                    if (name.StartsWith('$')) throw new BadHttpRequestException("Names with a dollar sign are the server's");
                    FillTimes(value, now);
                }
                break;
        }
    }

    static DateTime ReadTime(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out var time)
            ? time
            : throw new BadHttpRequestException("A time is written like 2026-05-01T12:00:00Z");
}
