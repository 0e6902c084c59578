namespace Zorvane.Scripts.Managers;

/// <summary>Picks the language of the game at its first start: the device's, if the game speaks it.</summary>
public static class LanguageManager
{
    public static void InitLanguageIfNeed()
    {
        var device = Device.Culture;
        var known = Localization.Find(device.Name) ?? Localization.Find(device.TwoLetterISOLanguageName);
        if (known is not null) Localization.CurrentCode = known.Code;
    }
}
