/*
 * Opens a prepared classic game with turning switched on, once with tokens in stock and once with
 * none, where the script pictures a purchase. Both scenes differ only in the number given to Open,
 * which sets the option and the amount before the game opens.
 */
namespace Zorvane.Gallery.Scenes;

/// <summary>Figures that the player turns before he places them.</summary>
static class RotateScenes
{
    /// <summary>Two tokens are left; the other way to begin is to buy one.</summary>
    [Demo("rotate", Script = """
        wait 3; picture; click Rotate; wait 0.1; picture opens; wait 0.5; picture on
        press Slot1; wait 0.08; picture pressed; release; wait 0.06; picture a; wait 0.06; picture b; wait 0.06; picture c; wait 0.5; picture turned
        drag Slot1 300,500; wait 1; picture placed; click Check; wait 0.5; picture off
        """)]
    static void WithToken() => Open(tokens: 2);

    [Demo("rotate/buy", Script = "wait 3; picture; click Rotate; wait 0.15; picture bought; wait 1; picture on")]
    static void WithoutToken() => Open(tokens: 0);

    static void Open(int tokens)
    {
        DebugOptions.RotatesEnabled.Value = true;
        SingleInstance<EconomyManager>.Instance!.DebugSetAmount<RotatePowerUpData>(tokens);
        // The Replace changes the one row of nine # into ######..., so the bottom row keeps three
        // open cells at its right end. The figures are written as rows of digits separated by line
        // breaks.
        PreparedGame.OpenClassic(0, """
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            .........
            #########
            """.Replace("#########", "######..."), "10\n10\n11", "111", "1\n1\n1\n1\n1");
    }
}
