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
        var sent = sendTime is { } known && WrittenByOthers.IsSensible(known) ? known : DeviceClock.Now;
        time = sent;
        (MessageId, Sender, Content) = (messageId, sender, content);
        SendTime = InCulture(sent);
        Timestamp = sent.ToUniversalTime().ToString("o", CultureInfo.InvariantCulture);
    }

    /// <summary>Whether it has still to be sent.</summary>
    [JsonIgnore]
    public bool IsWaiting { get; init; }

    /// <summary>When it was sent, by the device's clock. The stamp counts first: the other text may be in another culture's form.</summary>
    [JsonIgnore]
    public DateTime Time => time ??= ReadTime();

    DateTime ReadTime()
    {
        if (DateTime.TryParse(Timestamp, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var stamp)
            && WrittenByOthers.IsSensible(stamp.ToLocalTime())) return stamp.ToLocalTime();
        return DateTime.TryParse(SendTime, CultureInfo.CurrentCulture, out var written) && WrittenByOthers.IsSensible(written) ? written : default;
    }

    // Some calendars end in this century.
    static string InCulture(DateTime time, string? format = null)
    {
        var calendar = CultureInfo.CurrentCulture.Calendar;
        bool fits = time >= calendar.MinSupportedDateTime && time <= calendar.MaxSupportedDateTime;
        return time.ToString(format, fits ? CultureInfo.CurrentCulture : CultureInfo.InvariantCulture);
    }

    /// <summary>By twelve hours, with the device's own words for the two halves of the day.</summary>
    public static string TimeOfDay(DateTime time) => InCulture(time, "hh:mm tt");
}

/// <summary>The file of a chat.</summary>
public sealed class MessageList
{
    public List<Message>? messages;

    /// <summary>The keys of messages that the player has deleted and the cloud may still hold.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)] public List<string>? deleted;
}
