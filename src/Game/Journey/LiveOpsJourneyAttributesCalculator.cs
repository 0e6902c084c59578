namespace Zorvane.Scripts.Managers.ProgressEvents;

/// <summary>Stands in for what the live-ops service hears of the journey: nothing, as none runs.</summary>
public static class LiveOpsJourneyAttributesCalculator
{
    public static void RecalculateAttributes(
        IReadOnlyList<ProgressionEventSaveData> eventSaves, ZorvaneProgressionEventData? currentEventData, ILiveOpsAttributes attributes) { }
}
