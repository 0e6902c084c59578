/*
 * Supplies the names of analytics events as compile-time string constants and holds no state. A
 * caller passes one as the name argument of a LogEvent overload in Analytics, while LogGameStart
 * and LogGameEnd there pick GameStart and GameEnded themselves. The value, not the identifier,
 * ends up in the event, and the two do not match everywhere, so search logged data by value. The
 * compiler copies constants into the assemblies that use them, so those must be rebuilt when a
 * value changes.
 */
namespace Corvantis.Analytics;

/// <summary>The names of analytics events that games have in common. "{0}" is a placeholder for a number.</summary>
public static class AnalyticEvents
{
    public const string AppUpdate = "App_Update";
    /// <summary>
    /// This value is also the beginning of App_Start_Time_First, so a filter by prefix matches both
    /// events. Compare the whole name to keep them apart.
    /// </summary>
    public const string AppStartTime = "App_Start_Time";
    public const string AppStartTimeFirst = "App_Start_Time_First";
    public const string AppFirstOpen = "App_First_Open";
    public const string AppReset = "App_Reset";

    public const string SessionStart = "Session_Start";
    public const string SessionEnd = "Session_End";
    public const string SessionResume = "Session_Resume";

    public const string AdManagerInitialized = "Ad_Manager_Initialized";
    /// <summary>
    /// The value has no underscores between its words, unlike its neighbours, and must be matched
    /// exactly as it stands.
    /// </summary>
    public const string RemoteConfigFetched = "RemoteConfigFetched";

    public const string ScreenShown = "Screen_Shown";
    public const string ScreenInteraction = "Screen_Interaction";
    public const string CurrencyTransaction = "Currency_Transaction";
    public const string CurrencyBalance = "Currency_Balance";
    public const string ItemTransaction = "Item_Transaction";

    /// <summary>
    /// The ad format is part of the name and not an argument, so another format needs constants of
    /// its own. Names with Ad_Call and Ad_Request cover interstitial and rewarded ads, while banner
    /// and native ads have names for clicks and impressions only.
    /// </summary>
    public const string AdCallInterstitial = "Ad_Call_Interstitial";
    public const string AdCallRewarded = "Ad_Call_Rewarded";
    public const string AdsDisabled = "Ads_Disabled";
    public const string AdCheck = "Ad_Check";
    /// <summary>
    /// A failed call is named by its reason and then the ad format. Four reasons with two formats
    /// each give eight names, so a new reason needs two constants.
    /// </summary>
    public const string AdCallFailNoAdToShowInterstitial = "Ad_Call_Fail_NoAdToShow_Interstitial";
    public const string AdCallFailNoAdToShowRewarded = "Ad_Call_Fail_NoAdToShow_Rewarded";
    public const string AdCallFailStillLoadingInterstitial = "Ad_Call_Fail_StillLoading_Interstitial";
    public const string AdCallFailStillLoadingRewarded = "Ad_Call_Fail_StillLoading_Rewarded";
    public const string AdCallFailNotInitializedInterstitial = "Ad_Call_Fail_NotInitialized_Interstitial";
    public const string AdCallFailNotInitializedRewarded = "Ad_Call_Fail_NotInitialized_Rewarded";
    public const string AdCallFailNotEnabledInterstitial = "Ad_Call_Fail_NotEnabled_Interstitial";
    public const string AdCallFailNotEnabledRewarded = "Ad_Call_Fail_NotEnabled_Rewarded";
    public const string AdCallSuccessInterstitial = "Ad_Call_Success_Interstitial";
    public const string AdCallSuccessRewarded = "Ad_Call_Success_Rewarded";

    public const string AdRequestInterstitial = "Ad_Request_Interstitial";
    public const string AdRequestRewarded = "Ad_Request_Rewarded";
    public const string AdRequestSuccessInterstitial = "Ad_Request_Success_Interstitial";
    public const string AdRequestSuccessRewarded = "Ad_Request_Success_Rewarded";
    /// <summary>
    /// Failures are spread over three prefixes: Ad_Call_Fail, Ad_Request_FailedToLoad and
    /// Ad_FailedToDisplay. A total of all failures has to include each of them.
    /// </summary>
    public const string AdRequestFailedToLoadInterstitial = "Ad_Request_FailedToLoad_Interstitial";
    public const string AdRequestFailedToLoadRewarded = "Ad_Request_FailedToLoad_Rewarded";
    public const string AdFailedToDisplayInterstitial = "Ad_FailedToDisplay_Interstitial";
    public const string AdFailedToDisplayRewarded = "Ad_FailedToDisplay_Rewarded";

    public const string AdClickInterstitial = "Ad_Click_Interstitial";
    public const string AdClickNative = "Ad_Click_Native";
    public const string AdClickBanner = "Ad_Click_Banner";
    public const string AdClickRewarded = "Ad_Click_Rewarded";
    public const string AdImpressionInterstitial = "Ad_Impression_Interstitial";
    public const string AdImpressionBanner = "Ad_Impression_Banner";
    public const string AdImpressionNative = "Ad_Impression_Native";
    public const string AdImpressionRewarded = "Ad_Impression_Rewarded";
    /// <summary>
    /// Carries no ad format. It is the beginning of the four names above, so a match by prefix
    /// counts those events as well.
    /// </summary>
    public const string AdImpression = "Ad_Impression";
    public const string AdCloseInterstitial = "Ad_Close_Interstitial";
    public const string AdCloseRewarded = "Ad_Close_Rewarded";
    public const string AdExpiredInterstitial = "Ad_Expired_Interstitial";
    public const string AdExpiredRewarded = "Ad_Expired_Rewarded";
    public const string AdBlockerClick = "Ad_Blocker_Click";

