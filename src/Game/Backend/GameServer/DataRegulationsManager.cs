namespace Corvantis;

/// <summary>Keeps the player's answer on the use of personal data.</summary>
public sealed class DataRegulationsManager;
