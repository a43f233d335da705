using System.Text.Json;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>One chat's whole history on this device, in the order of time. The cloud forgets what both have seen.</summary>
public sealed class NewContainer
{
    const string fileName = "chatMessages";

    readonly HashSet<string> messageHashes = [], deleted = [], unsaved = [];
    readonly Task<Dictionary<Message, byte[]>> written;
    readonly string filePath;
    bool changed;

    public NewContainer(string chatId)
    {
        filePath = Path.Combine(Folder, $"{fileName}{chatId}.json");
        var file = LoadMessages();
        messages = file.messages ?? [];
        deleted.UnionWith(file.deleted ?? []);
        messageHashes.UnionWith(messages.Select(GetMessageHash));
        Message[] known = [.. messages];
        written = Task.Run(() => known.ToDictionary(message => message, InWords));
    }

    public List<Message> messages { get; }

    static string Folder => Stage.Current.Options.DataFolder;

    public static string GetMessageHash(Message message) => $"{message.MessageId}_{message.Sender}";

    /// <summary>Whether the cloud may forget a message: the disk has it, or the player wants it no more.</summary>
    public bool IsKept(Message message) =>
        GetMessageHash(message) is var key && (deleted.Contains(key) || messageHashes.Contains(key) && !unsaved.Contains(key));

    public bool Knows(string messageId, string sender) =>
        $"{messageId}_{sender}" is var key && (messageHashes.Contains(key) || deleted.Contains(key));

    /// <summary>Takes in all that the cloud holds now, with one write; gives the messages that are new.</summary>
    public List<Message> AddMessages(List<Message> inCloud)
    {
        var added = inCloud.FindAll(AddMessage);
        if (deleted.Count > 0)
        {
            var keys = inCloud.Select(GetMessageHash).ToHashSet();
            changed |= deleted.RemoveWhere(key => !keys.Contains(key)) > 0;
        }
        SaveMessages();
        return added;
    }

    bool AddMessage(Message message)
    {
        var key = GetMessageHash(message);
        if (deleted.Contains(key) || !messageHashes.Add(key)) return false;
        messages.Insert(messages.FindLastIndex(other => other.Time <= message.Time) + 1, message);
        unsaved.Add(key);
        return changed = true;
    }

    public void DeleteMessage(Message message)
    {
        if (!messages.Remove(message)) return;
        deleted.Add(GetMessageHash(message));
        changed = true;
        SaveMessages();
    }

    /// <summary>Writes the file if it is behind; what the disk doesn't take is written with the next try.</summary>
    public void SaveMessages()
    {
        if (!changed) return;
        try
        {
            Write(filePath + ".new");
            File.Move(filePath + ".new", filePath, overwrite: true);
            unsaved.Clear();
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"A chat can't be saved: {e.Message}");
        }
    }

    // As a MessageList, but a long talk isn't put into words again for each new message, and before the first one in the background.
    void Write(string path)
    {
        var inWords = written.Result;
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None, 64 * 1024);
        file.Write("{\"messages\":["u8);
        foreach (var (place, message) in messages.Index())
        {
            if (!inWords.TryGetValue(message, out var json)) inWords[message] = json = InWords(message);
            if (place > 0) file.Write(","u8);
            file.Write(json);
        }
        file.Write(deleted.Count > 0 ? "],\"deleted\":"u8 : "]"u8);
        if (deleted.Count > 0) JsonSerializer.Serialize(file, deleted, RecordJson.Options);
        file.Write("}"u8);
    }

    static byte[] InWords(Message message) => JsonSerializer.SerializeToUtf8Bytes(message, RecordJson.Options);

    MessageList LoadMessages()
    {
        if (!File.Exists(filePath)) return new MessageList();
        try
        {
            var file = JsonSerializer.Deserialize<MessageList>(File.ReadAllBytes(filePath), RecordJson.Options) ?? new MessageList();
            file.messages?.RemoveAll(message => message is not { MessageId: not null, Sender: not null, Content: not null });
            return file;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"A chat can't be read, and is put aside: {e.Message}");
            RecordFile.PutAside(filePath);
            return new MessageList();
        }
    }

    /// <summary>Deletes every chat of this device.</summary>
    public static void DeleteMessages() => Array.ForEach(Directory.GetFiles(Folder, fileName + "*"), File.Delete);
}
