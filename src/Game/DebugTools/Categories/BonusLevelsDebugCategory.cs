namespace Zorvane.Scripts.DebugTools;

public sealed class BonusLevelsDebugCategory(IZorvaneNavigation navigation, IDebugBonusLevelsConfigLoader loader)
    : BaseDebugCategory(navigation)
{
    readonly PrefsValue<bool> wasShown = Cached("wasShown"), wasUnlocked = Cached("wasUnlocked"),
        wasUnlockedPopupShown = Cached("wasUnlockedPopupShown"), wasFtuePopupShown = Cached("wasFtuePopupShown");
    readonly PrefsValue<int> highestLevelWon = new("BonusLevelsDataStorage_highestLevelWon", 0);

    public override string ScreenName => "Bonus levels";

    protected override IEnumerable<DebugItem> GetCategoryItems() =>
    [
        DebugItem.Toggle("Force Unlock Bonus Levels", DebugOptions.ForceBonusLevelsUnlocked),
        DebugItem.Action("Generate Local Bonus Levels", GenerateLocalEvent),
        DebugItem.Toggle("Enable Local Bonus Levels", DebugOptions.LocalBonusLevelsEnabled, static on =>
        {
            if (on) DebugOptions.ForceBonusLevelsUnlocked.Value = true;
        }),
        DebugItem.Toggle("Tap any level", DebugOptions.TapAnyBonusLevelNodeToPlay),
        DebugItem.Action("Open Bonus Levels Popup", () => Navigation.Push<BonusLevelsPopup, EmptyIntent>(new(), animated: true)),
        DebugItem.Space(),
        DebugItem.Heading("Cached state"),
        DebugItem.Toggle("Bonus button shown", wasShown),
        DebugItem.Toggle("Bonus button unlocked", wasUnlocked),
        DebugItem.Toggle("Unlock popup shown", wasUnlockedPopupShown),
        DebugItem.Toggle("FTUE popup shown", wasFtuePopupShown),
        DebugItem.Integer("Highest bonus level won", highestLevelWon, number => highestLevelWon.Value = number),
    ];

    public void GenerateLocalEvent()
    {
        loader.CreateDebugLocalBonusLevelsConfig();
        DebugOptions.LocalBonusLevelsEnabled.Value = true;
        TaskExtensions.RunTask(() => DebugHelper.ShowRestartAppPopup(Navigation));
    }

    static PrefsValue<bool> Cached(string name) => new($"BonusLevelsDataStorage_{name}", false);
}
