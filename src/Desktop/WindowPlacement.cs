using System.Text;
using Newtonsoft.Json;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>The position, size and state of the window.</summary>
sealed record WindowPlacement(int X, int Y, int Width, int Height, bool Maximized = false, bool FullScreen = false)
{
    public const int MinWidth = 270;
    public const int MinHeight = 360;

    /// <summary>
    /// How much of the window's top edge has to be on a display, so that the player can still move the window.
    /// </summary>
    const int MinVisibleEdge = 80;
    const int DefaultHeight = 960;
    /// <summary>
    /// Below this height, which grows with the display scale, the default window is as wide as the game allows, so that
    /// its text stays readable. Otherwise it is narrower.
    /// </summary>
    const int MinNarrowHeight = 860;

    static string FilePath => Path.Combine(Folders.Root, "window.json");

    /// <summary>
    /// Returns the remembered placement, shrunk to fit, if it is valid and enough of the window's top edge would be on
    /// one of the displays. Otherwise centres the window on the first display, at a size that depends on the display
    /// and its <paramref name="scale"/>.
    /// </summary>
    public static WindowPlacement Choose(
        WindowPlacement? remembered, IReadOnlyList<(int X, int Y, int Width, int Height)> displays, float scale = 1)
    {
        if (remembered is { Width: >= MinWidth, Height: >= MinHeight })
        {
            foreach (var display in displays)
            {
                if (!remembered.IsReachableOn(display)) continue;
                return remembered with
                {
                    Width = Math.Min(remembered.Width, display.Width),
                    Height = Math.Min(remembered.Height, display.Height),
                };
            }
        }

        return CentreOn(displays[0], Math.Max(scale, 1)) with
        {
            Maximized = remembered?.Maximized ?? false,
            FullScreen = remembered?.FullScreen ?? false,
        };
    }

    /// <summary>Whether enough of the window's top edge is on a display.</summary>
    bool IsReachableOn((int X, int Y, int Width, int Height) display)
    {
        var visibleWidth = Math.Min(X + Width, display.X + display.Width) - Math.Max(X, display.X);
        var lowestY = display.Y + display.Height - MinVisibleEdge;
        return visibleWidth >= MinVisibleEdge && Y >= display.Y && Y <= lowestY;
    }

    /// <summary>Returns the default placement on a display.</summary>
    static WindowPlacement CentreOn((int X, int Y, int Width, int Height) display, float scale)
    {
        var height = Math.Min((int)(DefaultHeight * scale), display.Height * 9 / 10);
        var isLow = height < MinNarrowHeight * scale;
        var width = Math.Min(isLow ? height * 3 / 4 : height * 9 / 16, display.Width);

        var x = display.X + (display.Width - width) / 2;
        var y = display.Y + (display.Height - height) / 2;
        return new(x, y, width, height);
    }

    public static WindowPlacement? Read()
    {
        try
        {
            return File.Exists(FilePath) ? Parse(File.ReadAllText(FilePath)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"Failed to read the last window position: {e.Message}");
            return null;
        }
    }

    /// <summary>
    /// Reads the JSON token by token, because the serialiser is slow on first use and would delay the window.
    /// </summary>
    internal static WindowPlacement Parse(string text)
    {
        using var json = new JsonTextReader(new StringReader(text));
        var place = new WindowPlacement(0, 0, 0, 0);
        while (json.Read())
        {
            if (json.TokenType != JsonToken.PropertyName) continue;

            place = json.Value switch
            {
                nameof(X) => place with { X = json.ReadAsInt32() ?? 0 },
                nameof(Y) => place with { Y = json.ReadAsInt32() ?? 0 },
                nameof(Width) => place with { Width = json.ReadAsInt32() ?? 0 },
                nameof(Height) => place with { Height = json.ReadAsInt32() ?? 0 },
                nameof(Maximized) => place with { Maximized = json.ReadAsBoolean() ?? false },
                nameof(FullScreen) => place with { FullScreen = json.ReadAsBoolean() ?? false },
                _ => place,
            };
        }
        return place;
    }

    public void Save()
    {
        var json = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(this));
        SafeFile.Write(FilePath, stream => stream.Write(json));
    }
}
