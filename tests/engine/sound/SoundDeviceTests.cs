/*
 * Checks that a sound device which can't be opened at first is tried again later, by choosing the
 * SDL audio driver through a hint and tending the device at given seconds.
 */
using System.Runtime.InteropServices;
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
            Choose("none that there is");
            device.Tend(0);
            Assert.False(IsHeard());
            Choose("dummy");
            // One second after the failed try is too early for another; at six seconds it is made.
            device.Tend(1);
            Assert.False(IsHeard());
            device.Tend(6);
            Assert.True(IsHeard());
            Assert.Equal(0u, (uint)SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO)); // Else the window's events would look after it, while it begins and ends elsewhere.
        }
        finally
        {
            // The hint belongs to the process and would otherwise reach later tests.
            Choose(null);
        }

        bool IsHeard() => SpinWait.SpinUntil(() => mixer.Heard, TimeSpan.FromSeconds(0.5));
    }

    static void Choose(string? driver) => SetHint("SDL_AUDIO_DRIVER", driver);

    /// <summary>
    /// Imported by hand, so that the hint reaches the library of this name and not the one behind
    /// the SDL3 binding.
    /// </summary>
    [DllImport("SDL3Sound", EntryPoint = "SDL_SetHint")]
    static extern SDLBool SetHint([MarshalAs(UnmanagedType.LPUTF8Str)] string name, [MarshalAs(UnmanagedType.LPUTF8Str)] string? value);
}
