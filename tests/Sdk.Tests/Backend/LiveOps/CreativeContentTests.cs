using System.Net;
using Corvantis.LiveOps;
using Newtonsoft.Json.Linq;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Tests the contents of creatives, whose popups are defined here.</summary>
public sealed class CreativeContentTests : LiveOpsTest, ILiveOpsProcessDelegate
{
    const string Url = "http://content.invalid/";

    readonly Dictionary<string, Func<HttpResponseMessage>> files = [];
    readonly List<string> received = [];

    public CreativeContentTests()
    {
        Bundle.Register("creative_popup", CreativePopup.Build);
        Program.Proxy.Interceptor = (request, _) =>
        {
            var name = request.RequestUri!.Segments[^1];
            return Task.FromResult(files.TryGetValue(name, out var answer) ? answer() : null);
        };
        Client.LiveOpsProcessDelegate = this;
        Client.CreativeReceived += creative => received.Add(creative.Model.InternalName);
    }

    public bool HasCachedRewardedVideo { get; set; }
    public Task<bool> MakePurchase(ShopItem shopItem) => Task.FromResult(true);
    public LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId) =>
        new($"price of {storeProductId}", 1, "USD");
    public string GetTranslation(string key) => $"translated {key}";

    static HttpResponseMessage Ok(byte[] content) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(content) };
    static HttpResponseMessage Ok(string content) => new(HttpStatusCode.OK) { Content = new StringContent(content) };

    /// <summary>Creates a creative whose popup has these parts, and makes its files available for download.</summary>
    JObject Offer(string name, string parts = "", string layout = "")
    {
        var asset = new JObject
        {
            ["name"] = name,
            ["type"] = "creative_popup",
            ["data"] = JObject.Parse($$$"""{"root":{"kind":"column","parts":[{{{parts}}}]}}"""),
        };
        var bundle = new PackedBundle(name, [asset]);
        files[name] = () => Ok(bundle.Content);
        files[name + ".list"] = () => Ok(bundle.LiveOpsManifest.Content);

        return JObject.Parse($$$"""
            {"id":{{{files.Count}}},"internal_name":"{{{name}}}","type":"unheard of",
            "layout":[{"type":"banner","internal_name":"title"},{{{layout}}}],
            "file":{"asset_bundle":{"url":"{{{Url + name}}}","manifest_url":"{{{Url + name}}}.list"}} }
            """);
    }

    void Receive(params JObject[] creatives)
    {
        files["campaigns"] = () => Ok(new JObject { ["creatives"] = new JArray(creatives) }.ToString());
        Init();

        var trigger = Client.Trigger("a");
        Host.Run(0.2);
        Assert.True(trigger.Task.IsCompleted);
    }

    /// <summary>Shows a creative and returns the texts of its popup, or none if there is no popup.</summary>
    string[] Show(Creative creative)
    {
        var popup = Finish(creative.ShowPopupAsync(SceneObject.Create("Place")));
        return popup is null ? [] : [.. popup.Object.GetAllInChildren<TextLabel>().Select(static label => label.Text)];
    }

    [Fact]
    public void Creatives_are_received_in_order_even_if_the_first_download_has_to_be_repeated()
    {
        var first = Offer("first");
        var second = Offer("second");
        var requestCount = 0;
        var content = files["first"];
        files["first"] = () =>
        {
            requestCount++;
            return requestCount <= 3 ? new(HttpStatusCode.NotFound) : content();
        };

        Receive(first, second);
        Host.Run(1);
        Assert.Empty(received);
        Host.Run(1);
        Assert.Equal(["first", "second"], received);
        Assert.Equal(4, requestCount);
    }

    [Fact]
    public void Unusable_creatives_do_not_block_the_others()
    {
        const string offerWithoutPrice = """{"type":"offer_container","value":{"price_type":"store_product"}}""";
        var invalid = Offer("invalid", layout: offerWithoutPrice);
        var gone = Offer("gone");
        files["gone"] = static () => throw new HttpRequestException("No way there");
        var damaged = Offer("damaged");
        files["damaged"] = static () => Ok("half a bundle");

        Receive(invalid, gone, damaged, Offer("intact"));
        Host.Run(2);
        Assert.Equal(["intact"], received);
        var creative = Assert.Single(Client.Creatives);
        Assert.Equal(ManifestCreativeType.None, creative.Model.CreativeType);
        Assert.Single(Program.Failures, static line => line.Contains("Failed to download creative gone"));
    }

    [Fact]
    public void Cached_versions_are_listed_after_a_download()
    {
        var downloader = new LiveOpsFileDownloader(new EngineLiveOpsLogger());
        var model = Offer("news")["file"]!.ToObject<DownloadFileModel>()!;
        var manifest = model.DownloadAssetBundleModel.AssetBundleManifestUrl;
        Assert.Empty(Finish(downloader.GetCachedVersionsAsync(manifest)));

        Finish(downloader.DownloadFileAsync(model));
        Assert.Single(Finish(downloader.GetCachedVersionsAsync(manifest)));
    }

    /// <summary>
    /// Receives an offer of 100 and 3 items, at the price "full" or, on sale, at the price "sale" or with 50 % more.
    /// </summary>
    Creative ReceiveOffer(string priceType, string saleType)
    {
        const string parts = """
            {"kind":"column","name":"offer","role":"offer_container","parts":[
                {"kind":"text","role":"price"},
                {"kind":"text","role":"previous_price"},
                {"kind":"text","role":"badge"},
                {"kind":"row","role":"rewards","parts":[{"kind":"text"},{"kind":"text"},{"kind":"text","text":"rest"}]},
                {"kind":"row","role":"previous_rewards","parts":[{"kind":"text"},{"kind":"text"}]},
                {"kind":"main_button","name":"Buy","role":"buy"}
            ]}
            """;
        var layout = $$$"""
            {"type":"offer_container","internal_name":"offer","value":{
                "price_type":"{{{priceType}}}","sale_type":"{{{saleType}}}",
                "price":{"store_product_id":"full"},
                "sale":{"price":{"store_product_id":"sale"},"percents":150},
                "product":{"content":[{"quantity":100},{"quantity":3}]}
            }}
            """;
        Receive(Offer("offer", parts, layout));
        Host.Run(0.5);
        return Assert.Single(Client.Creatives);
    }

    static Button BuyButton => Scene.Find<ButtonOfferContainerComponent>()!.Get<Button>()!;

    [Theory]
    [InlineData("price_cut", "price of sale", "price of full", "100", "3", "rest")]
    [InlineData("more_value", "price of sale", "50%", "150", "4", "rest", "100", "3")]
    public void An_offer_on_sale_shows_what_was_changed(string saleType, params string[] texts)
    {
        var offer = ReceiveOffer("store_product", saleType);
        Assert.Equal(["full", "sale"], offer.Model.StoreProductIds!);
        Assert.Equal(texts, Show(offer).Where(static text => text != ""));
        Assert.True(BuyButton.Interactable);
    }

    [Fact]
    public void An_offer_for_watching_an_ad_shows_no_price_and_is_locked_until_the_ad_has_loaded()
    {
        var offer = ReceiveOffer("ads", "none of these");
        Assert.Empty(offer.Model.StoreProductIds!);
        Assert.Equal(["100", "3", "rest"], Show(offer).Where(static text => text != ""));

        Assert.False(BuyButton.Interactable);
        HasCachedRewardedVideo = true;
        Host.Frame();
        Assert.True(BuyButton.Interactable);
    }

    [Fact]
    public void A_popup_shows_its_texts_and_timer_and_leaves_other_elements_unchanged()
    {
        const string parts = """
            {"kind":"column","name":"box","role":"container"},
            {"kind":"text","name":"title","role":"text"},
            {"kind":"text","name":"more","role":"text_localised"},
            {"kind":"text","name":"left","role":"timer"},
            {"kind":"text","name":"rest","role":"text","text":"as it was"}
            """;
        var expiry = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds() - 3 * 3600 - 60;   // over three hours ago
        var layout = $$$"""
            {"type":"text","internal_name":"title","value":{"text":"First"}},
            {"type":"text","internal_name":"title","value":{"text":"Second"}},
            {"type":"text_localised","internal_name":"more","value":{"text_key":"key"}},
            {"type":"timer","internal_name":"left","value":{"timer":{{{expiry}}} }}
            """;
        Receive(Offer("news", parts, layout));
        Host.Run(0.5);

        Assert.Equal(["First", "translated key", "0'd -3'h", "as it was"], Show(Client.Creatives[0]));
        Assert.Contains("(rest)", Assert.Single(Program.Failures));
    }

    [Fact]
    public void Localised_texts_follow_the_current_language_and_can_be_crossed_out()
    {
        GameResources.Register();
        const string parts = """
            {"kind":"text","name":"title","role":"term","crossed":true},
            {"kind":"main_button","text":"Every day","term":"Lobby/Daily","parts":[{"kind":"text","text":"+1"}]},
            {"kind":"main_button","term":"Lobby/Daily","parts":[{"kind":"text","text":"+2"}]}
            """;
        const string element = """
            {"type":"text_localised","internal_name":"title","value":{"text_key":"Lobby/Daily"}}
            """;
        Receive(Offer("news", parts, element));
        Host.Run(0.5);

        var popup = Finish(Client.Creatives[0].ShowPopupAsync(SceneObject.Create("Place")))!;
        Assert.Equal(["Daily", "Daily", "+1", "Daily", "+2"], Texts());
        Assert.Equal("Line", Assert.Single(popup.GetInChildren<TextLabel>()!.Object.Children).Name);

        Localization.CurrentCode = "de";
        Assert.Equal(["Täglich", "Täglich", "+1", "Täglich", "+2"], Texts());

        IEnumerable<string> Texts() => popup.GetAllInChildren<TextLabel>().Select(static label => label.Text);
    }

    [Fact]
    public void Each_link_button_opens_its_own_link()
    {
        const string parts = """
            {"kind":"main_button","name":"shop","role":"app_link_button"},
            {"kind":"main_button","name":"map","role":"app_link_button"}
            """;
        const string layout = """
            {"type":"app_link_button","internal_name":"shop","value":{"app_link":"to the shop"}},
            {"type":"app_link_button","internal_name":"map","value":{"app_link":"to the map"}}
            """;
        List<string> openedLinks = [];
        Client.AppLinkInvoked += openedLinks.Add;
        Receive(Offer("news", parts, layout));
        Host.Run(0.5);

        Show(Client.Creatives[0]);
        foreach (var link in Scene.FindAll<AppLinkButtonPopupComponent>()) link.Trigger();
        Assert.Equal(["to the shop", "to the map"], openedLinks);
    }

    [Fact]
    public void A_popup_describes_its_layout()
    {
        const string parts = """
            {"kind":"text","name":"title","role":"text"},
            {"kind":"card","name":"box","role":"container","parts":[
                {"kind":"row","parts":[
                    {"kind":"text","name":"left","role":"timer"},
                    {"kind":"main_button","name":"more","role":"button"}
                ]}
            ]},
            {"kind":"close_button","role":"close"}
            """;
        const string layout = """
            {"type":"text","internal_name":"title","value":{"text":"News"}},
            {"type":"timer","internal_name":"left","value":{"timer":0}}
            """;
        Receive(Offer("news", parts, layout));
        Host.Run(0.5);

        var popup = Finish(Client.Creatives[0].ShowPopupAsync(new("Place")))!;
        const string description = """
            [
                {"internal_name":"title","description":"","type":"text"},
                {"internal_name":"box","description":"","type":"container","components":[
                    {"internal_name":"left","description":"","type":"timer"},
                    {"internal_name":"more","description":"","type":"button"}
                ]}
            ]
            """;
        Assert.Equal(JArray.Parse(description).ToString(), JArray.FromObject(popup.GetLayout()).ToString());
    }

    [Fact]
    public void A_popup_can_be_shown_again_after_any_button_has_closed_it()
    {
        const string parts = """
            {"kind":"text","text":"News"},
            {"kind":"close_button","role":"close"},
            {"kind":"main_button","role":"close"}
            """;
        Receive(Offer("news", parts));
        Host.Run(0.5);

        var popup = Finish(Client.Creatives[0].ShowPopupAsync(new("Place")))!;
        var closed = 0;
        popup.Closed += () => closed++;
        foreach (var button in popup.GetAllInChildren<LiveOpsCloseCreativeButtonComponent>()) button.CloseCreativeUI();
        Assert.Equal(2, closed);

        Client.Trigger("b");   // the service sends the same creative again
        Host.Run(0.5);
        Assert.NotEmpty(Show(Assert.Single(Client.Creatives)));
        AssertNothingFailed();
    }

    [Theory]
    [InlineData(4.5f, 0.45f, false)]
    [InlineData(5, 0.5f, true)]
    [InlineData(12, 1, true)]
    public void A_piggy_bank_shows_how_full_it_is_and_can_be_broken_from_its_minimum_on(
        float accumulated, float shown, bool canBeBroken)
    {
        var jar = SceneObject.Create("Jar");
        var filling = jar.Add<ImageProgressPiggyComponent>();
        filling.Image = jar.Add<Image>();
        var breakButton = jar.Add<Button>();
        jar.Add<ButtonPiggyBankComponent>();

        PiggyBankContainerLayoutValue bank = new() { AccumulatedAmount = accumulated, MinAmount = 5, MaxAmount = 10 };
        ElementPart<OptInPiggyBankContainerLayoutValue>.PopulateAll(
            jar, new() { PiggyBankContainerLayoutValue = bank }, this);
        Assert.Equal(shown, filling.Image.FillAmount);
        Assert.Equal(canBeBroken, breakButton.Interactable);
    }

    [CustomStepCreativeGeneration(order: 2)]
    sealed class Second : BaseCustomStepCreativeGeneration
    {
        public override void ApplyStep(SceneObject creative) => creative.Name += " of the game";
    }

    [CustomStepCreativeGeneration(order: 1)]
    sealed class First : BaseCustomStepCreativeGeneration
    {
        public override void ApplyStep(SceneObject creative) => creative.Name = "News";
    }

    [Fact]
    public void Custom_steps_are_applied_to_popups_in_their_order()
    {
        CreativePopup.AddStep(new Second());
        CreativePopup.AddStep(new First());

        Receive(Offer("news"));
        Host.Run(0.5);
        var popup = Finish(Client.Creatives[0].ShowPopupAsync(new("Place")))!;
        Assert.StartsWith("News of the game", popup.Name);
    }

    [Fact]
    public void A_popup_with_invalid_content_is_not_shown()
    {
        const string part = """{"kind":"text","name":"title","role":"text"}""";
        const string element = """{"type":"timer","internal_name":"title","value":{}}""";
        Receive(Offer("odd", part, element));
        Host.Run(0.5);

        var place = new SceneObject("Place");
        Assert.Null(Finish(Client.Creatives[0].ShowPopupAsync(place)));
        Host.Frame();
        Assert.Empty(place.Children);
        Assert.Contains("[QRVLiveOps] Failed to instantiate popup \"odd\"", Program.Failures);
    }

    /// <summary>Creates a piggy bank as the service describes it, with two creatives: an icon and a popup.</summary>
    static JObject CreatePiggyBank(int id, JObject icon, JObject popup, bool hasAgreed = true) => new()
    {
        ["id"] = id,
        ["opt_in"] = new JObject { ["required"] = true, ["opted_in"] = hasAgreed },
        ["icon"] = icon,
        ["piggy"] = popup,
    };

    /// <summary>Loads the creatives of several piggy banks at once.</summary>
    Creative[][] Load(params JObject?[] banks)
    {
        var next = 0;
        files["current"] = () => Ok($$$"""{"piggy_bank":{{{banks[next++]?.ToString() ?? "null"}}}}""");
        Init();
        Task<Creative[]>[] loads = [.. banks.Select(_ => Client.LoadPiggyBankCreativesAsync())];
        Host.Run(2);
        return [.. loads.Select(static load => load.Result)];
    }

    [Theory]
    [InlineData(false, "Savings", "4.50", "10.00", "5.00", "Agree", "Poor", "Not empty")]
    [InlineData(true, "Savings", "4.50", "10.00", "5.00", "Poor", "Not empty")]
    public void A_piggy_bank_shows_its_amounts_and_asks_new_players_to_agree(bool hasAgreed, params string[] texts)
    {
        const string parts = """
            {"kind":"text","name":"title","role":"text"},
            {"kind":"column","name":"bank","role":"piggy_bank_container","parts":[
                {"kind":"text","role":"accumulated_amount"},
                {"kind":"text","role":"max_amount"},
                {"kind":"text","role":"min_break_amount"},
                {"kind":"main_button","text":"Agree","role":"opt_in"},
                {"kind":"text","text":"Poor","role":"piggy_progression 0 50"},
                {"kind":"text","text":"Rich","role":"piggy_progression 50 100"},
                {"kind":"text","text":"Not empty","role":"piggy_progression 1 0"}
            ]}
            """;
        const string layout = """
            {"type":"text","internal_name":"title","value":{"text":"Savings"}},
            {"type":"piggy_bank_container","internal_name":"bank",
            "value":{"accumulated_amount":4.5,"max_amount":10,"min_break_amount":5}}
            """;
        var creatives = Load(CreatePiggyBank(7, Offer("icon"), Offer("popup", parts, layout), hasAgreed))[0];
        Assert.Equal(texts, Show(creatives[1]));
    }

    [Fact]
    public void Parallel_loads_return_the_creatives_of_their_own_piggy_bank()
    {
        var incomplete = CreatePiggyBank(7, Offer("lost"), Offer("popup"));
        files["lost"] = static () => throw new HttpRequestException("No way there");
        var complete = CreatePiggyBank(8, Offer("icon"), Offer("popup"));

        var loaded = Load(incomplete, complete, null);
        Assert.Equal(["7 popup"], loaded[0].Select(NameOf));
        Assert.Equal(["8 icon", "8 popup"], loaded[1].Select(NameOf));
        Assert.Empty(loaded[2]);

        static string NameOf(Creative creative) => $"{creative.Model.Id} {creative.Model.InternalName}";
    }
}
