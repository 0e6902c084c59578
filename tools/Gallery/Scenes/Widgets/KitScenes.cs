/*
 * Builds four demo pages, for controls, counting labels, touch input and a popup, with a script on
 * each that drives it and takes pictures. A builder adds its component first and then passes that
 * component's fields as out targets while it creates labels and buttons, so the component ends up
 * holding what it must update. Clicks and swipes then reach the component through static handlers
 * that receive it as an argument, and it writes its new state back to those labels. Work that
 * needs the fields filled waits for OnFirstFrame.
 */
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Controls and widgets of the UI kit in use.</summary>
static class KitScenes
{
    /// <summary>
    /// The trace can be used inside the column because C# evaluates the receiver of With, including
    /// Add(out trace), before its arguments. The Lock switch is not among the controls that
    /// ControlTrace.Lock disables, so the script can use it again to unlock them.
    /// </summary>
    [Demo("kit/controls", Script = """
        picture; press Play; wait 0.1; picture pressed
        move 540,1700; wait 0.2; picture slid-off; move Play; wait 0.1; picture back
        release; wait 0.3; picture released; click Lock; wait 0.5; picture locked
        click Play; click Sounds; click Lock; wait 0.5; picture unlocked
        click Sounds; wait 0.2; picture turned
        """)]
    static SceneObject Controls() => Page("Controls").Add(out ControlTrace trace).With(Column(
        Title("Controls"),
        MainButton("Play").Get(out trace.Button),
        Row(
            Text("Sounds"),
            Switch("Sounds").Get(out trace.Toggle),
            Text("Lock"),
            Switch("Lock").OnSwitch(trace, static (t, on) => t.Lock(on))),
        Row(Ring().Get(out trace.Ring), Text("0 presses").Get(out trace.Count)),
        Paragraph("").Width(900).Get(out trace.Calls)));

    /// <summary>
    /// Earn passes a negative price, so one method serves both directions. From 100 coins, Earn
    /// gives 100 + 1250 = 1350 and a total of 1,001,350; Pay then gives 1320 and 1,001,320.
    /// </summary>
    [Demo("kit/numbers", Script = """
        picture; click Earn; wait 0.1; picture counting; wait 0.3; picture earned
        wait 1; picture rest; click Pay; wait 0.4; picture paid
        """)]
    static SceneObject Numbers() => Page("Numbers").Add(out Purse purse).With(Column(
        Pill(Tiles.Coin, "0").Counting(showsGain: true).Get(out purse.Coins),
        Title("0", Huge).Counting().Get(out purse.Total),
        Row(
            QuietButton("Pay").OnClick(purse, static p => p.Pay(30)),
            MainButton("Earn").OnClick(purse, static p => p.Pay(-1250))))
        .AsColumn(spacing: 90));

    sealed class Purse : Component
    {
        public CorvantisValueLabel? Coins;
        public CorvantisValueLabel? Total;

        long coins = 100;

        /// <summary>
        /// Puts the opening 100 in place without counting up to it. Total is left alone here and
        /// keeps its built text "0" until the first Pay.
        /// </summary>
        protected override void OnFirstFrame() => Coins!.SetValue(coins, animate: false);

        public void Pay(long price)
        {
            coins -= price;
            Coins!.SetValue(coins, animate: true);
            Total!.SetValue(1_000_000 + coins, animate: true);
        }
    }

    [Demo("kit/touch", Script = """
        picture; drag 800,1500 300,1520; wait 0.3; picture swiped
        drag 300,1500 800,1520; drag 300,1500 800,1520; wait 0.3; picture back
        click 640,640; wait 0.3; picture stars
        drag 540,640 800,640; wait 0.3; picture more-stars; click 540,830; wait 0.1; picture link
        """)]
    static SceneObject Touch()
    {
        var page = Page("Touch").Add(out Pages pages).Add(out SwipeComponent swipe);
        // A swipe type other than left falls into the second branch and goes one page back.
        swipe.onSwipe.Wire(pages, static (p, way) => p.Turn(way is SwipeComponent.SwipeType.left ? 1 : -1));

        var terms = Paragraph("Read <color=#1F7F70><link=https://example.com/terms>the terms</link></color> first.")
            .Width(800)
            .WithLinks();
        var column = Column(
            Title("Page 1").Get(out pages.Heading),
            Dots().Get(out pages.Dots),
            Stars(),
            terms,
            Note("").Get(out pages.Opened));
        return page.With(column.AsColumn(spacing: 60).Pin(Align.Top, 0, 400));
    }

