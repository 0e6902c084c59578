using System.Collections;
using System.Numerics;
using Zorvane.Engine;

namespace Zorvane.Scripts.Game;

/// <summary>
/// Turns the moments of a tile into what the player sees: lit, greyed, hinted, its shadow, its merge. The state machine's names
/// are the contract with its graph, whose every path returns to "Idle".
/// </summary>
public abstract class BaseTileAnimator<TData> : TileAnimator where TData : BaseTileData
{
    const string Idle = "Idle";
    const float FadeSeconds = 0.12f, ShrinkSeconds = 0.3f, VanishSeconds = 0.12f;

    /// <summary>When the last flight of this kind lands: the next one lands later.</summary>
    static float lastTimeGemEnd;

    static BaseTileAnimator() => Statics.OnReset(static () => lastTimeGemEnd = 0);

    public Animator animator = null!;
    /// <summary>Lie over the tile while it is lit, greyed or hinted.</summary>
    public Graphic? highlightedLook, inactiveLook, hintLook;
    /// <summary>Seen while the tile is carried.</summary>
    public Graphic? shadow;
    public float delayBetweenMergeTileAnimation = 0.12f;
    public float bounceSize = 1.032f, bounceTime = 0.024f;

    readonly Dictionary<Image, Material?> originalMaterials = [];
    protected GameProgressView? flyTarget;
    protected bool flyToTargetAnimationIsPlaying;
    protected TData tileData = null!;

    public BoolObserved Highlighted { get; } = new(false);
    public BoolObserved Inactive { get; } = new(false);

    protected override void OnCreated()
    {
        Highlighted.OnChange += lit =>
        {
            animator.Set("Highlighted", lit);
            Show(highlightedLook, lit);
        };
        Inactive.OnChange += greyed =>
        {
            animator.Set("Inactive", greyed);
            Show(inactiveLook, greyed);
        };
    }

    public virtual void Initialize(TData data) => tileData = data;

    public void SetHint(bool isHinted)
    {
        animator.Set("Hint", isHinted);
        Show(hintLook, isHinted);
    }

    public void SetShadow(TileShadowState state) => Show(shadow, state == TileShadowState.Up);

    public virtual void SetCollectedState(bool collectAnim) { }
    public virtual void PlayStartAnimation() { }
    public virtual void PlayPlaceAnimation() { }
    public virtual void SetVisibility(bool isVisible) { }

    public virtual void DoMergingAnimation(int collectiblesAmount, GameProgressView? flyTarget)
    {
        this.flyTarget = flyTarget;
        if (tileData.IsAlive) Highlighted.Value = false;   // a tile leaves as it was lit
        Run(CollectRoutine(collectiblesAmount));
    }

    protected virtual void SetMergeAnimationTrigger() => animator.Trigger("Merge");

    IEnumerator CollectRoutine(int collectiblesAmount)
    {
        for (var i = 0; i < collectiblesAmount; i++)
        {
            SetMergeAnimationTrigger();
            yield return Wait.Seconds(delayBetweenMergeTileAnimation);
        }
        if (!tileData.IsAlive) yield return DestroyWhenIdle();
    }

    /// <summary>A used-up tile goes when nothing of it is on its way any more.</summary>
    protected IEnumerator DestroyWhenIdle()
    {
        while (flyToTargetAnimationIsPlaying || animator.Current.Name != Idle) yield return null;
        Tweens.Scale(Rectangle, 0, VanishSeconds);
        Object.Destroy(VanishSeconds);
    }

    public override void DoFlyToTarget() => FlyOrShrink(Get<FlyItem>() ?? Object.Add<FlyItem>());

    protected void FlyOrShrink(FlyItem item)
    {
        if (flyTarget.Alive()) Fly(item);
        else FlyToSelf(item);
    }

    /// <summary>Things of one kind land one after another, however close together they start.</summary>
    void Fly(FlyItem item)
    {
        lastTimeGemEnd = MathF.Max(Time.Now + flyTarget!.FlyAnimationTime, lastTimeGemEnd + flyTarget.FlyAnimationDelay);
        flyToTargetAnimationIsPlaying = true;
        var target = flyTarget;
        FlyerToTheTarget.Fly(item.Rectangle, target, lastTimeGemEnd - Time.Now, () =>
        {
            flyToTargetAnimationIsPlaying = false;
            item.OnFlyEnd(target);
        }, 0);
    }

    static void FlyToSelf(FlyItem item) => Tweens.Scale(item.Rectangle, new Vector3(0, 0, 1), ShrinkSeconds).Ease(Ease.InQuad);

    /// <summary>The tile turns grey with the end of the game, with a small jolt.</summary>
    public void SetEndGameState(Material desaturateMat)
    {
        if (originalMaterials.Count > 0) return;
        foreach (var image in GetImagesInTiles())
            if (originalMaterials.TryAdd(image, image.Material)) image.Material = desaturateMat;
        if (originalMaterials.Count > 0) Tweens.Scale(Rectangle, bounceSize, bounceTime).Loops(2, LoopKind.Yoyo);
    }

    public void ResetEndGameState()
    {
        foreach (var image in GetImagesInTiles())
            if (originalMaterials.TryGetValue(image, out var material)) image.Material = material;
        originalMaterials.Clear();
    }

    IEnumerable<Image> GetImagesInTiles() => GetAllInChildren<Image>().Where(static image => image.Enabled && image.Sprite is not null);

    /// <summary>What is not seen costs nothing.</summary>
    protected static void Show(Graphic? look, bool on)
    {
        if (!look.Alive()) return;
        Tweens.Kill(look);
        if (on) look.Enabled = true;
        var fade = Tweens.Fade(look, on ? 1 : 0, FadeSeconds);
        if (!on) fade.OnComplete(() => look.Enabled = false);
    }
}
