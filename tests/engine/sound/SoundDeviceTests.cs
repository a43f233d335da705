using SDL;
using Zeza.Engine;
using static SDL.SDL3;

namespace Zeza.Tests;

public class SoundDeviceTests
{
    [Fact]
    public void A_device_that_comes_later_is_heard()
    {
        using var screen = OneScreen.Take(); // Windows have sound devices, too.
        var mixer = new Mixer();
        using var device = new SoundDevice(mixer);
        try
        {
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "none that there is");
            device.Tend(0);
            Assert.False(IsHeard());
            SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy");
            device.Tend(1);
            Assert.False(IsHeard());
            device.Tend(6);
            Assert.True(IsHeard());
        }
        finally
        {
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        }

        bool IsHeard() => SpinWait.SpinUntil(() => mixer.Heard, TimeSpan.FromSeconds(0.5));
    }
}
