/*
 * Builds the animated parts of the rotate button: the animator graph, and for each slot a token,
 * its path and an icon. The bools view_enabled and has_tokens move the graph between the resting
 * states Buy, Ready and On, while the triggers interrupt any state with a short clip that then
 * leads to On or Ready. BuildInto fills the token and icon lists in slot order, and Init later
 * relies on that order when it moves bankLayer over the bank and pairs each token with a figure
 * controller.
 */
using static Zorvane.Scripts.Look;
using CorvantisUILine = Zorvane.Scripts.UI.BundleObject.CorvantisUILine;

namespace Zorvane.Scripts.UI;

public sealed partial class RotateTokenStates
{
    /// <summary>
    /// Init and the rotation controller use token and icon indices to index the figure controllers,
    /// so the bank needs at least this many. TravelSeconds also shrinks with the index and would
    /// reach 0 at index 5.
    /// </summary>
    const int SlotCount = 3;
    const string ViewEnabled = "view_enabled";
    const string HasTokens = "has_tokens";
    const string TokensPurchased = "tokens_purchased";
    const string ContinueWithPowerUp = "continue_with_power_up";
    const string NoTokensWannaMove = "no_tokens_wanna_move";
    const string PurchaseDone = "purchase_done";
    const string PurchaseAdsDone = "purchase_ads_done";
    const string Buy = "Buy";
    const string Ready = "Ready";
    /// <summary>
    /// On does not test has_tokens. If the last token goes during rotation mode, the button stays
    /// here until view_enabled turns false, then passes through Ready to Buy.
    /// </summary>
    const string On = "On";
    const string Highlight = "Highlight";
    const string Refuse = "Refuse";
    const string Receive = "Receive";
    const string ReceiveAfterAd = "ReceiveAfterAd";

    static readonly Clip vanish = new Clip("TokenVanishes", 0.25f)
        .Scale("", new(0.1f, 1.2f), new(0.25f, 0, Ease.InQuad));

    static readonly Clip offer = new Clip("Offer", 0.5f)
        .Alpha("", new(0, 0), new(0.15f, 1))
        .Turn("", new(0, 180), new(0.5f, 0, Ease.OutCubic));

    /// <summary>
    /// Swings the count by 18, -14 and 8 degrees and ends at 0, so that it is upright again when On
    /// follows.
    /// </summary>
    static readonly Clip refuse = new Clip(Refuse, 0.4f)
        .Turn("Count", new(0.08f, 18), new(0.18f, -14), new(0.28f, 8), new(0.4f, 0));

    /// <summary>The button's states, which show either the price or the number of tokens.</summary>
    static readonly AnimatorGraph graph = new AnimatorGraph(Buy)
        .Bool(ViewEnabled)
        .Bool(HasTokens)
        .Int(TokensPurchased)
        .Trigger(ContinueWithPowerUp)
        .Trigger(NoTokensWannaMove)
        .Trigger(PurchaseDone)
        .Trigger(PurchaseAdsDone)
        .State(Buy, Show(Buy, price: 1, count: 0))
        .State(Ready, Show(Ready, price: 0, count: 1))
        .State(On, Show(On, price: 0, count: 1))
        .State(Highlight, Pop(Highlight, 1.25f))
        .State(Receive, Pop(Receive, 1.4f))
        .State(ReceiveAfterAd, Pop(ReceiveAfterAd, 1.4f))
        .State(Refuse, refuse)
        .Go(AnimatorGraph.Any, Highlight, When.Trigger(ContinueWithPowerUp))
        .Go(AnimatorGraph.Any, Refuse, When.Trigger(NoTokensWannaMove))
        .Go(AnimatorGraph.Any, Receive, When.Trigger(PurchaseDone))
        .Go(AnimatorGraph.Any, ReceiveAfterAd, When.Trigger(PurchaseAdsDone))
        .Go(Highlight, On)
        .Go(Refuse, On)
        .Go(Receive, Ready)
        .Go(ReceiveAfterAd, Ready)
        .Go(Buy, On, When.Is(ViewEnabled))
        .Go(Ready, On, When.Is(ViewEnabled))
        .Go(On, Ready, When.Is(ViewEnabled, false))
        .Go(Buy, Ready, When.Is(HasTokens))
        .Go(Ready, Buy, When.Is(HasTokens, false));

