/*
 * Checks the sound of a level with silent clips, by reading clip, volume, fade and playing state
 * from the sources. Begin makes an AudioManager with two clips, and Music makes a looping source
 * with two pieces; the tests show these objects themselves, because much depends on what happens
 * before, at and after that moment. Opening pages or close-ups changes the volume of the music
 * listed in the hub, while MusicTurns and Interlude act on a source directly. The hub, the stage
 * and the time come from one SmallLevel for each test.
 */
using Orun_Plix;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class AudioTests : IDisposable
{
    readonly SmallLevel level = new();

    public void Dispose() => level.Dispose();

    /// <summary>
    /// Silence with two values for each step of the mixer's rate, so 2 seconds need 4 * Mixer.Rate
    /// values.
    /// </summary>
    static Clip Sound(string name, int seconds = 2) => Clip.Made(name, seconds, () => new float[2 * seconds * Mixer.Rate]);

    /// <summary>
    /// Plays by itself as soon as its object is shown, so a test can add MusicTurns before that.
    /// </summary>
    SoundSource Music(int seconds, float volume)
    {
        var source = level.Thing("music").Add<SoundSource>();
        (source.Clips, source.Loop, source.PlayOnShow, source.Volume) = ([Sound("one", seconds), Sound("two", seconds)], true, true, volume);
        return source;
    }

    AudioManager Begin(float volume = 0.8f, bool music = false, bool voice = false)
    {
        var thing = level.Thing("sound");
        thing.Add<SoundSource>().Volume = volume;
        var manager = thing.Add<AudioManager>();
        (manager.AudioClips, manager.IsMusic, manager.IsVoiceOver) = ([Sound("one"), Sound("two")], music, voice);
        return manager;
    }

    [Fact]
    public void Music_is_halved_and_restored_even_before_it_was_ever_heard()
    {
        var music = Begin(music: true);
        // In the same list, but not marked as music, so its volume has to stay at 0.8.
        var effects = Begin();
        level.Hub.BGAudioManagers = [music, effects];
        level.Shots.OpenNewZoomShot(1, false);
        level.Play(0.1f);
        Assert.Equal((0.4f, 0.8f), (music.audioSource!.Volume, effects.Get<SoundSource>()!.Volume));
        // Showing the music for the first time during the close-up must not take the halved 0.4
        // for its normal volume, or closing would not lead back to 0.8.
        music.Object.Show();
        level.Play(0.1f);
        level.Shots.CloseCurrentZoomShot(false);
        Assert.Equal(0.8f, music.audioSource.Volume);
    }

    [Fact]
    public void Whatever_was_opened_or_closed_last_sets_the_music()
    {
        var music = Begin(music: true);
        level.Hub.BGAudioManagers = [music];
        music.Object.Show();
        float After(Action<bool> page, bool value)
        {
            page(value);
            return music.audioSource!.Volume;
        }
        // Nothing is counted or added up: the second opening leaves 0.4 instead of 0.2, and each
        // closing gives 0.8 although another page is still open.
        Assert.Equal([0.4f, 0.4f, 0.8f, 0.4f, 0.8f],
        [
            After(level.Hub.SetIsInZoomShot, true), After(level.Hub.SetIsInSettingsPage, true), After(level.Hub.SetIsInSettingsPage, false),
            After(level.Hub.SetIsInInnerPanel, true), After(level.Hub.SetIsInZoomShot, false),
        ]);
    }

    [Fact]
    public void Pieces_of_music_take_turns()
    {
        var source = Music(seconds: 2, volume: 1);
        source.Object.Add<MusicTurns>().Rest = 0;
        source.Object.Show();
        // The calls run from left to right, at 1.4, 1.6 and 3.1 seconds. The second piece is on at
        // 1.6, so a change comes before the 2 seconds of a piece are over.
        Assert.Equal((source.Clips[0], source.Clips[1], source.Clips[0]), (After(1.4f), After(0.2f), After(1.5f)));

        Clip? After(float seconds)
        {
            level.Play(seconds);
            return source.Clip;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // as during a film
    public void Music_fades_rests_and_goes_on_with_the_next_piece_also_while_the_level_stands_still(bool stands)
    {
        // Holds the level's time; the music has to keep its own.
        level.Stage.Time.Held = stands;
        var source = Music(seconds: 5, volume: 0.8f);
        source.Object.Add<MusicTurns>().Rest = 4;
        source.Object.Show();
        level.Play(1.5f);
        Assert.Equal((true, 1), (source.IsPlaying, source.Fade));
        level.Play(2);
        // At 3.5 of 5 seconds the piece is fading out.
        Assert.InRange(source.Fade, 0.1f, 0.7f);
        // Volume and Fade are separate, so a change in the middle of fading is kept for the next
        // piece.
        source.Volume = 0.4f; // a close-up opens meanwhile
        level.Play(1.5f);
        Assert.False(source.IsPlaying);
        float rest = 0;
        // Counts the silence in steps of 0.1 seconds until the music starts again; the range below
        // leaves room around the Rest of 4.
        for (; !source.IsPlaying; rest += 0.1f) level.Play(0.1f);
        Assert.InRange(rest, 3.4f, 8);
        Assert.Equal((source.Clips[1], true, 0.4f, 1), (source.Clip, source.IsPlaying, source.Volume, source.Fade));
    }

    [Fact]
    public void An_interlude_silences_the_other_music_only_while_it_is_shown()
    {
        var hall = Music(seconds: 5, volume: 0.8f);
        hall.Object.Show();
        var arcade = level.Thing("arcade");
        arcade.Add<Interlude>().InPlaceOf = hall;
        arcade.Show();
        // The hall's music is only turned down to 0 and keeps running, so it can go on when the
        // arcade is hidden.
        Assert.Equal((0, true), (hall.Volume, hall.IsPlaying));
        arcade.Hide();
        Assert.Equal(0.8f, hall.Volume);
    }

    [Fact]
    public void A_clip_takes_the_place_of_the_one_before()
    {
        var manager = Begin();
        manager.Object.Show();
        level.Play(0.1f);
        manager.StartPlayingAudio(0);
        manager.StartPlayingAudio(1);
        // With two clips, 2 and -1 are out of range; both are ignored and clip 1 plays on.
        manager.StartPlayingAudio(2);
        manager.StartPlayingAudio(-1);
        Assert.Equal((manager.AudioClips[1], true), (manager.audioSource!.Clip, manager.audioSource.IsPlaying));
        manager.StopPlayingAudio();
        Assert.False(manager.audioSource.IsPlaying);
    }

    [Fact]
    public void Players_without_voices_hear_none()
    {
        // Set before the voice is shown, because the option takes effect at that moment.
        DataManager.Instance!.gameData.IsVoiceOverOn = false;
        var voice = Begin(voice: true);
        voice.Object.Show();
        voice.StartPlayingAudio(0);
        Assert.False(voice.audioSource!.IsPlaying);

        DataManager.Instance.gameData.IsVoiceOverOn = true;
        voice.StartPlayingAudio(0);
        Assert.False(voice.audioSource.IsPlaying); // until it is shown again
        voice.Object.Hide();
        voice.Object.Show();
        voice.StartPlayingAudio(0);
        Assert.True(voice.audioSource.IsPlaying);
    }

    [Fact]
    public void The_first_manager_of_the_pages_sounds_stays()
    {
        var first = Make();
        var second = Make();
        level.Play(0.1f);
        // Make returned an object, so this holds only because a component that was removed
        // compares equal to null.
        Assert.AllTrue(second == null, first != null);
        var button = level.Thing("button", shown: true);
        button.Add<ButtonSound>().button = button.Add<Button>();
        level.Play(0.1f);
        // Puts another clip into the source first, so that finding ButtonClick there proves the
        // click was heard.
        first!.PlayCollectSound();
        button.Get<Button>()!.Click();
        Assert.Equal(first.ButtonClick, first.AudioSource.Clip);

        BaseAudioManager Make()
        {
            var thing = level.Thing("pages' sounds");
            var manager = thing.Add<BaseAudioManager>();
            (manager.AudioSource, manager.ButtonClick, manager.CollectEffect) = (thing.Add<SoundSource>(), Sound("click"), Sound("coins"));
            // Shown last, when its sources and clips are set.
            thing.Show();
            return manager;
        }
    }
}
