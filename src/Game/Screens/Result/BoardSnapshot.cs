namespace Zorvane.Scripts.Screens;

/// <summary>A still copy in place of a game's board, which gets the colours back that the end of the game took.</summary>
public sealed class BoardSnapshot : Component
{
    CanvasGroup? original;
    Image[] greyed = [];
    int coloured;
    float colour;

    /// <summary>The part of the tiles that has its colours, from the upper left corner to the lower right.</summary>
    public float Colour
    {
        get => colour;
        set
        {
            colour = value;
            while (coloured < greyed.Length * value) greyed[coloured++].Material = null;
        }
    }

    public void Take(Rectangle board)
    {
        // A press ends the wave of grey before its last tiles have bounced.
        foreach (var part in board.Object.GetAllInChildren<Component>()) Tweens.Kill(part.Rectangle, complete: true);
        var copy = board.Object.Instantiate(Object).Rectangle;
        copy.AnchorMin = copy.AnchorMax = copy.Pivot = new(0.5f);
        copy.AnchoredPosition = default;
        copy.LocalScale = new(Rectangle.Size.X / copy.Size.X);
        var images = copy.Object.GetAllInChildren<Image>();
        greyed = [.. images.Where(static image => image.Material is { Effect: Effect.Grey }).OrderBy(WayFromCorner)];
        // Two boards in one place would cast two shadows.
        original = board.Object.GetInParents<CanvasGroup>()!;
        original.Alpha = 0;
    }

    /// <summary>The game's own board is seen again.</summary>
    public void GiveBack()
    {
        if (original.Alive()) original.Alpha = 1;
    }

    static float WayFromCorner(Image image) => image.Rectangle.WorldPosition.X - image.Rectangle.WorldPosition.Y;
}
