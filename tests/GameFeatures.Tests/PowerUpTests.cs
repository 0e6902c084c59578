/*
 * Plays the game through simulated pointer input and simulated time, and checks how power-ups are
 * selected, dragged, used, bought, configured and saved. A typical test opens a game, fills some
 * cells, feeds pointer events, lets Host.Run or Host.Frame process them, and then compares tile
 * counts and charges. The helpers at the top hold no state and look up the running game at each
 * call, so they keep working after Restart. Config overrides and container replacements have to
 * come before the step that opens the game, because Open starts the program itself if nothing has
 * done so.
 */
using System.Numerics;

namespace Zorvane.Game.Tests;

public sealed class PowerUpTests : GameTest
{
    /// <summary>
    /// These properties are evaluated at each access, so a test that restarts or opens another game
    /// reads the new one instead of a stale reference.
    /// </summary>
    static GameControllerVexo Game => Player.Game;
    static EconomyManager Economy => SingleInstance<EconomyManager>.Instance!;
    static FieldController Board => Game.FieldController;

    /// <summary>
    /// Starts the program only if no navigation exists in the scene. A test can therefore call
    /// Program.Start first, with its own setup, and Open then just presses Play. The two seconds
    /// let the game screen open before pointer input follows.
    /// </summary>
    void Open()
    {
        if (Scene.Find<ZorvaneNavigation>() is null) Program.Start();
        Player.Click("Play");
        Host.Run(2);
    }

    static Rectangle ButtonOf(PowerUpType type) => Scene.Find<PowerupButtonsContainer>()!.GetButton(type).Rectangle;

    /// <summary>
    /// The button's type and the inventory's type differ, so PowerupTypeWrapper.All serves as the
    /// map between them. Single throws if no entry, or more than one, has the given UI type.
    /// </summary>
    static long Charges(PowerUpType type)
    {
        var powerUp = PowerupTypeWrapper.All.Single(powerUp => powerUp.UiType == type);
        return Economy.GetItemAmount(powerUp.InventoryType);
    }

    static int CountTiles() => Board.Sockets.Count(static cell => cell.IsOccupied);

    /// <summary>
    /// Time runs between press and release, so the game sees them in separate frames as a click.
    /// The wait afterwards lets the reaction happen before the caller goes on.
    /// </summary>
    void Click(Vector2 at, double wait = 0.4)
    {
        InputFeed.Move(at);
        InputFeed.Press();
        Host.Run(0.1);
        InputFeed.Release();
        Host.Run(wait);
    }

    void Click(PowerUpType type) => Click(Pixel.Of(ButtonOf(type)));
    /// <summary>
    /// Waits longer than a click on a button, so that tiles have been placed or cleared by the time
    /// a test counts them.
    /// </summary>
    void Tap(Coord cell) => Click(Pixel.Of(Game.TilesGrid.GetGlobalByCoords(cell)), wait: 2);

    /// <summary>Fills cells with plain tiles.</summary>
    static void Fill(params IEnumerable<Coord> cells)
    {
        foreach (var cell in cells) Board.SpawnTile(cell, new SimpleTileData());
        Board.PlayStartAnimation();
    }

    /// <summary>
    /// Counts x upwards from 0: Row(4, 8) yields (0,4) to (7,4), and nine cells cover the whole
    /// row. The ascending order matters where the result is compared with HighlightedCells.
    /// </summary>
    static IEnumerable<Coord> Row(int y, int cells) => Enumerable.Range(0, cells).Select(x => new Coord(x, y));

    /// <summary>Opens a game with eight tiles, which fill the middle row except for its last cell.</summary>
    void OpenWithEightTiles()
    {
        // Leaves (8,4) as the only gap in row 4, so one tile there completes the row, while an
        // arrow on that row removes all eight tiles.
        Open();
        Fill(Row(y: 4, cells: 8));
    }

