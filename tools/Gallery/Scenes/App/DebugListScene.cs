/*
 * Shows a debug list with three tabs in the gallery, without starting the game. Build lays out the
 * page, creates this component on it and places the list's view in a card. On the first frame, the
 * component binds plain row models to the tabs. Handlers in the models of the first tab write to
 * the status line below the card, so that the script's pictures show the effect of each action.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

// Imported inside the namespace, so that names such as Button refer to the models of the rows, not to the engine's
// controls.
using Corvantis.UI.DebugElements;

/// <summary>A debug list of switches and values that is built from plain models.</summary>
sealed class DebugListScene : Component
{
    /// <summary>
    /// Created together with the component, because Build needs it for the layout before any rows
    /// are bound.
    /// </summary>
    public DebugListViewWithTabs List = new();
    /// <summary>
    /// Set by Build through an out argument, which is why Report can rely on it.
    /// </summary>
    public TextLabel? Status;

    [Demo("kit/debug-list", Script = """
        picture; click Switch; wait 0.3; picture switched; drag Handle 900,760; picture slid
        click Entry; type 42; key Return; picture typed
        click Choice; wait 0.2; picture open; key Down; key Return; wait 0.2; picture chosen
        click 190,370; wait 0.3; picture copied
        click 680,250; wait 0.3; picture wordy; click 420,250; wait 0.3; picture long
        drag 540,1500 540,900; wait 0.5; picture scrolled
        """)]
    static SceneObject Build()
    {
        // The component comes first, since the card below takes its view from the component's list
        // and stores the label in its field.
        var page = Page("Debug").Add(out DebugListScene scene);
        return page.With(
            Card().Fill(48, 48, 160, 240).With(scene.List.Build().Fill(36)),
            Text("Nothing yet").Pin(Align.Bottom, 0, 150).Get(out scene.Status));
    }

    protected override void OnFirstFrame() => List.BindModelsToTab(new()
    {
        ["Values"] = CreateRowsWithValues(),
        ["Long"] = CreateManyRows(),
        ["Wordy"] = CreateWordyRows(),
    });

    /// <summary>Creates a row of each kind. The status line shows what the player does with them.</summary>
    List<IElementModel> CreateRowsWithValues()
    {
        // Kept in a variable because the switch further down enables and disables this same
        // button.
        var reset = new Button { LabelText = "Start anew", OnClick = () => Report("started anew") };
        return
        [
            new Label
            {
                // The report reads the clipboard rather than repeating the text, so the picture
                // shows what was really copied.
                LabelTextFormat = "Player: {0}", TextToCopy = "a7c1-09",
                OnCopied = () => Report($"copied {App.Clipboard}"),
            },
            reset,
            new Toggle
            {
                LabelText = "Allow to start anew", IsOn = true,
                OnValueChangedHandler = on => reset.Interactable = on,
            },
            new Slider
            {
                LabelText = "Speed", Min = 0.5f, Max = 3, Value = 1, Format = "{0:0.0}×",
                OnValueChangedHandler = v => Report($"speed {v:0.00}"),
            },
            new InputField
            {
                LabelText = "Level", Text = "7", ContentType = ContentKind.Integer,
                OnEndEditHandler = text => Report($"level {text}"),
            },
            new Dropdown
            {
                LabelText = "Mode", Options = ["Classic", "Daily", "Journey"],
                OnValueChanged = (_, mode) => Report(mode),
            },
        ];
    }

    /// <summary>
    /// Every third switch is on, so ten of the 30 are: 3, 6, 9 and so on up to 30.
    /// </summary>
    static List<IElementModel> CreateManyRows() =>
        [.. Enumerable.Range(1, 30).Select(static i => new Toggle { LabelText = $"Switch {i}", IsOn = i % 3 == 0 })];

    /// <summary>Creates rows whose texts are longer than the space for them.</summary>
    static List<IElementModel> CreateWordyRows() =>
    [
        new Label
        {
            // The text to copy has nine groups of eight characters and eight hyphens, which makes
            // 80 characters without a space.
            LabelTextFormat = "Address: {0}",
            TextToCopy = string.Join('-', Enumerable.Repeat("a7c109ff", 9)),
        },
        new Button
        {
            LabelText = "Forget everything that the player has ever done in this game, "
                + "on this and on all other devices",
        },
        new Toggle { LabelText = "Show the figures that the rules would deal if the board were empty, in grey" },
        new Slider { LabelText = "Seconds between two advertisements", Max = 600, Value = 90, WholeNumbers = true },
        new InputField { LabelText = "Identifier of the collection event to begin with", Text = "garden" },
        new Dropdown
        {
            LabelText = "Donaudampfschifffahrtsgesellschaft",
            Options = ["A choice with more words than room"],
        },
    ];

    /// <summary>
    /// Replaces the previous report, so the status line shows only the latest action.
    /// </summary>
    void Report(string what) => Status!.Text = what;
}
