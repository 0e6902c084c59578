namespace Corvantis.UI;

/// <summary>Asks the player for a store review. The desktop version is not sold in a store, so it only shows a message.</summary>
public static class NativeReviewRequest
{
    /// <summary>Completes when the player has closed the message.</summary>
    public static Task RequestReview() => NativePopups.ShowPopup(
        Localization.Translate("Store/Review/Title"), Localization.Translate("Store/Review/Message"),
        Localization.Translate("Store/Review/Close"));
}
