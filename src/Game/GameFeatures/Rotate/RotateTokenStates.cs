using System.Numerics;

namespace Zorvane.Scripts.UI;

/// <summary>
/// Animates the button of the rotate power-up and its tokens. If a figure's rotation requires a token, one moves from
/// the button to the figure and stays there until it is spent or returned.
/// </summary>
public sealed partial class RotateTokenStates : Component
{
    /// <summary>The position of a token on its line when it is in the button.</summary>
    const float InSocket = 1;
    /// <summary>The position of a token on its line when it is at its figure.</summary>
    const float AtFigure = 0;
    const float ScaleInSocket = 1.5f;
    const float JiggleSeconds = 1;
    const float JiggleStrength = 15;
    const float BulgeSeconds = 0.5f;
    const float BulgeStrength = 0.2f;

    public Animator tokenAnimations = null!;
    /// <summary>The layer over the bank that contains the tokens, their paths and the icons at the figures.</summary>
    public SceneObject bankLayer = null!;
    /// <summary>One token per slot, in slot order.</summary>
    public List<TokenUIFollow> tokens = [];
    public List<Rectangle> figureContainers = [];
    public List<SceneObject> spinningTokens = [];
    /// <summary>Optional icons on the button. One is visible for each remaining token.</summary>
    public List<SceneObject> tokenIcons = [];

    readonly Dictionary<TokenUIFollow, (Tween Tween, float End)> activeTweenPerToken = [];
    Tween? activeTween;

    public void Init(GameScreenBottomContainer bank)
    {
        bankLayer.SetParent(bank.Object);
        bankLayer.Fill();
        figureContainers = [.. bank.figureControllers.Select(static slot => slot.Rectangle.Parent!)];
        for (var i = 0; i < tokens.Count; i++)
        {
            bank.figureControllers[i].undoToken = tokens[i].Get<FigureControllerRotateToken>();
            tokens[i].factor = InSocket;
            tokens[i].Object.SetActive(false);
        }
    }

    public void OpenRotateUI() => tokenAnimations.Set(ViewEnabled, true);

    /// <summary>Returns all tokens to the button when rotation mode ends.</summary>
    /// <param name="callback">Called for each token that this sends back, once it has arrived.</param>
    public void CloseRotateUI(Action? callback = null)
    {
        tokenAnimations.Set(ViewEnabled, false);
        for (var i = 0; i < tokens.Count; i++)
        {
            if (tokens[i].Object.ActiveSelf) ReturnToken(i, callback);
        }
    }

    public void ReceiveToken(int count)
    {
        tokenAnimations.Set(TokensPurchased, count);
        tokenAnimations.Trigger(PurchaseDone);
    }

    public void ReceiveTokenAfterAd(int count)
    {
        tokenAnimations.Set(TokensPurchased, count);
        tokenAnimations.Trigger(PurchaseAdsDone);
    }

    public void HighlightSocket() => tokenAnimations.Trigger(ContinueWithPowerUp);

    public void CantUseToken(int index)
    {
        tokenAnimations.Trigger(NoTokensWannaMove);
        ShapeBankJiggle(figureContainers[index], JiggleSeconds, new(JiggleStrength));
    }

    public void PlaceTokenShapeBank(int index, Action? callback = null) => MoveToken(index, AtFigure, callback);

    public void ReturnToken(int index, Action? callback = null)
    {
        if (tokens[index].factor != InSocket) MoveToken(index, InSocket, callback);
    }

    /// <summary>Returns the token to the button without an animation.</summary>
    public void ResetToken(int index)
    {
        var token = tokens[index];
        token.Object.SetActive(false);
        if (!activeTweenPerToken.Remove(token, out var running)) return;

        running.Tween.Kill();
        token.factor = InSocket;
    }

    public void UpdateTokenCount(int count)
    {
        tokenAnimations.Set(HasTokens, count != 0);
        RefreshTokens(count);
    }

    public void RefreshTokens(int count)
    {
        for (var i = 0; i < tokenIcons.Count; i++) tokenIcons[i].SetActive(i < count);
    }

    public int TokensOnFigures() => tokens.Count(static token => token.Object.ActiveSelf);

    public void BulgeOnRotate(int index) =>
        ShapeBankBulge(figureContainers[index], BulgeSeconds, new(BulgeStrength, BulgeStrength, 0));

    static void ShapeBankJiggle(Rectangle container, float duration, Vector2 strength)
    {
        Tweens.Kill(container, complete: true);
        Tweens.ShakeAnchored(container, duration, strength);
    }

    void ShapeBankBulge(Rectangle container, float duration, Vector3 strength)
    {
        activeTween?.Complete();
        activeTween = Tweens.PunchScale(container, strength, duration, vibrato: 1, elasticity: 1);
    }

    /// <summary>
    /// Moves a token to one end of its line. Does nothing if the token is already there or on its way.
    /// </summary>
    void MoveToken(int index, float end, Action? callback)
    {
        var token = tokens[index];
        var start = end == InSocket ? AtFigure : InSocket;
        if (!activeTweenPerToken.TryGetValue(token, out var running)) token.factor = start;
        else if (running.End == end) return;
        else running.Tween.Kill();

        token.Object.SetActive(true);
        var duration = TravelSeconds(index);
        var travel = Tweens.Value(token, () => token.factor, factor => token.factor = factor, end, duration)
            .OnComplete(OnArrived);
        activeTweenPerToken[token] = (travel, end);

        Tweens.Kill(token.Rectangle);
        Tweens.Scale(token.Rectangle, ScaleAt(end), duration).From(ScaleAt(start));

        void OnArrived()
        {
            token.Object.SetActive(end != InSocket);
            callback?.Invoke();
        }
    }

    static float ScaleAt(float end) => end == InSocket ? ScaleInSocket : 1;

    /// <summary>
    /// Returns how long a token travels: a third of a second for the first slot, and less for each subsequent one.
    /// </summary>
    static float TravelSeconds(int index) => (1 - 0.2f * index) / 3;
}
