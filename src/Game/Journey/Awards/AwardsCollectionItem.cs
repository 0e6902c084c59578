namespace Zorvane.Scripts.Screens;

/// <summary>A journey on which the player won medallions.</summary>
public sealed class AwardsCollectionItem(ProgressionEventSaveData eventSaveData) : CollectionItem(eventSaveData.MedallionsCollected)
{
    public ProgressionEventSaveData EventSaveData => eventSaveData;
}
