using System.Buffers.Binary;

namespace Zeza.Engine;

/// <summary>Tells how long an Ogg Vorbis file is from its first and its last page, without decoding.</summary>
static class OggHeader
{
    const int LargestPage = 65307;

    /// <summary>The length in frames at the mixer's rate.</summary>
    public static long Length(string path)
    {
        using var file = File.OpenRead(path);
        Span<byte> first = stackalloc byte[44];
        file.ReadAtLeast(first, first.Length, false);
        if (!first.StartsWith("OggS"u8) || !first[28..].StartsWith("\x01vorbis"u8)) throw new InvalidDataException("not an Ogg Vorbis file");
        int rate = BinaryPrimitives.ReadInt32LittleEndian(first[40..]);
        if (rate is < 4000 or > 192000) throw new InvalidDataException($"a rate of {rate} Hz");

        file.Seek(-Math.Min(file.Length, LargestPage), SeekOrigin.End);
        using var room = NativeMemory.Room(LargestPage, out var end);
        end = end[..file.ReadAtLeast(end, end.Length, false)];
        for (int page; (page = end.LastIndexOf("OggS"u8)) >= 0; end = end[..page])
            if (page + 14 <= end.Length && BinaryPrimitives.ReadInt64LittleEndian(end[(page + 6)..]) is > 0 and var frames)
                return (long)Math.Round((double)frames * Mixer.Rate / rate);
        throw new InvalidDataException("no sound in it");
    }
}
