using System.IO.Compression;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Finished pictures of one drawing on disk, and what each of its layers covers. A file that is damaged counts as missing,
/// and a disk that can't be written only costs time: the pictures are drawn again.
/// </summary>
sealed class PictureCache(Func<string> fingerprint)
{
    const int MostPixels = 1 << 26, MostLayers = 10_000;
    const long MostBytes = 500_000_000;
    static readonly TimeSpan Noted = TimeSpan.FromDays(1);

    // Another engine may draw the same file differently.
    static readonly string Engine = typeof(Drawing).Module.ModuleVersionId.ToString("N")[..12];
    static int tidied;

    readonly Lazy<string> name = new(fingerprint);

    /// <summary>Whether there is nothing to be gained by drawing a picture in advance.</summary>
    public bool Has(int layer, float pixelsPerUnit) => Path(layer, pixelsPerUnit) is not { } path || File.Exists(path);

    /// <summary>No picture is found if there was nothing to see.</summary>
    public bool TryLoad(int layer, float pixelsPerUnit, out LayerPicture? picture)
    {
        LayerPicture? found = null;
        bool loaded = Read(Path(layer, pixelsPerUnit), reader =>
        {
            var box = ReadBox(reader);
            int width = reader.ReadInt32(), height = reader.ReadInt32();
            if (width < 0 || height < 0 || (long)width * height > MostPixels) throw new InvalidDataException();
            if (width > 0 && height > 0) found = new(ReadImage(reader, width, height), box);
        });
        picture = loaded ? found : null;
        return loaded;
    }

    public void Save(int layer, float pixelsPerUnit, LayerPicture? picture) => Write(Path(layer, pixelsPerUnit), writer =>
    {
        Write(writer, picture?.Box ?? default);
        writer.Write(picture?.Image.Width ?? 0);
        writer.Write(picture?.Image.Height ?? 0);
        if (picture == null) return;
        using var pixels = picture.Image.PeekPixels();
        writer.Write(pixels.GetPixelSpan());
    });

    /// <summary>What the layers cover, by their numbers.</summary>
    public Extent[]? LoadExtents()
    {
        Extent[]? found = null;
        bool loaded = Read(Path(), reader =>
        {
            int count = reader.ReadInt32();
            if (count is < 0 or > MostLayers) throw new InvalidDataException();
            found = new Extent[count];
            for (int i = 0; i < count; i++) found[i] = new(ReadBox(reader), ReadBox(reader));
        });
        return loaded ? found : null;
    }

    public void SaveExtents(Extent[] extents) => Write(Path(), writer =>
    {
        writer.Write(extents.Length);
        foreach (var extent in extents)
        {
            Write(writer, extent.All);
            Write(writer, extent.Body);
        }
    });

    static bool Read(string? path, Action<BinaryReader> read)
    {
        if (!File.Exists(path)) return false;
        try
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(path) > Noted) File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            using var reader = new BinaryReader(new ZLibStream(File.OpenRead(path), CompressionMode.Decompress));
            read(reader);
            return reader.BaseStream.ReadByte() < 0; // The checksum is compared at the end.
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    static void Write(string? path, Action<BinaryWriter> write)
    {
        if (path is null) return;
        try
        {
            var folder = Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            if (Interlocked.Exchange(ref tidied, 1) == 0) Task.Run(() => Tidy(folder));
            string unfinished = $"{path}.{Guid.NewGuid():N}";
            try
            {
                using (var writer = new BinaryWriter(new ZLibStream(File.Create(unfinished), CompressionLevel.Fastest))) write(writer);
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

    static SKImage ReadImage(BinaryReader reader, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        reader.BaseStream.ReadExactly(bitmap.GetPixelSpan());
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    static SKRect ReadBox(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    static void Write(BinaryWriter writer, SKRect box)
    {
        foreach (float side in new[] { box.Left, box.Top, box.Right, box.Bottom }) writer.Write(side);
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
