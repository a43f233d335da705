using System.Text.Json;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One chat's whole history on this device, in the order of time. The cloud forgets what both have seen.</summary>
public sealed class NewContainer
{
    const string fileName = "chatMessages";

    readonly HashSet<string> messageHashes = [], deleted = [];
    readonly Task<Dictionary<Message, byte[]>> written;
    readonly string filePath;
    bool changed;

    /// <param name="otherName">Under which the talk may have been kept; from its next message on it is under its own.</param>
    public NewContainer(string chatId, string? otherName = null)
    {
        filePath = PathOf(chatId);
        var own = LoadMessages(filePath);
        var file = own ?? (otherName is null ? null : LoadMessages(PathOf(otherName))) ?? new MessageList();
        changed = own is null && file.messages is not null;
        messages = file.messages ?? [];
        deleted.UnionWith(file.deleted ?? []);
        messageHashes.UnionWith(messages.Select(GetMessageHash));
        Message[] known = [.. messages];
        written = Task.Run(() => known.ToDictionary(message => message, InWords));
    }

    public List<Message> messages { get; }

    static string Folder => Stage.Current.Options.DataFolder;

    // Some disks take capitals and small letters for the same.
    static string PathOf(string chatId) => Path.Combine(Folder,
        $"{fileName}{string.Concat(chatId.Select(letter => char.IsAsciiLetterUpper(letter) ? $"^{letter}" : $"{letter}"))}.json");

    public static string GetMessageHash(Message message) => $"{message.MessageId}_{message.Sender}";

    /// <summary>Whether the cloud may forget a message: the disk has it, or the player wants it no more.</summary>
    public bool IsKept(Message message) =>
        GetMessageHash(message) is var key && (deleted.Contains(key) || messageHashes.Contains(key) && Stage.Current.Files.IsWritten(filePath));

    public bool Knows(string messageId, string sender) =>
        $"{messageId}_{sender}" is var key && (messageHashes.Contains(key) || deleted.Contains(key));

    /// <summary>Takes in what the cloud holds, with one write; gives the messages that are new.</summary>
    public List<Message> AddMessages(List<Message> inCloud)
    {
        var added = inCloud.FindAll(AddMessage);
        SaveMessages();
        return added;
    }

    /// <summary>The cloud has forgotten a message: one that the player has deleted can't come back any more.</summary>
    public void NoteGone(Message message) => changed |= deleted.Remove(GetMessageHash(message));

    bool AddMessage(Message message)
    {
        var key = GetMessageHash(message);
        if (deleted.Contains(key) || !messageHashes.Add(key)) return false;
        messages.Insert(messages.FindLastIndex(other => other.Time <= message.Time) + 1, message);
        return changed = true;
    }

    public void DeleteMessage(Message message)
    {
        if (!messages.Remove(message)) return;
        deleted.Add(GetMessageHash(message));
        changed = true;
        SaveMessages();
    }

    /// <summary>Writes the file if it is behind.</summary>
    public void SaveMessages()
    {
        if (!changed) return;
        changed = false;
        Stage.Current.Files.Write(filePath, WholeList(), e => Log.Error($"A chat can't be saved: {e.Message}"));
    }

    // As a MessageList, but a long talk isn't put into words again for each new message, and before the first one in the background.
    ReadOnlySpan<byte> WholeList()
    {
        var inWords = written.Result;
        var list = new MemoryStream();
        list.Write("{\"messages\":["u8);
        foreach (var (place, message) in messages.Index())
        {
            if (!inWords.TryGetValue(message, out var json)) inWords[message] = json = InWords(message);
            if (place > 0) list.Write(","u8);
            list.Write(json);
        }
        list.Write(deleted.Count > 0 ? "],\"deleted\":"u8 : "]"u8);
        if (deleted.Count > 0) JsonSerializer.Serialize(list, deleted, RecordJson.Options);
        list.Write("}"u8);
        return list.GetBuffer().AsSpan(0, (int)list.Length);
    }

    static byte[] InWords(Message message) => JsonSerializer.SerializeToUtf8Bytes(message, RecordJson.Options);

    // What another program holds stays as it is, and so does the cloud: the next opening finds both.
    static MessageList? LoadMessages(string path)
    {
        try { return Stage.Current.Files.Read(path, Parse); }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"A chat can't be read: {e.Message}");
            return new MessageList();
        }
    }

    static MessageList Parse(ReadOnlyMemory<byte> text)
    {
        var file = JsonSerializer.Deserialize<MessageList>(text.Span, RecordJson.Options) ?? throw new JsonException("The file holds no messages.");
        file.messages?.RemoveAll(message => message is not { MessageId: not null, Sender: not null, Content: not null });
        return file;
    }

    /// <summary>Deletes every chat of this device.</summary>
    public static void DeleteMessages()
    {
        foreach (var file in Directory.GetFiles(Folder, fileName + "*"))
        {
            Stage.Current.Files.Delete(KeptFile.NameOf(file));
            File.Delete(file); // also what was put aside
        }
    }
}
