/*
 * Opens three requests on top of the running game. The methods return no object tree, so Demo
 * starts the game first and then calls them.
 */
using Corvantis.Popups;

namespace Zorvane.Gallery.Scenes;

/// <summary>Requests to the player: for consent, for a review, and for permission to track.</summary>
static class ConsentScenes
{
    [Demo("consent/links", Script = "wait 1; picture")]
    static void Links()
    {
        // Sample addresses for the two links, set before the screen opens. The .invalid domain is
        // reserved and never resolves.
        var pages = SupportConfig.Instance;
        pages.PrivacyPolicyUrl = "https://zorvane.invalid/privacy";
        pages.TermsAndConditionsUrl = "https://zorvane.invalid/terms";
        ZorvaneNavigation.Instance!.Push<GDPRScreen>(animated: true);
    }

    [Demo("consent/review", Script = "wait 1; picture")]
    static void Review() => NativeReviewRequest.RequestReview();

    [Demo("consent/tracking", Script = "wait 1; picture; click Yes; wait 1; picture end")]
    static void Tracking() => IDFAPopupsHelper.ShowPreEmptivePopup("Gallery");
}
