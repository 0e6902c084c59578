namespace Zorvane.Scripts.Managers.CollectionEvents;

/// <summary>The running collection event as a game sees it; absent while none runs.</summary>
public sealed class CollectEventsGameIntent;
