namespace Zorvane.Scripts.Game;

/// <summary>
/// The power-up bar below the bank. In short windows it shrinks, and the bank makes room for it. If there is enough
/// space beside the board, the bar is placed there vertically instead.
/// </summary>
public sealed partial class PowerUpsContainerView : Component
{
    const float OpenSeconds = 0.3f;

    /// <summary>The maximum height of the bar, including its margins.</summary>
    const float HeightMax = 200;
    /// <summary>The minimum height of the bar, including its margins.</summary>
    const float HeightMin = 148;
    /// <summary>
    /// The bar has its maximum height if at least this height is available for the bank and the bar.
    /// </summary>
    const float AreaMax = 500;
    /// <summary>The bar has its minimum height if at most this height is available for the bank and the bar.</summary>
    const float AreaMin = 330;
    /// <summary>The scale of the bar at its minimum height.</summary>
    const float MinScale = 0.75f;

    /// <summary>The space that the vertical bar needs beside the board.</summary>
    const float RoomBeside = 110;
    /// <summary>The scale of the vertical bar.</summary>
    const float ScaleBeside = 0.6f;
    /// <summary>The minimum space below the bank if the bar is vertical.</summary>
    const float SpaceBelowBank = 80;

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
        Tweens.Value(this, () => openness, SetOpenness, to: on ? 1 : 0, OpenSeconds)
            .Ease(Ease.OutCubic)
            .OnComplete(() => containerRoot.SetActive(arePowerUpsVisible));
    }

    void SetOpenness(float value)
    {
        openness = value;
        RefreshLayout();
    }

    /// <summary>Places the bar below or beside the board, and limits the height of the bank accordingly.</summary>
    void RefreshLayout()
    {
        // In short windows the game is scaled down, which leaves more space beside the board.
        var height = Math.Max(Rectangle.Size.Y, GameScreen.Height);
        var width = Rectangle.Size.X * (height / Rectangle.Size.Y);

        var spaceBeside = (width - GameScreen.BoardWidth) / 2;
        var spaceBelow = bottomContainer.Top + height / 2;
        var isVertical = spaceBeside >= RoomBeside;

        containerRoot.Rectangle.RotationZ = isVertical ? -90 : 0;
        foreach (var button in powerUpButtonsContainer.buttons.Values)
        {
            button.Rectangle.RotationZ = isVertical ? 90 : 0;
        }
        containerGroup.Alpha = openness;

        if (isVertical) PlaceBesideBoard((spaceBeside - width) / 2, spaceBelow);
        else PlaceBelowBoard(-height / 2, spaceBelow);
    }

    void PlaceBesideBoard(float x, float spaceBelow)
    {
        containerRoot.Rectangle.LocalScale = new(ScaleBeside);
        containerRoot.Rectangle.AnchoredPosition = new(x, GameScreen.BoardY);
        bottomContainer.LimitHeight(spaceBelow - SpaceBelowBank);
    }

    void PlaceBelowBoard(float bottom, float spaceBelow)
    {
        var tightness = Maths.Clamp((AreaMax - spaceBelow) / (AreaMax - AreaMin), 0, 1);
        var height = float.Lerp(HeightMax, HeightMin, tightness);
        var scale = float.Lerp(1, MinScale, tightness);
        var hiddenHeight = (1 - openness) * height;

        containerRoot.Rectangle.LocalScale = new(scale);
        containerRoot.Rectangle.AnchoredPosition = new(0, bottom + height / 2 - hiddenHeight);
        bottomContainer.LimitHeight(float.Lerp(spaceBelow, spaceBelow - height, openness));
    }
}
