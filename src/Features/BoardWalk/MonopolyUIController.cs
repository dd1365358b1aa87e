using BetGameModule;
using Zelk.Sheets;

/// <summary>The walk's window: the shore with its places, the die, and what came of the last step.</summary>
public sealed class MonopolyUIController : Component
{
    const float Wide = 1180,
        High = 664;

    const string MoveCard = "chance01",
        TramCard = "chance02";

    /// <summary>Elsewhere for nothing.</summary>
    const int Tram = 2;

    public required MonopolyPlayerController Board { get; init; }

    public required CoinFlight Coins { get; init; }

    public required SceneObject Scene { get; init; }

    public required Label Points { get; init; }

    /// <summary>The steps that a roll has just taken.</summary>
    public required Label Gone { get; init; }

    public required Label Stars { get; init; }

    /// <summary>What the stars are for.</summary>
    public required Label Worth { get; init; }

    public required CountDownTimerManager Left { get; init; }

    public required Label Choose { get; init; }

    public required Image Die { get; init; }

    public required Button Roll { get; init; }

    public required Button[] Numbers { get; init; }

    public required SceneObject News { get; init; }

    public required Image Picture { get; init; }

    public required Label Text { get; init; }

    public required Button Act { get; init; }

    /// <summary>Where the player stands, and whose that is.</summary>
    public required Label Where { get; init; }

    /// <summary>Who has taken a toll.</summary>
    public required PhotoSticker Host { get; init; }

    public required MonopolyChanceCardManager Cards { get; init; }

    /// <summary>What holds for the whole walk.</summary>
    public readonly StringEvent _OnPlayerAvator = new(),
        _OnGroup = new(),
        _OnMonopolyId = new(),
        _OnMapId = new(),
        _OnMapType = new(),
        _OnMapTypeName = new(),
        _OnActivityTime = new(),
        _OnAwardPage = new(),
        _OnGroupDescription = new(),
        _OnRoundName = new();

    public readonly DoubleEvent _OnExpireTime = new();

    /// <summary>How the player stands.</summary>
    public readonly IntEvent _OnToken = new(),
        _OnDice = new(),
        _OnDiceControl = new(),
        _OnQusetPoint = new(),
        _OnPropsFreezeRemaining = new();

    public readonly BoolEvent _OnCanPlay = new(),
        _OnCanForcePlay = new(),
        _OnCanBuy = new();

    public readonly StringEvent _OnStatus = new();

    /// <summary>With the points that a roll takes, and that one with a chosen number does.</summary>
    public readonly IntEvent _OnSubDicePoint = new(),
        _OnSubControlDicePoint = new();

    bool _isWalking;
    Action? _act;
    MonopolyProxy.CurrentData _currentData;
    MonopolyProxy.Site _lastSite;

    /// <summary>What the steps that are still shown lead to.</summary>
    Landing? _coming;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    static BoardSite Here => BoardMaps.Of(Proxy.GetMapDetailData.MapType).Sites[Math.Max(0, Proxy.Place)];

    /// <summary>What a roll has brought, until the steps have led there.</summary>
    sealed class Landing
    {
        public Sprite? Picture,
            OpenChest;
        public string Text = "",
            Stars = "",
            OwnTime = "",
            Host = "",
            Face = "",
            Feedback = "";
        public double Chips;
        public int Toll;
        public bool MustPay,
            HasSold;

        /// <summary>What is not in every gift: with it, all that came along is worth a window.</summary>
        public readonly List<ChestRewardData> Finds = [],
            Money = [];
    }

    public static void Build(ScenePlaces places)
    {
        if (places.Board is not { } board)
            return;
        var proxy = places.Scene.Child("Board walk").Add(new MonopolyProxy { _rpcRequester = places.Managers.Requester });
        var entrance = board.Hang("🏖️", "walk.short", "monopoly|monopolyLog|collectionBook", Tone.Blue);
        entrance.Owner.Active = false;
        proxy._OnEntranceActive.To(entrance, static (e, isOn) => e.Owner.Active = isOn);
        places.Themes.OnMonopoly.To(proxy, static (p, isOn) => p.EntranceActive(isOn));
        var dialog = Dialog.Build(places.Scene, "walk.title", Wide, High, d => Fill(d, places));
        entrance.Button.OnClick.To(proxy, static p => p.CheckSpinning());
        proxy._OpenPanel.To(dialog, static d => d.Open());
        proxy._ClosePanel.To(dialog, static d => d.Close());
        dialog.OnOpen.To(proxy, static p => p.GetMapDetail());
        // Places change their owners at night, and a week ends.
        NewDay.Watch(dialog, proxy.GetMapDetail);
        dialog.OnOpen.To(entrance, static e => e.HasNews = false);
        dialog.OnClose.To(places.Lights, static l => l.getLight());
        places.Lights.OnMonopolyEvent.To(proxy, static (p, entrance, log, book) => p.RedPointStatus(entrance, log, book));
        proxy._OnOpenProfile.To(static uid => OtherProfileWindow.Open(uid));
    }

