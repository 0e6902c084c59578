/*
 * Runs a small tabbed app inside the gallery. Tabs registers a template for each screen and puts a
 * navigation screen on the stage; Opener then pushes Garden on the first frame, and Garden pushes
 * its three tabs and opens the first. The tab screens work apart from each other: Tools marks the
 * chosen list item, Season switches an image between two keyed states, and Watering feeds timed
 * processes to a queue. Registration has to come before the pushes, which name screens by type
 * alone.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>
/// A screen with three tabs: a list with dividers, an image with two states, and a queue of processes.
/// </summary>
static class TabScenes
{
    [Demo("screens/tabs", Script = """
        wait 0.5; picture; click 880,470; wait 0.2; picture chosen
        click Season; click 540,900; wait 0.3; picture season; click 540,900; wait 0.3; picture back
        click Water; wait 0.3; picture water
        click 540,1270; wait 0.6; picture first; wait 1.1; picture second; wait 3; picture done
        """)]
    static SceneObject Tabs()
    {
        Templates.Register<Garden>("Garden", Garden.Build);
        Templates.Register<Tools>("Tools", Tools.Build);
        Templates.Register<Season>("Season", Season.Build);
        Templates.Register<Watering>("Watering", Watering.Build);
        return Box("Stage").Fill().Add(out UIScreenFactory _).Add(out NavigationScreen _).Add(out Opener _);
    }

    sealed class Opener : Component
    {
        /// <summary>
        /// Expects the NavigationScreen on its own object, where Tabs adds it.
        /// </summary>
        protected override void OnFirstFrame() => Get<NavigationScreen>()!.Push<Garden>(animated: true);
    }

    sealed class Garden : TabBarScreen<EmptyIntent>
    {
        public TabFace[] Faces = new TabFace[3];

        public static SceneObject Build()
        {
            var page = Page("Garden").Add(out Garden garden);
            return page.With(
                Box("Places").Fill(0, 0, 0, 180).Get(out garden.content),
                TabBar(
                    Tab(Icons.Plants, "Tools").Get(out garden.Faces[0]).OnClick(garden, static g => g.Open(0)),
                    Tab(Icons.Star, "Season").Get(out garden.Faces[1]).OnClick(garden, static g => g.Open(1)),
                    Tab(Icons.Heart, "Water").Get(out garden.Faces[2]).OnClick(garden, static g => g.Open(2))));
        }

        protected override void SetupTabs()
        {
            // The push order sets the tab indexes: Tools is 0, Season 1 and Watering 2. Build uses
            // the same numbers for Faces and for the Open calls, so a new or moved tab must be
            // changed in both places. Tools is the one that takes data, the string array it later
            // reads as Intent.
            PushTab<Tools, string[]>(["Rake", "Spade", "Shears", "Gloves"]);
            PushTab<Season>();
            PushTab<Watering>();
            Open(0);
        }

        void Open(int index)
        {
            SelectTab(index);
            // Goes through every face, so the one selected before is cleared in the same pass.
            for (var i = 0; i < Faces.Length; i++) Faces[i].Select(i == index);
        }
    }

    sealed class Tools : UIScreen<string[]>
    {
        public ListViewWithDivider<SimpleItemCell, SimpleItemData> List = new();

        public static SceneObject Build()
        {
            var tab = Box("Tools").Fill().Add(out Tools tools);
            var card = Card().Width(984).AsColumn(spacing: 0, around: 24, stretch: true).Pin(Align.Top, 0, 240);
            // The list needs its content and both templates before OnScreenLoading hands it items,
            // so they are set while the tab is being built.
            tools.List.content = card;
            tools.List.cellTemplate = SimpleItemCell.Build();
            tools.List.dividerTemplate = Divider();
            return tab.With(card);
        }

        public override void OnScreenLoading()
        {
            var intent = new SimpleListIntent(Intent!);
            intent.OnSelectChanged += chosen =>
            {
                // Choosing an item clears the mark on the others, which gives single selection.
                // The marks are set on the items of intent.Values, the same source the list was
                // given, so RefreshItems is enough to show them and SetItems need not run again.
                foreach (var item in intent.Values) item.IsSelected = item == chosen;
                List.RefreshItems();
            };
            List.SetItems(intent.Values);
        }
    }

    /// <summary>An image that changes its look and its position between summer and winter.</summary>
    sealed class Season : UIScreen<EmptyIntent>
    {
        public SeasonIcon Icon = null!;
        public VisualStateRectTransformNavigation Place = null!;

        bool isWinter;

        public static SceneObject Build()
        {
            var tab = Box("Season").Fill().Add(out Season season);
            // The order of this chain matters: Add must fill season.Icon before Get can write to
            // its image field, and the same goes for Place and its rectTransform. Swapped, the out
            // target would be reached through null.
            var picture = Art(Tiles.Blossom, "Picture")
                .Add(out season.Icon)
                .Get(out season.Icon.image)
                .Add(out season.Place)
                .Get(out season.Place.rectTransform);
            season.Icon.styles = [Style(Bool.False, Tiles.Blossom), Style(Bool.True, Tiles.Ice)];
            season.Place.styles = [At(NavigationType.Old, -200), At(NavigationType.New, 200)];

            var button = MainButton("Next season").Pin(Align.Center).OnClick(season, static s => s.Turn());
            return tab.With(picture, button);

            static SeasonIcon.Style Style(Bool winter, Sprite sprite) =>
                new() { key = winter, setting = new() { image = sprite } };

            // The box serves as a ruler: it is laid out with the wanted size, position and scale,
            // and its rectangle is read into the style. It is not added to the tab. The scale must
            // be set before the reading; 100 units at scale 3 show as 300.
            static VisualStateRectTransformNavigation.Style At(NavigationType key, float x)
            {
                var place = Box().Size(100, 100).Pin(Align.Center, x, 300).Rectangle;
                place.LocalScale = new(3, 3, 1);
                return new() { key = key, setting = new() { rectData = RectTransformData.Of(place) } };
            }
        }

        public override void OnScreenLoading() => Show();

        void Turn()
        {
            isWinter = !isWinter;
            Show();
        }

        /// <summary>
        /// Derives both states from isWinter, so look and place can't drift apart. False gives the
        /// blossom at -200, and true gives the ice at 200.
        /// </summary>
        void Show()
        {
            Icon.SetState(isWinter.AsState());
            Place.SetState(isWinter ? NavigationType.New : NavigationType.Old);
        }
    }

    sealed class SeasonIcon : VisualStateIcon<Bool>;

    /// <summary>Waters three beds one after the other. The spinner turns while any of them is being watered.</summary>
    sealed class Watering : UIScreen<EmptyIntent>
    {
        readonly ProcessesQueue queue = new(timeout: 0.3f);
        readonly ProcessesHolderIndicator wateringInProgress = new();

        public TextLabel[] Beds = new TextLabel[3];
        public SceneObject Wheel = null!;

        public static SceneObject Build()
        {
            var tab = Box("Watering").Fill().Add(out Watering watering);
            var beds = Column(
                Title("First bed").Get(out watering.Beds[0]),
                Title("Second bed").Get(out watering.Beds[1]),
                Title("Third bed").Get(out watering.Beds[2]),
                Box("Place").Size(96, 96).With(Spinner().Hidden().Get(out watering.Wheel)));
            var button = MainButton("Water").Pin(Align.Center, 0, -400).OnClick(watering, static w => w.Start());
            return tab.With(beds.AsColumn(spacing: 60).Pin(Align.Center, 0, 200), button);
        }

        /// <summary>
        /// The wheel is built hidden, which matches a holder with no process yet; from then on it
        /// follows Active at each change.
        /// </summary>
        protected override void OnCreated() =>
            wateringInProgress.OnChangeObserved += () => Wheel.SetActive(wateringInProgress.Active);

        void Start()
        {
            // Each pass of foreach has its own bed variable, so a closure that the queue runs
            // later still waters the right bed. A captured for index would have moved past the end
            // by then.
            foreach (var bed in Beds) queue.Push(() => Water(bed));
        }

        /// <summary>
        /// Returns while the bed is still being watered, and the returned process tells the queue
        /// how long that lasts. The same process comes from wateringInProgress, so it also keeps
        /// the wheel turning.
        /// </summary>
        ProcessIndicator Water(TextLabel bed)
        {
            var process = wateringInProgress.ActivateNewProcess();
            bed.FaceColor = Gold;
            TaskExtensions.RunTask(End);
            return process;

            async Task End()
            {
                await Time.Delay(800);
                bed.FaceColor = Leaf;
                // Ends the process for the queue and the wheel alike, so any new way out of End
                // has to pass through here. The colour is set first, so the bed is green before
                // the next one can start.
                process.Dispose();
            }
        }
    }
}
