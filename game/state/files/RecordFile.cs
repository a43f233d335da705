using System.Buffers;
using System.Security.Cryptography;
using System.Text.Json;
using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Keeps one record in one enciphered file.</summary>
public static class RecordFile
{
    [ThreadStatic] static ArrayBufferWriter<byte>? text;

    /// <param name="failed">Hears when the disk doesn't take it for longer than a moment.</param>
    public static void Save<T>(string path, T record, Action<Exception> failed) where T : class
    {
        var bytes = Encipher(record, out var length);
        Stage.Current.Files.Write(path, bytes.AsSpan(0, length), failed);
        ArrayPool<byte>.Shared.Return(bytes);
    }

    /// <summary>Reads a record; none if there is no file. What can't be deciphered or makes no sense is put aside, and the copy before it taken.</summary>
    /// <inheritdoc cref="KeptFile.Read"/>
    public static T? Load<T>(string path, Predicate<T>? makesSense = null) where T : class => Stage.Current.Files.Read(path, bytes =>
        Decipher<T>(bytes.Span) is var record && makesSense?.Invoke(record) == false ? throw new InvalidDataException("The record makes no sense.") : record);

    /// <inheritdoc cref="KeptFile.Glimpse"/>
    public static T? Glimpse<T>(string path) where T : class => KeptFile.Glimpse(path, bytes => Decipher<T>(bytes.Span));

    /// <summary>Makes the first reading and writing as quick as all others, while the game does something else.</summary>
    public static void WarmUp()
    {
        _ = Settings.Current; // the key, which this thread reads before the other one asks for it
        Task.Run(() =>
        {
            Rehearse(new GameData());
            Rehearse(new LevelData());
            Rehearse(new UserData());
        });
    }

    /// <summary>Writes and reads a record for nothing: the first time takes many times as long.</summary>
    public static void Rehearse<T>(T record) where T : class
    {
        var bytes = Encipher(record, out var length);
        Decipher<T>(bytes.AsSpan(0, length));
        ArrayPool<byte>.Shared.Return(bytes);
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

    static T Decipher<T>(ReadOnlySpan<byte> bytes) where T : class
    {
        try
        {
            using var cipher = Cipher();
            return JsonSerializer.Deserialize<T>(cipher.DecryptCbc(bytes, BaseDataManager.iv), RecordJson.Options)
                ?? throw new JsonException("The file holds no record.");
        }
        catch (Exception e) when (Settings.Current.MayLackKeys)
        {
            throw new IOException($"It can't be told whether this is damaged or has another key: {e.Message}", e);
        }
    }

    static Aes Cipher()
    {
        var cipher = Aes.Create();
        cipher.Key = BaseDataManager.encryptionKey;
        return cipher;
    }
}
