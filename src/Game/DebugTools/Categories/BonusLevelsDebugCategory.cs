/*
 * Lets testers unlock, generate and open bonus levels, and look at or change the state cached for
 * them. The switches at the top set debug options, while the rows under the second heading are
 * bound to saved values that this class opens by key.
 */
namespace Zorvane.Scripts.DebugTools;

public sealed class BonusLevelsDebugCategory(IZorvaneNavigation navigation, IDebugBonusLevelsConfigLoader loader)
    : BaseDebugCategory(navigation)
{
    /// <summary>
    /// Begins the key of every saved value below, as in "BonusLevelsDataStorage_wasShown". A
    /// changed prefix or name would make the rows read and write other entries.
    /// </summary>
    const string KeyPrefix = "BonusLevelsDataStorage_";

    readonly PrefsValue<bool> wasShown = new(KeyPrefix + "wasShown", false);
    readonly PrefsValue<bool> wasUnlocked = new(KeyPrefix + "wasUnlocked", false);
    readonly PrefsValue<bool> wasUnlockedPopupShown = new(KeyPrefix + "wasUnlockedPopupShown", false);
    readonly PrefsValue<bool> wasFtuePopupShown = new(KeyPrefix + "wasFtuePopupShown", false);
    readonly PrefsValue<int> highestLevelWon = new(KeyPrefix + "highestLevelWon", 0);

    public override string ScreenName => "Bonus levels";

    /// <summary>
    /// The toggles are given the saved values themselves; the integer row gets the number as it is
    /// when the list is built, and a callback that stores the new one.
    /// </summary>
    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("Force Unlock Bonus Levels", DebugOptions.ForceBonusLevelsUnlocked),
        DebugItem.Action("Generate Local Bonus Levels", GenerateLocalEvent),
        DebugItem.Toggle("Enable Local Bonus Levels", DebugOptions.LocalBonusLevelsEnabled, OnLocalLevelsToggled),
        DebugItem.Toggle("Tap any level", DebugOptions.TapAnyBonusLevelNodeToPlay),
        DebugItem.Action("Open Bonus Levels Popup", OpenPopup),
        DebugItem.Space(),
        DebugItem.Heading("Cached state"),
        DebugItem.Toggle("Bonus button shown", wasShown),
        DebugItem.Toggle("Bonus button unlocked", wasUnlocked),
        DebugItem.Toggle("Unlock popup shown", wasUnlockedPopupShown),
        DebugItem.Toggle("FTUE popup shown", wasFtuePopupShown),
        DebugItem.Integer("Highest bonus level won", highestLevelWon.Value, level => highestLevelWon.Value = level),
    ];

    /// <summary>
    /// Creates the local config first, then switches local levels on, and asks for a restart last,
    /// when both are in place.
    /// </summary>
    public void GenerateLocalEvent()
    {
        loader.CreateDebugLocalBonusLevelsConfig();
        DebugOptions.LocalBonusLevelsEnabled.Value = true;
        TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation));
    }

    /// <summary>Also unlocks the bonus levels, so that the local ones can be played.</summary>
    static void OnLocalLevelsToggled(bool on)
    {
        // Switching the local levels off does not take the forced unlock back; that has its own
        // toggle.
        if (on) DebugOptions.ForceBonusLevelsUnlocked.Value = true;
    }

    void OpenPopup() => Navigation.Push<BonusLevelsPopup, EmptyIntent>(new(), animated: true);
}
