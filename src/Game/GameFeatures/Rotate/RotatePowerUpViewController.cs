using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Managers.PowerUps;

/// <summary>What pressing the rotate button does: nothing, buy a token, or turn rotation mode on.</summary>
public enum ButtonAction { None, Buy, EnablePowerUpUI }

/// <summary>
/// Lets the player rotate the figures in the bank. While rotation mode is on, tapping a figure rotates it instead of
/// picking it up. The button is only created once a game has the power-up.
/// <para>
/// A rotation may require a token, which lies on the figure until the figure is placed, and is then spent. Currently,
/// <see cref="FigureItemExtension.IsTokenNeeded"/> is always false, so rotating is free.
/// </para>
/// </summary>
public sealed class RotatePowerUpViewController : BasePowerUpView
{
    Container container = null!;
    LazyInject<EconomyManager> economy = null!;
    IAnalytics analytics = null!;
    GameControllerVexo gameController = null!;
    /// <summary>The button; null as long as no game has had the power-up.</summary>
    BuyRotatePowerUpController? buyRotatesController;
    bool isRotationModeOn;

    [Inject]
    void Construct(Container container, LazyInject<EconomyManager> economy, IAnalytics analytics)
    {
        this.container = container;
        this.economy = economy;
        this.analytics = analytics;
    }

    public override RewardType PowerUpType => RewardType.Rotate;

    RotateTokenStates Tokens => buyRotatesController!.rotateTokenStates;
    RotateCurrencyDisplayer TokenDisplayer => buyRotatesController!.itemDisplayer;
    /// <summary>Whether the player has a token that does not lie on a figure.</summary>
    bool HasFreeToken => TokenDisplayer.GetValue() > 0;

    protected override void OnDestroyed()
    {
        if (buyRotatesController is not null) economy.Value!.InventoryValueObserver.OnChangeObserved -= RefreshTokensUI;
    }

    public override bool Init(GameControllerVexo gameController)
    {
        this.gameController = gameController;

        var isOn = DebugOptions.RotatesEnabled.Value;
        if (isOn && buyRotatesController is null) CreateButton();

        Object.SetActive(isOn);
        if (isOn) RefreshTokensUI();
        else OnClickTurnOffPowerUpButton();
        return isOn;
    }

    /// <summary>Turns rotation mode on when the button is pressed. If no token is left, sells one first.</summary>
    public void OnClickRotateEnable() => TaskExtensions.RunTask(async () =>
    {
        var action = GetButtonAction();
        if (action == ButtonAction.None || !gameController.EnabledState.Value) return;

        var isReady = action == ButtonAction.EnablePowerUpUI || await Buy();
        if (!this.Alive()) return;

        if (isReady) SetRotationMode(true);
        var gameMode = ZorvaneAnalytics.GetLoggingGameMode(
            gameController.CurrentGameMode, gameController.GameIntent.Tutorial);
        analytics.LogScreenInteraction(ScreenElements.PowerUpRotate, ScreenNames.GameScreen, gameMode);
    });

    /// <summary>Turns rotation mode on. If the player has no tokens left, tries to sell them one first.</summary>
    public void ForceOpenPowerUpUI() => TaskExtensions.RunTask(async () =>
    {
        if (!HasFreeToken) await Buy();
        if (!this.Alive()) return;

        SetRotationMode(true);
        HighlightSocketAfterContinue();
    });

    /// <summary>Highlights the tokens in the button.</summary>
    public void HighlightSocketAfterContinue() => Tokens.HighlightSocket();

    /// <summary>Returns the number of figures whose current rotation requires a token.</summary>
    public int FiguresCountInNotInitialRotation() => gameController.figureControllers.Count(static slot =>
        !slot.IsEmpty && FigureItemExtension.IsTokenNeededForCurrentRotation(slot.FigureItem!));

