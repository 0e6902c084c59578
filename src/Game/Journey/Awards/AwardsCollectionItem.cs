namespace Zorvane.Scripts.Screens;

/// <summary>An entry on the awards page: a journey in which the player won medallions.</summary>
public sealed class AwardsCollectionItem(ProgressionEventSaveData eventSaveData) : CollectionItem(eventSaveData.MedallionsCollected)
{
    public ProgressionEventSaveData EventSaveData => eventSaveData;
}
