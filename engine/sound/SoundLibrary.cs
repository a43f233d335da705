using System.Runtime.InteropServices;
using SDL;

namespace Zeza.Engine;

/// <summary>What SDL knows of sound, in a copy of it that the window doesn't use.</summary>
/// <remarks>Whoever asks SDL for events also looks after its sound. If that begins or ends at the same moment on another thread, the game hangs or crashes; on the same thread the picture would wait.</remarks>
static unsafe class SoundLibrary
{
    /// <summary>Laid beside the game by Directory.Build.targets.</summary>
    const string Copy = "SDL3Sound";

    [DllImport(Copy)] public static extern SDLBool SDL_InitSubSystem(SDL_InitFlags flags);
    [DllImport(Copy)] public static extern void SDL_QuitSubSystem(SDL_InitFlags flags);
    [DllImport(Copy)] public static extern SDL_AudioDeviceID* SDL_GetAudioPlaybackDevices(int* count);
    [DllImport(Copy)] public static extern void SDL_free(void* memory);
    [DllImport(Copy)] public static extern SDL_AudioStream* SDL_OpenAudioDeviceStream(SDL_AudioDeviceID device, SDL_AudioSpec* format, delegate* unmanaged[Cdecl]<IntPtr, SDL_AudioStream*, int, int, void> pull, IntPtr user);
    [DllImport(Copy)] public static extern SDLBool SDL_ResumeAudioStreamDevice(SDL_AudioStream* stream);
    [DllImport(Copy)] public static extern int SDL_GetAudioStreamQueued(SDL_AudioStream* stream);
    [DllImport(Copy)] public static extern SDLBool SDL_PutAudioStreamData(SDL_AudioStream* stream, IntPtr sound, int length);
    [DllImport(Copy)] public static extern void SDL_DestroyAudioStream(SDL_AudioStream* stream);
    [DllImport(Copy, EntryPoint = "SDL_GetError")] static extern IntPtr GetError();

    public static string? SDL_GetError() => Marshal.PtrToStringUTF8(GetError());
}
