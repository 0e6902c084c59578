using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Zorvane.Engine;
using static SDL.SDL3;
using static SDL.SDL_EventType;

namespace Zorvane.Desktop;

/// <summary>The kinds of changes to the window that an event can report.</summary>
[Flags]
enum WindowChange { None, Size = 1, Picture = 2, State = 4, Place = 8 }

/// <summary>Handles SDL events, such as input and changes to the window.</summary>
sealed unsafe class WindowEvents(GameWindow window)
{
    /// <summary>
    /// A press that follows another one within this time is ignored, because some window managers report taps twice.
    /// The second report can arrive a frame or two later, but no player presses twice that fast.
    /// </summary>
    const ulong DuplicatePressNanoseconds = 50_000_000;

    ulong lastPress;

    /// <summary>Handles an event. Returns the change to the window that it reports, if any.</summary>
    public WindowChange Handle(in SDL_Event e)
    {
        var type = (SDL_EventType)e.type;
        switch (type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                if (!App.TryClose()) window.BringToFront();
                break;
            case SDL_EVENT_MOUSE_MOTION:
                InputFeed.Move(ToPicture(e.motion.x, e.motion.y));
                break;
            case SDL_EVENT_WINDOW_MOUSE_LEAVE:
                InputFeed.Leave();
                break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EVENT_MOUSE_BUTTON_UP:
                HandleButton(e.button);
                break;
            case SDL_EVENT_MOUSE_WHEEL:
                InputFeed.Wheel(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EVENT_KEY_DOWN or SDL_EVENT_KEY_UP:
                HandleKey(e.key);
                break;
            case SDL_EVENT_TEXT_INPUT:
                InputFeed.Type(Marshal.PtrToStringUTF8((nint)e.text.text) ?? "");
                break;
            case SDL_EVENT_TEXT_EDITING:
                InputFeed.Compose(Marshal.PtrToStringUTF8((nint)e.edit.text) ?? "");
                break;
            case SDL_EVENT_AUDIO_DEVICE_ADDED or SDL_EVENT_AUDIO_DEVICE_REMOVED:
                if (!e.adevice.recording) Sound.ReportDeviceChange();
                break;
        }
        return ChangeOf(type);
    }

    /// <summary>
    /// Starts text input, with the system's suggestions next to the caret. Stops text input if there is no caret.
    /// </summary>
    public void SetTextInput(Area? caret)
    {
        if (caret is not { } at)
        {
            SDL_StopTextInput(window.Handle);
            return;
        }

        var density = SDL_GetWindowPixelDensity(window.Handle);
        var picture = Screen.AreaInWindow;
        var area = new SDL_Rect
        {
            x = (int)((picture.X + at.X) / density),
            y = (int)((picture.Y + picture.Height - at.Y - at.Height) / density),
            w = (int)(at.Width / density),
            h = (int)(at.Height / density),
        };
        SDL_SetTextInputArea(window.Handle, &area, 0);
        if (!SDL_TextInputActive(window.Handle)) SDL_StartTextInput(window.Handle);
    }

    static WindowChange ChangeOf(SDL_EventType type) => type switch
    {
        SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED
            or SDL_EVENT_WINDOW_DISPLAY_CHANGED
            or SDL_EVENT_WINDOW_DISPLAY_SCALE_CHANGED => WindowChange.Size,
        SDL_EVENT_WINDOW_EXPOSED => WindowChange.Picture,
        SDL_EVENT_WINDOW_FOCUS_GAINED
            or SDL_EVENT_WINDOW_FOCUS_LOST
            or SDL_EVENT_WINDOW_MINIMIZED
            or SDL_EVENT_WINDOW_RESTORED
            or SDL_EVENT_WINDOW_MAXIMIZED
            or SDL_EVENT_WINDOW_HIDDEN => WindowChange.State,
        SDL_EVENT_WINDOW_MOVED or SDL_EVENT_WINDOW_RESIZED => WindowChange.Place,
        _ => WindowChange.None,
    };

    void HandleButton(in SDL_MouseButtonEvent e)
    {
        if (FindButton(e.button) is not { } button) return;

        if (e.down)
        {
            if (e.timestamp - lastPress < DuplicatePressNanoseconds) return;
            lastPress = e.timestamp;
        }

        InputFeed.Move(ToPicture(e.x, e.y));
        if (!e.down) InputFeed.Release(button);
        else if (e.which == SDL_TOUCH_MOUSEID) InputFeed.Touch();
        else InputFeed.Press(button);
    }

    static PointerButton? FindButton(byte number) => number switch
    {
        1 => PointerButton.Left,
        2 => PointerButton.Middle,
        3 => PointerButton.Right,
        _ => null,
    };

    void HandleKey(in SDL_KeyboardEvent e)
    {
        var isAltHeld = (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        var isFullScreenKey = e.key == SDL_Keycode.SDLK_F11 || (isAltHeld && e.key == SDL_Keycode.SDLK_RETURN);
        if (isFullScreenKey)
        {
            if (e.down && !e.repeat) window.ToggleFullScreen();
            return;
        }

        var key = KeyMap.Find(e.key);
        if (key is not Key.None) InputFeed.Key(key, e.down);
    }

    /// <summary>
    /// Converts window coordinates (origin at the top left) to pixels of the game's image (origin at the bottom left).
    /// </summary>
    Vector2 ToPicture(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window.Handle);
        var picture = Screen.AreaInWindow;
        return new(x * density - picture.X, picture.Y + picture.Height - y * density);
    }
}