    /// <summary>Presses the button of a power-up without charges, and confirms the purchase.</summary>
    void BuyArrows(double wait = 5)
    {
        // Works only while the player has no arrows: then the click opens the purchase view. With
        // a charge left, the click would select the power-up and the type check below would fail.
        Click(PowerUpType.Arrow);
        Host.Run(1);
        Assert.IsType<PowerupPurchaseView>(RunningGame.CurrentScreen).OnClickBuy();
        // The purchase goes on after OnClickBuy returns. The default of 5 seconds lets it finish,
        // and a shorter wait lets a test step in halfway.
        Host.Run(wait);
    }

    /// <summary>
    /// The last number of each case is the count of tiles left out of eight. A single tile at (8,4)
    /// makes nine, which are cleared as a full row, so 0 remain; at (8,0) it just adds up to 9. An
    /// arrow on row 4 removes all eight, and a cannon on column 3 removes only (3,4), which leaves
    /// 7.
    /// </summary>
    [Theory]
    [InlineData(PowerUpType.SingleTile, 8, 4, 0)]   // completes the row
    [InlineData(PowerUpType.SingleTile, 8, 0, 9)]
    [InlineData(PowerUpType.Arrow, 3, 4, 0)]        // clears the row
    [InlineData(PowerUpType.Cannon, 3, 0, 7)]       // clears a column, which contains one tile
    public void Tapping_a_cell_uses_one_charge_of_the_selected_power_up(PowerUpType type, int x, int y, int tilesLeft)
    {
        OpenWithEightTiles();

        Click(type);
        Tap(new(x, y));
        Assert.Equal(tilesLeft, CountTiles());
        // The player starts with three charges, so one use leaves two.
        Assert.Equal(2, Charges(type));
        // Using a power-up does not count as a move.
        Assert.Equal(0, Game.GetState()!.Moves);
        Assert.True(ZorvaneNavigation.Instance!.InputEnabled);

        // The second round of checks reads what was saved: both the changed board and the spent
        // charge must survive a restart.
        Restart();
        Open();
        Assert.Equal(tilesLeft, CountTiles());
        Assert.Equal(2, Charges(type));
        AssertNothingFailed();
    }

    /// <summary>The journey has a payload entry of its own, so the subtype stays empty.</summary>
    [Fact]
    public void A_power_up_used_in_a_journey_is_logged_with_its_activation_but_no_subtype()
    {
        Program.Start();
        // The journey has to be prepared before a level is opened in journey mode.
        Finish(PreparedJourney.Prepare(won: 1, seen: 1));
        RunningGame.OpenLevel("Heart", GameLogic.GameMode.Journey);
        Host.Run(3);

        Click(PowerUpType.Arrow);
        Tap(new(4, 4));

        // The value -1 picks the transaction that spends a charge, as opposed to one that grants
        // some. Single also fails if the use is logged twice.
        var use = Assert.Single(Events, static e => e.Name == "Item_Transaction" && e.Event.ArgumentValue == "-1");
        Assert.Equal("in_game", use.Payload["type"]);
        Assert.Null(use.Payload["subtype"]);
        Assert.NotNull(use.Payload["event_id"]);
        Assert.Equal("click", use.Payload["activation_type"]);
    }

    [Fact]
    public void Cancelled_power_ups_use_no_charge()
    {
        OpenWithEightTiles();

        Click(PowerUpType.Arrow);
        Click(PowerUpType.Arrow);   // deselects it
        AssertNothingUsed();

        Click(PowerUpType.SingleTile);
        // Row 4 is filled from x 0 to 7, so a single tile cannot be placed at (0,4) and the charge
        // is kept.
        Tap(new(0, 4));   // an occupied cell
        AssertNothingUsed();

        Click(PowerUpType.SingleTile);
        Click(PowerUpType.Arrow);   // switches to another power-up
        Click(new Vector2(5, 700));   // outside the board
        AssertNothingUsed();

        // Besides tiles and charges, this checks that the game screen is still on top, so a
        // cancelled power-up must not have opened another screen such as the purchase view.
        void AssertNothingUsed()
        {
            Assert.Equal(8, CountTiles());
            Assert.Equal(3, Charges(PowerUpType.Arrow));
            Assert.Equal(3, Charges(PowerUpType.SingleTile));
            Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
            AssertNothingFailed();
        }
    }

