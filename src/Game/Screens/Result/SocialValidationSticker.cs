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
    /// <summary>The text after a lost game, with a placeholder for the level number.</summary>
    public TextParameters defaultText = null!;
    /// <summary>The text after a won game, with a placeholder for the level number.</summary>
    public TextParameters winText = null!;
    public UIState<StickerState> uiObjectsState = [];
    public UIStateBool stickerEnabledState = [];

    public StickerIntent Intent { get; private set; }

    public static SceneObject Build()
    {
        var place = Box("Others").Height(96).Add(out SocialValidationSticker sticker);
        var icon = Art(Icons.Heart).Tinted(Coral).Size(48, 48);
        var number = Title("0", Normal).Get(out sticker.scoreText!);
        var retrying = Text("").Term("Result/Others/Retrying").Add(out sticker.defaultText!);
        var playing = Text("").Term("Result/Others/Playing").Add(out sticker.winText!);
        sticker.uiObjectsState = new()
        {
            { StickerState.Win, playing },
            { StickerState.Lose, retrying },
            { StickerState.LosePlayOn, retrying },
        };

        var card = Tray("Sticker").AsRow(spacing: 18, around: 24).Pin(Align.Center).WithFadeIn().Hidden()
            .With(icon, number, retrying, playing);
        sticker.stickerEnabledState = new() { { Bool.False }, { Bool.True, card } };
        return place.With(card);
    }

    public void Initialize(StickerIntent intent)
    {
        Intent = intent;
        stickerEnabledState.SetState(intent.ShouldShow);

        var state = GetState(intent);
        uiObjectsState.SetState(state);
        scoreText.Text = intent.NumberOfPeople.ToString("N0", Localization.Current.Culture);
        var text = state == StickerState.Win ? winText : defaultText;
        text["NUM"] = intent.LevelNumber.ToString(CultureInfo.InvariantCulture);
    }

    static StickerState GetState(StickerIntent intent)
    {
        if (intent.GameEndReason == GameEndReason.Win) return StickerState.Win;
        return intent.PlayOnEnabled ? StickerState.LosePlayOn : StickerState.Lose;
    }
}
