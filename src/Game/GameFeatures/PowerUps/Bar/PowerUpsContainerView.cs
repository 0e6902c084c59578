namespace Zorvane.Scripts.Game;

/// <summary>
/// The power-up bar below the bank. In short windows it shrinks, and the bank makes room for it. If there is enough
/// space beside the board, the bar is placed there vertically instead.
/// </summary>
public sealed partial class PowerUpsContainerView : Component
{
    const float OpenSeconds = 0.3f;
    /// <summary>
    /// The maximum and minimum height of the bar, including its margins. The maximum applies if the height available
    /// for the bank and the bar is at least AreaMax, the minimum if it is at most AreaMin.
    /// </summary>
    const float HeightMax = 200;
    const float HeightMin = 148;
    const float AreaMax = 500;
    const float AreaMin = 330;
    const float MinScale = 0.75f;
    /// <summary>The space that the vertical bar needs beside the board, and its scale.</summary>
    const float RoomBeside = 110;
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
        Tweens.Value(this, () => openness, SetOpenness, on ? 1 : 0, OpenSeconds).Ease(Ease.OutCubic)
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
        var width = Rectangle.Size.X;
        var height = Math.Max(Rectangle.Size.Y, GameScreen.Height);
        width *= height / Rectangle.Size.Y;
        var beside = (width - GameScreen.BoardWidth) / 2;
        var below = bottomContainer.Top + height / 2;
        var isUpright = beside >= RoomBeside;
        containerRoot.Rectangle.RotationZ = isUpright ? -90 : 0;
        foreach (var button in powerUpButtonsContainer.buttons.Values) button.Rectangle.RotationZ = isUpright ? 90 : 0;
        containerGroup.Alpha = openness;
        if (isUpright) PlaceBesideBoard((beside - width) / 2, below);
        else PlaceBelowBoard(-height / 2, below);
    }

    void PlaceBesideBoard(float x, float room)
    {
        containerRoot.Rectangle.LocalScale = new(ScaleBeside);
        containerRoot.Rectangle.AnchoredPosition = new(x, GameScreen.BoardY);
        bottomContainer.LimitHeight(room - SpaceBelowBank);
    }

    void PlaceBelowBoard(float bottom, float room)
    {
        var tightness = Maths.Clamp((AreaMax - room) / (AreaMax - AreaMin), 0, 1);
        var height = float.Lerp(HeightMax, HeightMin, tightness);
        containerRoot.Rectangle.LocalScale = new(float.Lerp(1, MinScale, tightness));
        containerRoot.Rectangle.AnchoredPosition = new(0, bottom + height / 2 - (1 - openness) * height);
        bottomContainer.LimitHeight(float.Lerp(room, room - height, openness));
    }
}
