namespace Zorvane.Scripts.Managers.ProgressEvents;

public sealed partial class ProgressionEventSaveData
{
    /// <summary>
    /// Migrates save data from earlier versions. If the event is completed, its celebration on the map counts as seen.
    /// </summary>
    public void ResolveOldSaveData()
    {
        if (string.IsNullOrEmpty(AssetBundle)) AssetBundle = ResolveAndReturnAssetBundleId("");
        if (string.IsNullOrEmpty(AssetBundleRewards))
        {
            AssetBundleRewards = ResolveAndReturnAssetBundleId("_rewards");
            if (AssetBundleRewards is not null) SDK.AssetBundles.AddPersistentBundle(AssetBundleRewards);
        }

        var state = EventState ?? default;
        if (this.IsCompleted()) state.CompletedAnimated = true;
        if (state.StartedAtTime == DateTime.MinValue) state.StartedAtTime = StartTime;
        EventState = state;

        CorrectTerms();
    }

    /// <summary>
    /// Registers an asset bundle of an early event, whose bundles share a base URL. Returns its ID, or null without a
    /// base URL.
    /// </summary>
    string? ResolveAndReturnAssetBundleId(string postfix)
    {
        if (string.IsNullOrEmpty(AssetBundleUrl)) return null;
        if (SDK.AssetBundles is not ZorvaneAssetBundleManager bundles) return null;

        return bundles.AddBundleConfigItem(new() { Url = AssetBundleUrl + postfix });
    }

    /// <summary>Corrects the translation keys of two early events.</summary>
    void CorrectTerms()
    {
        if (TitleTranslationText == "The Solar System" && TitleTranslationKey == "pe_space_1_2021_title")
        {
            TitleTranslationKey = "pe_planets_2021_title";
            AwardsDateTranslationKey = "pe_planets_2021_subtitle";
        }
        if (TitleTranslationKey == "pe_air_travel_2021") TitleTranslationKey = "pe_air_travel_2021_title";
        if (AwardsDateTranslationKey == "pe_air_travel_2021") AwardsDateTranslationKey = "pe_air_travel_2021_subtitle";
    }
}
