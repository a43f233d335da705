using System.Numerics;
using System.Runtime.InteropServices;
using K4os.Compression.LZ4;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Finished pictures of one drawing on disk, and what each of its layers covers. A file that is damaged counts as missing,
/// and a disk that can't be written only costs time: the pictures are drawn again.
/// </summary>
sealed class PictureCache(Func<string> fingerprint)
{
    const int HeadLength = 24, ChecksumLength = sizeof(uint);
    const long MostBytes = 500_000_000;
    static readonly TimeSpan Noted = TimeSpan.FromDays(1);

    // Another engine may draw the same file differently.
    static readonly string Engine = typeof(Drawing).Module.ModuleVersionId.ToString("N")[..12];
    static int tidied;

    readonly Lazy<string> name = new(fingerprint);

    /// <summary>What stands before the packed pixels.</summary>
    readonly record struct Head(SKRect Box, int Width, int Height);

    /// <summary>Whether there is nothing to be gained by drawing a picture in advance.</summary>
    public bool Has(int layer, float pixelsPerUnit) => Path(layer, pixelsPerUnit) is not { } path || File.Exists(path);

    /// <summary>No picture is found if there was nothing to see.</summary>
    public bool TryLoad(int layer, float pixelsPerUnit, out LayerPicture? picture)
    {
        LayerPicture? found = null;
        bool loaded = Read(Path(layer, pixelsPerUnit), file =>
        {
            var (box, width, height) = MemoryMarshal.Read<Head>(file);
            if (width == 0 || height == 0) return true;
            using var pixels = NativeMemory.Bitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
            if (LZ4Codec.Decode(file[HeadLength..], pixels.GetPixelSpan()) != pixels.ByteCount) return false;
            pixels.SetImmutable();
            found = new(SKImage.FromBitmap(pixels), box);
            return true;
        });
        picture = found;
        return loaded;
    }

    public void Save(int layer, float pixelsPerUnit, LayerPicture? picture)
    {
        if (Path(layer, pixelsPerUnit) is not { } path) return;
        using var pixels = picture?.Image.PeekPixels();
        var bytes = pixels is null ? [] : pixels.GetPixelSpan();
        using var room = NativeMemory.Room(HeadLength + LZ4Codec.MaximumOutputSize(bytes.Length), out var file);
        MemoryMarshal.Write(file, new Head(picture?.Box ?? default, pixels?.Width ?? 0, pixels?.Height ?? 0));
        Write(path, file[..(HeadLength + LZ4Codec.Encode(bytes, file[HeadLength..]))]);
    }

    /// <summary>What the layers cover, by their numbers: measured here before, or when the game was published.</summary>
    public Extent[]? LoadExtents()
    {
        Extent[]? found = null;
        bool Take(ReadOnlySpan<byte> file)
        {
            found = MemoryMarshal.Cast<byte, Extent>(file).ToArray();
            return true;
        }
        return Drawing.CacheFolder is not null && (Read(Path(), Take) || Read(System.IO.Path.Combine(Measures, name.Value), Take, isTidied: false)) ? found : null;
    }

    // They come with the game, so that nobody waits for them who opens a level for the first time.
    static string Measures => System.IO.Path.Combine(Drawing.ContentFolder, "measures");

    /// <inheritdoc cref="Drawing.KeepMeasures"/>
    public static void KeepMeasures()
    {
        if (!Directory.Exists(Drawing.CacheFolder)) return; // All of them were known.
        Directory.CreateDirectory(Measures);
        string end = $"-{Engine}";
        foreach (string file in Directory.EnumerateFiles(Drawing.CacheFolder!, "*" + end))
            File.Copy(file, System.IO.Path.Combine(Measures, System.IO.Path.GetFileName(file)[..^end.Length]), overwrite: true);
    }

    public void SaveExtents(Extent[] extents)
    {
        if (Path() is { } path) Write(path, MemoryMarshal.AsBytes<Extent>(extents));
    }

    /// <param name="isTidied">Whether it is removed when nobody reads it for long.</param>
    static bool Read(string? path, Func<ReadOnlySpan<byte>, bool> read, bool isTidied = true)
    {
        if (!File.Exists(path)) return false;
        try
        {
            if (isTidied && DateTime.UtcNow - File.GetLastWriteTimeUtc(path) > Noted) File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
            using var room = NativeMemory.Room((int)stream.Length, out var file);
            stream.ReadExactly(file);
            return file.Length > ChecksumLength && MemoryMarshal.Read<uint>(file[^ChecksumLength..]) == Checksum(file[..^ChecksumLength]) && read(file[..^ChecksumLength]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static void Write(string path, ReadOnlySpan<byte> content)
    {
        try
        {
            var folder = Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            if (Interlocked.Exchange(ref tidied, 1) == 0) Task.Run(() => Tidy(folder));
            string unfinished = $"{path}.{Guid.NewGuid():N}";
            try
            {
                using (var file = File.Create(unfinished))
                {
                    file.Write(content);
                    file.Write(BitConverter.GetBytes(Checksum(content)));
                }
                File.Move(unfinished, path, true);
            }
            finally
            {
                File.Delete(unfinished); // A disk that is full must not be filled with halves.
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // It is drawn again.
        }
    }

    string? Path(int layer, float pixelsPerUnit) => Path() is { } path ? FormattableString.Invariant($"{path}-{layer}-{pixelsPerUnit}") : null;
    string? Path() => Drawing.CacheFolder is { } folder ? System.IO.Path.Combine(folder, $"{name.Value}-{Engine}") : null;

    static uint Checksum(ReadOnlySpan<byte> content)
    {
        uint sum = uint.MaxValue;
        foreach (ulong eight in MemoryMarshal.Cast<byte, ulong>(content)) sum = BitOperations.Crc32C(sum, eight);
        foreach (byte one in content[(content.Length / sizeof(ulong) * sizeof(ulong))..]) sum = BitOperations.Crc32C(sum, one);
        return sum;
    }

    /// <summary>Removes what has not been opened for longest: sizes of old windows, older states of a drawing.</summary>
    static void Tidy(DirectoryInfo folder)
    {
        long bytes = 0;
        try
        {
            foreach (var file in folder.GetFiles().OrderByDescending(f => f.LastWriteTimeUtc))
                if ((bytes += file.Length) > MostBytes) file.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Another game tidies too.
        }
    }
}
