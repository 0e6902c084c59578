using System.Collections;
using System.Numerics;
using Moment = Zorvane.Scripts.Managers.TileSoundGroupConfig.TileSoundGroupBehaviour;

namespace Zorvane.Scripts.Game;

/// <summary>
/// The base class for tile animators. They refer to the states and parameters of the tile's animator graph by name. The
/// graph must always return to "Idle", because used-up tiles are destroyed only in that state.
/// </summary>
public abstract class BaseTileAnimator<TData> : TileAnimator where TData : BaseTileData
{
    protected const string Idle = "Idle";
    protected const float ShrinkSeconds = 0.3f;
    const float SlideSeconds = 0.09f;

    /// <summary>
    /// When the last of the flying tiles lands, in game time. Each tile type has its own value, because this class is
    /// generic.
    /// </summary>
    static float lastLandingTime;

    static BaseTileAnimator() => Statics.OnReset(static () => lastLandingTime = 0);

    public Animator animator = null!;
    /// <summary>
    /// The tile's picture, which is moved and scaled by animations. Does not include the shadow and the hint.
    /// </summary>
    public Rectangle body = null!;
    /// <summary>Shown while the tile is highlighted.</summary>
    public TileStateOverlay? highlightedOverlay;
    /// <summary>Shown while the tile is greyed out.</summary>
    public TileStateOverlay? inactiveOverlay;
    /// <summary>Shown while the tile is hinted.</summary>
    public TileStateOverlay? hintOverlay;
    /// <summary>Animates the tile's shadow while it lands on the board.</summary>
    public ClipPlayer? shadowAnimation;
    /// <summary>The time between two collected items, in seconds.</summary>
    public float delayBetweenMergeTileAnimation = 0.12f;
    /// <summary>The scale of a tile at the peak of the bounce after a lost game.</summary>
    public float bounceSize = 1.032f;
    /// <summary>The time until the peak of that bounce, in seconds.</summary>
    public float bounceTime = 0.024f;

    protected TData tileData = null!;
    /// <summary>The goal to which the tile or its items fly, if any.</summary>
    protected GameProgressView? flyTarget;
    protected bool flyToTargetAnimationIsPlaying;

    IReadOnlyDictionary<Moment, TileSoundGroupConfig> sounds = null!;
    /// <summary>The materials of the tile's images before they were greyed out after a lost game.</summary>
    readonly Dictionary<Image, Material?> originalMaterials = [];

    public BoolObserved Highlighted { get; } = new(false);
    public BoolObserved Inactive { get; } = new(false);

    protected override void OnCreated()
    {
        Highlighted.OnChange += lit =>
        {
            animator.Set("Highlighted", lit);
            highlightedOverlay?.Show(lit);
        };
        Inactive.OnChange += greyed =>
        {
            animator.Set("Inactive", greyed);
            inactiveOverlay?.Show(greyed);
        };
    }

    /// <summary>Resumes the removal of a used-up tile. Its coroutine ended when the tile was deactivated.</summary>
    protected override void OnEnabled()
    {
        if (tileData is { IsAlive: false }) Run(DestroyWhenIdle());
    }

    public virtual void Initialize(TData data)
    {
        tileData = data;
        sounds = TileSounds.Groups;
    }

    public void SetHint(bool isHinted)
    {
        animator.Set("Hint", isHinted);
        hintOverlay?.Show(isHinted);
    }

    public void SetShadow(TileShadowState state) => TileShadow.Show(shadowAnimation, state);

    /// <summary>Shows that the tile is not needed for any unfinished goal.</summary>
    public virtual void SetCollectedState(bool collectAnim) { }
    /// <summary>Opens a tile that is closed at first.</summary>
    public virtual void PlayStartAnimation() { }
    /// <summary>Opens a tile that is closed at first, but without animation.</summary>
    public virtual void SetVisibility(bool isVisible) { }

    /// <summary>
    /// Animates the placement of the tile. The tiles of a figure are still part of the dragged figure at this point.
    /// </summary>
    public virtual void PlayPlaceAnimation() => SlideIntoCell();

