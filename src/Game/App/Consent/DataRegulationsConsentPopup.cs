namespace Zorvane.Scripts.Screens;

/// <summary>Informs the player how their data is used. Has a single button to accept.</summary>
public sealed class DataRegulationsConsentPopup : SimplePopup;
