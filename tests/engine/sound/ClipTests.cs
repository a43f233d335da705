/*
 * Loads sound files and compares their length and samples with known numbers, then does the same
 * with empty, foreign, missing and torn files, which must give silence and a line in the log
 * instead of an exception.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class ClipTests
{
    public static readonly string Effects = Path.Combine(new StageOptions().ContentFolder, "sound", "effects");

    // A file of the tests' own: the game's sounds are made anew now and then.
    static readonly string Coins = Path.Combine(new StageOptions().ContentFolder, "..", "tests", "engine", "sound", "coins.ogg");

    [Fact]
    public async Task A_file_has_the_length_and_the_sound_that_are_in_it()
    {
        var clip = Clip.Load(Coins);
        Assert.Equal(0.638f, clip.Length, 3);
        var sound = await clip.Samples();
        // Two channels lie interleaved, so 30620 moments make twice as many samples; over 0.638
        // seconds that is about 48000 a second.
        Assert.Equal(2 * 30620, sound.Length);
        Assert.Equal(0.71f, sound.Max(Math.Abs), 1);
    }

    [Fact]
    public async Task Damaged_files_are_named_and_silent()
    {
        LoggedErrors.Expect(".ogg: ");
        var file = File.ReadAllBytes(Coins);
        var torn = (byte[])file.Clone();
        // Only 100 bytes in the middle are spoilt, so the length can still be read while the sound
        // breaks off and ends in silence.
        torn.AsSpan(torn.Length / 3, 100).Fill(0x55);
        using var stage = new TestStage();
        string Write(string name, byte[] bytes)
        {
            string path = Path.Combine(stage.DataFolder, name);
            File.WriteAllBytes(path, bytes);
            return path;
        }
        using var log = new HeardLog();
        Assert.Equal(0, Clip.Load(Write("empty.ogg", [])).Length);
        Assert.Equal(0, Clip.Load(Write("text.ogg", "this is not a sound, it only says so"u8.ToArray())).Length);
        Assert.Equal(0, Clip.Load(Path.Combine(stage.DataFolder, "missing.ogg")).Length);
        var half = Clip.Load(Write("torn.ogg", torn));
        Assert.Equal(0.638f, half.Length, 3);
        Assert.Equal(0, (await half.Samples())[^1]);
        // Looked up last, after the samples of the torn file were asked for.
        foreach (string name in new[] { "empty.ogg", "text.ogg", "missing.ogg", "torn.ogg" })
            Assert.Contains(log.Lines, line => line.Contains(name));
    }
}
