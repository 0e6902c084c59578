namespace Zorvane.Scripts.Screens;

/// <summary>A journey whose medallions are shown to the player.</summary>
public sealed class AwardsCollectionItem(ProgressionEventSaveData eventSaveData)
    : CollectionItem(eventSaveData.MedallionsCollected)
{
    public ProgressionEventSaveData EventSaveData => eventSaveData;
}
