namespace Corvantis;

/// <summary>Stands in for the player's answer on the use of personal data: nobody is asked.</summary>
public sealed class DataRegulationsManager;
