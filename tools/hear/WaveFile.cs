using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Sound of the mixer in a file that every player knows.</summary>
internal sealed class WaveFile : IDisposable
{
    const int HeaderLength = 44, BytesPerFrame = 4;

    readonly BinaryWriter file;

    public WaveFile(string path)
    {
        file = new BinaryWriter(File.Create(path));
        file.Seek(HeaderLength, SeekOrigin.Begin);
    }

    public void Write(ReadOnlySpan<float> sound)
    {
        foreach (float sample in sound) file.Write((short)(sample * short.MaxValue));
    }

    /// <summary>The header tells the length, and so comes last.</summary>
    public void Dispose()
    {
        int length = (int)file.BaseStream.Length - HeaderLength;
        file.Seek(0, SeekOrigin.Begin);
        file.Write("RIFF"u8);
        file.Write(length + HeaderLength - 8);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)1); // whole numbers
        file.Write((short)2); // channels
        file.Write(Mixer.Rate);
        file.Write(BytesPerFrame * Mixer.Rate);
        file.Write((short)BytesPerFrame);
        file.Write((short)16);
        file.Write("data"u8);
        file.Write(length);
        file.Dispose();
    }
}