    [Fact]
    public void A_power_up_is_not_used_if_the_window_loses_focus_while_it_is_dragged()
    {
        OpenWithEightTiles();
        InputFeed.Move(Pixel.Of(ButtonOf(PowerUpType.Arrow)));
        InputFeed.Press();
        Host.Run(0.1);
        // The arrow is held over row 4, which contains all eight tiles. If it were used by
        // mistake, the tile count would drop to 0 and reveal it.
        InputFeed.Move(Pixel.Of(Game.TilesGrid.GetGlobalByCoords(new(4, 4))));
        Host.Run(0.2);

        // Focus goes before the button is released, so the release falls into the unfocused time.
        // Focus then returns to show that the drag is not resumed either.
        Host.SetState(focused: false, paused: false);
        InputFeed.Release();
        Host.Run(1);
        Host.SetState(focused: true, paused: false);
        Host.Run(1);

        Assert.Equal(8, CountTiles());
        Assert.Equal(3, Charges(PowerUpType.Arrow));
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    [Fact]
    public void A_dragged_cannon_highlights_and_clears_the_nearest_column()
    {
        OpenWithEightTiles();

        DragNear<CannonSocketProvidingDraggableImage>(new(2, 4), PowerUpType.Cannon);
        // HighlightedCells sorts by x and then y, so column 2 is expected as (2,0) to (2,8).
        Assert.Equal(Enumerable.Range(0, 9).Select(static y => new Coord(2, y)), HighlightedCells());

        InputFeed.Release();
        Host.Run(2);
        // Only (2,4) of the eight tiles lies in column 2.
        Assert.Equal(7, CountTiles());
        Assert.Equal(2, Charges(PowerUpType.Cannon));
        Assert.Empty(HighlightedCells());
    }

    [Fact]
    public void A_dragged_arrow_highlights_and_clears_the_nearest_row()
    {
        OpenWithEightTiles();

        DragNear<ArrowSocketProvidingDraggableImage>(new(2, 4), PowerUpType.Arrow);
        // The highlight covers nine cells, including the empty (8,4), because the whole row is the
        // target and not just its tiles.
        Assert.Equal(Row(y: 4, cells: 9), HighlightedCells());

        InputFeed.Release();
        Host.Run(2);
        Assert.Equal(0, CountTiles());
        Assert.Equal(2, Charges(PowerUpType.Arrow));

        InputFeed.Press();   // on the board, but no power-up is active any more
        Host.Frame();
        Assert.Empty(HighlightedCells());
    }

    /// <summary>
    /// Sockets are sorted by x and then y so that tests can compare exact sequences, whatever order
    /// the board stores them in.
    /// </summary>
    static IEnumerable<Coord> HighlightedCells() =>
        Board.Sockets.Where(static cell => cell.IsHighlighted)
            .Select(static cell => cell.Coordinate)
            .OrderBy(static at => (at.X, at.Y));

    /// <summary>
    /// Drags a power-up from its button to a third of a cell left of the given one, and keeps holding it.
    /// </summary>
    void DragNear<TImage>(Coord cell, PowerUpType type) where TImage : BasePowerUpSocketProvidingDraggableImage
    {
        InputFeed.Move(Pixel.Of(ButtonOf(type)));
        InputFeed.Press();
        Host.Run(0.1);

        var target = Pixel.Of(Game.TilesGrid.GetGlobalByCoords(cell));
        var leftNeighbour = Pixel.Of(Game.TilesGrid.GetGlobalByCoords(cell - new Coord(1, 0)));
        // Stops 0.3 of the way to the left neighbour. For (2,4) that is x 1.7 in cell units, which
        // is off centre but still nearer to column 2 than to column 1, so the test depends on
        // rounding to the nearest cell.
        target = Vector2.Lerp(target, leftNeighbour, 0.3f);
        InputFeed.Move(target);
        // This frame must run before the image is looked up: the correction below measures how far
        // the image is from the target while the pointer is exactly on it. If the image is 50
        // pixels above, the pointer moves 50 pixels down.
        Host.Frame();

        // The image is shown above the pointer.
        InputFeed.Move(target + (target - Pixel.Of(Scene.Find<TImage>()!.Rectangle)));
        Host.Frame();
    }

    /// <summary>
    /// Stands in for the real banner and remembers the last call, so a test can ask whether the
    /// banner would be visible now.
    /// </summary>
    sealed class Banner : IBannerShowHelper
    {
        public bool IsShown { get; private set; }
        public bool CanShowBanner { get; set; }
        public void ShowBanner() => IsShown = true;
        public void HideBanner() => IsShown = false;
    }

    [Fact]
    public void Opening_a_screen_while_choosing_a_cell_hides_the_banner()
    {
        Banner banner = new();
        // The replacement has to be passed to Program.Start, before the game resolves the helper.
        // Open then finds the navigation and does not start the program again.
        Program.Start(container => container.Replace<IBannerShowHelper>().FromInstance(banner));
        Open();

        Click(PowerUpType.Arrow);
        ZorvaneNavigation.Instance!.Push<SettingsScreen>(animated: true);
        Host.Run(1);
        Assert.False(banner.IsShown);

        // Closing the settings must bring the banner back.
        PressEscape();
        Assert.True(banner.IsShown);
    }

    [Fact]
    public void A_hidden_power_up_bar_reappears_with_the_next_move()
    {
        Open();
        var bar = Scene.Find<PowerUpsContainerView>()!;
        bar.HidePowerUpButtons();
        Host.Run(1);
        Assert.False(bar.containerRoot.ActiveSelf);

        Assert.True(Player.Move());
        Host.Run(1);
        // Using a charge shows that the bar works again, not merely that it is visible. The cell
        // (8,8) has to be free after the move, since an occupied one would refuse the tile.
        Click(PowerUpType.SingleTile);
        Tap(new(8, 8));
        Assert.Equal(2, Charges(PowerUpType.SingleTile));
    }

    [Fact]
    public void Figures_return_to_the_size_that_leaves_room_for_the_bar()
    {
        Open();
        var figure = Game.figureControllers[0].Rectangle;
        var scale = figure.LocalScale;

        // The pointer only hovers over the figure, without a press, which is enough to change its
        // scale. Moving it to the corner must restore the exact scale from before.
        InputFeed.Move(Pixel.Of(figure));
        Host.Run(0.5);
        Assert.NotEqual(scale, figure.LocalScale);

        InputFeed.Move(new(1, 1));
        Host.Run(0.5);
        Assert.Equal(scale, figure.LocalScale);
    }

    [Fact]
    public void The_power_up_bar_is_beside_the_board_in_wide_windows_and_below_it_in_others()
    {
        Open();
        var button = ButtonOf(PowerUpType.Arrow);
        // Measured before any resize. The last step returns to 540 by 960 and expects this very
        // area again, so the earlier layouts must leave no offset or rotation behind.
        var below = button.WorldArea();

        Host.Resize(1280, 800);
        Host.Run(0.1);
        Assert.True(button.WorldArea().X + button.WorldArea().Width < Game.screen.Board.WorldArea().X);

        Host.Resize(540, 810);   // the bank shrinks to make room for the bar
        Host.Run(0.1);
        var bank = Game.gameScreenBottomContainer.Rectangle;
        // The button's far edge along Y comes before the bank starts, so the two do not overlap
        // even in the shorter window.
        Assert.True(button.WorldArea().Y + button.WorldArea().Height < bank.WorldArea().Y);

        Host.Resize(540, 960);
        Host.Run(0.1);
        Assert.Equal(below, button.WorldArea());
        Assert.Equal(0, button.RotationZ);
    }

    [Fact]
    public void Charges_received_during_a_game_appear_on_the_button()
    {
        Open();
        Economy.StoreReward(new PowerupDataArrow(2), purchaseSource: "gift");
        // Three charges from the start plus two received make 5. The counter must update while the
        // game is open.
        Assert.Equal("5", Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.Arrow).counter.Text);

        PressEscape();   // the button no longer exists
        // The same reward arrives once more after the button is gone, so nothing that updated its
        // counter may still rely on it.
        Economy.StoreReward(new PowerupDataArrow(2), purchaseSource: "gift");
        AssertNothingFailed();
    }

