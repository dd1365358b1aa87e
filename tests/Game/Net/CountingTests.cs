/*
 * Checks what the proxies for links, purchases, analytics, push messages and sign-in make of their
 * input, mostly by the lines they leave in EventJournal and the errors on the stage. The proxies
 * are reached through a static Instance, so a scene has to be shown before a test uses one. Push
 * and sign-in take a static Service, which the tests replace with a hand-driven one and put back
 * in a finally block, so that it does not reach other tests.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What links bring, and what is counted.</summary>
public sealed class CountingTests : IDisposable
{
    readonly Stage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Commas part the fields after the question mark, so a link may bring several gifts:
    /// linkid=7,linkid=8 gives 7 and 8. After an ampersand linkid is not seen as a field, and a
    /// linkid without a value is passed over.
    /// </summary>
    [Theory]
    [InlineData("https://zelk.example/open?linkid=42", "42")]
    [InlineData("https://zelk.example/open?a=1,linkid=7,linkid=8", "7 8")]
    [InlineData("https://zelk.example/open?a=1&linkid=7", "")]
    [InlineData("linkid=9,linkid", "9")]
    public void Links_bring_gifts_to_claim(string link, string gifts)
    {
        _stage.Show(static o => o.Child("Links").Add(new FirebaseDynamicLinkProxy()));
        var links = FirebaseDynamicLinkProxy.Instance;
        var told = 0;
        links.OnLink.Add(() => told++);
        links.Received(link);
        // OnLink is raised once for each gift, not once for each link, so told must equal the
        // length of the list.
        Assert.Equal((gifts, links.dynamicLinkEventList.Count), (string.Join(' ', links.dynamicLinkEventList), told));
    }

    [Fact]
    public void A_link_that_opened_the_game_waits_for_its_first_scene()
    {
        // No scene is shown yet, so the link has to be held until the proxy is built. The second
        // link arrives with the proxy in place, and both must be kept in order.
        FirebaseDynamicLinkProxy.Open("zelk://gift?linkid=5");
        _stage.Show(static o => Managers.Build(o, isOnline: false), "Boot");
        FirebaseDynamicLinkProxy.Open("zelk://gift?linkid=6");
        Assert.Equal(["5", "6"], FirebaseDynamicLinkProxy.Instance.dynamicLinkEventList);
    }

    [Fact]
    public void A_purchase_is_reported_with_what_the_store_signed()
    {
        _stage.Show(static o => Managers.Build(o, isOnline: false), "Boot");
        // The receipt is JSON within JSON: its Payload is a text that must be read again to find
        // the signature and the signed json.
        var payload = JsonText.Write(new Dictionary<string, object?> { ["signature"] = "s1", ["json"] = "{\"order\":7}" });
        var product = new Product("chips", 30, "NT")
        {
            Receipt = JsonText.Write(new Dictionary<string, object?> { ["Payload"] = payload }),
        };
        AppsFlyerProxy.Instance.TrackRishEvent(product);
        Assert.Contains("signature=s1 data={\"order\":7} price=30 currency=NT", EventJournal.Entries.Last());
        // The product's currency NT is reported as it is, but purchase_currency carries the code
        // TWD.
        Assert.EndsWith("purchase_currency=TWD", EventJournal.Entries.Last());
        // A receipt that cannot be read does not stop the report; signature and data are just left
        // empty.
        AppsFlyerProxy.Instance.TrackRishEvent(product with { Receipt = "no receipt" });
        Assert.Contains("signature= data= price=30", EventJournal.Entries.Last());
    }

    [Fact]
    public void Nobody_is_asked_whether_he_may_be_followed_and_what_the_service_answers_is_noted()
    {
        var (tracking, service, closed) = (new ATTrackingProxy(), new AppsFlyerProxy(), 0);
        _stage.Show(scene =>
        {
            scene.Add(tracking);
            scene.Add(service);
        });
        tracking.OnCloseEvent.To(() => closed++);
        tracking.ShowIOSATTracking();
        // OnCloseEvent comes within the call itself, so whoever waits for the question to be
        // closed can go on at once.
        Assert.Equal((1, true), (closed, tracking.ATTrackingData.IsShowATTracking));
        tracking.ATTrackingData = new() { IsShowATTracking = false };
        tracking._SaveData();
        // A new object takes the place of the saved one, so _LoadData has to fill data that
        // _SaveData has not seen.
        tracking.ATTrackingData = new();
        tracking._LoadData();
        Assert.False(tracking.ATTrackingData.IsShowATTracking);

        service.onConversionDataSuccess("a");
        service.onConversionDataFail("b");
        service.onAppOpenAttribution("c");
        service.onAppOpenAttributionFailure("d");
        Assert.Equal(
            [
                "attribution onConversionDataSuccess a",
                "attribution onConversionDataFail b",
                "attribution onAppOpenAttribution c",
                "attribution onAppOpenAttributionFailure d",
            ],
            EventJournal.Entries
        );
    }

    [Fact]
    public void All_values_of_an_event_are_counted_or_none()
    {
        var play = new Play();
        // Each value is named by a property and its owner and read when the event is sent, so
        // later changes to play show in later events.
        EventParameter[] values =
        [
            new("bet", nameof(Play.Bet), play),
            new("sound", nameof(Play.Sound), play),
            new("state", nameof(Play.State), play),
        ];
        var counter = new AnalyticsElement
        {
            Control = AnalyticsElement.ControlType.TypeStart,
            LogName = "seen",
            EventParameters = values,
        };
        var element = new FirebaseAnalyticsElement
        {
            Control = FirebaseAnalyticsElement.ControlType.TypeStart,
            LogName = "opened",
            EventParameters = values,
        };
        // Both elements are of TypeStart, so showing the scene already logs the first two entries,
        // while State is still Free.
        _stage.Show(o =>
        {
            o.Add(new PlayerProxy());
            o.Add(counter);
            o.Add(element);
        });
        (play.State, PlayerProxy.Instance.Id) = (null, "ann");
        // State is null now, so neither call writes anything: one missing value holds back the
        // whole event, bet and sound included.
        counter.SendLogEvent();
        element.SendLogEvent();
        play.State = "gold";
        element.EventParameters = [new("bet", nameof(Play.Bet), play), new("hall", nameof(Play.State), play)];
        // The names bet and hall are not used here: the first value is logged as item_name and the
        // second under the event's own name, closed.
        element.SendTmpLogEvent("closed");
        // A value can be written down itself, where there is nothing to read it from.
        counter.EventParameters = [new("hall", "silver")];
        counter.SendLogEvent();
        // What the scene keeps up to date goes before, with the player.
        counter.analyticsParameterCtrl = [new() { ParameterName = "room" }];
        var checker = new AnalyticsChecker { value = "5" };
        // This listener is added before the one that sends, so room already holds its value when
        // the event is written.
        checker.OnAnalyticsEvent.To(counter.analyticsParameterCtrl[0], static (room, value) => room.SetValue(value));
        checker.OnAnalyticsEvent.To(_ => counter.SendLogEvent());
        checker.checkerValueEqual(4);
        // Neither 4 nor the text 05 matches the value 5, so the comparison is not by number. The
        // int 5 on the next line does match, and gives the only entry of the three calls.
        checker.checkerValueEqual("05");
        checker.checkerValueEqual(5);
        Assert.Equal(
            [
                "analytics seen bet=2.5 sound=True state=Free",
                "analytics opened bet=2.5 sound=True state=Free",
                "analytics closed item_name=2.5 closed=gold",
                "analytics seen hall=silver",
                "analytics seen room=5 player_uid=ann",
            ],
            EventJournal.Entries
        );
    }

    sealed class Play
    {
        public double Bet => 2.5;

        public bool Sound => true;

        /// <summary>
        /// Of type object, so that it can be an enum value, a text or null, the three kinds the
        /// test needs.
        /// </summary>
        public object? State { get; set; } = SlotState.Free;
    }

    [Fact]
    public void A_message_leads_to_its_place()
    {
        var service = new Post();
        FirebaseProxy.Service = service;
        try
        {
            _stage.Show(static scene =>
            {
                scene.Add(new SystemProxy());
                scene.Add(new FirebaseProxy { RpcRequester = scene.Add(new RpcRequester()) });
            });
            // A service that gives no address is no reason to wait.
            FirebaseProxy.Instance.savePushToken();
        }
        finally
        {
            // The proxy got its callbacks registered above, so the test's own service can still
            // reach it after this.
            FirebaseProxy.Service = new NoPush();
        }

        var (push, paths) = (FirebaseProxy.Instance, new List<string>());
        // Without a token the proxy counts the saving as done and leaves one error, so nothing
        // that waits for IsSavePushToken is held up.
        Assert.Equal((true, "[Log] PushToken Error Token is Null !!!!!!"), (push.IsSavePushToken, Assert.Single(_stage.Errors)));
        push.OnGoPath.To(paths.Add);
        // A token that comes late is still taken over, by the push proxy and by SystemProxy.
        service.Token("here");
        // A message without a path must raise nothing, so only the second one adds to paths.
        service.Message([]);
        service.Message(new() { ["path"] = "/petSystem" });
        Assert.Equal(("here", "here", "/petSystem"), (push.Token, SystemProxy.Instance.FireBaseToken, Assert.Single(paths)));
    }

    /// <summary>
    /// Keeps the two callbacks that Register receives, so a test can send a token or a message
    /// whenever it likes. Both are null until then.
    /// </summary>
    sealed class Post : IPushService
    {
        public Action<string> Token = null!;
        public Action<Dictionary<string, object?>> Message = null!;

        public void Register(Action<string> token, Action<Dictionary<string, object?>> message) => (Token, Message) = (token, message);

        public void Join(string topic) { }

        public void Leave(string topic) { }
    }

    [Fact]
    public void A_user_is_noticed_once_and_never_named()
    {
        _stage.Show(static o => o.Child("Users").Add(new FirebaseAuthProxy()));
        var service = new Service();
        FirebaseAuthProxy.Service = service;
        try
        {
            // The service has to be set by now. The proxy goes on following it after the property
            // is cleared, as the state changes below show.
            FirebaseAuthProxy.Instance.InitializeFirebase();
        }
        finally
        {
            FirebaseAuthProxy.Service = null;
        }

        // The first user is noted and the same one again is not. An empty address and no user at
        // all each give an error and no entry, which leaves one entry and two errors.
        foreach (var user in ((string, string)?[])[("1", "ann@zelk.example"), ("1", "ann@zelk.example"), ("2", ""), null])
        {
            service.CurrentUser = user;
            service.StateChanged.Raise();
        }

        // The entry must not hold the user's address, not even the part before the sign.
        Assert.DoesNotContain("ann", Assert.Single(EventJournal.Entries));
        Assert.Equal(
            ["[Error] FirebaseAuthProxy AuthStateChanged user email is empty ", "[Error] FirebaseAuthProxy can't signedIn "],
            _stage.Errors
        );
    }

    /// <summary>
    /// Reports nothing by itself: a test sets CurrentUser first and then raises StateChanged, so
    /// that the proxy finds the new user when it looks.
    /// </summary>
    sealed class Service : IAuthService
    {
        public (string Id, string Email)? CurrentUser { get; set; }

        public SceneEvent StateChanged { get; } = new();
    }
}
