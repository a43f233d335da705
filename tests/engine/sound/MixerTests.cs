using Zeza.Engine;

namespace Zeza.Tests;

public class MixerTests
{
    [Fact]
    public void Groups_follow_their_levels()
    {
        var mixer = new Mixer();
        mixer.SetLevel(SoundGroup.Music, Mixer.Decibels(.5f));
        mixer.SetLevel(SoundGroup.SFX, Mixer.Decibels(0));
        Assert.Equal(0, Loudest(mixer, Constant(.4f), SoundGroup.SFX), 3);
        Assert.Equal(.2f, Loudest(mixer, Constant(.4f), SoundGroup.Music), 3);
        Assert.Equal(.4f, Loudest(mixer, Constant(.4f), SoundGroup.None), 3);
    }

    static Clip Constant(float value) => Clip.FromSamples("constant", .1f, () => [.. Enumerable.Repeat(value, 9600)]);

    static float Loudest(Mixer mixer, Clip clip, SoundGroup group)
    {
        clip.Prepare().Wait();
        mixer.Play(clip, group);
        var block = new float[12000];
        mixer.Render(block);
        return block.Max(Math.Abs);
    }
}
