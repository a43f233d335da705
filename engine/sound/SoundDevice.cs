using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static Zeza.Engine.SoundLibrary;

namespace Zeza.Engine;

/// <summary>Lets a mixer be heard on the machine's own sound device, on a thread of its own. Without one the mixer goes on in silence.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    const int Frame = 2 * sizeof(float);

    /// <summary>Kept ahead of the device in bytes, so that a short stall isn't heard: 15 ms.</summary>
    const int Reserve = Mixer.Rate * 15 / 1000 * Frame;

    /// <summary>In seconds, between two looks at whether there is a device.</summary>
    const double Patience = 5;

    /// <summary>In seconds, that the game's end waits for the device: a sound system that hangs keeps nobody from leaving.</summary>
    const double Farewell = 1;

    readonly Mixer mixer;
    readonly float[] block = new float[2048];
    GCHandle self;
    SDL_AudioStream* stream;
    Task look = Task.CompletedTask;
    double lookAt;
    bool isBegun, isMissed;

    public SoundDevice(Mixer mixer)
    {
        this.mixer = mixer;
        self = GCHandle.Alloc(this);
        HushSoundLibrary();
    }

    /// <summary>Opens the device as soon as there is one, also after it or the machine's sound server was gone. To be called all the time.</summary>
    public void Tend(double now)
    {
        if (now < lookAt || !look.IsCompleted) return;
        lookAt = now + Patience;
        look = Task.Run(Look); // Where there is none, that takes longer than a frame.
        Log.Watch(look, "Sound");
    }

    void Look()
    {
        if (stream is not null && IsThere()) return;
        Close();
        bool wasMissed = isMissed;
        isMissed = !Open();
        if (!isMissed) return;
        if (!wasMissed) Log.Warn($"There is no sound device, the game is silent until one comes: {SDL_GetError()}");
        Close();
    }

    // A stream whose device has gone still asks for sound.
    static bool IsThere()
    {
        int count;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    // The whole library begins anew: it chooses between the machine's sound servers only once.
    bool Open()
    {
        isBegun = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        if (!isBegun) return false;
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Pull, GCHandle.ToIntPtr(self));
        return stream is not null && SDL_ResumeAudioStreamDevice(stream);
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

    void Close()
    {
        if (stream is not null) SDL_DestroyAudioStream(stream);
        stream = null;
        if (isBegun) SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        isBegun = false;
        mixer.Heard = false;
    }

    public void Dispose()
    {
        if (!self.IsAllocated) return;
        look = look.ContinueWith(_ => Close(), TaskScheduler.Default);
        if (look.Wait(TimeSpan.FromSeconds(Farewell))) self.Free();
    }
}
