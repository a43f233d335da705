/*
 * Measures the music volume by what the mixer really renders: a constant tone is played in the
 * music group and its highest sample is read.
 */
using Zeza.Engine;

namespace Zeza.Tests;

public class SoundSettingsTests
{
    [Fact]
    public async Task Music_that_was_switched_off_stays_off_until_the_player_wants_it_again()
    {
        var tone = Clip.Made("tone", 1, () => [.. Enumerable.Repeat(0.4f, 2 * Mixer.Rate)]);
        await tone.Prepare();
        using var run = new GameRun();
        run.Data.SetMusicAudioVolume(0.5f);
        // The tone's 0.4 times the volume of 0.5 gives 0.2; a volume of 0.25 gives 0.1 further
        // down.
        Assert.Equal(0.2f, Heard(), 2);

        run.Data.gameData.musicMover = 0;
        run.Data.SaveGameData();
        run.Play(0.1f);
        run.KillAndRestart();
        run.Play(0.1f);
        Assert.Equal(0, Heard());
        run.Data.EnableMusic(); // a pop-up closes
        Assert.Equal(0, Heard());

        run.Data.SetMusicAudioVolume(0.25f);
        Assert.Equal(0.1f, Heard(), 2);

        float Heard()
        {
            var playing = run.Stage.Mixer.Play(tone, SoundGroup.Music);
            var sound = new float[Mixer.Rate / 10];
            run.Stage.Mixer.Render(sound);
            playing.Stop();
            // Renders on after the stop, so that no rest of this tone gets into the next
            // measurement.
            run.Stage.Mixer.Render(new float[Mixer.Rate / 10]);
            return sound.Max();
        }
    }
}
