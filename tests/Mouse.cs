using SDL;
using static SDL.SDL3;

namespace Zeza.Tests;

/// <summary>The mouse of a real window.</summary>
static unsafe class Mouse
{
    /// <summary>Clicks at a pixel of the window.</summary>
    public static void Click(float x, float y)
    {
        foreach (var type in new[] { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
        {
            var click = new SDL_Event { button = new SDL_MouseButtonEvent { type = type, button = (byte)SDLButton.SDL_BUTTON_LEFT, x = x, y = y } };
            SDL_PushEvent(&click);
        }
    }
}
