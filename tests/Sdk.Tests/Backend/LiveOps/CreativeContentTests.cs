/*
 * Tests creatives from the service's answer to the finished popup, including those of piggy banks.
 * A test describes a popup as a tree of Part records, which Offer turns into a bundle, its
 * manifest and the JSON that refers to them. Offer also puts the downloads in files, from which
 * the proxy's interceptor answers by the last segment of the URL. Receive or Load then lets the
 * client fetch everything, and Open or Show builds the popup. The test class is itself the process
 * delegate, so prices, translations and the state of ads come from here.
 */
using System.Net;
using Corvantis.LiveOps;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;
using Zorvane.Server;

namespace Zorvane.Game.Tests;

/// <summary>Tests the contents of creatives, whose popups are defined here.</summary>
public sealed class CreativeContentTests : LiveOpsTest, ILiveOpsProcessDelegate
{
    /// <summary>A part of a popup. The role determines what it shows or does.</summary>
    sealed record Part(string Kind, string Role = "", string Name = "")
    {
        /// <summary>
        /// These four properties are serialised into the bundle with the kind, role and name. Those
        /// marked with JsonIgnore only feed the layout in the service's answer.
        /// </summary>
        public string Text { get; init; } = "";
        public string Term { get; init; } = "";
        public bool Crossed { get; init; }
        public Part[] Parts { get; init; } = [];

        /// <summary>What the service sends for this part. Only the first value counts.</summary>
        [JsonIgnore] public object[] Values { get; init; } = [];

        /// <summary>The service's name for this kind of value, which is usually that of the role.</summary>
        [JsonIgnore] public string TypeOfValues { get; init; } = Role;

        /// <summary>The values of this part and of those in it, as the service sends them.</summary>
        [JsonIgnore] public IEnumerable<object> Layout =>
        [
            .. Values.Select(value => new { type = TypeOfValues, internal_name = Name, value }),
            .. Parts.SelectMany(static part => part.Layout),
        ];
    }

    /// <summary>
    /// The top-level domain is reserved and never resolves, so these downloads depend on the
    /// interceptor.
    /// </summary>
    const string Url = "http://content.invalid/";

    /// <summary>
    /// Turns the names of Part's properties into camel case. Names like internal_name in the
    /// anonymous types already start with a small letter and stay as they are.
    /// </summary>
    static readonly JsonSerializer serializer =
        JsonSerializer.Create(new() { ContractResolver = new CamelCasePropertyNamesContractResolver() });

    /// <summary>
    /// Maps the last segment of a URL to a function rather than a response, so that repeated
    /// requests get a fresh response and a test can count them or throw.
    /// </summary>
    readonly Dictionary<string, Func<HttpResponseMessage>> files = [];
    /// <summary>
    /// The internal names of creatives in the order in which the client announced them.
    /// </summary>
    readonly List<string> received = [];

    public CreativeContentTests()
    {
        Bundle.Register("creative_popup", CreativePopup.Build);
        // Fail and Answer of the base class assign the same property, so calling them in these
        // tests would cut off the downloads in files.
        Program.Proxy.Interceptor = (request, _) =>
        {
            var name = request.RequestUri!.Segments[^1];
            // Null leaves the request to the built-in server, which is how Init works without an
            // entry in files.
            return Task.FromResult(files.TryGetValue(name, out var answer) ? answer() : null);
        };
        // The delegate must be set before creatives arrive, because they keep the one they started
        // with.
        Client.LiveOpsProcessDelegate = this;
        Client.CreativeReceived += creative => received.Add(creative.Model.InternalName);
    }

    public bool HasCachedRewardedVideo { get; set; }
    public Task<bool> MakePurchase(ShopItem shopItem) => Task.FromResult(true);
    /// <summary>
    /// The price contains the product ID, so that the texts of a popup reveal which product was
    /// used.
    /// </summary>
    public LiveOpsStoreProductMetadata GetStoreProductMetadata(string storeProductId) =>
        new($"price of {storeProductId}", 1, "USD");
    public string GetTranslation(string key) => $"translated {key}";

