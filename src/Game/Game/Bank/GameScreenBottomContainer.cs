using System.Numerics;

namespace Zorvane.Scripts.Game;

/// <summary>The area under the board with the slots of the bank. Each has a container of its own, which is moved and shown here.</summary>
public sealed partial class GameScreenBottomContainer : Component
{
    const float SmallestFigures = 0.62f;

    public FigureController[] figureControllers = [];
    /// <summary>Stands apart from the bank, in the corners of its screen.</summary>
    public GamePowerUpViewsHolder? powerUpViewsHolder;

    readonly List<Vector2> figureStartPositions = [];

    IEnumerable<Rectangle> SlotContainers => figureControllers.Select(static slot => slot.Rectangle.Parent!);

    public void InitLayout(GameControllerVexo controller)
    {
        powerUpViewsHolder?.InitLayout(controller);
        if (figureStartPositions.Count == 0)
            figureStartPositions.AddRange(SlotContainers.Select(static container => container.AnchoredPosition));
        for (var i = 0; i < figureControllers.Length; i++) figureControllers[i].Initialize(i);
    }

    /// <summary>The upper edge of the slots, counted from the middle of the game.</summary>
    public float Top => Rectangle.AnchoredPosition.Y;

    /// <summary>Fits the slots, which hang from their upper edge, into this height. Their figures shrink with them.</summary>
    public void MakeRoom(float height)
    {
        height = Math.Min(height, Height);
        if (Rectangle.SizeDelta.Y == height) return;
        Rectangle.SetSize(Axis.Vertical, height);
        var size = Math.Max(height / Height, SmallestFigures);
        foreach (var figure in figureControllers)
            if (figure.IsDragging) figure.AdjustSafeAreaMultiplier(size);
            else figure.SetFigureSize(size);
    }

    public bool IsShown => SlotContainers.All(static container => container.Object.ActiveSelf);

    /// <summary>Puts the slots back to where they began, and hides them.</summary>
    public void RestoreFiguresView()
    {
        foreach (var (container, start) in SlotContainers.Zip(figureStartPositions))
        {
            Tweens.Kill(container);
            (container.AnchoredPosition, container.LocalScale) = (start, Vector3.One);
            container.Object.SetActive(false);
        }
    }

    /// <summary>The figures of a bank grow into their slots, all at once.</summary>
    public void ShowFigureContainers()
    {
        foreach (var container in SlotContainers) container.Object.SetActive(true);
        foreach (var figure in figureControllers) figure.PlayDealAnimation();
    }
}
