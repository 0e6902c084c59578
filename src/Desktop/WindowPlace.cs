using System.Text;
using Newtonsoft.Json;
using Zorvane.Engine;

namespace Zorvane.Desktop;

/// <summary>Where the window stood and how large it was when it was last closed.</summary>
sealed record WindowPlace(int X, int Y, int Width, int Height, bool Maximized = false, bool FullScreen = false)
{
    public const int SmallestWidth = 270, SmallestHeight = 360;

    /// <summary>So much of the window's upper edge has to be on a display, or nobody can move it.</summary>
    const int Grip = 80;
    const int UsualHeight = 960;
    /// <summary>Below it words would be hard to read in a narrow window, so it opens as wide as the game can be.</summary>
    const int LowHeight = 860;

    static string FilePath => Path.Combine(Folders.Root, "window.json");

    /// <summary>
    /// The remembered place, or the middle of the first display when that is nowhere on a display; there a fine display's scale makes the
    /// window as large as elsewhere.
    /// </summary>
    public static WindowPlace Choose(
        WindowPlace? remembered, IReadOnlyList<(int X, int Y, int Width, int Height)> displays, float scale = 1)
    {
        if (remembered is { Width: >= SmallestWidth, Height: >= SmallestHeight })
            foreach (var d in displays)
            {
                var visible = Math.Min(remembered.X + remembered.Width, d.X + d.Width) - Math.Max(remembered.X, d.X);
                if (visible >= Grip && remembered.Y >= d.Y && remembered.Y <= d.Y + d.Height - Grip)
                    return remembered with { Width = Math.Min(remembered.Width, d.Width), Height = Math.Min(remembered.Height, d.Height) };
            }
        var (x, y, width, height) = displays[0];
        var tall = Math.Min((int)(UsualHeight * Math.Max(scale, 1)), height * 9 / 10);
        var isLow = tall < LowHeight * Math.Max(scale, 1);
        var wide = Math.Min(isLow ? tall * 3 / 4 : tall * 9 / 16, width);
        return new(
            x + (width - wide) / 2, y + (height - tall) / 2, wide, tall, remembered?.Maximized ?? false, remembered?.FullScreen ?? false);
    }

    public static WindowPlace? Read()
    {
        try
        {
            return File.Exists(FilePath) ? Parse(File.ReadAllText(FilePath)) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"The window's last place is not known: {e.Message}");
            return null;
        }
    }

    /// <summary>Word by word, since the serialiser takes its time to wake up, and the window waits.</summary>
    internal static WindowPlace Parse(string text)
    {
        using var json = new JsonTextReader(new StringReader(text));
        var place = new WindowPlace(0, 0, 0, 0);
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
