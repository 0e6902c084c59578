using System.Collections;

namespace Zorvane.Missions;

/// <summary>A card of the list. It shows one change after the other, and is up to date when it comes back into sight.</summary>
[Requires(typeof(MissionView))]
public sealed class MissionCellView : ListViewCell<MissionData>
{
    readonly Queue<MissionData> updates = [];
    TaskCompletionSource? showing;

    public MissionView MissionView => field ??= Get<MissionView>()!;

    /// <summary>Ends when all changes have been shown.</summary>
    public Task ProgressAnimationTask => showing?.Task ?? Task.CompletedTask;

    public override void ModelUpdated()
    {
        if (InitialModelUpdate) MissionView.SetupView(Model!);
        else if (!IsActiveAndEnabled) MissionView.ShowAtOnce(Model!);
        else
        {
            updates.Enqueue(Model!);
            if (showing is not null) return;
            showing = new();
            Run(ShowUpdates());
        }
    }

    IEnumerator ShowUpdates()
    {
        try
        {
            while (updates.TryDequeue(out var update)) yield return MissionView.UpdateView(update);
        }
        finally
        {
            if (this.Alive() && !IsActiveAndEnabled)
            {
                updates.Clear();
                MissionView.ShowAtOnce(Model!);
            }
            var shown = showing!;
            showing = null;
            shown.SetResult();
        }
    }
}
