using static Zorvane.Scripts.Look;

namespace Zorvane.Scripts.Screens;

public sealed partial class MissionsEndGameScreen
{
    /// <summary>The height for which the content is designed. In shorter windows, the content is scaled down.</summary>
    const float NeededHeight = 1500;

    /// <summary>
    /// The height of the area in which the heading is centred, as a fraction of the content's height.
    /// </summary>
    const float HeadingHeight = 0.2f;

    /// <summary>The distance of the cards from the bottom.</summary>
    const float FromBottom = 48;
    /// <summary>How far the cards rise when the screen opens.</summary>
    const float RiseDistance = 120;

    static readonly Clip headingAppears = new Clip("Comes", 0.4f)
        .Scale("", new(0, 0), new(0.25f, 1.03f), new(0.4f, 1, Ease.InOutQuad));
    static readonly AnimatorGraph motion = ScreenAnimations.Make(
        opening: new Clip("Opening", 0.28f)
            .Alpha("", new(0, 0), new(0.06f, 0), new(0.2f, 1))
            .Y(
                "Content/News",
                new(0, FromBottom - RiseDistance),
                new(0.06f, FromBottom - RiseDistance),
                new(0.28f, FromBottom)),
        closing: new Clip("Close", 0.14f)
            .Alpha("", new ClipKey(0.14f, 0)));

    /// <summary>Builds the screen. It is transparent, so the board remains visible above the cards.</summary>
    public static SceneObject Build()
    {
        var root = Box("MissionsEndGameScreen").Fill()
            .WithOpenCloseAnimations(motion)
            .Add(out GroupFadeLayer _)
            .Add(out Image area)
            .Add(out MissionsEndGameScreen screen)
            .Add(out ClosePopupOnTapBehaviour _);
        area.Color = Color.Clear;
        screen.Transparent = true;

        var progress = StateHeading("Getting closer!", "Progress");
        var completion = WavingHeading("Mission complete!", "Completion");
        var goalReached = WavingHeading("Today’s goal reached!", "DailyGoalReached");
        var first = StateHeading("Your games count towards missions!", "First").Get(out screen.firstTaskProgressed);
        screen.endGameStates = new()
        {
            { State.Progress, progress },
            { State.Completion, completion },
            { State.DailyGoalReached, goalReached },
        };

        var background = BuildBackground(screen);
        var missions = MissionsListView.Build(hasButtons: false).Get(out screen.listView);
        var bonusNote = Note("Today’s goal is done. This is a bonus!", Normal).Term("Missions/End/Extra")
            .Get(out screen.extraLabel);

        var heading = BuildHeading(progress, completion, goalReached, first);
        var cards = Column(background, missions, bonusNote).Named("News").AsColumn(spacing: 18)
            .Pin(Align.Bottom, 0, FromBottom)
            .Get(out screen.cardsPanel);
        return root.With(Box("Content").Fill().ScaledDownBelow(NeededHeight).With(heading, cards));
    }

    /// <summary>
    /// Builds the background behind the cards. It extends to the sides and the bottom of the screen, even in short
    /// windows, where the cards are smaller. Its upper edge fades out over the board.
    /// </summary>
    static SceneObject BuildBackground(MissionsEndGameScreen screen)
    {
        const float fadeHeight = 120;
        const float sideMargin = -2 * Edge;
        const float overlap = 4;

        var mist = EdgeFade(PageColor, fadeHeight, atBottom: true).Get(out screen.mist)
            .Pin(Align.Top, 0, overlap - fadeHeight)
            .FillWidth();
        return Backdrop(GradientOf(PageColor, PageColor), "Veil").Get(out screen.ground).Floating()
            .Fill(sideMargin, sideMargin, 0, -2 * FromBottom)
            .With(mist);
    }

    /// <summary>Matches the colours of the background to the screen behind it.</summary>
    void MatchPageBackground()
    {
        Layout.RebuildNow(cardsPanel);
        mist.Object.SetActive(CoversBoard());

        // Journeys and special levels add their own gradient on top of the page's, so use the last one.
        var screenBehind = Navigation!.Stack.LastOrDefault(screen => screen != this);
        var gradient = screenBehind?.Object.GetAllInChildren<PageGradient>().LastOrDefault();
        if (gradient is null) return;

        var edgeColor = gradient.At((cardsPanel.Size.Y + FromBottom) / Rectangle.Size.Y);
        ground.Sprite = GradientOf(edgeColor, gradient.Below);
        mist.Sprite = EdgeFadeSprite(edgeColor);
    }

    /// <summary>
    /// Whether the cards cover part of the board, or there is no board. Otherwise, the mist above the cards is hidden,
    /// because it would only obscure the board's edge.
    /// </summary>
    bool CoversBoard()
    {
        if (Navigation!.Stack.OfType<IBoardScreen>().LastOrDefault()?.Board is not { } cells) return true;

        var content = cardsPanel.Parent!;
        var upperEdge = FromBottom + cardsPanel.Size.Y - content.Size.Y * content.Pivot.Y;
        return content.ToWorld(new(0, upperEdge, 0)).Y > cells.WorldArea().Y;
    }

    /// <summary>Builds the heading above the board.</summary>
    static SceneObject BuildHeading(params ReadOnlySpan<SceneObject> words)
    {
        var place = Box("Words").Fill().With(words);
        place.Rectangle.AnchorMin = new(0, 1 - HeadingHeight);
        return place;
    }

    /// <summary>Builds a heading whose letters move in a wave.</summary>
    static SceneObject WavingHeading(string text, string term)
    {
        var words = StateHeading(text, term);
        words.GetInChildren<TextLabel>()!.Object.Add(out TextCharacterAnimator letters);
        letters.transformData.moveTo = new(0, 24);
        letters.tweenSettings.delayPerCharacter = 0.03f;
        letters.tweenSettings.durationPerCharacter = 0.15f;
        letters.tweenSettings.playOnEnable = true;
        return words;
    }

    static SceneObject StateHeading(string text, string term)
    {
        var title = Title(text).Term($"Missions/End/{term}").Fitted().Aligned(Align.Center).Fill(Edge);
        var words = Box(term).Fill().Hidden().Add(out ClipPlayer player).With(title);
        player.PlayOnEnable = headingAppears;
        return words;
    }
}
