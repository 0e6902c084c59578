/*
 * Covers the prompts that ask a player for consent and the popup manager that decides when prompts
 * appear. The first tests register simple prompts, set their order and triggers through a remote
 * configuration value, and compare the names collected in a shared list. The others drive the GDPR
 * screen, the Google consent form and the tracking prompts, by clicking buttons or by completing
 * the tasks of a simulated form. The answers end up in static state, such as SDK.DataRegulations
 * and GoogleCMP, where the tests read them.
 */
using System.Buffers.Text;
using Corvantis.Popups;
using Newtonsoft.Json.Linq;
using static Zorvane.Scripts.Configs.PopupShowConfig.PopupsTriggerConfigHelper;

namespace Zorvane.Game.Tests;

public sealed class ConsentPromptTests : GameTest
{
    /// <summary>
    /// The first launch allows zero or one started games, the ninth only zero.
    /// </summary>
    const string AtTheFirstAndNinthLaunch = """
        { "conditions": [{ "app_starts": [1], "game_starts": [0, 1] }, { "app_starts": [9], "game_starts": [0] }] }
        """;

    static readonly TriggerCondition firstLaunch = new(1, 0);

    /// <summary>
    /// Both tasks stay open until the test completes them, so it can stop the popup before the form
    /// is ready and again before the player answers.
    /// </summary>
    sealed class Form : IConsentForm
    {
        public TaskCompletionSource ReadySource { get; } = new();
        public TaskCompletionSource<string> Answer { get; } = new();
        public bool IsShown { get; private set; }

        public Task Ready => ReadySource.Task;
        public bool IsRequired => true;

        public Task<string> Show()
        {
            IsShown = true;
            return Answer.Task;
        }
    }

    sealed class Prompt(string name, List<string> shown) : Popup
    {
        public override string Name => name;

        public override Task Show(string source)
        {
            // The prompts of a test share this list, so it shows their order. The completed task
            // lets the manager go on to the next prompt at once.
            shown.Add(name);
            return Task.CompletedTask;
        }
    }

    static void Configure(params string[] names)
    {
        // Each name gets the same triggers, so only the order tells the prompts apart.
        var triggers = string.Join(", ", names.Select(static name => $"\"{name}\": {AtTheFirstAndNinthLaunch}"));
        var popups = JObject.Parse($$"""{ "order": {{JSON.Serialize(names)}}, "triggers": { {{triggers}} } }""");
        SDK.RemoteConfig.NewValuesFetched(new() { ["popups"] = popups });
    }

    [Fact]
    public async Task Registered_prompts_are_shown_in_the_configured_order()
    {
        // "unregistered" has no prompt and is skipped, while "not in the order" has a prompt but
        // no configuration. The other two are registered in the reverse of the configured order.
        Configure("unregistered", "second", "first");
        List<string> shown = [];
        var prompts = new PopupManager();
        prompts.RegisterPopup(new Prompt("first", shown));
        prompts.RegisterPopup(new Prompt("second", shown));
        prompts.RegisterPopup(new Prompt("not in the order", shown));

        prompts.IncrementAppStartCount();
        await prompts.ShowPopups("Lobby");
        Assert.Equal(["second", "first"], shown);
    }

    [Fact]
    public async Task Prompts_are_shown_only_at_the_configured_launches_and_before_the_second_game()
    {
        Configure("prompt");
        List<string> shown = [];
        var launch = new PopupManager();
        launch.RegisterPopup(new Prompt("prompt", shown));
        await launch.ShowPopups("Lobby");
        Assert.Empty(shown);   // this launch has not been counted yet

        launch.IncrementAppStartCount();
        launch.IncrementAppStartCount();   // has no effect
        await launch.ShowPopups("Lobby");
        // Had the second call counted, this would be launch 2, which matches no condition.
        Assert.Equal(["prompt"], shown);
        shown.Clear();

        launch.IncrementGameStartCount();
        launch.IncrementGameStartCount();
        // Two started games are more than the first launch allows.
        await launch.ShowPopups("Lobby");
        Assert.Empty(shown);

        // The new manager stands for a new launch. The count of launches outlives the old manager:
        // it is now 2 and matches no condition. Starting again from 1 would show the prompt.
        var nextLaunch = new PopupManager();
        nextLaunch.RegisterPopup(new Prompt("prompt", shown));
        nextLaunch.IncrementAppStartCount();
        await nextLaunch.ShowPopups("Lobby");
        Assert.Empty(shown);
    }

