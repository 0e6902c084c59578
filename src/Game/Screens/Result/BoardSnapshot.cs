namespace Zorvane.Scripts.Screens;

/// <summary>A static copy of the game's board. If the board has turned grey at the end of the game, the copy regains its colours.</summary>
public sealed class BoardSnapshot : Component
{
    CanvasGroup? original;
    Image[] greyImages = [];
    int colouredCount;
    float colour;

    /// <summary>How far the colours have returned, from 0 to 1, starting from the top left corner.</summary>
    public float Colour
    {
        get => colour;
        set
        {
            colour = value;
            while (colouredCount < greyImages.Length * value) greyImages[colouredCount++].Material = null;
        }
    }

    public void Take(Rectangle board)
    {
        // Complete running tweens before copying, so that the copy shows the final positions and sizes.
        foreach (var part in board.Object.GetAllInChildren<Component>()) Tweens.Kill(part.Rectangle, complete: true);
        var copy = board.Object.Instantiate(Object).Rectangle;
        copy.AnchorMin = copy.AnchorMax = copy.Pivot = new(0.5f);
        copy.AnchoredPosition = default;
        copy.LocalScale = new(Rectangle.Size.X / copy.Size.X);
        var images = copy.Object.GetAllInChildren<Image>();
        greyImages = [.. images.Where(static image => image.Material is { Effect: Effect.Grey }).OrderBy(GetDistanceFromCorner)];
        // The original is hidden, because otherwise both boards would cast a shadow.
        original = board.Object.GetInParents<CanvasGroup>()!;
        original.Alpha = 0;
    }

    /// <summary>Shows the game's own board again.</summary>
    public void ShowOriginal()
    {
        if (original.Alive()) original.Alpha = 1;
    }

    static float GetDistanceFromCorner(Image image) => image.Rectangle.WorldPosition.X - image.Rectangle.WorldPosition.Y;
}
