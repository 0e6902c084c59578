namespace Zorvane.Scripts.Managers.CollectionEvents.Models;

/// <summary>What a collection event asks the player to collect.</summary>
public sealed class Objective;
