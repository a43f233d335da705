/*
 * Checks how long a sound source plays and what starts, cuts or silences it. Each test opens a
 * scene with one source on its own stage, lets stage time pass with Play, and asks the source
 * whether it is playing and where it is. The clips have a length but no samples, since time alone
 * decides here.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class SoundSourceTests : IDisposable
{
    readonly TestStage stage = new();
    readonly Clip shorter = Clip.Made("shorter", 0.5f, () => []), longer = Clip.Made("longer", 2, () => []);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_clip_lasts_its_length_of_stage_time_and_a_new_one_cuts_it()
    {
        var source = Source(s => s.Clips = [shorter, longer]);
        source.Play(1);
        stage.Play(1.9f);
        Assert.True(source.IsPlaying);
        // 1.9 + 0.1 seconds reach the two of the longer clip, and it ends.
        stage.Play(0.1f);
        Assert.False(source.IsPlaying);

        source.Play(1);
        source.Play(0);
        // A place outside the list changes nothing, and a one-shot doesn't take the place of the
        // current clip, so the shorter one is still there.
        source.Play(7);
        source.PlayOneShot(1);
        Assert.Equal(shorter, source.Clip);
        stage.Play(0.4f);
        Assert.True(source.IsPlaying);
        source.Clip = null;
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void Time_standing_still_does_not_stop_sound_but_its_own_switch_does()
    {
        var source = Source(s => s.Clip = shorter);
        source.Play();
        stage.Stage.Mixer.Paused = true;
        // Twice the length of the clip passes, but a paused mixer uses up none of it.
        stage.Play(1);
        Assert.True(source.IsPlaying);
        stage.Stage.Mixer.Paused = false;
        // A time scale of zero doesn't hold the sound: it ends after its half second.
        stage.Stage.Time.Scale = 0;
        stage.Play(0.5f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_run_within_the_run_is_heard_in_its_place()
    {
        var source = Source(s => s.Clip = shorter);
        source.Play();
        using (var inner = stage.Stage.BeginInner())
        {
            stage.Stage.Inner = inner;
            stage.Play(1);
            // The second went to the inner run, so the outer source hasn't moved.
            Assert.Equal(0, source.Position);
            // Taken out before the block disposes of the inner run.
            stage.Stage.Inner = null;
        }
        stage.Play(0.2f);
        Assert.Equal(0.2f, source.Position, 3);
    }

    [Fact]
    public void A_clip_that_is_started_in_each_frame_begins_anew_and_is_heard_once()
    {
        var source = Source(s => s.Clip = shorter);
        for (int i = 0; i < 20; i++)
        {
            source.Play();
            stage.Play(Clock.Frame);
        }
        Assert.Equal(Clock.Frame, source.Position, 3);
        // Twenty starts leave one playing sound, one frame old, and not twenty on top of each
        // other.
        Assert.Single(stage.Stage.Mixer.Playing, sound => sound.IsPlaying);
    }

    [Fact]
    public void Hidden_or_switched_off_a_source_is_silent()
    {
        // Looped, so that it can only fall silent through the switches and not by reaching its
        // end.
        var source = Source(s => (s.Clip, s.PlayOnShow, s.Loop) = (shorter, true, true));
        Assert.True(source.IsPlaying);
        source.Object.Hide();
        Assert.False(source.IsPlaying);
        // Playing is refused while hidden; the sound after Show comes from PlayOnShow.
        source.Play();
        Assert.False(source.IsPlaying);
        source.Object.Show();
        Assert.True(source.IsPlaying);
        source.On = false;
        source.Play();
        Assert.False(source.IsPlaying);
        Assert.Equal(0.5f, source.Clip!.Length);
    }

    [Fact]
    public void What_plays_when_shown_may_be_named_in_the_list()
    {
        var source = Source(s => (s.Clips, s.PlayOnShow, s.Loop) = ([longer, shorter], true, true));
        Assert.Equal((longer, true), (source.Clip, source.IsPlaying));
    }

    SoundSource Source(Action<SoundSource> set)
    {
        SoundSource source = null!;
        // Set up while the scene is still being made, so that PlayOnShow and the clips are known
        // before the source is enabled.
        stage.Open(scene => set(source = new SceneObject(scene, "bell").Add<SoundSource>()));
        return source;
    }
}
