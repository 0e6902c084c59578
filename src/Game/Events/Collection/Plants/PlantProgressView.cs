using System.Collections;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A plant that shows the progress of its objective.</summary>
public sealed partial class PlantProgressView : Component
{
    // The animator's parameters.
    const string Stage = "Stage";
    const string Speed = "Speed";

    /// <summary>A speed at which clips end immediately.</summary>
    const float InstantSpeed = 999;
    /// <summary>How long the player sees the plant's previous stage before it grows.</summary>
    const float GrowthDelaySeconds = 2;
    /// <summary>The total duration of the growth, regardless of the number of stages.</summary>
    const float GrowthSeconds = 2;

    public Animator anim = null!;
    public SceneObject glow = null!;
    /// <summary>The translation key of the plant's name.</summary>
    public string nameTerm = "";

    Routine? growth;
    /// <summary>Starts what was requested while the plant was inactive.</summary>
    Action? pendingAnimation;

    /// <summary>
    /// Shows the plant at its current stage or, if <paramref name="skipAnimation"/> is false, animates the growth that
    /// the player has not seen yet. Takes effect once the plant is active.
    /// </summary>
    /// <param name="isLobby">Whether the plant is shown in the lobby, where its glow is hidden.</param>
    public void Init(Objective objective, bool skipAnimation, bool isLobby)
    {
        var seenSteps = objective.HowManyStepsCanBeCompleted(objective.CollectedDifference);
        var seenStage = GetStage(seenSteps, objective.Steps.Count);
        var currentStage = GetStage(objective.CompletedStepsCount, objective.Steps.Count);
        pendingAnimation = skipAnimation
            ? () => Show(currentStage, InstantSpeed)
            : () => growth = Run(Grow(seenStage, currentStage));

        SetPositionLayer(isLobby);
        TryPlay();
    }

    /// <summary>Shows the fully grown plant as a preview.</summary>
    public void ShowInBloom()
    {
        SetPositionLayer(isLobby: true);
        Show(Stages - 1, InstantSpeed);
    }

    public void StopAnimations() => Stop(growth);

    /// <summary>Hides the plant's glow if <paramref name="isLobby"/> is true, and shows it otherwise.</summary>
    public void SetPositionLayer(bool isLobby) => glow.SetActive(!isLobby);

    protected override void OnEnabled() => TryPlay();

    void TryPlay()
    {
        if (pendingAnimation is not { } play || !IsActiveAndEnabled) return;

        pendingAnimation = null;
        StopAnimations();
        play();
    }

    IEnumerator Grow(int seenStage, int currentStage)
    {
        Show(seenStage, InstantSpeed);
        yield return Wait.Seconds(GrowthDelaySeconds);
        Sounds.Win.Play();

        // Grow one stage at a time, because each stage's animation starts from the previous stage.
        var stageCount = currentStage - seenStage;
        for (var stage = seenStage + 1; stage <= currentStage; stage++)
        {
            Show(stage, speed: stageCount);   // the more stages, the less time for each
            yield return Wait.Seconds(GrowthSeconds / stageCount);
        }
    }

    void Show(int stage, float speed)
    {
        anim.Set(Speed, speed);
        anim.Set(Stage, stage);
    }
}