    static HttpResponseMessage Ok(byte[] content) => new(HttpStatusCode.OK) { Content = new ByteArrayContent(content) };
    static HttpResponseMessage Ok(string content) => new(HttpStatusCode.OK) { Content = new StringContent(content) };

    /// <summary>Creates a creative whose popup has these parts, and makes its files available for download.</summary>
    JObject Offer(string name, params Part[] parts)
    {
        var root = new Part("column") { Parts = parts };
        // The type must equal the name under which the constructor registered CreativePopup.Build.
        var asset = JObject.FromObject(new { name, type = "creative_popup", data = new { root } }, serializer);
        var bundle = new PackedBundle(name, [asset]);
        // The function keeps the packed bundle and wraps its content in a new response for each
        // request, as a response is used up by its reader.
        files[name] = () => Ok(bundle.Content);
        files[name + ".list"] = () => Ok(bundle.LiveOpsManifest.Content);

        var unknownElement = new { type = "banner", internal_name = "title" };   // is skipped
        // The ID differs between offers because two files have just been added for this one: the
        // first offer gets 2, the second 4. The unknown type is deliberate, and is read as None.
        var creative = new
        {
            id = files.Count,
            internal_name = name,
            type = "unheard of",
            layout = root.Layout.Prepend(unknownElement),
            file = new { asset_bundle = new { url = Url + name, manifest_url = $"{Url}{name}.list" } },
        };
        return JObject.FromObject(creative, serializer);
    }

    void Receive(params JObject[] creatives)
    {
        // Replaces the list of creatives that the service sends after a trigger. Their files are
        // already in place, since Offer ran when the arguments were evaluated.
        files["campaigns"] = () => Ok(new JObject { ["creatives"] = new JArray(creatives) }.ToString());
        Init();

        // The trigger completes once the list has arrived and does not wait for downloads, so
        // callers have to run the host for longer before they look at the creatives.
        var trigger = Client.Trigger("a");
        Host.Run(0.2);
        Assert.True(trigger.Task.IsCompleted);
    }

    /// <summary>Receives a creative named "news" whose popup has these parts.</summary>
    Creative ReceiveNews(params Part[] parts)
    {
        Receive(Offer("news", parts));
        Host.Run(0.5);
        return Assert.Single(Client.Creatives);
    }

    /// <summary>
    /// Gives each popup a new parent. The result is null if the popup could not be built.
    /// </summary>
    LiveOpsPopupComponent? Open(Creative creative) => Finish(creative.ShowPopupAsync(SceneObject.Create("Place")));

    /// <summary>Opens the popup of a creative and returns its texts, or none if there is no popup.</summary>
    string[] Show(Creative creative) => Open(creative) is { } popup ? TextsOf(popup) : [];

