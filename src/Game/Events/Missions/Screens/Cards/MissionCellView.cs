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
        if (InitialModelUpdate) MissionView.SetupView(Model!);
        else if (!IsActiveAndEnabled) MissionView.ShowImmediately(Model!);
        else
        {
            MissionView.ShowCollected(Model!);
            if (animation is not null) return;
            animation = new();
            Run(ShowUpdates());
        }
    }

    IEnumerator ShowUpdates()
    {
        try
        {
            for (MissionData? shown = null; shown != Model;) yield return MissionView.UpdateView(shown = Model!);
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