    public const string NewGameStartAll = "NewGameStart_All";
    public const string TutorialStart = "Tutorial_Start";
    public const string GameStart = "Game_Start";
    public const string GamePause = "Game_Pause";
    public const string GameRestart = "Game_Restart";
    public const string GameResume = "Game_Resume";
    /// <summary>
    /// Fill in the number with string.Format before logging: 10 gives GameCount_Over10. The
    /// LogEvent overloads that take a name pass it on unchanged, so an unfilled mask would reach
    /// the event with its braces.
    /// </summary>
    public const string GameCountOverMask = "GameCount_Over{0}";
    public const string GameLost = "Game_Lost";
    /// <summary>
    /// The value ends in End, although the identifier says Ended. LogGameEnd logs this name with
    /// the reason as its argument.
    /// </summary>
    public const string GameEnded = "Game_End";
    /// <summary>
    /// The number 5 gives GameWon_5. GameWon_All below has the same prefix but is a fixed name, so
    /// code that reads a number after the prefix must expect that exception.
    /// </summary>
    public const string GameWonMask = "GameWon_{0}";
    public const string GameWonAll = "GameWon_All";
    /// <summary>
    /// The value begins with GameComplete, not GameWon. The number 5 therefore gives
    /// GameComplete_5, which cannot be confused with GameWon_5 from the other mask.
    /// </summary>
    public const string GameWonCountMask = "GameComplete_{0}";

    public const string SettingsOpen = "Settings_Open";
    public const string SettingsStats = "Settings_Stats";
    /// <summary>
    /// On and off are separate events here, not one event with an argument. The endings equal the
    /// results of BoolToString, so Settings_Music followed by BoolToString(true) is exactly this
    /// value.
    /// </summary>
    public const string SettingsMusicOn = "Settings_MusicOn";
    public const string SettingsMusicOff = "Settings_MusicOff";
    public const string SettingsSoundOn = "Settings_SoundOn";
    public const string SettingsSoundOff = "Settings_SoundOff";
    public const string SettingsChange = "Settings_Change";
    public const string SettingsClose = "Settings_Close";

    public const string StoreOpen = "Store_Open";
    public const string StoreProductPurchaseStarted = "Store_Product_Purchase_Started";
    public const string StoreProductPurchaseSuccess = "Store_Product_Purchase_Success";
    public const string StoreProductPurchaseFailure = "Store_Product_Purchase_Failure";

    public const string HintClick = "Hint_Click";

    public const string GDPRConsent = "GDPR_Consent";
    public const string GDPRView = "GDPR_View";

    public const string RateUsShow = "RateUs_Show";
    public const string RateUsYes = "RateUs_Yes";
    public const string RateUsNo = "RateUs_No";
    public const string RateUsClose = "RateUs_Close";

    public const string InviteMail = "Invite_Mail";
    public const string InviteMessage = "Invite_Message";
    public const string InviteFacebookShare = "Invite_Facebook_Share";
    public const string InviteFacebookMessenger = "Invite_Facebook_Messenger";
    public const string InvitePasteboard = "Invite_Pasteboard";
    public const string InviteWhatsApp = "Invite_WhatsApp";
    public const string InviteOther = "Invite_Other";

    public const string PushNotificationPermissionAuthorized = "PushNotification_Permission_Authorized";
    public const string PushNotificationPermissionDenied = "PushNotification_Permission_Denied";
    public const string PushNotificationOpened = "PushNotification_Opened";
    public const string PushNotificationReceived = "PushNotification_Received";

    /// <summary>
    /// The wording is reversed: Off has the plain value and On has the one with NOT. Because LAT is
    /// also contained in NOT_LAT, a check has to compare the whole string.
    /// </summary>
    public const string AdTrackingOff = "LAT";
    public const string AdTrackingOn = "NOT_LAT";
    public const string ATTFlowAppStart = "ATT_Flow_AppStart";
    public const string ATTFlowTriggered = "ATT_Flow_Triggered";

    public const string IAPInitSuccess = "IAP_Init_Success";
    public const string IAPInitFailed = "IAP_Init_Failed";
    /// <summary>
    /// Purchases have names both here and under Store_Product_Purchase. They are unrelated strings,
    /// so logging one does not count towards the other.
    /// </summary>
    public const string IAPMakePurchase = "IAP_Make_Purchase";
    public const string IAPProcessPurchase = "IAP_Process_Purchase";
    public const string IAPPurchaseFailed = "IAP_Purchase_Failed";

    public const string SigninStarted = "Signin_Started";
    public const string SigninSuccess = "Signin_Success";
    public const string SigninFailure = "Signin_Failure";
    public const string SignoutStarted = "Signout_Started";
    public const string SignoutSuccess = "Signout_Success";
    public const string SignoutFailure = "Signout_Failure";

    public const string InstallCallCompleted = "Install_Call_Completed";
    /// <summary>
    /// Init_Call_Completed is the end of this value, so a search for that text finds both events.
    /// </summary>
    public const string InstallInitCallCompleted = "Install_Init_Call_Completed";
    public const string InitCallCompleted = "Init_Call_Completed";
    public const string GSRequestCompleted = "GS_Request_Completed";

    public const string AppsFlyerConversionData = "AF_Conversion_Data";

    /// <summary>
    /// Gives the spelling that the music and sound settings events end with, whereas bool.ToString
    /// would give True or False.
    /// </summary>
    public static string BoolToString(bool value) => value ? "On" : "Off";
}