    /// <summary>Whoever closes the window on the way finds himself at the end of it.</summary>
    protected override void Hidden() => _isWalking = Gone.Owner.Active = false;

    /// <summary>What he has found there he sees at once.</summary>
    void Leave()
    {
        if (_coming is { Finds.Count: > 0 } landing)
            ShowFinds(landing);
        _coming = null;
    }

    /// <summary>Shows the board as it stands, with whatever the place offers. Steps that are still asked for are seen first.</summary>
    void Refresh()
    {
        if (_isWalking || Proxy.IsStepping)
            return;
        ShowBoard();
        SetLastCurrentData();
        SetCurrentSiteData();
    }

    /// <summary>Nothing is to be seen before the player has chosen where to walk; whoever closes that question is asked again.</summary>
    void AskWhere()
    {
        ShowBoard();
        Roll.TextOf().Text = Wording.Of("walk.roll");
        Allow(false);
        Say("🧭", Wording.Of("walk.where"), Wording.Of("walk.begin"), static () => Proxy.GetMapDetail());
    }

    public void SetMapData()
    {
        var walk = Proxy.GetMapDetailData;
        _OnGroup.Raise(walk.Group);
        _OnMapTypeName.Raise(Proxy.MapTypeParameter.GetMapTypeName(walk.MapType));
        _OnPlayerAvator.Raise(PlayerProxy.Instance.Pic);
        _OnMonopolyId.Raise(walk.MonopolyId);
        _OnMapId.Raise(walk.MapId);
        _OnMapType.Raise(walk.MapType);
        _OnExpireTime.Raise(walk.ExpiredTime);
        _OnActivityTime.Raise(walk.ActivityTime);
        _OnAwardPage.Raise(walk.AwardPage);
        _OnGroupDescription.Raise(walk.GroupDescription);
        _OnRoundName.Raise(walk.RoundName);
    }

    void ShowBoard()
    {
        Board.Sites.SetSites();
        Board.InitPlayerSite();
    }

    public void SetLastCurrentData()
    {
        var now = _currentData = Proxy.GetMapDetailData.CurrentData;
        _OnToken.Raise(now.Token);
        _OnDice.Raise(now.DiceSetting.Dice);
        _OnDiceControl.Raise(now.DiceSetting.DiceControl);
        _OnQusetPoint.Raise(now.QuestPoint);
        Allow(true);
        _OnCanPlay.Raise(now.QuestPoint >= now.DiceSetting.Dice);
        _OnCanForcePlay.Raise(now.QuestPoint >= now.DiceSetting.DiceControl);
        _OnStatus.Raise(now.Status ?? "");
        _OnPropsFreezeRemaining.Raise(now.PropsFreezeRemaining);
    }

    public void PlaySubDicePoint(bool isControl)
    {
        if (isControl)
            _OnSubControlDicePoint.Raise(_currentData.DiceSetting.DiceControl);
        else
            _OnSubDicePoint.Raise(_currentData.DiceSetting.Dice);
    }

    public void GetLastSite(MonopolyProxy.Site site) => _lastSite = site;

    public void CheckBuy() => _OnCanBuy.Raise(_lastSite.CanBuy == 1);

    /// <summary>Whoever has rolled would buy where he lands, not where he stood.</summary>
    void Allow(bool may)
    {
        Act.Usable = Roll.Usable = may;
        foreach (var number in Numbers)
            number.Usable = may;
    }

    void Throw(int chosen)
    {
        Allow(false);
        Proxy.ControlValue = chosen;
        PlaySubDicePoint(chosen > 0);
        Proxy.MapGo();
    }

