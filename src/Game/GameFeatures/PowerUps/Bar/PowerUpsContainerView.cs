namespace Zorvane.Scripts.Game;

/// <summary>The bar of power-ups below the bank. In low windows it is smaller, and the figures make room for it.</summary>
public sealed partial class PowerUpsContainerView : Component
{
    const float OpenSeconds = 0.3f;
    /// <summary>How high the bar is, with what lies around it, and where it has this height: counted from the bank's upper edge down.</summary>
    const float HeightMax = 200, HeightMin = 148, AreaMax = 500, AreaMin = 330;
    const float SmallestScale = 0.75f;

    public SceneObject containerRoot = null!;
    public CanvasGroup containerGroup = null!;
    public PowerupButtonsContainer powerUpButtonsContainer = null!;

    GameScreenBottomContainer bottomContainer = null!;
    float openness;
    bool arePowerUpsVisible;

    [Inject]
    void Construct(GameControllerVexo game) => bottomContainer = game.gameScreenBottomContainer;

    public void ShowPowerUpButtons() => Open(true);
    public void HidePowerUpButtons() => Open(false);

    protected override void OnFirstFrame() => RefreshLayout();

    protected override void OnRectangleChanged()
    {
        if (bottomContainer is not null) RefreshLayout();
    }

    void Open(bool on)
    {
        if (arePowerUpsVisible == on) return;
        arePowerUpsVisible = on;
        containerRoot.SetActive(true);
        powerUpButtonsContainer.ToggleAvailableContainers(on);
        Tweens.Kill(this);
        Tweens.Value(this, () => openness, SetOpenness, on ? 1 : 0, OpenSeconds).Ease(Ease.OutCubic)
            .OnComplete(() => containerRoot.SetActive(arePowerUpsVisible));
    }

    void SetOpenness(float value)
    {
        openness = value;
        RefreshLayout();
    }

    /// <summary>A closed bar takes no room, whatever the window.</summary>
    void RefreshLayout()
    {
        var bottom = Math.Max(Rectangle.Size.Y, GameScreen.Height) / -2;
        var area = bottomContainer.Top - bottom;
        var tightness = Maths.Clamp((AreaMax - area) / (AreaMax - AreaMin), 0, 1);
        var height = float.Lerp(HeightMax, HeightMin, tightness);
        var bar = containerRoot.Rectangle;
        bar.LocalScale = new(float.Lerp(1, SmallestScale, tightness));
        bar.AnchoredPosition = new(0, bottom + height / 2 - (1 - openness) * height);
        containerGroup.Alpha = openness;
        bottomContainer.MakeRoom(float.Lerp(area, area - height, openness));
    }
}
