namespace Corvantis.UI;

/// <summary>An intent without data, for screens that need none.</summary>
public sealed record EmptyIntent;

/// <summary>A screen that can be opened with an intent and load data asynchronously.</summary>
public abstract class UIScreen<TIntent> : UIScreenWithoutIntent
{
    public TIntent? Intent { get; protected set; }

    public virtual Task LoadScreenAsync() => Task.CompletedTask;
    /// <summary>Called when the intent has been set, before the data is loaded.</summary>
    public virtual void OnScreenLoading() { }
    public virtual void OnScreenLoadFailed() { }
    public virtual void OnScreenLoaded() { }

    /// <summary>
    /// Returns a different template for this intent, or null to use the default one. Called on the default template,
    /// because the screen does not exist yet.
    /// </summary>
    public virtual SceneObject? ScreenTemplateOverride(TIntent? intent) => null;

    public void SetIntent(TIntent? intent) => TaskExtensions.RunTask(() => Load(intent));

    internal sealed override SceneObject? TemplateFor(object? intent) => ScreenTemplateOverride(Typed(intent));
    internal sealed override void LoadWith(object? intent) => SetIntent(Typed(intent));

    static TIntent? Typed(object? intent) => intent is TIntent typed ? typed : default;

    async Task Load(TIntent? intent)
    {
        Intent = intent;
        OnScreenLoading();

        try { await LoadScreenAsync(); }
        catch (OperationCanceledException) { return; }
        catch (Exception e)
        {
            Log.Exception(e);
            if (this.Alive()) OnScreenLoadFailed();
            return;
        }

        if (this.Alive()) OnScreenLoaded();
    }
}
