namespace Zorvane.Scripts.Screens;

/// <summary>What a game has made grow.</summary>
/// <param name="CollectEvents">Remembers that the player has seen it.</param>
public sealed record CollectEventsEndGameScreenIntent(
    CollectEvent CollectEvent, Objective Objective, CollectionEventsAssets CollectionEventsAssets, CollectEventsModel CollectEvents);
