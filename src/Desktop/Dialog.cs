using System.Text;
using SDL;
using static SDL.SDL3;
using Flags = SDL.SDL_MessageBoxButtonFlags;

namespace Zorvane.Desktop;

/// <summary>A dialog of the system with one or two buttons.</summary>
static unsafe class Dialog
{
    const int No = 0, Yes = 1;

    /// <summary>Waits for the answer. A dialog that was closed without one counts as no, if there is a no.</summary>
    public static bool Ask(SDL_Window* window, string title, string text, string yes, string? no)
    {
        fixed (byte* titleText = Encode(title), message = Encode(text), yesText = Encode(yes), noText = Encode(no ?? ""))
        {
            var buttons = stackalloc SDL_MessageBoxButtonData[2];
            buttons[0] = new() { buttonID = Yes, text = yesText, flags = Flags.SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT };
            buttons[1] = new() { buttonID = No, text = noText, flags = Flags.SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT };
            var data = new SDL_MessageBoxData
            {
                window = window,
                title = titleText,
                message = message,
                numbuttons = no is null ? 1 : 2,
                buttons = buttons,
            };
            int answer;
            return (SDL_ShowMessageBox(&data, &answer) && answer == Yes) || no is null;
        }
    }

    static byte[] Encode(string text) => Encoding.UTF8.GetBytes(text + '\0');
}
