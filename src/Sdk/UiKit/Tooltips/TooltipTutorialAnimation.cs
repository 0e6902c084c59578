using System.Numerics;

/// <summary>
/// Moves the hand of a hint to its targets, and shifts the speech bubble sideways if it would leave the screen.
/// </summary>
public class TooltipTutorialAnimation : Component
{
    // All durations and delays are in seconds.
    public float tapDuration = 0.45f;
    /// <summary>How often the hand taps each target.</summary>
    public int tapAmount = 2;
    public float moveDuration = 0.35f;
    /// <summary>How long the hand takes to appear at a target.</summary>
    public float scaleDuration = 0.2f;
    /// <summary>The pause before the hand appears.</summary>
    public float delayInterval = 0.1f;
    /// <summary>The pause after each target.</summary>
    public float delayBetweenLoops = 0.9f;
    /// <summary>How many times the whole sequence is played.</summary>
    public int loopSequence = 3;
    /// <summary>The picture of the hand, which appears and taps.</summary>
    public Rectangle? handIcon;
    /// <summary>The place of the hand, which moves from target to target.</summary>
    public Rectangle? hand;
    /// <summary>The speech bubble, which is moved sideways to keep <see cref="tooltip"/> within the bounds.</summary>
    public Rectangle? tooltipBody;
    /// <summary>The area of the speech bubble and a margin around it.</summary>
    public Rectangle? tooltip;
    /// <summary>The area that the speech bubble does not leave.</summary>
    public Rectangle? boundsArea;
    public Localized? tooltipLocalize;
    /// <summary>How far the hand rotates when it taps, in degrees. Only Z is used.</summary>
    public Vector3 rotationAmount = new(0, 0, 14);
    public Curve? rotateEase;
    public Ease scaleEase;
    public Ease moveEase;
    /// <summary>Fades the hand; defaults to the canvas group on it.</summary>
    public CanvasGroup? handCanvas;

    Sequence? sequence;
    Rectangle? currentTarget;
    /// <summary>Where the hand was before it started to move to the current target.</summary>
    Vector3 previousHandPosition;
    Vector2 initialTooltipPosition;

    protected override void OnCreated()
    {
        handCanvas ??= hand!.Object.Get<CanvasGroup>()!;
        initialTooltipPosition = tooltipBody!.AnchoredPosition;
    }

    /// <summary>
    /// Adds a step to the sequence, which starts in the next frame. Call <see cref="Clear"/> before the first step of a
    /// new sequence.
    /// </summary>
    public void AddAnimationStep(Rectangle target, string key)
    {
        if (sequence is null)
        {
            sequence = Tweens.Sequence(this);
            sequence.Loops(loopSequence).OnUpdate(_ => KeepInside());
            ShowText(key);
        }

        sequence.Call(() => PrepareHand(target))
            .Append(MoveHand())
            .Join(Tweens.MoveLocalX(tooltip!, 0, moveDuration))   // centred on the speech bubble
            .Call(() => ShowText(key))
            .Pause(delayInterval)
            .Append(Tweens.Scale(handIcon!, 1, scaleDuration).Ease(scaleEase))
            .Join(Tweens.Fade(handCanvas!, 1, scaleDuration))
            .Append(Tap())
            .Pause(delayBetweenLoops);
    }

    /// <summary>Stops the hand and removes all steps.</summary>
    public void Clear()
    {
        sequence?.Kill();
        sequence = null;
    }

    /// <summary>Places the speech bubble at the hand, shifted sideways if it would leave the screen.</summary>
    internal void KeepInside() =>
        UIHelpers.ClampTransformXToBounds(tooltipBody!, boundsArea!, tooltip!, hand!, initialTooltipPosition);

    /// <summary>Moves the hand back to its target, whose position changes when the window is resized.</summary>
    protected override void OnRectangleChanged()
    {
        if (currentTarget is null) return;

        hand!.WorldPosition = currentTarget.WorldCenter;
        KeepInside();
    }

    /// <summary>Hides the hand before it moves to the next target.</summary>
    void PrepareHand(Rectangle target)
    {
        previousHandPosition = hand!.WorldPosition;
        currentTarget = target;
        handIcon!.LocalScale = Vector3.Zero;
        handIcon.RotationZ = 0;
        handCanvas!.Alpha = 0;
    }

    /// <summary>Shows the translation of a term, or no text if there is none.</summary>
    void ShowText(string key)
    {
        tooltipLocalize!.Term = key;
        if (Localization.Translate(key).Length == 0) tooltipLocalize.Get<TextLabel>()!.Text = "";
    }

    Tween MoveHand()
    {
        return Tweens.Value(hand!, static () => 0, PlaceHand, to: 1, moveDuration).Ease(moveEase);

        void PlaceHand(float progress) =>
            hand!.WorldPosition = Vector3.Lerp(previousHandPosition, currentTarget!.WorldCenter, progress);
    }

    Tween Tap()
    {
        var tap = Tweens.Rotate(handIcon!, rotationAmount.Z, tapDuration).Loops(tapAmount);
        return rotateEase is null ? tap : tap.Ease(rotateEase);
    }
}
