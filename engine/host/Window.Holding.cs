using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

// While the player holds the title bar or an edge, some systems don't return from taking events: they only ask for new pictures.
public sealed unsafe partial class Window
{
    GCHandle self;
    bool isPlaying;

    void ListenForHolding()
    {
        self = GCHandle.Alloc(this);
        SDL_AddEventWatch(&GoOn, GCHandle.ToIntPtr(self));
    }

    void StopListening()
    {
        SDL_RemoveEventWatch(&GoOn, GCHandle.ToIntPtr(self));
        self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool GoOn(nint handle, SDL_Event* e)
    {
        bool isHeld = e->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && e->window.data1 == 1;
        if (isHeld && GCHandle.FromIntPtr(handle).Target is Window { isPlaying: false } window) Guard.Run(window, static held => held.PlayDue());
        return true;
    }
}