    /// <summary>Some cards lead on: no roll may begin meanwhile.</summary>
    void DrawCard()
    {
        Allow(false);
        Proxy.ChanceCardType = BoardSite.Chance;
        Proxy.SelectChanceFateCard();
    }

    /// <summary>A roll that overtook it would have him buy another place.</summary>
    void Buy()
    {
        Allow(false);
        Proxy.BuyLand();
    }

    /// <summary>Whoever has rolled is not where the way ends any more.</summary>
    void AskMaps()
    {
        Allow(false);
        Proxy.GetChangeMapList();
    }

    void WalkOn()
    {
        Proxy.ForceRun = true;
        Throw(Proxy.ControlValue);
    }

    /// <summary>Whoever has closed the window since he rolled only sees what he has found.</summary>
    void Go(bool isRolled)
    {
        if (Owner.ActiveInTree)
        {
            Run(Walk(isRolled));
            return;
        }

        Board.SetPlayerGOData();
        Leave();
    }

    /// <summary>Nothing of the reply is seen before the steps have led there: stars and owners would betray it.</summary>
    IEnumerator<Wait> Walk(bool isRolled)
    {
        _isWalking = true;
        Allow(false);
        Say("", "");
        var go = Proxy.GetGoData;
        Board.SetPlayerGOData();
        if (isRolled)
            Board.Voice.PlayOnce(WalkSounds.Die);
        for (var turn = 0; isRolled && turn < 9; turn++)
        {
            Die.Sprite = WalkLook.Die(turn * 5 % 6 + 1);
            yield return Wait.Seconds(0.06 + turn * 0.008);
        }

        // The way may be longer or shorter than what the die says: then both are read.
        var thrown = go.OriDistance > 0 ? go.OriDistance : go.Distance;
        if (thrown != go.Distance)
            Say("👟", $"{thrown} → {go.Distance}");
        Die.Sprite = WalkLook.Die(Math.Clamp(thrown, 1, 6));
        yield return Wait.Seconds(0.3);
        yield return Wait.For(Board.PlayerMove());
        _isWalking = false;
        // The server's word on the end counts, wherever the steps have led.
        ShowBoard();
        SetLastCurrentData();
        Board.SetCurrentSiteData();
        Board.CheckOwnerSelf();
        ShowLanding();
    }

    /// <summary>Tells what the player's steps have brought him. What he can do there stays to be done.</summary>
    void ShowLanding()
    {
        if (_coming is not { } landing)
            return;
        _coming = null;
        if (landing.Finds.Count > 0)
            ShowFinds(landing);
        else if (landing.Chips > 0)
            Coins.Fly(Board._playerItem, landing.Chips);
        else if (landing.Stars.Length > 0 || landing.Text.Length > 0)
            Board.Voice.PlayOnce(WalkSounds.Found);
        else if (landing.MustPay)
            Board.Voice.PlayOnce(WalkSounds.Paid);
        var words =
            landing.OwnTime.Length > 0 ? landing.OwnTime
            : landing.Host.Length > 0
                ? $"{Wording.Format(!landing.MustPay ? "walk.freeToll" : landing.HasSold ? "walk.tollSold" : "walk.toll", landing.Host, landing.Toll)} {landing.Feedback}"
            : $"{landing.Text}   {landing.Stars}";
        if (words.Trim().Length == 0)
            return;
        Text.Text = words.Trim();
        Picture.Sprite = landing.Picture ?? Look.Emoji(Here.Emoji, 60);
        Host.PhotoStickerUrl = landing.Face;
        Host.Owner.Parent!.Active = landing.Host.Length > 0;
    }

    void ShowFinds(Landing landing) =>
        ChestRewardShow.In(Scene).Show(Wording.Of("reward.got"), [.. landing.Finds, .. landing.Money], landing.OpenChest);