    [Demo("kit/tap-to-close", Script = """
        picture; click Rules; wait 0.3; picture open; drag 540,400 540,700; wait 0.3; picture still-open
        click 540,400; wait 0.3; picture closed
        """)]
    static SceneObject TapToClose()
    {
        var popup = Popup("Popup").Hidden().Add(out TapScreen screen).Add(out ClosePopupOnTapBehaviour _).With(
            Title("Rules"), Paragraph("Tap anywhere to go on.").Width(600));
        return Page("Tap").With(MainButton("Rules").OnClick(screen, static s => s.Object.SetActive(true)), popup);
    }

    /// <summary>
    /// Hides the popup instead of destroying it, so the Rules button, which holds this screen, can
    /// show the same object again.
    /// </summary>
    sealed class TapScreen : UIScreenWithoutIntent
    {
        public override void OnAndroidBackPressed() => Object.SetActive(false);
    }

    /// <summary>Four pages to swipe through. Clicked links are displayed instead of opened.</summary>
    sealed class Pages : Component
    {
        const int Count = 4;

        public TextLabel? Heading;
        public TextLabel? Opened;
        public DottedScrollbar? Dots;

        /// <summary>
        /// Counts from zero, which agrees with the "Page 1" heading that Touch builds; Turn adds
        /// one for display.
        /// </summary>
        int page;

        protected override void OnFirstFrame()
        {
            Dots!.Initialize(Count);
            WebLinks.OverrideHandler = link =>
            {
                Opened!.Text = link.AbsoluteUri;
                return true;
            };
        }

        public void Turn(int by)
        {
            // Adding Count keeps the dividend from going negative, since % in C# keeps its sign.
            // From page 0 a step of -1 gives (0 - 1 + 4) % 4 = 3, the last page, and from page 3 a
            // step of 1 gives 0. This holds for steps down to -Count.
            page = (page + by + Count) % Count;
            Heading!.Text = $"Page {page + 1}";
            Dots!.EnableElement(page);
        }
    }

    /// <summary>Displays the events that the controls raise.</summary>
    sealed class ControlTrace : Component
    {
        public CorvantisButton? Button;
        public CorvantisToggle? Toggle;
        public CircleProgressbar? Ring;
        public TextLabel? Calls;
        public TextLabel? Count;

        int presses;

        protected override void OnFirstFrame()
        {
            // Subscribes here because the builder fills Button and Toggle only after this
            // component has been added.
            Button!.onPointerDown += () => Note("down");
            Button.onPointerUp += () => Note("up");
            Button.onFingerMoveOutWhilePressed += isOut => Note(isOut ? "slid off" : "came back");
            Button.onSetInteractable += on => Note(on ? "button on" : "button off");
            Button.Clicked.Add(OnClick);

            Toggle!.onSetInteractable += on => Note(on ? "toggle on" : "toggle off");
            Toggle.Changed.Add(on => Note(on ? "turned on" : "turned off"));
        }

        public void Lock(bool locked)
        {
            Toggle!.Interactable = !locked;
            Button!.Interactable = !locked;
        }

        void OnClick()
        {
            Note("clicked");
            presses++;
            Count!.Text = $"{presses} presses";
            // The 4f forces a float division, so the first press gives 0.25 and the fourth fills
            // the ring; an integer 4 would leave it at 0 until then. A fifth press passes 1.25.
            Ring!.Progress = presses / 4f;
        }

        void Note(string call) => Calls!.Text += call + ", ";
    }
}
