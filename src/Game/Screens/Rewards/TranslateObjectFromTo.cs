using System.Numerics;

/// <summary>Moves its object from one position to another each time it is enabled.</summary>
public sealed class TranslateObjectFromTo : Component
{
    /// <summary>The object to move from. If null, only the offset is used.</summary>
    public Rectangle? origin;
    /// <summary>The object to move to. If null, only the offset is used.</summary>
    public Rectangle? destination;
    public Vector3 originOffset;
    public Vector3 destinationOffset;
    public float duration;
    public Ease easeType;
    /// <summary>Whether the object stays enabled after the movement.</summary>
    public bool isEnabledOnComplete;

    protected override void OnEnabled() => MoveObject();

    public void MoveObject()
    {
        Tweens.Kill(Rectangle);

        var from = originOffset + (origin?.WorldPosition ?? default);
        var to = destinationOffset + (destination?.WorldPosition ?? default);
        Rectangle.AnchoredPosition = new(from.X, from.Y);
        Tweens.MoveLocal(Rectangle, to, duration)
            .Ease(easeType)
            .OnComplete(() => Object.SetActive(isEnabledOnComplete));
    }
}
