/*
 * Builds, colours and animates a gem made of stacked images. Build creates the hierarchy with its
 * image layers hidden; Init or InitializeGem then assigns sprites and colours, and switches on the
 * stone's layers for which the shape has a sprite. The visible, place and award clips all start
 * through PlayAnimation, which first undoes any hiding done by SetItemVisibility. Those two
 * methods share cachedVisibleState, so a clip started in another way would leave a hidden gem's
 * parts switched off.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.BundleObject;

/// <summary>Displays a gem of any shape and colour, as large as its parent.</summary>
public sealed class Gem : Component, ICollectItemViewState
{
    /// <summary>
    /// The clips find their parts by these names, so Build has to use the same constants for the
    /// stone and the glow.
    /// </summary>
    const string Stone = "Stone";
    const string Glow = "Glow";

    /// <summary>
    /// Has no duration and resets what the other clips change, because an interrupted award can
    /// leave the stone enlarged and the glow switched on.
    /// </summary>
    static readonly Clip visible = new Clip("Visible", 0)
        .Scale(Stone, new ClipKey(0, 1))
        .Active(Glow, (0, false));

    /// <summary>
    /// The stone swells to 1.28 at 0.1, dips to 0.94 at 0.2 and settles at 1 by 0.3, while the glow
    /// grows to 1.7 and fades out by 0.4. The clip is static and shared between gems, so it reaches
    /// the sparks through the gem passed to the call.
    /// </summary>
    static readonly Clip award = new Clip("Award", 0.4f)
        .Scale(Stone, new(0, 1), new(0.1f, 1.28f), new(0.2f, 0.94f, Ease.InOutQuad), new(0.3f, 1, Ease.InOutQuad))
        .Active(Glow, (0, true), (0.4f, false))
        .Scale(Glow, new(0, 1), new(0.4f, 1.7f))
        .Alpha(Glow, new(0, 0.7f), new(0.4f, 0))
        .Call<Gem>(0, static gem => gem.sparks.Play());

    static readonly Clip place = new Clip("Place", 0.3f)
        .Scale(Stone, new(0, 1.6f), new(0.18f, 0.94f, Ease.InQuad), new(0.3f, 1, Ease.InOutQuad))
        .Active(Glow, (0, false));

    public CanvasGroup canvasGroup = null!;
    public ClipPlayer animationComponent = null!;
    public ParticleSystem sparks = null!;

    // The coloured layers, from bottom to top.
    public Image baseLayer = null!;
    public Image shadowLayer = null!;
    public Image highlightLayer = null!;
    public Image specularLayer = null!;

    /// <summary>The gem's usual shadow.</summary>
    public Image shadow = null!;
    /// <summary>A second shadow that is hidden at first.</summary>
    public Image dropShadow = null!;
    /// <summary>The empty socket behind the gem.</summary>
    public Image socket = null!;
    public Image highlightGlow = null!;
    public Image effect = null!;
    public Image glow = null!;

    /// <summary>Which parts were active before the gem was hidden; empty while it is visible.</summary>
    readonly List<(SceneObject Part, bool IsActive)> cachedVisibleState = [];

    internal static Gem Build()
    {
        var root = Box("Gem").Fill().Add(out Gem gem).Add(out gem.canvasGroup!).Add(out gem.animationComponent!);

        // The layers share this parent so that the clips scale them together, while the socket, a
        // sibling of the stone, keeps its size.
        var stone = Box(Stone).Fill().With(
            Layer("Shadow", out gem.shadow),
            Layer("Base", out gem.baseLayer),
            Layer("Dark", out gem.shadowLayer),
            Layer("Light", out gem.highlightLayer),
            Layer("Spark", out gem.specularLayer),
            Layer("Effect", out gem.effect));

        root.With(
            Layer("Socket", out gem.socket),
            Layer("HighlightGlow", out gem.highlightGlow),
            Layer("DropShadow", out gem.dropShadow),
            Layer(Glow, out gem.glow),
            stone,
            Sparks(8).Get(out gem.sparks!));
        return gem;
    }

    /// <summary>
    /// Sets up the gem as it appears on the board. If its shape has no shadow, the standard shadow is used.
    /// </summary>
    public void Init(GemsConfig gemsConfig, int month, bool withSocket)
    {
        // Has to come first, because it overwrites the shadow with the shape's own and, through
        // SetVisible, can restore an earlier active state of the socket.
        InitializeGem(gemsConfig.GetInGameOrCustomShapeConfig(month), gemsConfig.GetColourConfig(month));
        if (shadow.Sprite is null) Show(shadow, ZorvaneDailyChallengeGemsHolder.GetGemsConfig().inGame.inGameShadow);
        socket.Object.SetActive(withSocket && socket.Sprite is not null);
    }

    public void InitializeGem(GemShapeConfig shape, GemColourConfig colour)
    {
        Show(baseLayer, shape.baseLayer);
        Show(shadowLayer, shape.shadowLayer);
        Show(highlightLayer, shape.highlightLayer);
        Show(specularLayer, shape.specularLayer);
        InitGemColour(colour);
        Show(shadow, shape.inGameShadow);
        Show(effect, shape.effect);

        // These parts stay hidden for now, so only set their sprites.
        glow.Sprite = shape.baseLayer;
        dropShadow.Sprite = shape.dropShadow;
        highlightGlow.Sprite = shape.highlightGlow;
        socket.Sprite = shape.socket;

        // Also brings back a gem that was hidden when it was set up again.
        SetVisible();
    }

    public void InitGemColour(GemColourConfig colour)
    {
        Paint(baseLayer, colour.baseLayer);
        Paint(shadowLayer, colour.shadowLayer);
        Paint(highlightLayer, colour.highlightLayer);
        Paint(specularLayer, colour.specularLayer);
    }

    public void SetVisible() => PlayAnimation(visible);
    public void PlaceGem() => PlayAnimation(place);

    /// <summary>Plays the award animation, and then invokes the callback.</summary>
    public void AwardGem(Action? callback = null)
    {
        PlayAnimation(award);
        if (callback is not null) Tweens.After(this, award.Length, callback);
    }

    public void ActivateDropShadow(bool on) => dropShadow.Object.SetActive(on && dropShadow.Sprite is not null);
    public void ChangeGemTransparency(float alpha) => canvasGroup.Alpha = alpha;

    /// <summary>Shows the gem, or only its socket.</summary>
    public void SetItemVisibility(bool isVisible)
    {
        if (isVisible)
        {
            SetVisible();
            return;
        }

        // Hiding again would only restore the parts, then record and hide them once more.
        var isAlreadyHidden = cachedVisibleState.Count > 0;
        if (isAlreadyHidden) return;

        // Stops a running award or placement before the states are recorded.
        SetVisible();
        foreach (var part in Object.Children)
        {
            // Only direct children are recorded, so the stone is hidden as a whole and its layers
            // keep their own states. A socket that was off is recorded as false, shown while the
            // gem is hidden if it has a sprite, and switched off again on restoring.
            cachedVisibleState.Add((part, part.ActiveSelf));
            part.SetActive(part == socket.Object && socket.Sprite is not null);
        }
    }

    void PlayAnimation(Clip clip)
    {
        // Restoring comes before playing, because the clips set the active state of the glow
        // themselves and a later restore would overwrite it.
        foreach (var (part, isActive) in cachedVisibleState) part.SetActive(isActive);
        cachedVisibleState.Clear();

        animationComponent.Stop();
        animationComponent.Play(clip);
    }

    static SceneObject Layer(string name, out Image image)
    {
        var layer = Box(name).Fill().Add(out image!).Hidden();
        image.TakesHits = false;
        image.PreserveAspect = true;
        return layer;
    }

    static void Show(Image layer, Sprite? sprite)
    {
        layer.Sprite = sprite;
        layer.Object.SetActive(sprite is not null);
    }

    static void Paint(Image layer, GemColourConfig.ColourConfig colour)
    {
        layer.Color = colour.colour;
        // A null material is assigned too, so that the material of an earlier colour does not
        // remain.
        layer.Material = colour.material;
    }
}
