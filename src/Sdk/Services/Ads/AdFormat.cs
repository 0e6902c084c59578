namespace Corvantis.Ads;

/// <summary>The kinds of ads.</summary>
public enum AdFormat { Interstitial, Rewarded, Banner }

/// <summary>The events of an ad, from its request to its end.</summary>
public enum AdEvent { Loaded, FailedToLoad, Shown, Clicked, RewardEarned, Hidden, FailedToDisplay, Expired }
