using System.Collections;

namespace Zorvane.Missions;

/// <summary>A card in the list of missions. Animates changes one after another, or applies them immediately while hidden.</summary>
[Requires(typeof(MissionView))]
public sealed class MissionCellView : ListViewCell<MissionData>
{
    TaskCompletionSource? showing;

    public MissionView MissionView => field ??= Get<MissionView>()!;

    /// <summary>Completes when all changes have been shown.</summary>
    public Task ProgressAnimationTask => showing?.Task ?? Task.CompletedTask;

    public override void ModelUpdated()
    {
        if (InitialModelUpdate) MissionView.SetupView(Model!);
        else if (!IsActiveAndEnabled) MissionView.ShowImmediately(Model!);
        else
        {
            MissionView.ShowCollected(Model!);
            if (showing is not null) return;
            showing = new();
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
            var shown = showing!;
            showing = null;
            shown.SetResult();
        }
    }
}
