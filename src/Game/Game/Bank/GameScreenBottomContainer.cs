using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The area below the board that contains the bank. It shows, hides and resizes the slots.</summary>
public sealed partial class GameScreenBottomContainer : Component
{
    const float MinFigureScale = 0.62f;

    public FigureController[] figureControllers = [];
    /// <summary>
    /// The power-ups for the bank. Their buttons are in a corner of the screen instead of inside the bank.
    /// </summary>
    public GamePowerUpViewsHolder? powerUpViewsHolder;

    readonly List<Vector2> figureStartPositions = [];

    /// <summary>The upper edge of the slots, relative to the centre of the game.</summary>
    public float Top => Rectangle.AnchoredPosition.Y;

    public bool AreSlotsVisible => SlotContainers.All(static container => container.Object.ActiveSelf);

    IEnumerable<Rectangle> SlotContainers => figureControllers.Select(static slot => slot.Rectangle.Parent!);

    public void InitLayout(GameControllerVexo controller)
    {
        powerUpViewsHolder?.InitLayout(controller);
        if (figureStartPositions.Count == 0)
        {
            figureStartPositions.AddRange(SlotContainers.Select(static container => container.AnchoredPosition));
        }
        for (var i = 0; i < figureControllers.Length; i++) figureControllers[i].Initialize(i);
    }

    /// <summary>
    /// Limits the height of the slots and scales their figures accordingly. The upper edge of the slots stays in place.
    /// </summary>
    public void LimitHeight(float height)
    {
        height = Math.Min(height, Height);
        if (Rectangle.SizeDelta.Y == height) return;

        Rectangle.SetSize(Axis.Vertical, height);
        var figureScale = Math.Max(height / Height, MinFigureScale);
        foreach (var figure in figureControllers) figure.SetFigureSize(figureScale);
    }

    /// <summary>Moves the slots back to their initial positions and hides them.</summary>
    public void RestoreFiguresView()
    {
        foreach (var (container, start) in SlotContainers.Zip(figureStartPositions))
        {
            Tweens.Kill(container);
            container.AnchoredPosition = start;
            container.LocalScale = Vector3.One;
            container.Object.SetActive(false);
        }
    }

    /// <summary>Shows the slots and plays the deal animation of all figures.</summary>
    public void ShowFigureContainers()
    {
        foreach (var container in SlotContainers) container.Object.SetActive(true);
        foreach (var figure in figureControllers) figure.PlayDealAnimation();
    }
}