    /// <summary>
    /// Lists labels in the order of the hierarchy, including empty ones, which some tests have to
    /// filter out.
    /// </summary>
    static string[] TextsOf(LiveOpsPopupComponent popup) =>
        [.. popup.Object.GetAllInChildren<TextLabel>().Select(static label => label.Text)];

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
            // Requests 1 to 3 are answered with 404 and the fourth with the bundle.
            return requestCount <= 3 ? new(HttpStatusCode.NotFound) : content();
        };

        Receive(first, second);
        Host.Run(1);
        // The second creative downloads without trouble, but is held back until the first one is
        // there.
        Assert.Empty(received);
        Host.Run(1);
        Assert.Equal(["first", "second"], received);
        // Three failures and one success: the bundle is not requested again after it has arrived.
        Assert.Equal(4, requestCount);
    }

    [Fact]
    public void Unusable_creatives_do_not_block_the_others()
    {
        // A product of the store needs a price, so this value makes the layout invalid before any
        // popup is built.
        var offerWithoutPrice = new { price_type = "store_product" };
        var invalid = Offer("invalid", new Part("column", "offer_container") { Values = [offerWithoutPrice] });
        var gone = Offer("gone");
        files["gone"] = static () => throw new HttpRequestException("No way there");
        var damaged = Offer("damaged");
        files["damaged"] = static () => Ok("half a bundle");

        // The usable creative comes last, so it arrives only if the client gets past all three
        // others: an invalid layout, a failing request and a damaged bundle.
        Receive(invalid, gone, damaged, Offer("intact"));
        Host.Run(2);
        Assert.Equal(["intact"], received);
        var creative = Assert.Single(Client.Creatives);
        Assert.Equal(ManifestCreativeType.None, creative.Model.CreativeType);
        // However often the download was tried, the failure is reported once.
        Assert.Single(Program.Failures, static line => line.Contains("Failed to download creative gone"));
    }

    [Fact]
    public void Cached_versions_are_listed_after_a_download()
    {
        var downloader = new LiveOpsFileDownloader(new EngineLiveOpsLogger());
        // Takes only the description of the files from the creative, as the downloader needs
        // neither an initialised client nor a trigger.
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
        // The terms contain both a cheaper price and a percentage, and the sale type decides which
        // of them the popup presents.
        var terms = new
        {
            price_type = priceType,
            sale_type = saleType,
            price = new { store_product_id = "full" },
            sale = new { price = new { store_product_id = "sale" }, percents = 150 },
            product = new { content = new[] { new { quantity = 100 }, new { quantity = 3 } } },
        };
        // The rewards have three texts for two quantities, so the last one keeps its own text,
        // "rest".
        Part[] parts =
        [
            new("text", "price"),
            new("text", "previous_price"),
            new("text", "badge"),
            new("row", "rewards") { Parts = [new("text"), new("text"), new("text") { Text = "rest" }] },
            new("row", "previous_rewards") { Parts = [new("text"), new("text")] },
            new("main_button", "buy"),
        ];
        return ReceiveNews(new Part("column", "offer_container", "offer") { Values = [terms], Parts = parts });
    }

    /// <summary>
    /// Searches the whole scene, so the popup must have been opened before.
    /// </summary>
    static Button BuyButton => Scene.Find<ButtonOfferContainerComponent>()!.Get<Button>()!;

    /// <summary>
    /// With "price_cut", the old price appears and the quantities stay. With "more_value", 150
    /// percent turns 100 into 150 and 3 into 4 (from 4.5), the badge shows the surplus of 50%, and
    /// the old quantities follow.
    /// </summary>
    [Theory]
    [InlineData("price_cut", new[] { "price of sale", "price of full", "100", "3", "rest" })]
    [InlineData("more_value", new[] { "price of sale", "50%", "150", "4", "rest", "100", "3" })]
    public void An_offer_on_sale_shows_what_was_changed(string saleType, string[] texts)
    {
        var offer = ReceiveOffer("store_product", saleType);
        // Both products are listed whatever the kind of sale, the regular one first.
        Assert.Equal(["full", "sale"], offer.Model.StoreProductIds!);
        // Labels for which the sale has nothing to show, such as the badge of a price cut, are
        // empty and are ignored here.
        Assert.Equal(texts, Show(offer).Where(static text => text != ""));
        Assert.True(BuyButton.Interactable);
    }

    [Fact]
    public void An_offer_for_watching_an_ad_shows_no_price_and_is_locked_until_the_ad_has_loaded()
    {
        // The unknown sale type counts as no sale, so the quantities stay at 100 and 3 although
        // the terms contain 150 percent.
        var offer = ReceiveOffer("ads", "none of these");
        // The terms still name two products, but they do not count when the player pays by
        // watching an ad.
        Assert.Empty(offer.Model.StoreProductIds!);
        Assert.Equal(["100", "3", "rest"], Show(offer).Where(static text => text != ""));

        Assert.False(BuyButton.Interactable);
        HasCachedRewardedVideo = true;
        // One frame is enough for the open popup to notice the ad, without being opened again.
        Host.Frame();
        Assert.True(BuyButton.Interactable);
    }

    [Fact]
    public void A_popup_shows_its_texts_and_timer_and_leaves_other_elements_unchanged()
    {
        // The end lies three hours and a minute in the past. The timer counts on below zero and
        // cuts to whole hours, which gives "0'd -3'h".
        var overThreeHoursAgo = new DateTimeOffset(Time.Utc).ToUnixTimeSeconds() - 3 * 3600 - 60;
        var news = ReceiveNews(
            new("column", "container", "box"),
            new("text", "text", "title") { Values = [new { text = "First" }, new { text = "Second" }] },
            new("text", "text_localised", "more") { Values = [new { text_key = "key" }] },
            new("text", "timer", "left") { Values = [new { timer = overThreeHoursAgo }] },
            new("text", "text", "rest") { Text = "as it was" });

        Assert.Equal(["First", "translated key", "0'd -3'h", "as it was"], Show(news));
        // A text without a value from the service is reported and keeps what the bundle says. The
        // container lacks a value too, but causes no report.
        Assert.Contains("(rest)", Assert.Single(Program.Failures));
    }

    /// <summary>
    /// The role differs from the service's type here: the bundle says "term" where the layout says
    /// "text_localised".
    /// </summary>
    static readonly Part localisedTitle = new("text", "term", "title")
    {
        TypeOfValues = "text_localised",
        Values = [new { text_key = "Lobby/Daily" }],
    };

    [Fact]
    public void Localised_texts_follow_the_current_language()
    {
        // Provides the game's own translations. The expected texts lack the prefix "translated",
        // so they do not come from GetTranslation above.
        GameResources.Register();
        var popup = Open(ReceiveNews(
            localisedTitle,
            new("main_button") { Text = "Every day", Term = "Lobby/Daily", Parts = [new("text") { Text = "+1" }] },
            new("main_button") { Term = "Lobby/Daily", Parts = [new("text") { Text = "+2" }] }))!;
        // The term wins over the button's own text, "Every day", while the labels inside the
        // buttons have no term and stay unchanged.
        Assert.Equal(["Daily", "Daily", "+1", "Daily", "+2"], TextsOf(popup));

        // The popup stays open, so its labels themselves have to react to the change.
        Localization.CurrentCode = "de";
        Assert.Equal(["Täglich", "Täglich", "+1", "Täglich", "+2"], TextsOf(popup));
    }

    [Fact]
    public void Creatives_keep_using_the_process_delegate_that_was_set_at_the_start()
    {
        ReceiveNews(new Part("text", "text_localised", "title") { Values = [new { text_key = "key" }] });
        // Removes the delegate from the client only. The creative must go on translating with the
        // one it already has.
        Client.LiveOpsProcessDelegate = null;

        Client.Trigger("b");   // the service sends the same creative again
        Host.Run(0.5);
        // Receiving the creative twice leaves one entry, and its popup still gets its text from
        // this class.
        Assert.Equal(["translated key"], Show(Assert.Single(Client.Creatives)));
    }

    [Fact]
    public void Localised_texts_can_be_crossed_out()
    {
        // Copies the shared part, so that the other tests still get a title that is not crossed
        // out.
        var popup = Open(ReceiveNews(localisedTitle with { Crossed = true }))!;
        // The line is a child object of the label, not a property of its text.
        Assert.Equal("Line", Assert.Single(popup.GetInChildren<TextLabel>()!.Object.Children).Name);
    }

    [Fact]
    public void Each_link_button_opens_its_own_link()
    {
        List<string> openedLinks = [];
        Client.AppLinkInvoked += openedLinks.Add;
        Show(ReceiveNews(
            new("main_button", "app_link_button", "shop") { Values = [new { app_link = "to the shop" }] },
            new("main_button", "app_link_button", "map") { Values = [new { app_link = "to the map" }] }));

        // Triggers the buttons in the order of the scene, which is the order of the parts, so
        // mixed-up links would show in the list.
        foreach (var link in Scene.FindAll<AppLinkButtonPopupComponent>()) link.Trigger();
        Assert.Equal(["to the shop", "to the map"], openedLinks);
    }

    [Fact]
    public void A_popup_describes_its_layout()
    {
        var timer = new Part("text", "timer", "left") { Values = [new { timer = 0 }] };
        var button = new Part("main_button", "button", "more");
        // The row and the close button are there to be left out of the description. The row's own
        // parts must then appear directly in the box.
        var popup = Open(ReceiveNews(
            new("text", "text", "title") { Values = [new { text = "News" }] },
            new("card", "container", "box") { Parts = [new("row") { Parts = [timer, button] }] },
            new("close_button", "close")))!;

        const string description = """
            [
                {"internal_name":"title","description":"","type":"text"},
                {"internal_name":"box","description":"","type":"container","components":[
                    {"internal_name":"left","description":"","type":"timer"},
                    {"internal_name":"more","description":"","type":"button"}
                ]}
            ]
            """;
        // Formatting both sides in the same way makes white space irrelevant, but the order of the
        // members still counts.
        Assert.Equal(JArray.Parse(description).ToString(), JArray.FromObject(popup.GetLayout()).ToString());
    }

    [Fact]
    public void A_popup_can_be_shown_again_after_any_button_has_closed_it()
    {
        var popup = Open(ReceiveNews(
            new("text") { Text = "News" },
            new("close_button", "close"),
            new("main_button", "close")))!;
        var closed = 0;
        popup.Closed += () => closed++;
        // Closes the popup through both buttons in turn, and each of them has to raise the event,
        // hence the count of 2.
        foreach (var button in popup.GetAllInChildren<LiveOpsCloseCreativeButtonComponent>()) button.CloseCreativeUI();
        Assert.Equal(2, closed);

        // Shows that closing did not use up the creative: it is sent again and its popup can be
        // built anew.
        Client.Trigger("b");   // the service sends the same creative again
        Host.Run(0.5);
        Assert.NotEmpty(Show(Assert.Single(Client.Creatives)));
        AssertNothingFailed();
    }

    [Fact]
    public void A_close_button_works_even_if_the_service_sends_no_content_for_it()
    {
        // The part has no values, so the layout does not mention it and the button has to work
        // from the bundle alone.
        var popup = Open(ReceiveNews(new Part("close_button", "creative_close", "close")))!;
        var isClosed = false;
        popup.Closed += () => isClosed = true;
        popup.GetInChildren<CreativeCloseComponent>()!.OnClose();
        Assert.True(isClosed);
    }

    /// <summary>
    /// The filling is the amount divided by the maximum of 10 and ends at 1, so 12 does not give
    /// 1.2. The minimum of 5 is itself enough to break the bank.
    /// </summary>
    [Theory]
    [InlineData(4.5f, 0.45f, false)]
    [InlineData(5, 0.5f, true)]
    [InlineData(12, 1, true)]
    public void A_piggy_bank_shows_how_full_it_is_and_can_be_broken_from_its_minimum_on(
        float accumulated, float shown, bool canBeBroken)
    {
        // Assembles the components by hand, without a bundle or a download, and fills them
        // directly with the values of a bank.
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

    /// <summary>
    /// Appends to the name that First sets. In the wrong order, First would overwrite the addition
    /// and leave only "News".
    /// </summary>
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
        // The steps are added in reverse, so only the order in their attributes can lead to the
        // expected name.
        CreativePopup.AddStep(new Second());
        CreativePopup.AddStep(new First());

        Assert.StartsWith("News of the game", Open(ReceiveNews())!.Name);
    }

    [Fact]
    public void A_popup_with_invalid_content_is_not_shown()
    {
        // The role asks for a text, but the service sends a timer without a time for it.
        var textWithTimer = new Part("text", "text", "title") { TypeOfValues = "timer", Values = [new { }] };
        var news = ReceiveNews(textWithTimer);

        var place = new SceneObject("Place");
        Assert.Null(Finish(news.ShowPopupAsync(place)));
        Host.Frame();
        // Nothing of the failed popup may be left at its place a frame later.
        Assert.Empty(place.Children);
        Assert.Contains("[QRVLiveOps] Failed to instantiate popup \"news\"", Program.Failures);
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
        // Counts the requests: the first one gets the first bank, the second one the next, and a
        // null entry is sent as a literal null. More requests than banks would exceed the array.
        var next = 0;
        files["current"] = () => Ok($$$"""{"piggy_bank":{{{banks[next++]?.ToString() ?? "null"}}}}""");
        Init();
        // The spread starts all loads before the host runs, so they really overlap.
        Task<Creative[]>[] loads = [.. banks.Select(_ => Client.LoadPiggyBankCreativesAsync())];
        Host.Run(2);
        // Reading the result of an unfinished task would block, so the time above must suffice for
        // all downloads, including repeated ones.
        return [.. loads.Select(static load => load.Result)];
    }

    /// <summary>
    /// The bank holds 4.5 of 10, or 45 percent, so the part for 0 to 50 is visible and the one for
    /// 50 to 100 is not. The button "Agree" appears only for players who have not agreed yet.
    /// </summary>
    [Theory]
    [InlineData(false, new[] { "Savings", "4.50", "10.00", "5.00", "Agree", "Poor", "Not empty" })]
    [InlineData(true, new[] { "Savings", "4.50", "10.00", "5.00", "Poor", "Not empty" })]
    public void A_piggy_bank_shows_its_amounts_and_asks_new_players_to_agree(bool hasAgreed, string[] texts)
    {
        var title = new Part("text", "text", "title") { Values = [new { text = "Savings" }] };
        var bank = new Part("column", "piggy_bank_container", "bank")
        {
            Values = [new { accumulated_amount = 4.5, max_amount = 10, min_break_amount = 5 }],
            Parts =
            [
                new("text", "accumulated_amount"),
                new("text", "max_amount"),
                new("text", "min_break_amount"),
                new("main_button", "opt_in") { Text = "Agree" },
                new("text", "piggy_progression 0 50") { Text = "Poor" },
                new("text", "piggy_progression 50 100") { Text = "Rich" },
                new("text", "piggy_progression 1 0") { Text = "Not empty" },
            ],
        };
        // The icon comes first and the popup second, so index 1 below is the popup.
        var creatives = Load(CreatePiggyBank(7, Offer("icon"), Offer("popup", title, bank), hasAgreed))[0];
        Assert.Equal(texts, Show(creatives[1]));
    }

    [Fact]
    public void Parallel_loads_return_the_creatives_of_their_own_piggy_bank()
    {
        var incomplete = CreatePiggyBank(7, Offer("lost"), Offer("popup"));
        // The icon of the first bank cannot be downloaded, which must not cost the bank its popup.
        files["lost"] = static () => throw new HttpRequestException("No way there");
        var complete = CreatePiggyBank(8, Offer("icon"), Offer("popup"));

        var loaded = Load(incomplete, complete, null);
        Assert.Equal(["7 popup"], loaded[0].Select(NameOf));
        Assert.Equal(["8 icon", "8 popup"], loaded[1].Select(NameOf));
        Assert.Empty(loaded[2]);

        // The ID is that of the piggy bank, 7 or 8, and not the one that Offer assigned. It tells
        // the two popups apart, as they have the same name.
        static string NameOf(Creative creative) => $"{creative.Model.Id} {creative.Model.InternalName}";
    }
}
