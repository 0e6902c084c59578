namespace Zorvane.Scripts.Screens;

/// <summary>The player's progress in a collection event after a game.</summary>
/// <param name="CollectEvents">Stores whether the player has seen the animation.</param>
public sealed record CollectEventsEndGameScreenIntent(
    CollectEvent CollectEvent,
    Objective Objective,
    CollectionEventsAssets CollectionEventsAssets,
    CollectEventsModel CollectEvents);
