namespace Corvantis.GameServer;

/// <summary>Stands in for the mirror of the player's documents on the game server: they live on the device only.</summary>
public sealed class CloudSave;
