using System.Collections;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A plant that shows the progress of its objective.</summary>
public sealed partial class PlantProgressView : Component
{
    const string Stage = "Stage";
    const string Speed = "Speed";
    /// <summary>A speed at which clips end immediately.</summary>
    const float InstantSpeed = 999;
    /// <summary>How long the player sees the plant's previous stage before it grows.</summary>
    const float GrowthDelaySeconds = 2;
    /// <summary>The total duration of the growth, regardless of the number of stages.</summary>
    const float GrowthSeconds = 2;

    public Animator anim = null!;
    /// <summary>The translation key of the plant's name.</summary>
    public string nameTerm = "";

    Objective? objective;
    Routine? growth;
    int previousCompletedSteps;
    int currentCompletedSteps;
    bool skipAnimation;
    bool requestedAnimation;

    /// <summary>
    /// Shows the plant at its current stage or, if <paramref name="skipAnimation"/> is false, animates the growth that
    /// the player has not seen yet. Takes effect once the plant is active.
    /// </summary>
    /// <param name="isLobby">Whether the plant is shown in the lobby, where its glow is hidden.</param>
    public void Init(Objective objective, bool skipAnimation, bool isLobby)
    {
        this.objective = objective;
        this.skipAnimation = skipAnimation;
        requestedAnimation = true;
        previousCompletedSteps = objective.HowManyStepsCanBeCompleted(objective.CollectedDifference);
        currentCompletedSteps = objective.CompletedStepsCount;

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
    public void SetPositionLayer(bool isLobby) => anim.OverlayWeight = isLobby ? 1 : 0;

    protected override void OnEnabled() => TryPlay();

    void TryPlay()
    {
        if (!requestedAnimation || !IsActiveAndEnabled) return;

        requestedAnimation = false;
        StopAnimations();
        if (skipAnimation)
        {
            var completedSteps = Math.Max(previousCompletedSteps, currentCompletedSteps);
            Show(GetStage(completedSteps), InstantSpeed);
        }
        else
        {
            Show(GetStage(previousCompletedSteps), InstantSpeed);
            growth = Run(Grow());
        }
    }

    IEnumerator Grow()
    {
        yield return Wait.Seconds(GrowthDelaySeconds);
        Sounds.Win.Play();

        // Grow one stage at a time, because each stage's animation starts from the previous stage.
        var previousStage = GetStage(previousCompletedSteps);
        var currentStage = GetStage(currentCompletedSteps);
        var stageCount = currentStage - previousStage;
        for (var stage = previousStage + 1; stage <= currentStage; stage++)
        {
            Show(stage, speed: stageCount);
            yield return Wait.Seconds(GrowthSeconds / stageCount);
        }
    }

    void Show(int stage, float speed)
    {
        anim.Set(Speed, speed);
        anim.Set(Stage, stage);
    }

    int GetStage(int completedSteps) => GetStage(completedSteps, objective!.Steps.Count);
}
