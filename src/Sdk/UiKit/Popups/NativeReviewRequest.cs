namespace Corvantis.UI;

/// <summary>Shows a message where a phone would ask the player for a store review.</summary>
public static class NativeReviewRequest
{
    /// <summary>Completes when the player has closed the message.</summary>
    public static Task RequestReview() => NativePopups.ShowPopup(
        Localization.Translate("Store/Review/Title"),
        Localization.Translate("Store/Review/Message"),
        yesText: Localization.Translate("Store/Review/Close"));
}
