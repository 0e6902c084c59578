using System.Globalization;
using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

/// <summary>Shows how many other players are playing or retrying a level.</summary>
public sealed class SocialValidationSticker : Component
{
    public enum StickerState { Win, Lose, LosePlayOn }

    public readonly record struct StickerIntent
    {
        public GameEndReason GameEndReason { get; init; }
        /// <summary>Whether the lost game can be continued.</summary>
        public bool PlayOnEnabled { get; init; }
        public int NumberOfPeople { get; init; }
        /// <summary>The level that the counted players are on.</summary>
        public int LevelNumber { get; init; }
        public bool ShouldShow { get; init; }
    }

    public TextLabel scoreText = null!;
    /// <summary>Texts with a placeholder for the level number.</summary>
    public TextParameters defaultText = null!;
    public TextParameters winText = null!;
    public UIState<StickerState> uiObjectsState = [];
    public UIStateBool stickerEnabledState = [];

    public StickerIntent Intent { get; private set; }

    public static SceneObject Build()
    {
        var place = Box("Others").Height(96).Add(out SocialValidationSticker sticker).With(
            Card("Sticker").AsRow(spacing: 18, around: 24).Pin(Align.Center).WithFadeIn().Hidden().Get(out SceneObject card).With(
                Art(Icons.Heart).Tinted(Coral).Size(48, 48),
                Title("0", Normal).Get(out sticker.scoreText!),
                Text("").Term("Result/Others/Retrying").Add(out sticker.defaultText!).Get(out SceneObject retrying),
                Text("").Term("Result/Others/Playing").Add(out sticker.winText!).Get(out SceneObject playing)));
        sticker.stickerEnabledState = new() { { Bool.False }, { Bool.True, card } };
        sticker.uiObjectsState =
            new() { { StickerState.Win, playing }, { StickerState.Lose, retrying }, { StickerState.LosePlayOn, retrying } };
        return place;
    }

    public void Initialize(StickerIntent intent)
    {
        Intent = intent;
        stickerEnabledState.SetState(intent.ShouldShow);
        var state = intent.GameEndReason == GameEndReason.Win ? StickerState.Win
            : intent.PlayOnEnabled ? StickerState.LosePlayOn
            : StickerState.Lose;
        uiObjectsState.SetState(state);
        scoreText.Text = intent.NumberOfPeople.ToString("N0", CultureInfo.InvariantCulture);
        (state == StickerState.Win ? winText : defaultText)["NUM"] = intent.LevelNumber.ToString(CultureInfo.InvariantCulture);
    }
}
