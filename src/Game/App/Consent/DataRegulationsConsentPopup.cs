namespace Zorvane.Scripts.Screens;

/// <summary>Tells what becomes of the player's data, and has one answer.</summary>
public sealed class DataRegulationsConsentPopup : SimplePopup;
