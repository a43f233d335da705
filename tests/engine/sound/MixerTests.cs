/*
 * Plays level tones through a mixer and measures what it renders, so that volumes, sums and glides
 * can be read straight from the numbers. Advance moves the sounds on in time, while Render fills a
 * buffer without changing their positions; a test needs the first for time to pass and the second
 * to hear anything. xUnit makes a new instance for each case, and so a new mixer.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class MixerTests
{
    readonly Mixer mixer = new();

    [Theory]
    [InlineData(SoundGroup.Music, 0.5f, 0.2f)]
    [InlineData(SoundGroup.SFX, 0.25f, 0.1f)]
    [InlineData(SoundGroup.Voices, 0.25f, 0.1f)]
    [InlineData(SoundGroup.Ambience, 0.25f, 0.1f)]
    [InlineData(SoundGroup.SFX, 0, 0)]
    [InlineData(SoundGroup.None, 0, 0.4f)]
    public void A_sound_follows_its_group(SoundGroup group, float volume, float heard)
    {
        // Voices and ambience are set through the SFX level, which they must follow: 0.4 * 0.25 =
        // 0.1. A sound of no group stays at 0.4 even with that level at zero.
        mixer.SetLevel(group == SoundGroup.Music ? group : SoundGroup.SFX, Mixer.Decibels(volume));
        mixer.Play(Tone(0.4f), group);
        Assert.Equal(heard, Loudest(Render(.05)), 3);
    }

    [Fact]
    public void Volume_and_pause_glide()
    {
        var playing = mixer.Play(Tone(0.4f), loop: true);
        Render(.05);
        playing.Volume = 0.1f;
        AssertSmooth(Render(.05));
        mixer.Paused = true;
        AssertSmooth(Render(.05));
        // The glide is over within the buffer before, so here silence is exact.
        Assert.Equal(0, Loudest(Render(.05)));
        mixer.Paused = false;
        AssertSmooth(Render(.05));
        playing.Stop();
        AssertSmooth(Render(.05));
        Assert.Equal(0, Loudest(Render(.05)));

        static void AssertSmooth(float[] sound)
        {
            // Channels alternate, so the sample before in the same channel is two places back. An
            // unsmoothed change from 0.4 to 0.04 would be a step of 0.36.
            for (int i = 2; i < sound.Length; i++)
                Assert.InRange(sound[i] - sound[i - 2], -0.002f, 0.002f);
        }
    }

    [Theory]
    [InlineData(0.5f, 0, 0.4f)]
    [InlineData(0.5f, 0.05f, 0.6f)]
    [InlineData(1, 0.2f, 0.4f)]
    [InlineData(1, 0.3f, 0.6f)]
    public void The_same_sound_twice_at_a_moment_is_heard_once(float length, float later, float heard)
    {
        var tone = Tone(0.4f, length);
        mixer.Play(tone, volume: 0.5f);
        mixer.Advance(later);
        var second = mixer.Play(tone);
        // Heard together they make 0.2 + 0.4 = 0.6; 0.4 means that the first gave way to the
        // second. A longer clip keeps this up for longer: one of a second still does so after 0.2
        // seconds, one of half a second no more after 0.05.
        Assert.Equal(heard, Loudest(Render(.05)), 3);
        Assert.True(second.IsPlaying);
    }

    [Fact]
    public void Music_stands_back_for_what_is_in_front_of_it()
    {
        mixer.Play(Tone(0.4f), SoundGroup.Music, loop: true);
        Render(.05);
        mixer.InFrontOfMusic++;
        Assert.Equal(0.2f, Render(.5)[^1], 3);
        mixer.InFrontOfMusic--;
        Assert.Equal(0.4f, Render(.5)[^1], 3);
    }

    [Fact]
    public void Of_a_run_within_the_run_one_hears_all_but_music_and_ambience()
    {
        var inner = new Mixer();
        foreach (var group in new[] { SoundGroup.Music, SoundGroup.Ambience, SoundGroup.SFX })
        {
            mixer.Play(Tone(group == SoundGroup.SFX ? 0.4f : 0.05f), group, loop: true);
            inner.Play(Tone(group == SoundGroup.SFX ? 0.2f : 0.03f), group, loop: true);
        }
        Assert.Equal(0.5f, Render(.05)[^1], 3);
        mixer.Inner = inner;
        // 0.05 + 0.05 of the outer music and ambience and 0.2 of the inner effect. The heights
        // differ so that a wrong choice gives another sum.
        Assert.Equal(0.3f, Render(.05)[^1], 3);
        mixer.Advance(0.2);
        // Advancing the outer mixer leaves the inner one where it was.
        Assert.Equal([0.2f, 0.2f, 0], mixer.Playing.Take(2).Select(p => p.Position).Append(inner.Playing[2].Position));
        mixer.Inner = null;
        Assert.Equal(0.5f, Render(.05)[^1], 3);
        mixer.Advance(Clock.Frame);
        Assert.Equal(3, mixer.Playing.Count);
    }

    [Fact]
    public async Task Thirty_sounds_at_once_do_not_crackle()
    {
        var files = Directory.GetFiles(ClipTests.Effects, "*.ogg");
        var clips = files.Order().Take(30).Select(Clip.Load).ToArray();
        await Task.WhenAll(clips.Select(c => c.Prepare()));
        foreach (var clip in clips)
            mixer.Play(clip, loop: true);
        var sound = Render(4);
        // Asked separately, because Max passes over NaN and would hide it.
        Assert.DoesNotContain(sound, float.IsNaN);
        Assert.InRange(Loudest(sound), 0.8f, 0.88f);
    }

    /// <summary>A level line: every jump in it is the mixer's.</summary>
    static Clip Tone(float height, float seconds = 0.5f)
    {
        var clip = Clip.Made("tone", seconds, () => [.. Enumerable.Repeat(height, (int)(2 * seconds * Mixer.Rate))]);
        // Prepared before it is played, so that the first buffer already has its samples.
        clip.Prepare().Wait();
        return clip;
    }

    float[] Render(double seconds)
    {
        // Rounded before doubling, so that both channels get equally many samples.
        var sound = new float[2 * (int)(seconds * Mixer.Rate)];
        mixer.Render(sound);
        return sound;
    }

    static float Loudest(float[] sound) => sound.Max(Math.Abs);
}
