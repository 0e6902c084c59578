using System.Collections;
using System.Numerics;
using Moment = Zorvane.Scripts.Managers.TileSoundGroupConfig.TileSoundGroupBehaviour;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Turns the moments of a tile into what the player sees: lit, greyed, hinted, its shadow, its merge. The state machine's names
/// are the contract with its graph, whose every path returns to "Idle".
/// </summary>
public abstract class BaseTileAnimator<TData> : TileAnimator where TData : BaseTileData
{
    protected const string Idle = "Idle";
    protected const float ShrinkSeconds = 0.3f;
    const float SlideSeconds = 0.09f;

    /// <summary>When the last flight of this kind lands: the next one lands later.</summary>
    static float lastTimeGemEnd;

    static BaseTileAnimator() => Statics.OnReset(static () => lastTimeGemEnd = 0);

    public Animator animator = null!;
    /// <summary>What the clips move; it fills the tile.</summary>
    public Rectangle body = null!;
    /// <summary>Lie over the tile while it is lit, greyed or hinted.</summary>
    public TileLook? highlightedLook, inactiveLook, hintLook;
    /// <summary>Seen while the tile is carried.</summary>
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
            highlightedLook?.Show(lit);
        };
        Inactive.OnChange += greyed =>
        {
            animator.Set("Inactive", greyed);
            inactiveLook?.Show(greyed);
        };
    }

    /// <summary>A screen that was away ended the routines of its tiles; what was used up meanwhile still has to go.</summary>
    protected override void OnEnabled()
    {
        if (tileData is { IsAlive: false }) Run(DestroyWhenIdle());
    }

    public virtual void Initialize(TData data) => (tileData, sounds) = (data, TileSounds.Groups);

    public void SetHint(bool isHinted)
    {
        animator.Set("Hint", isHinted);
        hintLook?.Show(isHinted);
    }

    public void SetShadow(TileShadowState state) => TileShadow.Show(shadowAnimation, state);

    public virtual void SetCollectedState(bool collectAnim) { }
    public virtual void PlayStartAnimation() { }
    public virtual void SetVisibility(bool isVisible) { }

    /// <summary>Called while the tile is still in the player's hand.</summary>
    public virtual void PlayPlaceAnimation() => SlideIntoCell();

    public virtual void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        this.flyTarget = flyTarget;
        if (tileData.IsAlive) Highlighted.Value = false;   // a tile leaves as it was lit
        Run(CollectRoutine(collectiblesAmount));
    }

    /// <summary>The board takes the tile over at once, but it is seen to slide the rest of the way.</summary>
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

    /// <summary>A used-up tile goes when nothing of it is on its way any more.</summary>
    protected IEnumerator DestroyWhenIdle()
    {
        while (flyToTargetAnimationIsPlaying || animator.Current.Name != Idle) yield return null;
        Object.Destroy();
    }

    /// <summary>Lets the tile itself fly to its goal; tiles that hold things send those instead.</summary>
    public override void DoFlyToTarget()
    {
        var item = Get<FlyItem>() ?? Object.Add<FlyItem>();
        if (flyTarget.Alive()) Fly(item, flyTarget);
        else FlyToSelf(item);
    }

    public override void PlayOpenSound() => PlaySound(Moment.Open);

    protected void PlaySound(Moment moment) => sounds[moment].PlaySound(tileData.Type);

    /// <summary>Tiles of one kind land one after another, however close together they start.</summary>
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

    /// <summary>The tile turns grey with the end of the game, with a small jolt.</summary>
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
