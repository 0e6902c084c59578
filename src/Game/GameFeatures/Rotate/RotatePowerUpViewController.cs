using Zorvane.Scripts.UI;

namespace Zorvane.Scripts.Managers.PowerUps;

/// <summary>What pressing the rotate button does.</summary>
public enum ButtonAction { None, Buy, EnablePowerUpUI }

/// <summary>
/// Lets the player rotate the figures in the bank. While rotation mode is on, tapping a figure rotates it instead of
/// picking it up. The button is only created once a game has the power-up.
/// <para>
/// Rotating is currently free: <see cref="FigureItemExtension.IsTokenNeeded"/> decides which rotations require a token.
/// </para>
/// </summary>
public sealed class RotatePowerUpViewController : BasePowerUpView
{
    Container container = null!;
    LazyInject<EconomyManager> economy = null!;
    IAnalytics analytics = null!;
    GameControllerVexo gameController = null!;
    BuyRotatePowerUpController? buyRotatesController;
    bool isRotateViewActive;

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

    protected override void OnDestroyed()
    {
        if (buyRotatesController is not null) economy.Value!.InventoryValueObserver.OnChangeObserved -= RefreshTokensUI;
    }

    public override bool Init(GameControllerVexo gameController)
    {
        this.gameController = gameController;

        var isOn = DebugOptions.RotatesEnabled.Value;
        if (isOn && buyRotatesController is null) Create();

        Object.SetActive(isOn);
        if (isOn) RefreshTokensUI();
        else OnClickTurnOffPowerUpButton();
        return isOn;
    }

    public void OnClickRotateEnable() => TaskExtensions.RunTask(async () =>
    {
        var action = GetButtonAction();
        if (action == ButtonAction.None || !gameController.EnabledState.Value) return;

        var isReady = action == ButtonAction.EnablePowerUpUI || await Buy();
        if (!this.Alive()) return;

        if (isReady) EnablePowerUpUI();
        var gameMode = ZorvaneAnalytics.GetLoggingGameMode(
            gameController.CurrentGameMode, gameController.GameIntent.Tutorial);
        analytics.LogScreenInteraction(ScreenElements.PowerUpRotate, ScreenNames.GameScreen, gameMode);
    });

    /// <summary>Turns rotation mode on. If the player has no tokens left, tries to sell them one first.</summary>
    public void ForceOpenPowerUpUI() => TaskExtensions.RunTask(async () =>
    {
        if (TokenDisplayer.GetValue() <= 0) await Buy();
        if (!this.Alive()) return;

        EnablePowerUpUI();
        HighlightSocketAfterContinue();
    });

    public void HighlightSocketAfterContinue() => Tokens.HighlightSocket();

    /// <summary>Returns the number of figures that are in a rotation for which a token is needed.</summary>
    public int FiguresCountInNotInitialRotation() => gameController.figureControllers.Count(static slot =>
        !slot.IsEmpty && FigureItemExtension.IsTokenNeededForCurrentRotation(slot.FigureItem!));

    /// <summary>Rotates a figure by 90 degrees, unless this takes another token and none are left.</summary>
    public void RotateFigure(FigureController slot)
    {
        if (slot.IsEmpty || slot.FigureItem is not { } figure) return;

        var hasToken = FigureItemExtension.IsTokenNeededForCurrentRotation(figure);
        var needsNewToken = !hasToken && FigureItemExtension.IsTokenNeededForNextRotation(figure);
        if (needsNewToken && TokenDisplayer.GetValue() <= 0)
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
        if (!isRotateViewActive) return;

        foreach (var slot in gameController.figureControllers)
        {
            if (slot.FigureItem is { IsFigureItemEmpty: false } figure)
            {
                figure.ResetRotationToInitial();
                slot.UpdateControllerRotation(animated: true);
            }
            slot.SetHasDelayOnMouseDownEvents(false);
        }

        gameController.FigureBank.RefreshFigureStates();
        RefreshUI(false);
    }

    /// <summary>
    /// Called when a figure has been placed on the board. Spends a token if the figure's rotation requires one.
    /// </summary>
    void PlaceFigure(FigureController slot)
    {
        Tokens.ResetToken(slot.Index);
        UpdateRotateIcons();
        if (FigureItemExtension.IsTokenNeededForCurrentRotation(slot.FigureItem!))
        {
            economy.Value!.UseReward(new RotatePowerUpData(1), new(ScreenNames.GameScreen, "in_game"));
        }
    }

    void Create()
    {
        var template = Templates.Find(typeof(BuyRotatePowerUpController))!.Get<BuyRotatePowerUpController>()!;
        buyRotatesController = container.Instantiate(template, Object);
        buyRotatesController.button.Clicked.Add(OnClickRotateEnable);
        buyRotatesController.turnOffButton.Clicked.Add(OnClickTurnOffPowerUpButton);
        Tokens.Init(gameController.gameScreenBottomContainer);

        foreach (var slot in gameController.figureControllers) slot.PointerClicked += RotateFigure;
        gameController.OnFigureLeftBank += PlaceFigure;
        gameController.onFigureSpawn.Add(OnClickTurnOffPowerUpButton);
        economy.Value!.InventoryValueObserver.OnChangeObserved += RefreshTokensUI;
    }

    Task<bool> Buy() => buyRotatesController!.BuyButtonClicked();

    void EnablePowerUpUI()
    {
        RefreshUI(true);
        foreach (var slot in gameController.figureControllers) slot.SetHasDelayOnMouseDownEvents(true);
    }

    void RefreshUI(bool isEnable)
    {
        if (isEnable) Tokens.OpenRotateUI();
        else Tokens.CloseRotateUI();
        isRotateViewActive = isEnable;
        buyRotatesController!.turnOffButton.Object.SetActive(isEnable);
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
            Tokens.spinningTokens[i].SetActive(isRotateViewActive && HasFigure(i));
        }
    }

    bool HasFigure(int slot) => !gameController.FigureBank.FigureItems()[slot].IsFigureItemEmpty;

    ButtonAction GetButtonAction()
    {
        if (TokenDisplayer.GetValue() <= 0) return ButtonAction.Buy;
        return isRotateViewActive ? ButtonAction.None : ButtonAction.EnablePowerUpUI;
    }
}
