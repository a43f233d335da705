using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>Lets a mixer be heard on the machine's own sound device, on a thread of its own.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    const int Frame = 2 * sizeof(float);

    /// <summary>Kept ahead of the device in bytes, so that a short stall isn't heard: 15 ms.</summary>
    const int Reserve = Mixer.Rate * 15 / 1000 * Frame;

    readonly Mixer mixer;
    readonly float[] block = new float[2048];
    GCHandle self;
    SDL_AudioStream* stream;

    SoundDevice(Mixer mixer) => this.mixer = mixer;

    /// <summary>None when the machine has no sound device: the mixer goes on in silence.</summary>
    public static SoundDevice? Open(Mixer mixer)
    {
        HushSoundLibrary();
        var device = new SoundDevice(mixer);
        device.self = GCHandle.Alloc(device);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            device.stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Pull, GCHandle.ToIntPtr(device.self));
        if (device.stream is not null && SDL_ResumeAudioStreamDevice(device.stream)) return device;
        Log.Warn($"There is no sound device, the game stays silent: {SDL_GetError()}");
        device.Dispose();
        return null;
    }

    // On Linux it writes a line to the terminal for each place where it finds no device.
    static void HushSoundLibrary()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out var library) || !NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out var set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)set)(&Ignore);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ignore() { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Pull(IntPtr device, SDL_AudioStream* stream, int additional, int total)
    {
        try
        {
            ((SoundDevice)GCHandle.FromIntPtr(device).Target!).Feed(stream, total);
        }
        catch (Exception e)
        {
            Log.Error($"Sound: {e}"); // Beyond here is native code, where it would end the game.
        }
    }

    void Feed(SDL_AudioStream* to, int wanted)
    {
        for (int missing = wanted + Reserve - SDL_GetAudioStreamQueued(to); missing > 0; missing -= block.Length * sizeof(float))
        {
            mixer.Render(block);
            fixed (float* sound = block)
                SDL_PutAudioStreamData(to, (IntPtr)sound, block.Length * sizeof(float));
        }
    }

    public void Dispose()
    {
        if (!self.IsAllocated) return;
        if (stream is not null) SDL_DestroyAudioStream(stream);
        self.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
