using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Zeza.Engine;

namespace UTF;

/// <summary>Keeps the game's events in the data folder, one line of JSON each: when, which event, its parameters.</summary>
public static class EventLog
{
    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write(string name, params (string Name, JsonNode Value)[] parameters)
    {
        if (Stage.Current.Options.Forgets) return;
        var line = new JsonObject { ["time"] = UtilityClass.datetimeToString(DeviceClock.Now), ["event"] = name };
        foreach (var (parameter, value) in parameters) line[parameter] = value;
        File.AppendAllText(Path.Combine(Stage.Current.Options.DataFolder, "events.log"), line.ToJsonString(Plain) + "\n");
    }
}
