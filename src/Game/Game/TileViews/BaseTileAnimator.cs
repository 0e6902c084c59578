using System.Collections;
using System.Numerics;
using Moment = Zorvane.Scripts.Managers.TileSoundGroupConfig.TileSoundGroupBehaviour;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Animates the states of a tile: highlighted, greyed out, hinted, landing, merging. The names of states and triggers must match the
/// tile's animator graph, in which every path returns to "Idle".
/// </summary>
public abstract class BaseTileAnimator<TData> : TileAnimator where TData : BaseTileData
{
    protected const string Idle = "Idle";
    protected const float ShrinkSeconds = 0.3f;
    const float SlideSeconds = 0.09f;

    /// <summary>When the last flying tile of this kind lands. The next one has to land after it.</summary>
    static float lastTimeGemEnd;

    static BaseTileAnimator() => Statics.OnReset(static () => lastTimeGemEnd = 0);

    public Animator animator = null!;
    /// <summary>The part that the clips animate. It fills the tile.</summary>
    public Rectangle body = null!;
    /// <summary>The overlays shown while the tile is highlighted, greyed out or hinted.</summary>
    public TileStateOverlay? highlightedOverlay, inactiveOverlay, hintOverlay;
    /// <summary>Shows the tile's shadow while it lands on the board.</summary>
    public ClipPlayer? shadowAnimation;
    public float delayBetweenMergeTileAnimation = 0.12f;
    public float bounceSize = 1.032f, bounceTime = 0.024f;

    readonly Dictionary<Image, Material?> originalMaterials = [];
    protected GameProgressView? flyTarget;
    protected bool flyToTargetAnimationIsPlaying;
    protected TData tileData = null!;
    IReadOnlyDictionary<Moment, TileSoundGroupConfig> sounds = null!;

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

    /// <summary>Resumes the removal of a used-up tile, because disabling the screen has stopped its routines.</summary>
    protected override void OnEnabled()
    {
        if (tileData is { IsAlive: false }) Run(DestroyWhenIdle());
    }

    public virtual void Initialize(TData data) => (tileData, sounds) = (data, TileSounds.Groups);

    public void SetHint(bool isHinted)
    {
        animator.Set("Hint", isHinted);
        hintOverlay?.Show(isHinted);
    }

    public void SetShadow(TileShadowState state) => TileShadow.Show(shadowAnimation, state);

    public virtual void SetCollectedState(bool collectAnim) { }
    public virtual void PlayStartAnimation() { }
    public virtual void SetVisibility(bool isVisible) { }

    /// <summary>Called while the tile is still in the dragged figure.</summary>
    public virtual void PlayPlaceAnimation() => SlideIntoCell();

    public virtual void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        this.flyTarget = flyTarget;
        if (tileData.IsAlive) Highlighted.Value = false;   // a used-up tile stays highlighted
        Run(CollectRoutine(collectiblesAmount));
    }

    /// <summary>Animates the tile sliding from the dragged figure into its cell. The board itself takes it over at once.</summary>
    protected void SlideIntoCell()
    {
        var hand = Rectangle.WorldPosition;
        Tweens.After(this, 0, () =>
        {
            var start = Rectangle.ToLocal(hand);
            Tweens.MoveAnchored(body, Vector2.Zero, SlideSeconds).From(start);
            if (shadowAnimation.Alive()) Tweens.MoveAnchored(shadowAnimation.Rectangle, Vector2.Zero, SlideSeconds).From(start);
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

    /// <summary>Destroys a used-up tile once all its animations have finished.</summary>
    protected IEnumerator DestroyWhenIdle()
    {
        while (flyToTargetAnimationIsPlaying || animator.Current.Name != Idle) yield return null;
        Object.Destroy();
    }

    /// <summary>Makes the tile itself fly to its goal. Tiles that contain items send those instead.</summary>
    public override void DoFlyToTarget()
    {
        var item = Get<FlyItem>() ?? Object.Add<FlyItem>();
        if (flyTarget.Alive()) Fly(item, flyTarget);
        else FlyToSelf(item);
    }

    public override void PlayOpenSound() => PlaySound(Moment.Open);

    protected void PlaySound(Moment moment) => sounds[moment].PlaySound(tileData.Type);

    /// <summary>Makes tiles of one kind land one after another, however close together they start.</summary>
    void Fly(FlyItem item, GameProgressView target)
    {
        lastTimeGemEnd = MathF.Max(Time.Now + target.FlyAnimationTime, lastTimeGemEnd + target.FlyAnimationDelay);
        flyToTargetAnimationIsPlaying = true;
        FlyerToTheTarget.Fly(item.Rectangle, target, lastTimeGemEnd - Time.Now, () =>
        {
            flyToTargetAnimationIsPlaying = false;
            item.OnFlyEnd(target);
        }, target.FlyAnimationDelay);
    }

    protected static Tween FlyToSelf(FlyItem item) => Tweens.Scale(item.Rectangle, new Vector3(0, 0, 1), ShrinkSeconds).Ease(Ease.InQuad);

    /// <summary>Greys the tile out at the end of the game, with a small bounce.</summary>
    public void SetEndGameState(Material desaturateMat)
    {
        if (originalMaterials.Count > 0) return;
        foreach (var image in GetImagesInTiles())
            if (originalMaterials.TryAdd(image, image.Material)) image.Material = desaturateMat;
        if (originalMaterials.Count == 0) return;
        Bounce(Rectangle);
        if (GetInChildren<AnimatableContainer>() is { } container) Bounce(container.Rectangle);
    }

    public void ResetEndGameState()
    {
        foreach (var image in GetImagesInTiles())
            if (originalMaterials.TryGetValue(image, out var material)) image.Material = material;
        originalMaterials.Clear();
    }

    IEnumerable<Image> GetImagesInTiles() => GetAllInChildren<Image>().Where(static image => image.Enabled && image.Sprite is not null);

    void Bounce(Rectangle part) => Tweens.Scale(part, bounceSize, bounceTime).Loops(2, LoopKind.Yoyo);
}
