using System.Collections;

namespace Zorvane.Scripts.UI.CollectionEvents;

/// <summary>A plant that has grown as far as its objective.</summary>
public sealed partial class PlantProgressView : Component
{
    const string Stage = "Stage", Speed = "Speed";
    /// <summary>So fast that a clip is over at once.</summary>
    const float AtOnce = 999;
    /// <summary>The player first sees how the plant was.</summary>
    const float LastLookSeconds = 2;
    /// <summary>However far it grows.</summary>
    const float GrowthSeconds = 2;

    public Animator anim = null!;
    /// <summary>What the plant is called.</summary>
    public string nameTerm = "";

    Objective? objective;
    Routine? growing;
    int previousCompletedSteps, currentCompletedSteps;
    bool skipAnimation, requestedAnimation;

    /// <summary>Shows the plant as it is, or lets it grow by the steps of the last games. While it is hidden it waits with that.</summary>
    /// <param name="isLobby">It stands among other things, and not alone.</param>
    public void Init(Objective objective, bool skipAnimation, bool isLobby)
    {
        (this.objective, this.skipAnimation, requestedAnimation) = (objective, skipAnimation, true);
        previousCompletedSteps = objective.HowManyStepsCanBeCompleted(objective.CollectedDifference);
        currentCompletedSteps = objective.CompletedStepsCount;
        SetPositionLayer(isLobby);
        TryPlay();
    }

    /// <summary>Shows what the plant is to become.</summary>
    public void ShowInBloom()
    {
        SetPositionLayer(isLobby: true);
        Show(Stages - 1, AtOnce);
    }

    public void StopAnimations() => Stop(growing);

    public void SetPositionLayer(bool isLobby) => anim.OverlayWeight = isLobby ? 1 : 0;

    protected override void OnEnabled() => TryPlay();

    void TryPlay()
    {
        if (!requestedAnimation || !IsActiveAndEnabled) return;
        requestedAnimation = false;
        StopAnimations();
        Show(GetStage(skipAnimation ? Math.Max(previousCompletedSteps, currentCompletedSteps) : previousCompletedSteps), AtOnce);
        if (!skipAnimation) growing = Run(Grow());
    }

    IEnumerator Grow()
    {
        yield return Wait.Seconds(LastLookSeconds);
        Sounds.Win.Play();
        // One stage after the other, so that no flower is there before its stem.
        var (stage, last) = (GetStage(previousCompletedSteps), GetStage(currentCompletedSteps));
        for (var stages = last - stage; stage < last;)
        {
            Show(++stage, speed: stages);
            yield return Wait.Seconds(GrowthSeconds / stages);
        }
    }

    void Show(int stage, float speed)
    {
        anim.Set(Speed, speed);
        anim.Set(Stage, stage);
    }

    int GetStage(int completedSteps) => GetStage(completedSteps, objective!.Steps.Count);
}
