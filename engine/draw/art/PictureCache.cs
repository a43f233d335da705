using System.IO.Compression;
using SkiaSharp;

namespace Zeza.Engine.Art;

/// <summary>
/// Finished pictures of one drawing on disk. A file that is damaged counts as missing, and a disk that can't be written
/// only costs time: the pictures are drawn again.
/// </summary>
internal sealed class PictureCache(Func<string> fingerprint)
{
    private const int Version = 1;   // to be raised whenever the same drawing comes out differently
    private const int MostPixels = 1 << 26;
    private static readonly TimeSpan Kept = TimeSpan.FromDays(60), Noted = TimeSpan.FromDays(1);
    private static int tidied;

    private readonly Lazy<string> name = new(fingerprint);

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
            if (Interlocked.Exchange(ref tidied, 1) == 0) Tidy(System.IO.Path.GetDirectoryName(path)!);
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

    private string? Path(int layer, float pixelsPerUnit) => Drawing.CacheFolder is not { } folder ? null
        : System.IO.Path.Combine(folder, FormattableString.Invariant($"{name.Value}-{Version}-{layer}-{pixelsPerUnit}"));

    private static SKImage ReadImage(BinaryReader reader, int width, int height)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul));
        reader.BaseStream.ReadExactly(bitmap.GetPixelSpan());
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    private static SKRect ReadBox(BinaryReader reader) => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());

    private static void Write(BinaryWriter writer, SKRect box)
    {
        foreach (float side in new[] { box.Left, box.Top, box.Right, box.Bottom }) writer.Write(side);
    }

    /// <summary>Removes what nobody has opened for long: sizes of old windows, older states of a drawing.</summary>
    private static void Tidy(string folder)
    {
        foreach (var file in Directory.CreateDirectory(folder).EnumerateFiles())
            if (DateTime.UtcNow - file.LastWriteTimeUtc > Kept) file.Delete();
    }
}
