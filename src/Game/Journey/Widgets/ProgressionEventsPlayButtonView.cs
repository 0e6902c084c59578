using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>The play button for the journey's next level. Visible while there is a level to play.</summary>
public sealed class ProgressionEventsPlayButtonView : Component
{
    public UIStateBool playButtonVisibleState = [];
    public ProgressionEventsPlayButton playButton = null!;

    LazyInject<IJourneyManager> journey = null!;

    /// <summary>If set, shows or hides the button regardless of the journey's state.</summary>
    public bool? VisibilityOverride { get; set; }

    /// <summary>Builds the button. The caller must add the click handler.</summary>
    public static SceneObject Build()
    {
        var root = Box("PlayLevel").Size(440, 142).Add(out ProgressionEventsPlayButtonView view);
        var button = ProgressionEventsPlayButton.Build().Fill().Get(out view.playButton);
        view.playButtonVisibleState = new() { { Bool.True, button }, { Bool.False } };
        return root.With(button);
    }

    [Inject]
    void Construct(LazyInject<IJourneyManager> journey) => this.journey = journey;

    public void Refresh()
    {
        var isPlayable = journey.Value!.IsEventPlayableByConditions(out var isCompleted)
            && !isCompleted
            && journey.Value.IsEventActive();
        playButtonVisibleState.SetState(VisibilityOverride ?? isPlayable);
        playButton.RefreshPlayLevelButton();
    }
}
