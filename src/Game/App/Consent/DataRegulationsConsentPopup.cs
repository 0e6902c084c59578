namespace Zorvane.Scripts.Screens;

/// <summary>Informs the player about the use of their data; has a single button to accept.</summary>
public sealed class DataRegulationsConsentPopup : SimplePopup;
