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
            var position = Index % 2 == 0 ? MissionSequencePosition.Even : MissionSequencePosition.Odd;
            MissionView.SetupView(Model!, position);
            return;
        }
        if (!IsActiveAndEnabled)
        {
            MissionView.ShowImmediately(Model!);
            return;
        }

        // Show a collected reward without waiting for a running animation to end.
        if (Model!.State == MissionProgressState.Collected) MissionView.UpdateState(Model);
        if (animation is not null) return;

        animation = new();
        Run(ShowUpdates());
    }

    IEnumerator ShowUpdates()
    {
        try
        {
            // The mission may advance again during the animation.
            MissionData? shown = null;
            while (shown != Model)
            {
                shown = Model!;
                yield return MissionView.UpdateProgress(shown);
            }
            MissionView.UpdateState(Model!);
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
