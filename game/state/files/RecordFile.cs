using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;
using UTF;

namespace Orun_Plix;

/// <summary>Keeps one record in one enciphered file.</summary>
public static class RecordFile
{
    [ThreadStatic] static ArrayBufferWriter<byte>? text;

    /// <summary>Writes the record so that a crash leaves either the old file or the new one, never half of it.</summary>
    public static void Save<T>(string path, T record) where T : class
    {
        var bytes = Encipher(record, out var length);
        var fresh = path + ".new";
        using (var file = File.Create(fresh, 1)) file.Write(bytes, 0, length);
        ArrayPool<byte>.Shared.Return(bytes);
        File.Move(fresh, path, overwrite: true);
    }

    /// <summary>Makes the first reading and writing as quick as all others, while the game does something else.</summary>
    public static void WarmUp()
    {
        _ = Settings.Current; // the key, which this thread reads before the other one asks for it
        Task.Run(() =>
        {
            WarmUp(new GameData());
            WarmUp(new LevelData());
            WarmUp(new UserData());
        });

        static void WarmUp<T>(T record) where T : class
        {
            var bytes = Encipher(record, out var length);
            Decipher<T>(bytes.AsSpan(0, length));
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    static byte[] Encipher<T>(T record, out int length) where T : class
    {
        text ??= new ArrayBufferWriter<byte>(1 << 17);
        text.ResetWrittenCount();
        using (var writer = new Utf8JsonWriter(text, new JsonWriterOptions { Encoder = RecordJson.Options.Encoder, SkipValidation = true }))
            JsonSerializer.Serialize(writer, record, RecordJson.Options);

        using var cipher = Cipher();
        var bytes = ArrayPool<byte>.Shared.Rent(cipher.GetCiphertextLengthCbc(text.WrittenCount));
        length = cipher.EncryptCbc(text.WrittenSpan, BaseDataManager.iv, bytes);
        return bytes;
    }

    /// <summary>Reads a record. One that can't be read or makes no sense is put aside, for the next save would wipe it, and the reason is thrown.</summary>
    public static T Load<T>(string path, Predicate<T>? makesSense = null) where T : class
    {
        try
        {
            var record = Decipher<T>(File.ReadAllBytes(path));
            return makesSense?.Invoke(record) == false ? throw new InvalidDataException("The record makes no sense.") : record;
        }
        catch (Exception)
        {
            PutAside(path);
            throw;
        }
    }

    static T Decipher<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        using var cipher = Cipher();
        return JsonSerializer.Deserialize<T>(cipher.DecryptCbc(bytes, BaseDataManager.iv), RecordJson.Options)
            ?? throw new JsonException("The file holds no record.");
    }

    /// <summary>Keeps a damaged file under another name.</summary>
    public static void PutAside(string path)
    {
        if (!File.Exists(path)) return;
        var number = 1;
        while (File.Exists($"{path}.damaged{number}")) number++;
        File.Move(path, $"{path}.damaged{number}");
    }

    static Aes Cipher()
    {
        var cipher = Aes.Create();
        cipher.Key = BaseDataManager.encryptionKey;
        return cipher;
    }
}