    [Fact]
    public void A_locked_power_up_cannot_be_selected()
    {
        Open();
        // Locks the button directly, without going through the config. The closed preview panel
        // then shows that the click selected nothing.
        new PowerupPurchasableCoins(Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.Arrow)).SetLocked();
        Click(PowerUpType.Arrow);
        Assert.False(Scene.Find<PowerUpPreviewPanel>()!.IsOpen);
    }

    [Fact]
    public void An_unknown_unlock_type_does_not_affect_the_other_power_up_settings()
    {
        var powerups = JSON.Deserialize<PowerupsConfig>("""
            { "power_ups": {
                "row_clear": { "purchase_amount": 3, "unlock_config": { "type": "dc_games", "amount": 5 } },
                "column_clear": { "purchase_amount": 2, "unlock_config": { "type": "moon_walks", "amount": 1 } } } }
            """)!.Powerups!;

        var row = powerups["row_clear"];
        Assert.Equal(3, row.PurchaseAmount);
        Assert.Equal(UnlockType.DcGames, row.UnlockConfig!.Type);
        Assert.Equal(5, row.UnlockConfig.Amount);

        var column = powerups["column_clear"];
        Assert.Equal(2, column.PurchaseAmount);
        // The unknown type becomes null instead of making the whole parse fail, and the amounts
        // next to it are still read.
        Assert.Null(column.UnlockConfig!.Type);
        Assert.Equal(1, column.UnlockConfig.Amount);
    }

    [Fact]
    public void The_next_game_has_exactly_the_power_ups_that_the_server_lists_except_for_unknown_ones()
    {
        Program.Start();
        SDK.RemoteConfig.SetLocalOverrides("""
            { "power_up_config": {
                "modes_enabled": { "classic": true },
                "power_ups": { "moon_walk": {}, "row_clear": { "initial_amount": 1 } } } }
            """);
        // The overrides come after the start here, so the config has to be loaded again, and given
        // a second to arrive, before Open creates the game that uses it.
        SDK.GameServer.ForceReinit();
        Host.Run(1);

        Open();
        Click(PowerUpType.Arrow);
        Assert.True(Scene.Find<PowerUpPreviewPanel>()!.IsOpen);
        // The single tile is missing from the list, so its button is hidden. The unknown moon_walk
        // entry must not prevent row_clear, the arrow, from working.
        Assert.False(Scene.Find<PowerupButtonsContainer>()!.GetButton(PowerUpType.SingleTile).Object.ActiveSelf);
    }

    [Fact]
    public void Players_who_never_had_coins_can_get_free_charges()
    {
        SDK.RemoteConfig.SetLocalOverrides("""
            { "initial_coins": 0, "power_up_config": {
                "modes_enabled": { "classic": true }, "purchase_type": "coins",
                "power_ups": { "row_clear": { "initial_amount": 0, "purchase_amount": 3, "coins_cost": [0] } } } }
            """);
        Open();

        // Declining the first offer must leave the game able to make it again, which BuyArrows
        // then relies on.
        Click(PowerUpType.Arrow);
        Host.Run(1);
        PressEscape();   // declines the offer

        BuyArrows();
        Assert.Equal(3, Charges(PowerUpType.Arrow));
        // A price of 0 must not create a coin entry for a player who never had one.
        Assert.False(Economy.HasRewardData(typeof(CoinsData)));
        Assert.IsType<GameScreen>(RunningGame.CurrentScreen);
        AssertNothingFailed();
    }

    /// <summary>
    /// Starts the game for a player who has 100 coins and receives one free arrow. Two more cost 10 coins at first, and
    /// 30 from the second purchase in a game on.
    /// </summary>
    void StartWithArrowsForCoins()
    {
        // The overrides must be in place before the start, so that the initial coins and the free
        // arrow follow them.
        SDK.RemoteConfig.SetLocalOverrides("""
            { "initial_coins": 100, "power_up_config": {
                "modes_enabled": { "classic": true }, "purchase_type": "coins",
                "power_ups": { "row_clear": {
                    "initial_amount": 1, "purchase_amount": 2, "coins_cost": [10, 30] } } } }
            """);
        Program.Start();
    }

    [Fact]
    public void The_price_of_charges_rises_within_a_game()
    {
        StartWithArrowsForCoins();
        Open();
        // The price list is [10, 30], and its last entry repeats: 100 - 10 = 90, 90 - 30 = 60, 60
        // - 30 = 30.
        foreach (var coinsLeft in (int[])[90, 60, 30])
        {
            // Charges are set to zero each time, since the button offers a purchase only when none
            // are left. This is also why two are expected after each round.
            Economy.DebugSetAmount<PowerupDataArrow>(0);
            BuyArrows();
            Assert.Equal(2, Charges(PowerUpType.Arrow));
            Assert.Equal(coinsLeft, Economy.GetItemAmount<CoinsData>());
        }

        RunningGame.OpenClassic();   // starts with the first price again
        Host.Run(3);
        Economy.DebugSetAmount<PowerupDataArrow>(0);
        BuyArrows();
        // The first price applies again: 30 - 10 = 20. At the higher price, nothing would be left.
        Assert.Equal(20, Economy.GetItemAmount<CoinsData>());
    }

    [Fact]
    public void Free_charges_are_granted_only_once()
    {
        StartWithArrowsForCoins();
        Assert.Equal(1, Charges(PowerUpType.Arrow));

        Economy.DebugSetAmount<PowerupDataArrow>(0);
        Host.Run(0.1);
        Restart();
        // Starts with the same config, which would grant one arrow to a new player. The count must
        // stay at 0, as the player has already had it.
        StartWithArrowsForCoins();
        Assert.Equal(0, Charges(PowerUpType.Arrow));
    }

    /// <summary>The other screen opens while the price is shown or while the purchased charges are flying.</summary>
    [Theory, InlineData(0.3, false), InlineData(1.1, false), InlineData(0.3, true)]
    public void A_purchase_completes_even_if_another_screen_opens_meanwhile(double seconds, bool isPage)
    {
        Open();
        Economy.DebugSetAmount<PowerupDataArrow>(0);
        BuyArrows(wait: seconds);

        var navigation = ZorvaneNavigation.Instance!;
        if (isPage)
        {
            navigation.Push<TutorialLibraryScreen, TutorialIntent>(
                ZorvaneTutorialManager.GetIntentForLibrary(""), animated: true);
        }
        else
        {
            navigation.PushLobby(fade: false, screenType: null, animated: true, source: "", skipPopups: false);
        }
        Host.Run(5);

        Assert.True(navigation.InputEnabled);
        // The purchase view must have left the stack, and not just be covered by the other screen.
        Assert.DoesNotContain(navigation.Stack, static screen => screen is PowerupPurchaseView);
        // The full purchase of three arrives although its view was interrupted.
        Assert.Equal(3, Charges(PowerUpType.Arrow));
        AssertNothingFailed();
    }

    [Fact]
    public void Purchased_charges_survive_a_crash_right_after_the_payment()
    {
        Open();
        // Spends the charges through real use. An arrow costs a charge even on an empty row, so
        // three taps leave none and the click in BuyArrows opens the offer.
        for (var i = 0; i < 3; i++)   // uses all charges
        {
            Click(PowerUpType.Arrow);
            Tap(new(0, 4));
        }

        // Stops 0.1 seconds after the payment, long before the purchase has played out, so only
        // what is saved at once can survive.
        BuyArrows(wait: 0.1);
        Restart();
        Open();

        Assert.Equal(3, Charges(PowerUpType.Arrow));
        // Checks the coins along with the charges, since the payment and what it bought must be
        // saved together.
        Assert.Equal(50, Economy.GetItemAmount<CoinsData>());
    }
}
