/*
 * Turns sounds into pictures and compares them with known ones through Known.Expect, so that a
 * change in voices or mixing shows. One test renders three speakers, the other runs a mixer
 * through six seconds of timed changes and keeps the mixture and two groups apart. Show draws a
 * row per sound and asks Loudness for the strength of a tone at each spot. The samples are stereo,
 * left and right in turn.
 */
using SkiaSharp;
using Zeza.Engine;

namespace Zeza.Tests;

/// <summary>Pictures of sounds: time runs to the right, high tones stand above low ones, and what is loud is bright.</summary>
public class SoundPictureTests
{
    /// <summary>
    /// 240 columns over 6 seconds make 25 milliseconds each. The known pictures depend on these
    /// numbers, so changing one makes them differ.
    /// </summary>
    const int Columns = Known.Width / 4, Bands = 45, Window = 2048;
    const float Seconds = 6, Lowest = 80, Highest = 8000;

    static readonly Speaker[] speakers =
        [new(Pitch: 3, Tempo: 0.95f, Size: 1.1f, Breath: 0.6f, Melody: 0.8f), new(Pitch: 8, Tempo: 1.2f, Size: 0.9f, Rough: 0.5f), new(Rough: 0, Melody: 2)];

    [Fact]
    public async Task Each_speaker_has_a_voice_and_a_tune_of_his_own()
    {
        string[] lines = ["Who has seen my key? I left it here, under the lamp.", "Nobody! The cat sleeps on it...", "誰の鍵だろう？ Чей это ключ?"];
        // Speakers and lines are paired by position, and WhenAll keeps that order, so the rows
        // don't depend on which voice is ready first.
        var voices = await Task.WhenAll(speakers.Zip(lines, (who, line) => Clip.Voice(line, who).Samples()));
        Show("voices", voices);
    }

    [Fact]
    public void Music_gives_way_and_effects_follow_their_switch()
    {
        var mixer = new Mixer();
        var coins = Clip.Load(Path.Combine(Known.Folder, "..", "sound", "coins.ogg"));
        var music = mixer.Play(Clip.Made("hum", 0.5f, () => Hum(220, 0.5f)), SoundGroup.Music, 0.6f, loop: true);
        var (all, musicAlone, rest) = (new List<float>(), new List<float>(), new List<float>());
        // Keys are frames, 60 to a second: 30 is half a second in. What counts up InFrontOfMusic
        // at 60 is taken back at 190.
        var doings = new Dictionary<int, Action>
        {
            [30] = () => mixer.Play(coins),
            [60] = () => mixer.InFrontOfMusic++,
            [90] = () => mixer.Play(Clip.Made("word", 0.5f, () => Hum(700, 0.5f)), SoundGroup.Voices, 0.5f),
            [130] = () => mixer.SetLevel(SoundGroup.SFX, -12),
            [140] = () => mixer.Play(coins),
            [190] = () => mixer.InFrontOfMusic--,
            [230] = () => mixer.SetLevel(SoundGroup.Music, -6),
            [280] = () => mixer.Paused = true,
            [300] = () => mixer.Paused = false,
            [330] = music.Stop,
        };
        // Holds one frame of stereo sound.
        var block = new float[2 * Mixer.Rate / 60];
        for (int frame = 0; frame < 60 * Seconds; frame++)
        {
            // Done before the mixer advances, so a change is heard in its own frame.
            if (doings.TryGetValue(frame, out var act)) act();
            mixer.Advance(1 / 60f);
            mixer.Record(block, (group, sound) =>
            {
                // AddRange copies the samples, which matters for block below, as it is filled anew
                // in each frame. Voices aren't kept apart and show up in the mixture alone.
                if (group == SoundGroup.Music) musicAlone.AddRange(sound);
                if (group == SoundGroup.SFX) rest.AddRange(sound);
            });
            all.AddRange(block);
        }
        Show("mixture", [.. all], [.. musicAlone], [.. rest]);
    }

    /// <summary>
    /// A sine of half strength, each sample doubled for left and right. Half a second at 220 is 110
    /// whole turns, so the loop joins without a jump.
    /// </summary>
    static float[] Hum(float pitch, float seconds) =>
        [.. Enumerable.Range(0, (int)(seconds * Mixer.Rate)).Select(i => 0.5f * MathF.Sin(i * pitch * MathF.Tau / Mixer.Rate)).SelectMany(x => new[] { x, x })];

    /// <summary>One below the other.</summary>
    static void Show(string name, params float[][] sounds)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Known.Width, Known.Height));
        surface.Canvas.Clear(SKColors.Black);
        // Three sounds give fields of 4 by 4 pixels: 960 / 240, and 540 / 3 / 45.
        float width = (float)Known.Width / Columns, height = (float)Known.Height / sounds.Length / Bands;
        using var paint = new SKPaint();
        for (int row = 0; row < sounds.Length; row++)
            for (int column = 0; column < Columns; column++)
                for (int band = 0; band < Bands; band++)
                {
                    // Bands are spaced by a constant factor, 100 to the power of 1/45 or about
                    // 1.11, so equal musical steps are equally high. The last band lies near 7200,
                    // one step below Highest.
                    float loud = Loudness(sounds[row], (int)(column * Seconds * Mixer.Rate / Columns), Lowest * MathF.Pow(Highest / Lowest, (float)band / Bands));
                    paint.Color = SKColor.FromHsv(50 - 50 * loud, 70, 100 * loud);
                    // Canvas y runs downwards, so band 0 goes to the bottom of its row: with three
                    // rows, at 44 * 4 = 176 in the first.
                    surface.Canvas.DrawRect(column * width, ((row + 1) * Bands - band - 1) * height, width, height, paint);
                }
        using var picture = surface.Snapshot();
        Known.Expect(name, picture);
    }

    /// <summary>How much of a tone there is at a moment, from 0 for -60 decibels to 1.</summary>
    static float Loudness(float[] stereo, int from, float pitch)
    {
        // Goertzel's method: it measures a single tone with two remembered values, with no need
        // for a whole Fourier transform.
        float turn = 2 * MathF.Cos(MathF.Tau * pitch / Mixer.Rate), last = 0, before = 0;
        // Reads the left channel and stops where the sound ends, so a column past the end comes
        // out dark. The cosine fades the window in and out, which keeps its edges from smearing
        // into other bands.
        for (int i = 0; i < Window && 2 * (from + i) < stereo.Length; i++)
            (last, before) = (stereo[2 * (from + i)] * (1 - MathF.Cos(MathF.Tau * i / Window)) + turn * last - before, last);
        // Scaled so that a steady sine of strength 1 gives a power of 1, and one of 0.5 gives
        // 0.25.
        float power = (last * last + before * before - turn * last * before) * 4 / Window / Window;
        // A power of 0.25 gives 1 - 0.6 / 6 = 0.9. The tiny addend keeps silence from becoming the
        // logarithm of zero; it ends below 0 and is clamped.
        return Math.Clamp(1 + MathF.Log10(power + 1e-9f) / 6, 0, 1);
    }
}