    /// <summary>A roll's outcome is gathered here while the token is still on its way.</summary>
    void Gather(MonopolyRewardController rewards)
    {
        Board._OnPlayerStatus.To(this, static (m, _) => m._coming = new());
        Board._OnPayFee.To(this, static (m, toll) => m._coming!.Toll = toll);
        Board._OnOwnTime.To(this, static (m, time) => m._coming!.OwnTime = Proxy.GetGoData.myLand ? time : "");
        Board._OnToolfeedback.To(this, static (m, text) => m._coming!.Feedback = text);
        Board._OnTollAvator.To(this, static (m, face) => m._coming!.Face = face);
        Board._OnTollNickname.To(this, static (m, name) => m._coming!.Host = name);
        Board._OnNeedPay.To(this, static (m, must) => m._coming!.MustPay = must);
        Board._OnBankruptcySellLandEvent.To(this, static (m, hasSold) => m._coming!.HasSold = hasSold);
        // Whoever comes home pays nobody, even where the server names him as the owner.
        Board._OnOwnerSelf.To(this, static (m, isOwn) =>
        {
            if (isOwn && m._coming is { } landing)
                (landing.Host, landing.MustPay) = ("", false);
        });
        Board._OnPlayerReward.To(rewards, static (r, reward) => r.SetReward(reward));
        rewards._OnChip.To(this, static (m, chips) =>
        {
            m._coming!.Chips = chips;
            m._coming.Money.AddRange(ChestRewardData.Of(("chip", chips)));
        });
        rewards._OnGold.To(this, static (m, gold) => m._coming!.Finds.AddRange(ChestRewardData.Of(("gold", gold))));
        rewards._OnHeart.To(this, static (m, diamonds) => m._coming!.Finds.AddRange(ChestRewardData.Of(("diamond", diamonds))));
        rewards._OnToken.To(this, static (m, stars) => m._coming!.Stars = $"⭐ +{stars}");
        rewards._OnCollection.To(this, static (m, picture) => m._coming!.Picture = picture);
        rewards._OnCollectionId.To(this, static (m, text) => m._coming!.Text = text);
        rewards._OnProp.To(this, static (m, prop) => m._coming!.Finds.Add(new() { key = "prize", name = Wording.Of($"walk.prop.{prop}") }));
        rewards._OnEntity.To(this, static (m, name) => m._coming!.Finds.Add(new() { key = "prize", name = name }));
        rewards._OnTreasureOpen.To(this, static (m, chest) => m._coming!.OpenChest = chest);
        rewards._OnTreasureName.To(this, static (m, name) =>
            m._coming!.Finds.AddRange(ChestRewardData.Chest(Proxy.GetGoData.Reward.TreasureLevel, name))
        );
    }

    /// <summary>What can be done where the player stands.</summary>
    void SetCurrentSiteData()
    {
        Board.SetCurrentSiteData();
        if (Proxy.Place < 0)
            return;
        if (Proxy.GetMapDetailData.SiteList[Proxy.Place].CanChangeMap == Tram)
            Say("🚋", Wording.Of("walk.tram"), Wording.Of("walk.ride"), AskMaps);
        else
            Board.Arrive();
    }

    /// <summary>Each kind of place has something of its own for whoever comes to stand there.</summary>
    void Receive()
    {
        foreach (var place in Board._siteTypeAndMoveEndEvents)
            place.OnMoveEnd.To(
                this,
                place.Type switch
                {
                    BoardSite.Chance => static m => m.OfferCard(),
                    BoardSite.Land => static m => m.OfferLand(),
                    _ => static m => m.Say(Here.Emoji, Wording.Of("walk.rest"), Wording.Of("walk.move"), m.AskMaps),
                }
            );
        Board._OnEndMove.To(this, static m => m.Stroll());
    }

    void Stroll() => Say("🌅", Wording.Of("walk.stroll"));

    void OfferCard()
    {
        if (Proxy.GetMapDetailData.CurrentData.Status == BoardSite.Chance)
            Say("🃏", Wording.Of("walk.cardHere"), Wording.Of("walk.draw"), Cards.CheckPlayerStatus);
        else
            Stroll();
    }

    void OfferLand()
    {
        var now = Proxy.GetMapDetailData.SiteList[Proxy.Place];
        GetLastSite(now);
        if (now.Owner.Length > 0)
            Stroll();
        else
            CheckBuy();
    }

    /// <summary>Whoever lacks the stars hears how many.</summary>
    void ShowPrice(bool canBuy)
    {
        if (canBuy)
            Say(Here.Emoji, Wording.Format("walk.free", _lastSite.Tolls), Wording.Format("walk.buy", _lastSite.Price), Buy);
        else
            Say(Here.Emoji, Wording.Format("walk.missing", _lastSite.Price, _lastSite.Price - Proxy.GetMapDetailData.CurrentData.Token));
    }

