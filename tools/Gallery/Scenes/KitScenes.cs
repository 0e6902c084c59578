/*
 * Puts buttons, switches, a progress ring and counting labels on pages where a script can operate
 * them. Each page adds a component, ControlTrace or Purse, whose fields receive the controls while
 * the page is built. On the first frame the component connects or fills them, and later clicks
 * change what they show.
 */
using Corvantis.UI;
using Zorvane.Engine;
using Zorvane.Scripts;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>The controls and widgets of the UI kit at work.</summary>
static class KitScenes
{
    /// <summary>
    /// Play and Sounds are also clicked while locked, so the pictures show whether a locked control
    /// reacts.
    /// </summary>
    [Demo("kit/controls", Script = """
        picture; press Play; wait 0.1; picture pressed; move 540,1700; wait 0.2; picture slid-off; move Play; wait 0.1; picture back; release
        wait 0.3; picture released; click Lock; wait 0.5; picture locked; click Play; click Sounds; click Lock; wait 0.5; picture unlocked
        click Sounds; wait 0.2; picture turned
        """)]
    static SceneObject Controls() => Page("Controls").Add(out ControlTrace trace).With(Column(
        Title("Controls"),
        MainButton("Play").Get(out trace.Button),
        Row(Text("Sounds"), Switch("Sounds").Get(out trace.Toggle), Text("Lock"), Switch("Lock").OnSwitch(trace, static (t, on) => t.Lock(on))),
        Row(Ring().Get(out trace.Ring), Text("0 presses").Get(out trace.Count)),
        Paragraph("").Width(900).Get(out trace.Calls)));

    [Demo("kit/numbers", Script = """
        picture; click Earn; wait 0.1; picture counting; wait 0.3; picture earned; wait 1; picture rest; click Pay; wait 0.4; picture paid
        """)]
    static SceneObject Numbers() => Page("Numbers").Add(out Purse purse).With(Column(
        Pill(Tiles.Coin, "0").Counting(showsGain: true).Get(out purse.Coins),
        Title("0", Huge).Counting().Get(out purse.Total),
        Row(QuietButton("Pay").OnClick(purse, static p => p.Pay(30)), MainButton("Earn").OnClick(purse, static p => p.Pay(-1250))))
        .AsColumn(spacing: 90));

    /// <summary>
    /// Keeps the amount behind both labels, which are only told the new value.
    /// </summary>
    sealed class Purse : Component
    {
        public CorvantisValueLabel? Coins, Total;

        long coins = 100;

        /// <summary>
        /// Sets the starting amount without counting up to it. The total keeps its initial text
        /// until the first payment.
        /// </summary>
        protected override void OnFirstFrame() => Coins!.SetValue(coins, animate: false);

        /// <summary>
        /// A negative price earns coins. Earn passes -1250, which turns 100 into 1350 and the total
        /// into 1,001,350; Pay then leaves 1320.
        /// </summary>
        public void Pay(long price)
        {
            coins -= price;
            Coins!.SetValue(coins, animate: true);
            Total!.SetValue(1_000_000 + coins, animate: true);
        }
    }

    /// <summary>Writes down what the controls tell.</summary>
    sealed class ControlTrace : Component
    {
        public CorvantisButton? Button;
        public CorvantisToggle? Toggle;
        public CircleProgressbar? Ring;
        public TextLabel? Calls, Count;

        int presses;

        /// <summary>
        /// The handlers are connected here because the fields are still empty when the component is
        /// added to the page.
        /// </summary>
        protected override void OnFirstFrame()
        {
            Button!.onPointerDown += () => Note("down");
            Button.onPointerUp += () => Note("up");
            Button.onFingerMoveOutWhilePressed += isOut => Note(isOut ? "slid off" : "came back");
            Button.onSetInteractable += on => Note(on ? "button on" : "button off");
            Button.Clicked.Add(OnClick);
            Toggle!.onSetInteractable += on => Note(on ? "toggle on" : "toggle off");
            Toggle.Changed.Add(on => Note(on ? "turned on" : "turned off"));
        }

        /// <summary>
        /// The toggle is set before the button, as the assignment runs from right to left. The Lock
        /// switch itself stays usable, so the controls can be unlocked again.
        /// </summary>
        public void Lock(bool locked) => Button!.Interactable = Toggle!.Interactable = !locked;

        void OnClick()
        {
            Note("clicked");
            Count!.Text = $"{++presses} presses";
            // Each press adds a quarter, so the ring reaches 1 at the fourth press.
            Ring!.Progress = presses / 4f;
        }

        /// <summary>
        /// Appends to the text, so the calls stay readable in the order they came.
        /// </summary>
        void Note(string call) => Calls!.Text += call + ", ";
    }
}
