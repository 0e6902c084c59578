namespace Corvantis.Ads;

// The publisher's own ads, which replace certain interstitials until their limits are reached.
public sealed partial class AdsConfigManager
{
    /// <summary>Returns the ad unit for the next interstitial of this launch, or null for the default one.</summary>
    public string? InterstitialAdUnitOverride()
    {
        var number = ads.InterstitialShowSuccessCount + 1;
        foreach (var promo in Config?.CrossPromos ?? [])
        {
            var isListed = promo.ImpressionNumbers.Contains(number);
            Logger.Log($"{Tag} CrossPromo \"{promo.CampaignId}\" impression number {number} -> {isListed}");
            if (isListed && IsWithinLimits(promo)) return promo.AdUnit;
        }
        return null;
    }

    /// <summary>Counts an attempt to show an interstitial, if it was one of the publisher's own ads.</summary>
    public void InterstitialShown(string adUnit)
    {
        foreach (var promo in Config?.CrossPromos ?? [])
        {
            if (promo.AdUnit == adUnit) Log.Guard(() => CountAttempt(promo));
        }
    }

    static void CountAttempt(AdsConfig.CrossPromo promo)
    {
        var key = LimitKey(promo);
        var daily = Storage.Daily.Load(key, 0);
        Storage.Daily.Save(key, daily + 1);

        var lifetime = Storage.Lifetime.Load(key, 0);
        Storage.Lifetime.Save(key, lifetime + 1);
    }

    static bool IsWithinLimits(AdsConfig.CrossPromo promo)
    {
        try
        {
            var key = LimitKey(promo);
            var daily = Storage.Daily.Load(key, 0);
            var lifetime = Storage.Lifetime.Load(key, 0);
            var isWithin = daily < promo.DailyLimit && lifetime < promo.LifetimeLimit;
            Logger.Log(
                $"{Tag} CrossPromo \"{promo.CampaignId}\" checking limits: "
                + $"daily {daily} < {promo.DailyLimit} lifetime {lifetime} < {promo.LifetimeLimit} -> {isWithin}");
            return isWithin;
        }
        catch (ArgumentException e)
        {
            // The campaign id comes from remote config and is not always a valid file name.
            Logger.LogError($"{Tag} CrossPromo \"{promo.CampaignId}\" was skipped: {e.Message}");
            return false;
        }
    }

    static string LimitKey(AdsConfig.CrossPromo promo) => $"cross_promo_limits/{promo.CampaignId}";
}