    void ShowCard(string card)
    {
        if (card == MoveCard)
        {
            Go(isRolled: false);
            return;
        }

        Board.Voice.PlayOnce(TableSounds.Turn);
        Refresh();
        Cards.SetChanceFateData();
        switch (card)
        {
            case TramCard:
                break;
            case "chance03":
                Cards.PlayPropsFreezeRemaining();
                break;
            case "chance04":
                Tell("walk.storm");
                Cards.CheckBankruptcy();
                break;
            case "chance05":
                Tell("walk.back");
                break;
            case "chance06":
                Tell("walk.pause");
                break;
            case "chance07":
                Cards.SellMyLand();
                break;
            case "chance08":
                Cards.GetRewardToken();
                break;
            case "chance09":
                Cards.ShowGetProps();
                break;
            case "chance10":
                Cards.ShowGetToken();
                break;
            case "chance11":
                Cards.ShowReduceLandTime();
                break;
            case "chance12":
                Cards.ShowGetLandTime();
                break;
            default:
                Stroll();
                break;
        }
    }

    /// <summary>A card is told in words, whether it has done anything or not.</summary>
    void HearCards()
    {
        Cards._OnOpenChancefate.To(this, static m => m.DrawCard());
        Cards._OnPropsFreezeRemaining.To(this, static m => m.Tell("walk.gulls"));
        Cards._OnBankruptcySellLand.To(this, static m => m.Tell("walk.stormSold"));
        Cards._OnBankruptcy.To(this, static m => m.Tell("walk.stormAll"));
        foreach (var told in (StringEvent[])[Cards._OnSellLandMsg, Cards._OnRewardToken, Cards._OnProps, Cards._OnGetToken])
            told.To(this, static (m, text) => m.Say("🃏", text));
        foreach (
            var (told, key) in ((SceneEvent, string)[])
                [
                    (Cards._OnTimePlus, "walk.longer"),
                    (Cards._OnTimeMinus, "walk.shorter"),
                    (Cards._OnSellLandFail, "walk.noSale"),
                    (Cards._OnRewardFail, "walk.noFeast"),
                    (Cards._OnPropsFail, "walk.noThing"),
                    (Cards._OnGetTokenFail, "walk.noPurse"),
                    (Cards._OnTimeMinusFail, "walk.noRain"),
                    (Cards._OnTimePlusFail, "walk.noSun"),
                ]
        )
            told.To(() => Tell(key));
    }

    void Tell(string key) => Say("🃏", Wording.Of(key));

    void Say(string emoji, string text, string act = "", Action? then = null)
    {
        News.Active = emoji.Length > 0;
        if (emoji.Length == 0)
            return;
        (Picture.Sprite, Text.Text, _act, Act.Owner.Active) = (Look.Emoji(emoji, 60), text, then, then is not null);
        Act.Usable = true;
        Host.Owner.Parent!.Active = false;
        Text.Owner.AnchoredPosition = new Vector2(42, then is null ? -10 : 16);
        if (then is not null)
            Act.TextOf().Text = act;
    }

    /// <summary>What stands above the board, and beside the die.</summary>
    void ShowHead()
    {
        _OnGroupDescription.To(Worth, static (l, text) => l.Text = text);
        _OnExpireTime.To(Left, static (l, seconds) => l.Restart((int)seconds));
        _OnToken.To(Stars, static (l, stars) => l.Text = $"{stars:N0}");
        _OnQusetPoint.To(Points, static (l, points) => l.Text = $"{points}");
        _OnDice.To(Roll, static (r, cost) => r.TextOf().Text = $"{Wording.Of("walk.roll")}  {cost} 👟");
        _OnDiceControl.To(Choose, static (l, cost) => l.Text = $"{Wording.Of("walk.choose")}  {cost} 👟");
        _OnCanPlay.To(this, static (m, can) =>
        {
            m.Roll.Usable = can;
            if (!can)
                m.Choose.Text = Wording.Of("walk.tired");
        });
        _OnCanForcePlay.To(this, static (m, can) =>
        {
            foreach (var number in m.Numbers)
                number.Usable = can;
        });
        _OnCanBuy.To(this, static (m, can) => m.ShowPrice(can));
        foreach (var points in (IntEvent[])[_OnSubDicePoint, _OnSubControlDicePoint])
            points.To(this, static (m, cost) => m.TakePoints(cost));
        var (name, owner) = ("", "");
        Board._OnSiteName.To(told => name = told);
        Board._OnOnwer.To(told => owner = told);
        Board._OnCanBuy.To(Where, (l, _) => l.Text = owner.Length > 0 ? $"{name}  ·  {owner}" : name);
    }

