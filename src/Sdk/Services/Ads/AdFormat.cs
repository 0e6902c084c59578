namespace Corvantis.Ads;

/// <summary>The kinds of ads.</summary>
public enum AdFormat { Interstitial, Rewarded, Banner }

/// <summary>The events that can occur for an ad.</summary>
public enum AdEvent { Loaded, FailedToLoad, Shown, Clicked, RewardEarned, Hidden, FailedToDisplay, Expired }
