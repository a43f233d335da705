using NVorbis;
using Zeza.Engine;

namespace Zeza.Tests;

public class ClipTests
{
    public static readonly string Effects = Path.Combine(new StageOptions().ContentFolder, "sound", "effects");
    static readonly string Coins = Path.Combine(Effects, "coins.ogg");

    /// <summary>What a file holds by its own account, whatever it sounds like at present.</summary>
    static (float Length, float Loudest) Measure(string file)
    {
        using var reader = new VorbisReader(file);
        var sound = new float[reader.TotalSamples * reader.Channels];
        for (int got = 0, more = 1; more > 0; got += more) more = reader.ReadSamples(sound, got, sound.Length - got);
        return ((float)reader.TotalSamples / reader.SampleRate, sound.Max(Math.Abs));
    }

    [Fact]
    public async Task A_file_has_the_length_and_the_sound_that_are_in_it()
    {
        var (length, loudest) = Measure(Coins);
        var clip = Clip.Load(Coins);
        Assert.Equal(length, clip.Length, 3);
        var sound = await clip.Samples();
        Assert.Equal(2 * (int)Math.Round(length * Mixer.Rate), sound.Length);
        Assert.Equal(loudest, sound.Max(Math.Abs), 0.05f);
    }

    [Fact]
    public async Task Damaged_files_are_named_and_silent()
    {
        LoggedErrors.Expect(".ogg: ");
        var file = File.ReadAllBytes(Coins);
        var torn = (byte[])file.Clone();
        torn.AsSpan(torn.Length / 3, 100).Fill(0x55);
        using var stage = new TestStage();
        string Write(string name, byte[] bytes)
        {
            string path = Path.Combine(stage.DataFolder, name);
            File.WriteAllBytes(path, bytes);
            return path;
        }
        var logged = new List<string>();
        void Listen(Log.Level level, string text) => logged.Add(text);
        Log.Written += Listen;
        try
        {
            Assert.Equal(0, Clip.Load(Write("empty.ogg", [])).Length);
            Assert.Equal(0, Clip.Load(Write("text.ogg", "this is not a sound, it only says so"u8.ToArray())).Length);
            Assert.Equal(0, Clip.Load(Path.Combine(stage.DataFolder, "missing.ogg")).Length);
            var half = Clip.Load(Write("torn.ogg", torn));
            Assert.Equal(Measure(Coins).Length, half.Length, 3);
            Assert.Equal(0, (await half.Samples())[^1]);
        }
        finally
        {
            Log.Written -= Listen;
        }
        foreach (string name in new[] { "empty.ogg", "text.ogg", "missing.ogg", "torn.ogg" })
            Assert.Contains(logged, line => line.Contains(name));
    }
}
