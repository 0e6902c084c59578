/*
 * Opens classic games with a chosen number of rotation tokens and lets the scripts rotate and
 * place figures. WithToken, WithoutToken and Tokens share Open, which switches rotation on, sets
 * the token amount and only then opens the game. Tokens also calls the token view directly, in
 * time with its script, while Award builds its own page around the award animator without a game.
 */
using Zorvane.Scripts.UI;
using static Zorvane.Scripts.Look;

namespace Zorvane.Gallery.Scenes;

/// <summary>Figures that can be rotated before they are placed.</summary>
static class RotateScenes
{
    /// <summary>The player has two rotation tokens, so none has to be bought.</summary>
    [Demo("rotate", Script = """
        wait 3; picture; click Rotate; wait 0.1; picture opens; wait 0.5; picture on
        press Slot1; wait 0.08; picture pressed; release
        wait 0.06; picture a; wait 0.06; picture b; wait 0.06; picture c; wait 0.5; picture turned
        drag Slot1 300,500; wait 1; picture placed; click Check; wait 0.5; picture off
        """)]
    static void WithToken() => Open(tokens: 2);

    /// <summary>
    /// With zero tokens the same click on Rotate has to buy one first, so this script takes a
    /// picture of the purchase before rotation is on.
    /// </summary>
    [Demo("rotate/buy", Script = "wait 3; picture; click Rotate; wait 0.15; picture bought; wait 1; picture on")]
    static void WithoutToken() => Open(tokens: 0);

    /// <summary>
    /// Animations of the tokens that pay for rotations: they move to the figures, one more is refused, and all return.
    /// </summary>
    [Demo("rotate/tokens", Script = """
        wait 2; click Rotate; wait 1.12; picture; wait 0.1; picture; wait 0.5; picture there; wait 0.5; picture none
        wait 0.92; picture back; wait 1; picture end
        """)]
    static async Task Tokens()
    {
        // The three tokens let the loops below put one on each slot. The delays run alongside the
        // script, so changing one of them shifts what its pictures show.
        Open(tokens: 3);
        await Time.Delay(3000);

        // The token view belongs to the opened game, so the search waits until the delay above is
        // over.
        var states = Scene.Find<RotateTokenStates>()!;
        for (var slot = 0; slot < states.tokens.Count; slot++) states.PlaceTokenShapeBank(slot);
        await Time.Delay(1000);

        // Slot 0 already holds a token here, placed by the loop above, and the refusal is played
        // on top of that state.
        states.CantUseToken(0);
        await Time.Delay(1000);

        for (var slot = 0; slot < states.tokens.Count; slot++) states.ReturnToken(slot);
    }

    /// <summary>The player has one token and is awarded two more.</summary>
    [Demo("rotate/award", Script = """
        wait 0.7; picture; wait 0.7; picture first; wait 1; picture second; wait 1.5; picture goes
        """)]
    static SceneObject Award()
    {
        // The animator is added first because the elements below are stored straight into its
        // fields. All of them must be set before TokenAwarded runs.
        var page = Page("Award").Add(out TokensRewardingAnimator award);
        page.With(
            Art(Tiles.Coin).Size(300, 300).Pin(Align.Center, 0, 300).Get(out award.gemMedalContainer),
            Box("Shadow").Pin(Align.Center).Get(out award.shadowContainer),
            Box("Middle").Pin(Align.Center, 60, 0).Get(out award.middle),
            Title("1", Huge).Pin(Align.Center).Hidden().Get(out award.textContainer),
            Row(Place(), Place(), Place()).Pin(Align.Bottom, 0, 400).Get(out award.tokensBaseTransform));

        // The three places are found by name, so renaming the box in Place would leave this array
        // empty.
        award.animators = page.GetAllInChildren<Animator>().Where(static a => a.Name == "Place").ToArray();
        // One owned token and two awarded ones add up to three, the number of places in the row.
        award.userAmount = 1;
        award.rewardsGiven = 2;
        // The call is delayed by 0.1 seconds, so the page has already been returned when the award
        // starts.
        Tweens.After(award, 0.1f, () => award.TokenAwarded());
        return page;

        static SceneObject Place()
        {
            // The clips below address this element by the name "Token", so both names have to stay
            // the same. Its alpha is 0, which hides it until one of the clips raises the value to
            // 1.
            var token = Token(Icons.Rotate, 100).Named("Token").Pin(Align.Center).Add(out CanvasGroup group);
            group.Alpha = 0;

            var placed = new Clip("Placed", 0.2f).Alpha("Token", new ClipKey(0.2f, 1));
            // The token becomes opaque within the first 0.1 seconds while it shrinks from double
            // to normal size over 0.4 seconds.
            var awarded = new Clip("Award", 0.4f)
                .Alpha("Token", new ClipKey(0.1f, 1))
                .Scale("Token", new(0, 2), new(0.4f, 1));

            var place = Box("Place").Size(120, 120).Add(out Animator animator).With(Ring().Fill(), token);
            // Neither "Placed" nor "Award" has a way out, so a place reacts to the first trigger
            // and then stays in that state.
            animator.Graph = new AnimatorGraph("Empty")
                .Trigger("Placed")
                .Trigger("Award")
                .State("Empty")
                .State("Placed", placed)
                .State("Award", awarded)
                .Go("Empty", "Placed", When.Trigger("Placed"))
                .Go("Empty", "Award", When.Trigger("Award"));
            return place;
        }
    }

    static void Open(int tokens)
    {
        DebugOptions.RotatesEnabled.Value = true;
        SingleInstance<EconomyManager>.Instance!.DebugSetAmount<RotatePowerUpData>(tokens);
        // The bottom row lacks three cells. A quarter turn gives the first figure a side of three
        // cells, as wide as that gap.
        PreparedGame.OpenClassic(score: 0, """
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            ######...
            """, "10\n10\n11", "111", "1\n1\n1\n1\n1");
    }
}