    [Fact]
    public void GDPR_consent_is_requested_only_where_required_and_until_it_is_given()
    {
        Program.Start();
        Configure("GDPR");
        var prompt = new ZorvaneGdprScreen(ZorvaneNavigation.Instance!);
        // The trigger condition is the same in the three checks; only the stored flag and the
        // consent change the result.
        Assert.False(prompt.ShouldShow(firstLaunch));

        PrefsEx.SetBool("QRV_PopupManager_AppliesForGDPR", true);
        Assert.True(prompt.ShouldShow(firstLaunch));

        var promptTask = prompt.Show("Lobby");
        Host.Run(1);
        Player.Click("Accept");
        Assert.True(promptTask.IsCompletedSuccessfully);
        Assert.True(SDK.DataRegulations.GDPRConsentStatus);
        Assert.False(prompt.ShouldShow(firstLaunch));

        var logged = Events
            .Select(static e => e.Name)
            .Where(static name => name.StartsWith("GDPR", StringComparison.Ordinal));
        Assert.Equal(["GDPR_View", "GDPR_Consent"], logged);
        AssertNothingFailed();
    }

    /// <summary>In a consent string, the purposes follow the first 19 bytes. Each bit stands for one of them.</summary>
    [Theory]
    [InlineData("some purposes", 2, new byte[] { 0b1010_0000, 0, 1 }, 3)]
    [InlineData("no purpose", 2, new byte[] { 0, 0, 0 }, 0)]
    [InlineData("an unknown version", 1, new byte[] { 0b1010_0000, 0, 1 }, 0)]
    [InlineData("a truncated string", 2, new byte[] { 0xFF }, 0)]
    public void The_number_of_consented_purposes_is_read_from_the_consent_string(
        string _, int version, byte[] purposes, int count)
    {
        // The version fills the upper six bits of the first byte, so version 2 becomes
        // 0b0000_1000. With 18 more bytes, the purposes start at index 19. The bytes 0b1010_0000,
        // 0 and 1 have 2 + 0 + 1 = 3 bits set. A string that ends after one byte of purposes
        // counts as 0, even if all eight bits are set.
        byte[] core = [(byte)(version << 2), .. new byte[18], .. purposes];
        // The text after the dot must not affect the count.
        GoogleCMP.TCString = $"{Base64Url.EncodeToString(core)}.IF5E";
        Assert.Equal(count, GoogleCMP.TCStringPurposesConsentsCount);
        Assert.Equal(count > 0, GoogleCMP.TCStringHasConsent);
    }

    [Fact]
    public void The_consent_form_waits_until_ready_and_completes_with_the_players_answer()
    {
        var form = new Form();
        GoogleCMP.Form = form;

        var promptTask = new GoogleCMPPopup().Show("Lobby");
        Assert.False(form.IsShown);

        form.ReadySource.SetResult();
        // The popup continues only when a frame runs, so a completed task has no visible effect
        // before that.
        Host.Frame();
        Assert.True(form.IsShown);
        Assert.False(promptTask.IsCompleted);

        form.Answer.SetResult("one");
        Host.Frame();
        Assert.True(promptTask.IsCompleted);
        Assert.Equal("one", GoogleCMP.TCString);
        // This tells that the player has answered, not that the answer was yes.
        Assert.True(SDK.DataRegulations.HasGDPRConsentStatus);
        Assert.False(SDK.DataRegulations.GDPRConsentStatus);   // "one" contains no consent
    }

    [Theory]
    [InlineData("Yes", new[] { "explainer", "pre_emptive", "native" })]
    [InlineData("No", new[] { "explainer", "pre_emptive" })]
    public void The_native_tracking_prompt_is_shown_only_if_the_ones_before_are_accepted(
        string answer, string[] prompts)
    {
        Program.Start();
        // All prompts are enabled, so only the answers decide how far the sequence gets.
        SDK.RemoteConfig.NewValuesFetched(new()
        {
            ["ios_idfa_explainer_popup_enabled"] = true,
            ["ios_idfa_explainer_body_translation_key"] = "Native/unknown",
            ["ios_idfa_fake_native_popup_enabled"] = true,
            ["ios_idfa_native_popup_enabled"] = true,
        });

        var promptTask = IDFAPopupsHelper.ShowSequence("Lobby");
        Host.Run(1);
        Assert.NotEqual("", Scene.Find<SimplePopup>()!.text!.Text);
        Player.Click("Yes");
        Assert.False(SDK.DataRegulations.HasGDPRConsentStatus);   // only an explanation has been accepted
        // Answers the second prompt. "No" ends the sequence here, and its task still completes
        // successfully.
        Player.Click(answer);
        Assert.True(promptTask.IsCompletedSuccessfully);

        var shown = from e in Events
                    where e.Name == "Screen_Shown" && e.Event.ScreenName == "IDFA"
                    select e.Event.ArgumentValue;
        Assert.Equal(prompts, shown);
    }
}
