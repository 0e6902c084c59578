namespace Zorvane.Scripts.Game;

/// <summary>How the player activated a power-up.</summary>
public enum PowerUpActivationSource { Click, Drag }

/// <summary>
/// Explains a power-up while the player chooses a cell. The panel replaces the bank and dims the goal and the buttons
/// around the board. If the player drags the power-up to a cell instead of tapping, the panel stays hidden, but
/// <see cref="IsOpen"/> is still true.
/// </summary>
public sealed class PowerUpPreviewPanel : Component
{
    const float DimmedAlpha = 0.3f;
    const float FadeSeconds = 0.18f;

    public UIState<PowerUpType> powerUpTypes = [];
    public SceneObject previewPanelRoot = null!;

    GameScreen screen = null!;

    [Inject]
    void Construct(GameScreen screen) => this.screen = screen;

    /// <summary>Raised before the preview closes, while <see cref="IsOpen"/> is still true.</summary>
    public event Action? OnClosed;

    public bool IsOpen { get; private set; }

    public void ShowPreview(PowerUpType type, PowerUpActivationSource source)
    {
        powerUpTypes.SetState(type);
        TogglePreviewView(open: true, shown: source == PowerUpActivationSource.Click);
    }

    /// <summary>Shows the preview of the single-tile power-up without activating it.</summary>
    public void ShowPreviewSingleTile() => ShowPreview(PowerUpType.SingleTile, PowerUpActivationSource.Click);
    public void ShowPreviewCannon() => ShowPreview(PowerUpType.Cannon, PowerUpActivationSource.Click);
    public void ShowPreviewArrow() => ShowPreview(PowerUpType.Arrow, PowerUpActivationSource.Click);

    public void ClosePreview()
    {
        OnClosed?.Invoke();
        TogglePreviewView(open: false, shown: false);
    }

    void TogglePreviewView(bool open, bool shown)
    {
        IsOpen = open;
        previewPanelRoot.SetActive(shown);

        Fade(screen.bankGroup, 0);
        foreach (var group in screen.aroundBoard) Fade(group, DimmedAlpha);

        void Fade(CanvasGroup group, float alpha)
        {
            group.TakesHits = !shown;
            Tweens.Kill(group);
            Tweens.Fade(group, shown ? alpha : 1, FadeSeconds);
        }
    }
}
