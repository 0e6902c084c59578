/*
 * Builds small pages that exercise navigation, popups, lists, view states and timers without
 * starting the game. Each demo method assembles a tree of objects and attaches a nested component,
 * handing it the parts it needs through `out` arguments or fields. The component then does its
 * work in `OnFirstFrame`, on a click or in every frame. Fields such as `Scroll`, `Label` and
 * `Navigation` must therefore be set while the tree is built, since the components use them
 * without a null check.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Screens, popups, a list, timers, and a view with several states.</summary>
static class ScreenScenes
{
    /// <summary>Two screens with a popup on top. A log shows what happens and which screens are active.</summary>
    [Demo("screens/stack", Script = """
        wait 0.5; picture first; click Open; wait 0.1; picture second-opens; wait 0.4; picture second
        click Ask; wait 0.5; picture asked; key Escape; wait 0.5; picture answered; key Escape; wait 0.5; picture back
        """)]
    static SceneObject Stack()
    {
        // Screens are pushed by type alone, so both builders are registered before the stage
        // exists. `Diary` pushes `Garden` in its first frame, and `Garden` pushes `Shed` on a
        // click.
        Templates.Register<Garden>("Garden", Garden.Build);
        Templates.Register<Shed>("Shed", Shed.Build);
        // Arguments are evaluated from left to right, so `navigation` is already set when
        // `Diary.Build` receives it.
        return Box("Stage").Fill().Add(out UIScreenFactory _).With(
            Box("Screens").Fill().Add(out NavigationScreen navigation),
            Diary.Build(navigation));
    }

    /// <summary>
    /// Several popups in turn: a short question, one with a single button, one with a long text, and one that scrolls.
    /// </summary>
    [Demo("screens/questions", Script = """
        wait 0.5; picture; press Yes; wait 0.1; picture pressed
        release; wait 0.8; picture told; click Yes; wait 0.8; picture wordy
        click Yes; wait 0.8; picture long; wheel 0 -30; wait 1; picture long-end; size 720 960; wait 0.5; picture low
        """)]
    static SceneObject Questions() =>
        Page("Questions").Add(out UIScreenFactory _).Add(out ScreenManager _).With(
            Box("Screens").Fill().Add(out NavigationScreen _).Add(out Questioner _));

    /// <summary>
    /// Asks the questions one after another. It has to sit on the same object as the
    /// `NavigationScreen`, because it looks for it there.
    /// </summary>
    sealed class Questioner : Component
    {
        /// <summary>
        /// The script depends on this order: it confirms the first three questions and then scrolls
        /// the fourth, whose sixteen numbered paragraphs make it the long one. The second turns its
        /// No button off.
        /// </summary>
        static readonly SimplePopupIntent[] questions =
        [
            new()
            {
                Title = "New game?",
                Message = "The tiles on the board will go.",
                YesButtonText = "Start",
                NoButtonText = "Not yet",
            },
            new() { Title = "No connection", YesButtonText = "All right", HasNoButton = false },
            new()
            {
                Title = "Would you like to hear when the garden needs you?",
                Message = "We write at most once a day, when a plant is thirsty, "
                    + "when a new level has grown or when your friends send you seeds.",
                YesButtonText = "Yes, write to me",
                NoButtonText = "I would rather not",
            },
            new()
            {
                Title = "What we keep",
                Message = string.Join("\n\n", Enumerable.Range(1, 16).Select(static i =>
                    $"{i}. The garden remembers which plants you have watered, and when, "
                    + "so that none of them goes thirsty.")),
                YesButtonText = "Agree",
            },
        ];

        protected override async void OnFirstFrame()
        {
            // Each popup is awaited, so the next one appears only after the previous one has been
            // answered. The answers themselves are dropped.
            foreach (var question in questions) await Get<NavigationScreen>()!.ShowPopup<SimplePopup>(question);
        }
    }

    sealed class Garden : UIScreen<EmptyIntent>
    {
        /// <summary>
        /// The screen is handed to `OnClick` as an argument, so the static lambda captures nothing.
        /// It reads `Navigation` at the time of the click, not while the screen is being built.
        /// </summary>
        public static SceneObject Build() => Page("Garden").Add(out Garden screen).With(
            Title("Garden", Huge).Pin(Align.Top, 0, 300),
            MainButton("To the shed").Named("Open").Pin(Align.Center)
                .OnClick(screen, static s => s.Navigation!.Push<Shed>(animated: true)));
    }

    sealed class Shed : UIScreen<EmptyIntent>
    {
        public static SceneObject Build() => Page("Shed").Add(out Shed screen).With(
            Title("Shed", Huge).Pin(Align.Top, 0, 300),
            MainButton("Water the plants").Named("Ask").Pin(Align.Center).OnClick(screen, static s => s.Ask()));

        async void Ask()
        {
            // The method pauses here until the popup returns its answer, so the note below is
            // written after the popup and not when it opens.
            var yes = await Navigation!.ShowPopup<SimplePopup>(new()
            {
                Title = "Water the plants?",
                Message = "They had some yesterday.",
                YesButtonText = "Water",
                NoButtonText = "Not today",
            });
            // `Shed` holds no reference to the diary and looks it up in the scene, which works
            // only while a `Diary` is there.
            Scene.Find<Diary>()!.Note(yes ? "answer: yes" : "answer: no");
        }
    }

    /// <summary>Opens the first screen and logs what happens on the navigation stack.</summary>
    sealed class Diary : Component
    {
        /// <summary>
        /// The limit covers the notes only. `OnFrame` adds a line for the active screens, so the
        /// label shows up to eight lines.
        /// </summary>
        const int Lines = 7;

        public TextLabel? Label;
        public NavigationScreen? Navigation;

        readonly Queue<string> notes = [];

        public static SceneObject Build(NavigationScreen navigation)
        {
            // `OnFrame` lists only screens whose object is active, so this setting decides whether
            // a covered screen drops out of that line.
            navigation.DisableHiddenScreens = true;
            navigation.HandleAndroidBackButton = true;

            var card = Card("Diary").Size(984, 420).Pin(Align.Bottom, 0, 48).Add(out Diary diary);
            // Has to happen before the first frame, where `OnFirstFrame` subscribes to the
            // navigation's events.
            diary.Navigation = navigation;
            return card.With(Text("", Small).Pin(Align.TopLeft, 36, 30).Get(out diary.Label));
        }

        public void Note(string what)
        {
            // Drops the oldest note once seven are kept, so an eighth note pushes out the first.
            // `OnFrame` picks up the change, so nothing is redrawn here.
            if (notes.Count == Lines) notes.Dequeue();
            notes.Enqueue(what);
        }

        protected override void OnFirstFrame()
        {
            // The handlers are attached before the first push below, so that the arrival of
            // `Garden` is logged as well.
            Navigation!.ScreenPushed += static screen => Scene.Find<Diary>()!.Note($"{screen.Name} comes");
            Navigation.ScreenSuspended += static screen => Scene.Find<Diary>()!.Note($"{screen.Name} is covered");
            Navigation.ScreenResumed += static screen => Scene.Find<Diary>()!.Note($"{screen.Name} is on top again");
            Navigation.Push<Garden>(animated: true);
        }

        protected override void OnFrame()
        {
            // Reads the stack anew in every frame, so the last line also follows changes that
            // raise none of the three events.
            var active = Navigation!.Stack.Where(static s => s.Object.ActiveSelf).Select(static s => s.Name);
            Label!.Text = string.Join("\n", [.. notes, "on: " + string.Join(", ", active)]);
        }
    }

    /// <summary>A list with selectable rows.</summary>
    [Demo("screens/list", Script = """
        wait 0.2; picture; click 540,740; wait 0.2; picture chosen; wheel 0 -30; wait 1; picture scrolled
        """)]
    static SceneObject List() => Page("Plants").Add(out Plants plants).With(
        Title("Plants").Pin(Align.Top, 0, 120),
        Card().Size(984, 1400).Pin(Align.Top, 0, 240).With(Scroll().Fill(24).Get(out plants.Scroll)));

    /// <summary>
    /// Fills the list when the first frame comes and keeps the selection to one row after a click.
    /// `List` must have set `Scroll` by then.
    /// </summary>
    sealed class Plants : Component
    {
        static readonly string[] names =
        [
            "Aloe", "Basil", "Clover", "Daisy", "Elder", "Fern", "Ginger", "Heather", "Iris", "Jasmine",
            "Kale", "Laurel", "Mint", "Nettle", "Oregano", "Poppy", "Quince", "Rose", "Sage", "Thyme",
        ];

        /// <summary>
        /// These rows test the layout: one without an icon, one with a very long title and one with
        /// a long second text.
        /// </summary>
        static readonly SimpleItemData[] wordy =
        [
            new("No picture, and no star in its place", icon: null, selected: false),
            new(
                "The plant that my grandmother brought from the mountains and whose name nobody can remember",
                Icons.Plants,
                selected: true),
            new(
                "Pelargonium",
                "It wants sun in the morning, shade at noon, little water, much patience and a pot with a hole in it",
                Icons.Plants,
                selected: false),
        ];

        public ScrollView? Scroll;

        protected override void OnFirstFrame()
        {
            var list = new SimpleList { content = Scroll!.Content!.Object, cellTemplate = SimpleItemCell.Build() };
            // The second text is made from the length of the name, so "Aloe" gets "4 leaves".
            // "Basil" starts out selected, as does the long title in `wordy`.
            var items = names.Select(static name =>
                new SimpleItemData(name, $"{name.Length} leaves", Icons.Plants, selected: name == "Basil"));

            // The query is lazy, and spreading it here runs it once. The intent therefore holds
            // finished items whose selection can be changed later.
            var intent = new SimpleListIntent([.. items, .. wordy]);
            intent.OnSelectChanged += chosen =>
            {
                // Sets the flag on all items and not just on the chosen one, which also clears the
                // two rows that were selected at the start.
                foreach (var item in intent.Values) item.IsSelected = item == chosen;
                // Changing the flags alone does not touch the rows, so the list is asked to show
                // them again.
                list.RefreshItems();
            };
            list.SetItems(intent.Values);
        }
    }

    /// <summary>A view with three states: to do, in progress and done.</summary>
    [Demo("screens/looks", Script = """
        wait 0.2; picture; click Water; wait 0.5; picture under-way; wait 1; picture done
        """)]
    static SceneObject Looks()
    {
        var page = Page("Bed").Add(out Bed bed);
        var dry = Title("The tomatoes are dry");
        var spinner = Spinner();
        var wet = Row(Art(Icons.Check).Tinted(Leaf), Title("They drink"));
        var button = MainButton("Water").OnClick(bed, static b => b.Water());

        // Maps each state to the objects that belong to it. The dry title is listed twice, so it
        // stays when watering begins and only the button gives way to the spinner.
        bed.Looks = new()
        {
            { BoolWithProcess.Off, dry, button },
            { BoolWithProcess.Process, dry, spinner },
            { BoolWithProcess.On, wet },
        };

        return page.With(
            Card().Width(984).AsColumn(spacing: 48, around: 60).Pin(Align.Center).With(dry, spinner, wet, button));
    }

    sealed class Bed : Component
    {
        /// <summary>
        /// The work is just a wait of one second. The script takes one picture 0.5 seconds after
        /// the click and the next a second later, so they fall before and after its end.
        /// </summary>
        readonly ProcessTaskIndicator watering = new(static () => Time.Delay(1000));

        public UIStateBoolWithProcess Looks = new();

        protected override void OnCreated() => Looks.SetState(BoolWithProcess.Off);

        public async void Water()
        {
            // The state changes before the wait, which takes away the button while the task runs.
            // `On` follows only when the task has completed.
            Looks.SetState(BoolWithProcess.Process);
            await watering.Run();
            Looks.SetState(BoolWithProcess.On);
        }
    }

    /// <summary>Each row shows a duration and a timer that counts it down.</summary>
    [Demo("screens/timers")]
    static SceneObject Timers()
    {
        var page = Page("Timers").Add(out Countdowns _);
        var column = Column().AsColumn(spacing: 36).Pin(Align.Center);
        foreach (var left in Countdowns.Times)
        {
            // Rows are added in the order of `Times`, which `Countdowns` relies on to match timers
            // with durations. The text is the plain form of the duration: 36 hours read
            // "1.12:00:00".
            column.With(Row(Text(left.ToString()).Width(420), Art(Icons.Clock), TimerView.Build(Medium).Width(280)));
        }
        return page.With(column);
    }

    sealed class Countdowns : Component
    {
        /// <summary>
        /// Several values lie in pairs at and just below a round length: 10 days, 36 hours and 90
        /// minutes. Three numbers mean hours, minutes and seconds, so `new(0, 1, 40)` is 100
        /// seconds, while four begin with days. The last value is negative, for a timer that has
        /// already run out.
        /// </summary>
        public static readonly TimeSpan[] Times =
        [
            TimeSpan.FromDays(10), new(9, 23, 0, 0), TimeSpan.FromHours(36), new(35, 59, 0),
            TimeSpan.FromMinutes(90), TimeSpan.FromMinutes(89),
            new(0, 1, 40), TimeSpan.FromSeconds(20), TimeSpan.FromSeconds(-20),
        ];

        protected override void OnFirstFrame()
        {
            var timers = GetAllInChildren<TimerView>();
            // Timers are matched with durations by position, so there must not be more timers than
            // entries. Each gets an end time counted from now, and the last one ends 20 seconds in
            // the past.
            for (var i = 0; i < timers.Count; i++) timers[i].Init(Time.Local + Times[i]);
        }
    }
}
