namespace Zorvane.Scripts.Game;

/// <summary>How a use of a power-up was begun.</summary>
public enum PowerUpActivationSource { Click, Drag }

/// <summary>
/// Explains a power-up in the place of the figures while the player chooses a cell; all but the board and the bar stands back. A drag
/// counts as an open preview without showing it.
/// </summary>
public sealed class PowerUpPreviewPanel : Component
{
    const float StandsBack = 0.3f, FadeSeconds = 0.18f;

    public UIState<PowerUpType> powerUpTypes = [];
    public SceneObject previewPanelRoot = null!;

    GameScreen screen = null!;

    [Inject]
    void Construct(GameScreen screen) => this.screen = screen;

    /// <summary>Raised while the preview still counts as open.</summary>
    public event Action? OnClosed;

    public bool IsOpen { get; private set; }

    public void ShowPreview(PowerUpType type, PowerUpActivationSource source)
    {
        powerUpTypes.SetState(type);
        TogglePreviewView(true, source == PowerUpActivationSource.Click);
    }

    /// <summary>These three are for the buttons and clips of templates.</summary>
    public void ShowPreviewSingleTile() => ShowPreview(PowerUpType.SingleTile, PowerUpActivationSource.Click);
    public void ShowPreviewCannon() => ShowPreview(PowerUpType.Cannon, PowerUpActivationSource.Click);
    public void ShowPreviewArrow() => ShowPreview(PowerUpType.Arrow, PowerUpActivationSource.Click);

    public void ClosePreview()
    {
        OnClosed?.Invoke();
        TogglePreviewView(false, shown: false);
    }

    void TogglePreviewView(bool open, bool shown)
    {
        IsOpen = open;
        previewPanelRoot.SetActive(shown);
        Fade(screen.bankGroup, 0);
        foreach (var group in screen.aroundBoard) Fade(group, StandsBack);

        void Fade(CanvasGroup group, float alpha)
        {
            group.TakesHits = !shown;
            Tweens.Kill(group);
            Tweens.Fade(group, shown ? alpha : 1, FadeSeconds);
        }
    }
}
