/*
 * Switches the mouse between the default cursor and a hand that is created once and kept until
 * Dispose.
 */
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

/// <summary>The desktop's own arrow, or its hand.</summary>
sealed unsafe class MouseCursor : IDisposable
{
    readonly SDL_Cursor* hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
    bool isHand;

    public void ShowHand(bool value)
    {
        // Repeating a state costs no SDL call.
        if (value == isHand || hand is null) return;
        isHand = value;
        SDL_SetCursor(value ? hand : SDL_GetDefaultCursor());
    }

    public void Dispose() => SDL_DestroyCursor(hand);
}
