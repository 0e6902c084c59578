using System.Collections;

namespace Zorvane.Missions;

/// <summary>
/// A card in the list of missions. Changes are animated, or applied immediately while the card is hidden.
/// </summary>
[Requires(typeof(MissionView))]
public sealed class MissionCellView : ListViewCell<MissionData>
{
    TaskCompletionSource? animation;

    public MissionView MissionView => field ??= Get<MissionView>()!;

    /// <summary>Completes when all changes have been shown.</summary>
    public Task ProgressAnimationTask => animation?.Task ?? Task.CompletedTask;

    public override void ModelUpdated()
    {
        if (InitialModelUpdate)
        {
            MissionView.SetupView(Model!);
            return;
        }
        if (!IsActiveAndEnabled)
        {
            MissionView.ShowImmediately(Model!);
            return;
        }

        MissionView.ShowCollected(Model!);
        if (animation is not null) return;
        animation = new();
        Run(ShowUpdates());
    }

    IEnumerator ShowUpdates()
    {
        try
        {
            // The mission may change again during the animation.
            MissionData? shown = null;
            while (shown != Model)
            {
                shown = Model!;
                yield return MissionView.UpdateView(shown);
            }
        }
        finally
        {
            if (this.Alive() && !IsActiveAndEnabled) MissionView.ShowImmediately(Model!);

            var ended = animation!;
            animation = null;
            ended.SetResult();
        }
    }
}
