namespace Corvantis.GameServer;

/// <summary>Mirrors documents of the device to the game server.</summary>
public sealed class CloudSave;
