/*
 * Carries what SDL reports about the window, mouse, fingers and keys over to the stage. TakeEvents
 * empties the queue, Take sorts each event to its receiver, and HelpWriting then brings the
 * system's text input in line with the field being written in. Places pass through ToScreen, from
 * window points to canvas units about the middle. The numbers of the fingers and the last lift of
 * the mouse are kept between calls, since a press and its release may come in different ones.
 */
using SDL;
using static SDL.SDL3;

namespace Zeza.Engine;

public sealed unsafe partial class Window
{
    // Which finger is which touch, counted from 1 as the mouse is 0; a finger keeps its number until it is lifted.
    readonly List<SDL_FingerID?> fingers = [];

    // Some window managers look at each click first. X11 then tells a quick one twice, closer together than any finger taps.
    // After a halt all clicks of that time come at once, too: those on other places are the player's own.
    const ulong EchoNanoseconds = 30_000_000;
    (ulong Time, float X, float Y) lifted;
    /// <summary>
    /// Decided at each press of the left button and kept for its release, so that both halves of an
    /// echo are dropped.
    /// </summary>
    bool isEcho;

    void TakeEvents()
    {
        SDL_Event next;
        while (SDL_PollEvent(&next))
        {
            touchedAt = stage.Time.RealNow;
            Take(next);
        }
        // Called even when no event came, as the field may have changed or moved during a frame.
        HelpWriting();
    }

    // Tells the system where the player writes, so that it can open its own aids there: a keyboard, a list of signs.
    void HelpWriting()
    {
        var field = stage.Keys.Field;
        if (field is null)
        {
            if (SDL_TextInputActive(window)) SDL_StopTextInput(window);
            return;
        }
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
        var (size, pixels) = (field.Object.Size, Pixels);
        // Window points for one canvas unit: Fit counts pixels, and the density says how many of
        // them make a point.
        float unit = Fit / SDL_GetWindowPixelDensity(window);
        // The upper left corner, found from the pivot. A field of 200 by 40 with its pivot in the
        // middle has it 100 to the left and 20 above.
        var corner = field.Object.CanvasAt + new Vec(-size.X * field.Object.Pivot.X, size.Y * (1 - field.Object.Pivot.Y));
        // ToScreen the other way round: from the middle to the upper left corner, with y
        // downwards. At 800 by 600 pixels, density 2 and Fit 2, the corner (-100, 20) comes to x =
        // -100 + 200 = 100 and y = -20 + 150 = 130.
        var place = new SDL_Rect
        {
            x = (int)(corner.X * unit + pixels.Width / SDL_GetWindowPixelDensity(window) / 2),
            y = (int)(-corner.Y * unit + pixels.Height / SDL_GetWindowPixelDensity(window) / 2),
            w = (int)(size.X * unit),
            h = (int)(size.Y * unit),
        };
        SDL_SetTextInputArea(window, &place, 0);
    }

