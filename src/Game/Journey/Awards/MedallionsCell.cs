using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Base class for cells that show the medallions of a journey.</summary>
public abstract class MedallionsCell : CollectionCell<AwardsCollectionItem>
{
    /// <summary>Shows the medallions. If the template of a medallion is missing, its place stays empty.</summary>
    protected void Show(IEnumerable<LevelReward> awards)
    {
        foreach (var award in awards)
        {
            if (GetAwardParent() is not { } place) return;

            place.SetActive(true);
            place.Parent!.SetActive(true);
            if (award.GetAwardTemplate(Model.EventSaveData.AssetBundleRewards) is not { } template) continue;

            var medallion = template.Instantiate(place).Fill();
            medallion.Get<ProgressionEventAward>()?.SetState(ProgressionEventNodeController.State.Completed);
            place.Get<ProgressionEventAwardShineAnimation>()?.Configure(medallion);
        }
    }

    internal static SceneObject[] BuildPlaces(int count, float side) =>
        [.. Enumerable.Range(1, count).Select(number => Box($"Place{number}").Size(side, side))];
}
