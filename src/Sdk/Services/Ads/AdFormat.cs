namespace Corvantis.Ads;

/// <summary>The kinds of adverts that a network has.</summary>
public enum AdFormat { Interstitial, Rewarded, Banner }

/// <summary>What happens to an advert between its request and its end.</summary>
public enum AdEvent { Loaded, FailedToLoad, Shown, Clicked, RewardEarned, Hidden, FailedToDisplay, Expired }
