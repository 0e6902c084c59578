using Corvantis.Popups;

namespace Zorvane.Gallery.Scenes;

/// <summary>Requests that players usually see on phones: consent with all its links, a review, and tracking.</summary>
static class ConsentScenes
{
    [Demo("consent/links", Script = "wait 1; picture")]
    static void Links()
    {
        var pages = SupportConfig.Instance;
        (pages.PrivacyPolicyUrl, pages.TermsAndConditionsUrl) = ("https://zorvane.invalid/privacy", "https://zorvane.invalid/terms");
        ZorvaneNavigation.Instance!.Push<GDPRScreen>(animated: true);
    }

    [Demo("consent/review", Script = "wait 1; picture")]
    static void Review() => NativeReviewRequest.RequestReview();

    [Demo("consent/tracking", Script = "wait 1; picture; click Yes; wait 1; picture end")]
    static void Tracking() => IDFAPopupsHelper.ShowPreEmptivePopup("Gallery");
}