    /// <summary>
    /// For every slot, adds a token, the path it moves along, and the icon shown next to the figure in rotation mode.
    /// </summary>
    internal void BuildInto(SceneObject root)
    {
        root.Add(out tokenAnimations);
        tokenAnimations.Graph = graph;

        // Child of root, not of bankLayer: Init moves bankLayer to the bank, and this end of the
        // paths has to stay at the button.
        var socket = Box("Socket").Size(0, 0).Pin(Align.Top);
        var corner = Box("Corner").Size(0, 0).Pin(Align.BottomLeft, 48, 0);
        bankLayer = Box("OnBank").With(corner);
        for (var i = 0; i < SlotCount; i++)
        {
            // Centre of the slot as a fraction of the layer's width: 1/6, 1/2 and 5/6 for three
            // slots.
            var slotCentre = (i + 0.5f) / SlotCount;
            var end = Box($"End{i + 1}").Size(0, 0);
            SetAnchor(end, slotCentre, 0);

            var path = CorvantisUILine.Build(Hollow, thickness: 12).Get(out CorvantisUILine line);
            // The order sets the direction of the factor: 0 is the figure's end and 1 the socket,
            // as AtFigure and InSocket expect. The corner lies between them, so the path bends
            // there.
            line.controlPoints = [end.Rectangle, corner.Rectangle, socket.Rectangle];
            line.bevelSize = 60;
            // The token starts hidden, so its line must too. TokenUIFollow enables the line along
            // with the token.
            line.Enabled = false;

            var token = BuildToken(line).Get(out TokenUIFollow follow);
            var icon = BuildIcon(slotCentre);
            bankLayer.With(end, path, token, icon);
            tokens.Add(follow);
            spinningTokens.Add(icon);
        }

        root.With(socket, bankLayer);
    }

    /// <summary>Builds a token that moves along the given line.</summary>
    static SceneObject BuildToken(CorvantisUILine line)
    {
        var token = Token(Icons.Rotate).Hidden().Add(out TokenUIFollow follow);
        follow.UILine = line;
        follow.TargetRectTransform = token.Rectangle;

        // Must sit on the same object as the follow component, because Init looks it up from there
        // to set each slot's undoToken.
        token.Add(out FigureControllerRotateToken figureToken).Add(out figureToken.player);
        figureToken.lineFollow = follow;
        figureToken.selfDestroyClip = vanish;
        return token;
    }

    /// <summary>Builds the icon that is shown next to a figure in rotation mode.</summary>
    static SceneObject BuildIcon(float slotCentre)
    {
        var icon = Art(Icons.Rotate, "CanTurn").Tinted(Leaf).Size(52, 52).Hidden();
        SetAnchor(icon, slotCentre, 1);
        icon.Rectangle.AnchoredPosition = new(96, -36);

        icon.Add(out CanvasGroup _).Add(out ClipPlayer player);
        player.PlayOnEnable = offer;
        return icon;
    }

    static void SetAnchor(SceneObject o, float x, float y)
    {
        // Equal minimum and maximum anchors make a point, so the object keeps its own size and
        // only its position follows the parent's size.
        o.Rectangle.AnchorMin = new(x, y);
        o.Rectangle.AnchorMax = new(x, y);
    }

    static Clip Show(string name, float price, float count) => new Clip(name, 0.15f)
        .Alpha("Price", new ClipKey(0.15f, price))
        .Alpha("Count", new ClipKey(0.15f, count));

    /// <summary>
    /// The count is fully visible at 0.1 s, before its scale peaks at 0.12 s, so the pop is seen
    /// even when coming from Buy. It ends with the same alphas as Ready and On, at scale 1, so the
    /// next state starts without a jump.
    /// </summary>
    static Clip Pop(string name, float size) => new Clip(name, 0.35f)
        .Alpha("Price", new ClipKey(0.1f, 0))
        .Alpha("Count", new ClipKey(0.1f, 1))
        .Scale("Count", new(0.12f, size), new(0.35f, 1, Ease.InOutQuad));
}