    /// <summary>The steps that a roll takes are seen to go.</summary>
    void TakePoints(int cost)
    {
        if (cost < 1)
            return;
        Points.Text = $"{Math.Max(0, _currentData.QuestPoint - cost)}";
        Gone.Text = $"−{cost} 👟";
        Run(Go());

        IEnumerator<Wait> Go()
        {
            Gone.Owner.Active = true;
            yield return Wait.For(Motions.Slide(0, 0, 0, 14).Over(Gone.Owner, 0.9));
            Gone.Owner.Active = false;
        }
    }

    /// <summary>The two ends of the way, and to which of them the player walks.</summary>
    static void BuildWay(SceneObject panel, MonopolyPlayerController board)
    {
        var sign = panel.Child("Way").At(0, 178, 460, 40);
        sign.Draw(Look.Pill);
        var (start, end) = (
            sign.Child("Start").At(-132, 0, 170, 30).Write("", Styles.Text.Sized(19)),
            sign.Child("End").At(132, 0, 170, 30).Write("", Styles.Text.Sized(19))
        );
        var arrow = sign.Child("Arrow").At(0, 0, 34, 34).Draw(Look.Arrow(toLeft: false));
        board._OnStartStationName.To(start, static (l, name) => l.Text = name);
        board._OnEndStationName.To(end, static (l, name) => l.Text = name);
        board._OnEndStationName.To(sign, static (s, name) => s.Active = name.Length > 0);
        board._OnPlayerDirection.To(arrow, (a, way) =>
        {
            var isBack = way == "desc";
            a.Sprite = Look.Arrow(isBack);
            (start.Color, end.Color) = isBack ? (Palette.Gold, Palette.PaleGold) : (Palette.PaleGold, Palette.Gold);
        });
    }

    /// <summary>All that can be won here, to read.</summary>
    static void BuildAwards(SceneObject panel, MonopolyUIController main)
    {
        var (door, page) = (panel.IconButton("❔", 176, High / 2 - 52, 34), "");
        main._OnAwardPage.To(door, (d, address) => d.Owner.Active = (page = address).Length > 0);
        door.OnClick.To(() => PageReader.Open(page));
    }