    /// <summary>Sends the collected items to their goal, and removes the tile if it is used up.</summary>
    public virtual void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        this.flyTarget = flyTarget;
        if (tileData.IsAlive) Highlighted.Value = false;   // a used-up tile stays highlighted until it disappears
        Run(CollectRoutine(collectiblesAmount));
    }

    /// <summary>
    /// Slides the tile's body from the dragged figure into the cell. The tile itself jumps there right after this call.
    /// </summary>
    protected void SlideIntoCell()
    {
        var releasedAt = Rectangle.WorldPosition;
        Tweens.After(this, 0, () =>
        {
            // The tile is in its cell now, so its body has to start with an offset.
            var start = Rectangle.ToLocal(releasedAt);
            Tweens.MoveAnchored(body, Vector2.Zero, SlideSeconds).From(start);
            if (shadowAnimation.Alive())
            {
                Tweens.MoveAnchored(shadowAnimation.Rectangle, Vector2.Zero, SlideSeconds).From(start);
            }
        });
    }

    protected virtual void SetMergeAnimationTrigger() => animator.Trigger("Merge");

    protected virtual IEnumerator CollectRoutine(int collectiblesAmount)
    {
        for (var i = 0; i < collectiblesAmount; i++)
        {
            SetMergeAnimationTrigger();
            yield return Wait.Seconds(delayBetweenMergeTileAnimation);
        }

        PlaySound(Moment.Merge);
        PlaySound(Moment.Fly);
        if (!tileData.IsAlive) yield return DestroyWhenIdle();
    }

    /// <summary>Destroys a used-up tile once its animations have finished.</summary>
    protected IEnumerator DestroyWhenIdle()
    {
        while (flyToTargetAnimationIsPlaying || animator.Current.Name != Idle) yield return null;
        Object.Destroy();
    }

    /// <summary>
    /// Makes the tile itself fly to its goal, or shrink if it has none. Tiles that contain items send an item instead.
    /// </summary>
    public override void DoFlyToTarget()
    {
        var item = Get<FlyItem>() ?? Object.Add<FlyItem>();
        if (flyTarget.Alive()) Fly(item, flyTarget);
        else FlyToSelf(item);
    }

    public override void PlayOpenSound() => PlaySound(Moment.Open);

    protected void PlaySound(Moment moment) => sounds[moment].PlaySound(tileData.Type);

    /// <summary>Makes the tile fly to its goal, timed so that tiles of the same type land one after another.</summary>
    void Fly(FlyItem item, GameProgressView target)
    {
        var earliestLanding = Time.Now + target.FlyAnimationTime;
        lastLandingTime = MathF.Max(earliestLanding, lastLandingTime + target.FlyAnimationDelay);
        var duration = lastLandingTime - Time.Now;
        flyToTargetAnimationIsPlaying = true;
        FlyerToTheTarget.Fly(
            item.Rectangle, target, duration, OnLanded, delayBeforeStart: target.FlyAnimationDelay);

        void OnLanded()
        {
            flyToTargetAnimationIsPlaying = false;
            item.OnFlyEnd(target);
        }
    }

    /// <summary>Shrinks an item that has no goal to fly to.</summary>
    protected static Tween FlyToSelf(FlyItem item) =>
        Tweens.Scale(item.Rectangle, new Vector3(0, 0, 1), ShrinkSeconds).Ease(Ease.InQuad);

    /// <summary>Greys out the tile after a lost game, with a small bounce.</summary>
    public void SetEndGameState(Material desaturateMat)
    {
        if (originalMaterials.Count > 0) return;

        foreach (var image in GetImagesInTiles())
        {
            if (originalMaterials.TryAdd(image, image.Material)) image.Material = desaturateMat;
        }
        if (originalMaterials.Count == 0) return;

        Bounce(Rectangle);
        if (GetInChildren<AnimatableContainer>() is { } container) Bounce(container.Rectangle);
    }

    /// <summary>Restores the colours when a lost game is continued.</summary>
    public void ResetEndGameState()
    {
        foreach (var image in GetImagesInTiles())
        {
            if (originalMaterials.TryGetValue(image, out var material)) image.Material = material;
        }
        originalMaterials.Clear();
    }

    IEnumerable<Image> GetImagesInTiles() =>
        GetAllInChildren<Image>().Where(static image => image.Enabled && image.Sprite is not null);

    void Bounce(Rectangle part) => Tweens.Scale(part, bounceSize, bounceTime).Loops(2, LoopKind.Yoyo);
}
