using System.Globalization;
using System.Text.Json.Serialization;
using UTF;

namespace Orun_Plix;

/// <summary>One message of a chat, as its file keeps it.</summary>
public sealed class Message
{
    public string MessageId = "";
    public string Sender = "";
    public string Content = "";
    public string SendTime = ""; // by the device's clock and culture
    public string Timestamp = "";

    DateTime? time;

    public Message() { }

    public Message(string messageId, string sender, string content, DateTime? sendTime = null)
    {
        time = sendTime ?? DeviceClock.Now;
        (MessageId, Sender, Content) = (messageId, sender, content);
        SendTime = time.Value.ToString(CultureInfo.CurrentCulture);
        Timestamp = time.Value.ToUniversalTime().ToString("o", CultureInfo.InvariantCulture);
    }

    /// <summary>When it was sent, by the device's clock. The stamp counts first: the other text may be in another culture's form.</summary>
    [JsonIgnore]
    public DateTime Time => time ??=
        DateTime.TryParse(Timestamp, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var stamp) ? stamp.ToLocalTime()
        : DateTime.TryParse(SendTime, CultureInfo.CurrentCulture, out var written) ? written
        : default;

    public static string TimeOfDay(DateTime time) => time.ToString("hh:mm tt", CultureInfo.InvariantCulture);
}

/// <summary>The file of a chat.</summary>
public sealed class MessageList
{
    public List<Message>? messages;

    /// <summary>The keys of messages that the player has deleted while the cloud still holds them.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<string>? deleted;
}