    static void Fill(Dialog dialog, ScenePlaces places)
    {
        WalkSounds.Prepare();
        dialog.AddClose();
        var panel = dialog.Panel;
        // It stands between what the player has and the doors on the right.
        var title = panel.FindObject("Title")!;
        (title.AnchoredPosition, title.Size) = (new Vector2(-39, title.AnchoredPosition.Y), new Vector2(370, title.Size.Y));
        var detail = MonopolySeatDetailItem.Build(places.Scene);
        var board = MonopolyPlayerController.Build(panel, static id => Proxy.GetSeatDetail(id));
        var left = panel.Child("Left").At(410, 218, 260, 26).Write("", Styles.Text.Sized(17) with { Outline = 2 });
        var news = panel.Child("News").At(356, -238, 400, 128);
        news.Draw(Look.Well);
        MonopolyUIController main = null!;
        // Below the counter stands what a star is worth.
        var gone = panel.Child("Gone").At(-436, High / 2 - 26, 90, 30);
        var roll = panel.Button("", Tone.Red, -350, -238, 190, 76, 26);
        var face = news.Child("Host").At(-152, 0, 72, 72);
        main = panel.Add(
            new MonopolyUIController
            {
                Board = board,
                Coins = places.Coins,
                Scene = places.Scene,
                Roll = roll,
                News = news,
                Points = panel.Pill("👟", -470, High / 2 - 52, 140),
                Gone = gone.Write("", Styles.Golden.Sized(20)),
                Stars = panel.Pill("⭐", -312, High / 2 - 52, 150),
                Worth = panel.Child("Worth").At(-250, 218, 560, 26).Write("", Styles.Left.Sized(17) with { Outline = 2 }),
                Left = left.Owner.LongCountDown(left, "theme.left"),
                Choose = panel.Child("Or").At(-23, -206, 340, 26).Write("", Styles.Small.Sized(16)),
                Die = panel.Child("Die").At(-500, -238, 84, 84).Draw(WalkLook.Die(6)),
                Numbers =
                [
                    .. Enumerable
                        .Range(1, 6)
                        .Select(number =>
                        {
                            var item = panel.Child($"Die {number}").At(-226 + number * 58, -254);
                            item.Draw(WalkLook.Die(number));
                            item.LocalScale = new Vector3(0.78f, 0.78f, 1);
                            var button = item.Add(new Button());
                            button.OnClick.To(() => main.Throw(number));
                            return button;
                        }),
                ],
                Picture = news.Child("Picture").At(-152, 0, 76, 76).Add(new Image()),
                Text = news.Child("Text").At(42, 16, 290, 56).Write("", Styles.Reading.Sized(18)),
                Act = news.Button("", Tone.Green, 42, -36, 240, 44, 18),
                Where = news.Child("Where").At(42, 50, 300, 20).Write("", Styles.Small.Sized(15)),
                Host = face.PlayerPhoto(60),
                Cards = panel.Add(new MonopolyChanceCardManager { _checkPlayerStatus = ["noBag"] }),
            }
        );
        gone.Active = false;
        main.ShowHead();
        main.Gather(
            panel.Add(
                new MonopolyRewardController
                {
                    _treasureCloseParameter = Look.ChestPictures(isOpen: false),
                    _treasureOpenParameter = Look.ChestPictures(isOpen: true),
                }
            )
        );
        main.Receive();
        main.HearCards();
        face.Add(new Button()).OnClick.To(static () => Proxy.OpenProfile(Proxy.GetGoData.TollPlayerData.Uid));
        BuildWay(panel, board);
        BuildAwards(panel, main);
        dialog.OnClose.To(main, static m => m.Leave());
        // Much may have changed since. And an answer that a roll overtakes would put him back to where he stood before.
        dialog.OnOpen.To(main, static m => m.Allow(false));
        roll.OnClick.To(() => main.Throw(0));
        main.Act.OnClick.To(() => main._act?.Invoke());
        MonopolyPanels.Build(places, panel, High / 2 - 52);
        foreach (
            var told in (SceneEvent[])
                [
                    Proxy._OnMapDetailSiteList,
                    Proxy.Answered("selectMap"),
                    Proxy.Answered("changeMap"),
                    Proxy.Answered("buyLand"),
                    Proxy.Answered("useProps"),
                    Proxy.OnFailed,
                ]
        )
            told.To(main, static m => m.Refresh());
        Proxy.Answered("mapDetail").To(main, static m => m.SetMapData());
        Proxy.Answered("go").To(main, static m => m.Go(isRolled: true));
        Proxy._OnFroceGoStatusKey.To(main, static (m, _) => WindowManager.Instance.Confirm(Wording.Of("walk.leave"), m.WalkOn));
        Proxy._OnChanceProvider.To(main, static (m, card) => m.ShowCard(card));
        Proxy
            .Answered("buyLand")
            .To(main, static m =>
            {
                m.Board.Voice.PlayOnce(WalkSounds.Found);
                m.Say(Here.Emoji, Wording.Format("walk.log.bought", Wording.Of(Here.Name)));
            });
        Proxy
            .Answered("seatDetail")
            .To(detail, d =>
            {
                if (panel.ActiveInTree)
                    d.SetData();
            });
        Proxy._OnSelectMap.To(main, static m => m.AskWhere());
        Proxy.Answered("changeMapList").To(main, static m => m.Allow(true));
        Proxy.OnMove.To(main, static m => m.Allow(false));
        // After an answer that could not be read, only the server knows where the player stands.
        places.Managers.Requester.OnUnread.To(main, static (m, method) =>
        {
            if (!m.Owner.ActiveInTree || !method.Contains("/monopoly/") || method.EndsWith("/mapDetail", StringComparison.Ordinal))
                return;
            m.Allow(false);
            Proxy.GetMapDetail();
        });
        main.ShowBoard();
        main.Say("", "");
        main.Allow(false);
    }
}
