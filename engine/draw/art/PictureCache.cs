using System.IO.Compression;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Finished pictures of one drawing on disk. A file that is damaged counts as missing, and a disk that can't be written
/// only costs time: the pictures are drawn again.
/// </summary>
sealed class PictureCache(Func<string> fingerprint)
{
    const int MostPixels = 1 << 26;
    const long MostBytes = 500_000_000;
    static readonly TimeSpan Noted = TimeSpan.FromDays(1);

    // Another engine may draw the same file differently.
    static readonly string Engine = typeof(Drawing).Module.ModuleVersionId.ToString("N")[..12];
    static int tidied;

    readonly Lazy<string> name = new(fingerprint);

    /// <summary>No picture is found if there was nothing to see, or if the size is 0: then only the extent was asked for.</summary>
    public bool TryLoad(int layer, float pixelsPerUnit, out Extent extent, out LayerPicture? picture)
    {
        (extent, picture) = (default, null);
        if (Path(layer, pixelsPerUnit) is not { } path || !File.Exists(path)) return false;
        try
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(path) > Noted) File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
            using var reader = new BinaryReader(new ZLibStream(File.OpenRead(path), CompressionMode.Decompress));
            var found = new Extent(ReadBox(reader), ReadBox(reader));
            var box = ReadBox(reader);
            int width = reader.ReadInt32(), height = reader.ReadInt32();
            if (width < 0 || height < 0 || (long)width * height > MostPixels) return false;
            if (width > 0 && height > 0) picture = new(ReadImage(reader, width, height), box);
            extent = found;
            return true;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Save(int layer, float pixelsPerUnit, Extent extent, LayerPicture? picture)
    {
        if (Path(layer, pixelsPerUnit) is not { } path) return;
        try
        {
            var folder = Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            if (Interlocked.Exchange(ref tidied, 1) == 0) Tidy(folder);
            string unfinished = $"{path}.{Environment.ProcessId}";
            using (var writer = new BinaryWriter(new ZLibStream(File.Create(unfinished), CompressionLevel.Fastest)))
            {
                Write(writer, extent.All);
                Write(writer, extent.Body);
                Write(writer, picture?.Box ?? default);
                writer.Write(picture?.Image.Width ?? 0);
                writer.Write(picture?.Image.Height ?? 0);
                if (picture != null)
                {
                    using var pixels = picture.Image.PeekPixels();
                    writer.Write(pixels.GetPixelSpan());
                }
            }
            File.Move(unfinished, path, true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
        }
    }

    string? Path(int layer, float pixelsPerUnit) => Drawing.CacheFolder is not { } folder ? null
        : System.IO.Path.Combine(folder, FormattableString.Invariant($"{name.Value}-{Engine}-{layer}-{pixelsPerUnit}"));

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
        foreach (var file in folder.GetFiles().OrderByDescending(f => f.LastWriteTimeUtc))
            if ((bytes += file.Length) > MostBytes) file.Delete();
    }
}
