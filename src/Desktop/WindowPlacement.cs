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
            foreach (var d in displays)
            {
                var visible = Math.Min(remembered.X + remembered.Width, d.X + d.Width) - Math.Max(remembered.X, d.X);
                if (visible >= MinVisibleEdge && remembered.Y >= d.Y && remembered.Y <= d.Y + d.Height - MinVisibleEdge)
                {
                    return remembered with { Width = Math.Min(remembered.Width, d.Width), Height = Math.Min(remembered.Height, d.Height) };
                }
            }
        }
        var (x, y, width, height) = displays[0];
        var tall = Math.Min((int)(DefaultHeight * Math.Max(scale, 1)), height * 9 / 10);
        var isLow = tall < MinNarrowHeight * Math.Max(scale, 1);
        var wide = Math.Min(isLow ? tall * 3 / 4 : tall * 9 / 16, width);
        return new(
            x + (width - wide) / 2, y + (height - tall) / 2, wide, tall, remembered?.Maximized ?? false, remembered?.FullScreen ?? false);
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
            place = json.TokenType != JsonToken.PropertyName ? place : json.Value switch
            {
                nameof(X) => place with { X = json.ReadAsInt32() ?? 0 },
                nameof(Y) => place with { Y = json.ReadAsInt32() ?? 0 },
                nameof(Width) => place with { Width = json.ReadAsInt32() ?? 0 },
                nameof(Height) => place with { Height = json.ReadAsInt32() ?? 0 },
                nameof(Maximized) => place with { Maximized = json.ReadAsBoolean() ?? false },
                nameof(FullScreen) => place with { FullScreen = json.ReadAsBoolean() ?? false },
                _ => place,
            };
        return place;
    }

    public void Save() => SafeFile.Write(FilePath, stream => stream.Write(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(this))));
}
