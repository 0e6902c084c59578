namespace Corvantis.UI;

/// <summary>Asks the store to let the player review the game there. A program for desktops comes from none, and says so.</summary>
public static class NativeReviewRequest
{
    /// <summary>Ends when the player has closed the prompt.</summary>
    public static Task RequestReview() => NativePopups.ShowPopup(
        Localization.Translate("Store/Review/Title"), Localization.Translate("Store/Review/Message"),
        Localization.Translate("Store/Review/Close"));
}
