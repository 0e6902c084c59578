namespace Zorvane.Scripts.Screens;

/// <summary>
/// A static copy of the game's board. If the board has turned grey at the end of the game, the copy regains its
/// colours.
/// </summary>
public sealed class BoardSnapshot : Component
{
    CanvasGroup? original;

    /// <summary>The grey images of the copy, starting from the top left corner.</summary>
    Image[] greyImages = [];
    /// <summary>How many of these images have regained their colours.</summary>
    int colouredCount;

    /// <summary>How far the colours have returned, from 0 to 1, starting from the top left corner.</summary>
    public float Colour
    {
        get;
        set
        {
            field = value;
            while (colouredCount < greyImages.Length * value)
            {
                greyImages[colouredCount].Material = null;
                colouredCount++;
            }
        }
    }

    public void Take(Rectangle board)
    {
        // Complete running tweens before copying, so that the copy shows the final positions and sizes.
        foreach (var part in board.Object.GetAllInChildren<Component>()) Tweens.Kill(part.Rectangle, complete: true);

        var copy = board.Object.Instantiate(Object);
        FitInside(copy.Rectangle);
        greyImages = [.. copy.GetAllInChildren<Image>().Where(IsGrey).OrderBy(GetDistanceFromCorner)];

        // The original is hidden, because otherwise both boards would cast a shadow.
        original = board.Object.GetInParents<CanvasGroup>()!;
        original.Alpha = 0;
    }

    /// <summary>Shows the game's own board again.</summary>
    public void ShowOriginal()
    {
        if (original.Alive()) original.Alpha = 1;
    }

    /// <summary>Centres the copy and scales it to the width of this object.</summary>
    void FitInside(Rectangle copy)
    {
        copy.AnchorMin = new(0.5f);
        copy.AnchorMax = new(0.5f);
        copy.Pivot = new(0.5f);
        copy.AnchoredPosition = default;
        copy.LocalScale = new(Rectangle.Size.X / copy.Size.X);
    }

    static bool IsGrey(Image image) => image.Material is { Effect: Effect.Grey };

    /// <summary>Returns a number that grows with the distance from the top left corner.</summary>
    static float GetDistanceFromCorner(Image image)
    {
        var position = image.Rectangle.WorldPosition;
        return position.X - position.Y;
    }
}