    /// <summary>Rotates a figure clockwise by 90 degrees, unless this takes another token and none are left.</summary>
    public void RotateFigure(FigureController slot)
    {
        if (slot.IsEmpty || slot.FigureItem is not { } figure) return;

        var hasToken = FigureItemExtension.IsTokenNeededForCurrentRotation(figure);
        var needsNewToken = !hasToken && FigureItemExtension.IsTokenNeededForNextRotation(figure);
        if (needsNewToken && !HasFreeToken)
        {
            Tokens.CantUseToken(slot.Index);
            Sounds.WrongDrop.Play();
            return;
        }

        figure.RotateFigure();
        slot.UpdateControllerRotation(animated: true);
        Tokens.BulgeOnRotate(slot.Index);
        Sounds.Toggle.Play();

        if (FigureItemExtension.IsTokenNeededForCurrentRotation(figure)) Tokens.PlaceTokenShapeBank(slot.Index);
        else Tokens.ReturnToken(slot.Index);
        RefreshTokensUI();
        gameController.FigureBank.RefreshFigureStates();
    }

    /// <summary>
    /// Turns rotation mode off. Figures whose rotation requires a token return to their initial rotation.
    /// </summary>
    public void OnClickTurnOffPowerUpButton()
    {
        if (!isRotationModeOn) return;

        foreach (var slot in gameController.figureControllers)
        {
            if (slot.IsEmpty) continue;

            slot.FigureItem!.ResetRotationToInitial();
            slot.UpdateControllerRotation(animated: true);
        }

        gameController.FigureBank.RefreshFigureStates();
        SetRotationMode(false);
    }

    /// <summary>Spends the token of a figure that has been placed on the board, if its rotation required one.</summary>
    void OnFigurePlaced(FigureController slot)
    {
        Tokens.ResetToken(slot.Index);
        UpdateRotateIcons();
        if (FigureItemExtension.IsTokenNeededForCurrentRotation(slot.FigureItem!))
        {
            economy.Value!.UseReward(new RotatePowerUpData(1), new(ScreenNames.GameScreen, "in_game"));
        }
    }

    void CreateButton()
    {
        var template = Templates.Find(typeof(BuyRotatePowerUpController))!.Get<BuyRotatePowerUpController>()!;
        buyRotatesController = container.Instantiate(template, Object);
        buyRotatesController.button.Clicked.Add(OnClickRotateEnable);
        buyRotatesController.turnOffButton.Clicked.Add(OnClickTurnOffPowerUpButton);
        Tokens.Init(gameController.gameScreenBottomContainer);

        foreach (var slot in gameController.figureControllers) slot.PointerClicked += RotateFigure;
        gameController.OnFigureLeftBank += OnFigurePlaced;
        gameController.onFigureSpawn.Add(OnClickTurnOffPowerUpButton);   // a new bank ends rotation mode
        economy.Value!.InventoryValueObserver.OnChangeObserved += RefreshTokensUI;
    }

    Task<bool> Buy() => buyRotatesController!.BuyButtonClicked();

    void SetRotationMode(bool isOn)
    {
        isRotationModeOn = isOn;

        // In rotation mode, picking up a figure waits for a moment, because the press may turn out to be a tap.
        foreach (var slot in gameController.figureControllers) slot.SetHasDelayOnMouseDownEvents(isOn);

        if (isOn) Tokens.OpenRotateUI();
        else Tokens.CloseRotateUI();
        buyRotatesController!.turnOffButton.Object.SetActive(isOn);
        RefreshTokensUI();
        UpdateRotateIcons();
    }

    void RefreshTokensUI()
    {
        TokenDisplayer.SetUsedRotates(FiguresCountInNotInitialRotation());
        Tokens.UpdateTokenCount(TokenDisplayer.GetValue());
        buyRotatesController!.button.Interactable = GetButtonAction() != ButtonAction.None;
    }

    /// <summary>While rotation mode is on, shows an icon next to every figure in the bank.</summary>
    void UpdateRotateIcons()
    {
        for (var i = 0; i < Tokens.spinningTokens.Count; i++)
        {
            Tokens.spinningTokens[i].SetActive(isRotationModeOn && !gameController.figureControllers[i].IsEmpty);
        }
    }

    ButtonAction GetButtonAction()
    {
        if (!HasFreeToken) return ButtonAction.Buy;
        return isRotationModeOn ? ButtonAction.None : ButtonAction.EnablePowerUpUI;
    }
}
