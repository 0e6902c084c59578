using System.Numerics;

/// <summary>Moves and scales a popup on short screens.</summary>
public sealed class RatioUIPopupAligner : ScreenAdapter
{
    /// <summary>The aspect ratio (width / height) above which a screen counts as short.</summary>
    public float ratioThreshold = 0.55f;
    public Rectangle? popup;
    public Vector2 movePosition;
    public float scaleFactor = 1;

    Vector2 initialPopupPosition;
    Vector3 initialScale;

    public void SetMovePosition(Vector2 position) => movePosition = position;

    protected override void OnCreated()
    {
        initialPopupPosition = popup!.AnchoredPosition;
        initialScale = popup.LocalScale;
    }

    protected override void OnEnabled() => Adapt();

    /// <summary>Always starts from the initial values, so that repeated changes do not accumulate.</summary>
    protected override void Adapt()
    {
        var screen = Canvas.Of(this)!.Root.Size;
        var isShort = screen.X / screen.Y > ratioThreshold;

        popup!.LocalScale = isShort ? initialScale * scaleFactor : initialScale;
        popup.AnchoredPosition = isShort ? initialPopupPosition + movePosition : initialPopupPosition;
    }
}