    void Take(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: stage.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED: uncovered = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESIZED or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED or SDL_EventType.SDL_EVENT_WINDOW_RESTORED
                or SDL_EventType.SDL_EVENT_WINDOW_ENTER_FULLSCREEN or SDL_EventType.SDL_EVENT_WINDOW_LEAVE_FULLSCREEN:
                RememberSoon();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: stage.Focus(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: stage.Focus(false); break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: stage.Pointer.Move(ToScreen(e.motion.x, e.motion.y)); break;
            // Sent far outside the picture, the mouse no longer rests on anything at the edge.
            // While something is held it stays, so that a drag may leave the window and return.
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !stage.Pointer.Held: stage.Pointer.Move(stage.Screen.UpperRight * 2); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                // An echo needs both a short time and the very same place: 12 ms after a lift it
                // is dropped there, but counts one point beside it. A time of zero means that
                // nothing has been lifted yet.
                isEcho = lifted.Time > 0 && e.button.timestamp - lifted.Time < EchoNanoseconds && (e.button.x, e.button.y) == (lifted.X, lifted.Y);
                if (!isEcho) stage.Pointer.Press(ToScreen(e.button.x, e.button.y));
                break;
            // The release of an echo matches no case, so lifted stays that of the real click, and
            // a further echo is measured against it.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT && !isEcho:
                lifted = (e.button.timestamp, e.button.x, e.button.y);
                stage.Pointer.Release(ToScreen(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: stage.Pointer.Turn(ToScreen(e.wheel.mouse_x, e.wheel.mouse_y), e.wheel.y); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                TakeFinger(e.Type, e.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: TakeKey(e.key); break;
            // Letters come this way; TakeKey handles just the keys that do something.
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: stage.Keys.Type(e.text.GetText() ?? ""); break;
        }
    }

    void TakeFinger(SDL_EventType type, in SDL_TouchFingerEvent finger)
    {
        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        // SDL gives a finger's place as a share of the window, from 0 to 1, while ToScreen wants
        // points.
        var at = ToScreen(finger.x * width, finger.y * height);
        int touch = fingers.IndexOf(finger.fingerID);
        if (type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
        {
            // The first free place is taken again. With A as 1 and B as 2, once A is lifted a new
            // finger C becomes 1, and B remains 2.
            touch = fingers.IndexOf(null);
            if (touch < 0)
            {
                touch = fingers.Count;
                fingers.Add(null);
            }
            fingers[touch] = finger.fingerID;
            stage.Pointer.Press(at, touch + 1);
            return;
        }
        // A finger whose beginning wasn't seen, or that has been lifted already, has no number.
        if (touch < 0) return;
        if (type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
        {
            stage.Pointer.Move(at, touch + 1);
            return;
        }
        // Emptied, not removed: removal would shift the numbers of the fingers after it.
        fingers[touch] = null;
        if (type == SDL_EventType.SDL_EVENT_FINGER_CANCELED) stage.Pointer.Cancel(at, touch + 1);
        else stage.Pointer.Release(at, touch + 1);
    }

    void TakeKey(in SDL_KeyboardEvent key)
    {
        bool alt = (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        // With Alt it writes a letter: Ctrl+Alt+A is ą on a Polish keyboard.
        bool command = !alt && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;
        // Handled before the other keys, so that Alt+Enter doesn't reach the game as Enter as
        // well. Held down, it switches once.
        if (key.key == SDL_Keycode.SDLK_F11 || alt && key.key == SDL_Keycode.SDLK_RETURN)
        {
            if (!key.repeat) SwitchFullScreen();
            return;
        }
        // Null means that the stage hears nothing: for a plain letter, which comes as text, and
        // for repeats of keys that should act once for each press.
        Key? known = key.key switch
        {
            SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => key.repeat ? null : Key.Back,
            // Held down, it writes line after line, but must not answer one page after the other.
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => key.repeat && stage.Keys.Field == null ? null : Key.Enter,
            SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Key.Delete,
            SDL_Keycode.SDLK_LEFT => Key.Left,
            SDL_Keycode.SDLK_RIGHT => Key.Right,
            SDL_Keycode.SDLK_UP => key.repeat ? null : Key.Up,
            SDL_Keycode.SDLK_SPACE => key.repeat ? null : Key.Space,
            SDL_Keycode.SDLK_HOME => Key.Home,
            SDL_Keycode.SDLK_END => Key.End,
            SDL_Keycode.SDLK_TAB => Key.Tab,
            SDL_Keycode.SDLK_C when command => Key.Copy,
            SDL_Keycode.SDLK_V when command => Key.Paste,
            SDL_Keycode.SDLK_X when command => Key.Cut,
            SDL_Keycode.SDLK_A when command => Key.SelectAll,
            _ => null,
        };
        if (known is { } pressed) stage.Keys.Press(pressed);
    }

    // From the window's own points, which on some screens are larger than pixels.
    Vec ToScreen(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(window);
        var pixels = Pixels;
        // At 800 by 600 pixels, density 2 and Fit 2, the point (100, 130) gives (200 - 400, 300 -
        // 260) / 2 = (-100, 20).
        return new Vec(x * density - pixels.Width / 2f, pixels.Height / 2f - y * density) / Fit;
    }
}
