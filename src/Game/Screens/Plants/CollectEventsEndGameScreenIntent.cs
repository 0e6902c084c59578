namespace Zorvane.Scripts.Screens;

/// <summary>The progress that the last game made in a collection event.</summary>
/// <param name="CollectEvents">Records that the player has seen the animation.</param>
public sealed record CollectEventsEndGameScreenIntent(
    CollectEvent CollectEvent, Objective Objective, CollectionEventsAssets CollectionEventsAssets, CollectEventsModel CollectEvents);
