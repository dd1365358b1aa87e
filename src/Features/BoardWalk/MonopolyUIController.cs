using BetGameModule;
using Zelk.Sheets;

/// <summary>
/// The walk: shows the board as the server has it, lets the player roll, and offers him what waits where he comes to stand.
/// </summary>
public sealed class MonopolyUIController : Component
{
    /// <summary>Where the tram stops: the player rides from there to another map for nothing.</summary>
    const int Tram = 2;

    /// <summary>No walk takes so many seconds: a greater number is the moment at which it ends.</summary>
    const double Year = 365 * 86_400;

    public required MonopolyPlayerController Board { get; init; }

    public required WalkLanding Landing { get; init; }

    public required WalkNews News { get; init; }

    public required WalkCard Card { get; init; }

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
    MonopolyProxy.CurrentData _currentData;
    MonopolyProxy.Site _lastSite;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    public void Begin(RpcRequester requester)
    {
        ShowHead();
        Receive();
        HearServer(requester);
        ShowBoard();
        News.Clear();
        Allow(false);
    }

    /// <summary>What stands above the board, and beside the die.</summary>
    void ShowHead()
    {
        _OnGroupDescription.To(Worth, static (l, text) => l.Text = text);
        _OnExpireTime.To(Left, static (l, time) =>
        {
            if (time > Year)
                l.RestartUntil((long)time);
            else
                l.Restart((int)time);
        });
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
    }

    void Receive()
    {
        foreach (var place in Board._siteTypeAndMoveEndEvents)
            place.OnMoveEnd.To(this, static m => m.OfferCard());
        Board._OnEndMove.To(this, static m => m.OfferPlace());
    }

    /// <summary>Each answer shows the board anew; a roll's does so when its steps have been seen.</summary>
    void HearServer(RpcRequester requester)
    {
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
            told.To(this, static m => m.Refresh());
        Proxy.Answered("mapDetail").To(this, static m => m.SetMapData());
        Proxy.Answered("go").To(this, static m => m.Go(isRolled: true));
        Proxy._OnFroceGoStatusKey.To(this, static (m, _) => WindowManager.Instance.Confirm(Wording.Of("walk.leave"), m.WalkOn));
        Proxy._OnChanceProvider.To(this, static (m, card) => m.ShowCard(card));
        Proxy.Answered("buyLand").To(this, static m => m.ShowBought());
        Proxy._OnSelectMap.To(this, static m => m.AskWhere());
        Proxy.Answered("changeMapList").To(this, static m => m.Allow(true));
        Proxy.OnMove.To(this, static m => m.Allow(false));
        // After an answer that could not be read, only the server knows where the player stands.
        requester.OnUnread.To(this, static (m, method) =>
        {
            if (!m.Owner.ActiveInTree || !method.Contains("/monopoly/") || method.EndsWith("/mapDetail", StringComparison.Ordinal))
                return;
            m.Allow(false);
            Proxy.GetMapDetail();
        });
    }

    /// <summary>Whoever closes the window on the way finds himself at the end of it.</summary>
    protected override void Hidden() => _isWalking = Gone.Owner.Active = false;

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
        News.Say("🧭", Wording.Of("walk.where"), Wording.Of("walk.begin"), static () => Proxy.GetMapDetail());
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
    public void Allow(bool may)
    {
        News.Act.Usable = Roll.Usable = may;
        foreach (var number in Numbers)
            number.Usable = may;
    }

    /// <param name="chosen">0 for whatever the die shows.</param>
    public void Throw(int chosen)
    {
        Allow(false);
        Proxy.ControlValue = chosen;
        PlaySubDicePoint(chosen > 0);
        Proxy.MapGo();
    }

    /// <summary>Some cards lead on: no roll may begin meanwhile.</summary>
    public void DrawCard()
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

    void ShowBought()
    {
        Board.Voice.PlayOnce(WalkSounds.Found);
        News.Tell(Look.Emoji(Proxy.Here, 60), Wording.Format("walk.log.bought", MonopolyPlayerController.NameOf(_lastSite)));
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

        Landing.Await();
        Landing.Leave();
    }

    /// <summary>Nothing of the reply is seen before the steps have led there: stars and owners would betray it.</summary>
    IEnumerator<Wait> Walk(bool isRolled)
    {
        _isWalking = true;
        Allow(false);
        News.Clear();
        var go = Proxy.GetGoData;
        Landing.Await();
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
            News.Say("👟", $"{thrown} → {go.Distance}");
        Die.Sprite = WalkLook.Die(Math.Clamp(thrown, 1, 6));
        yield return Wait.Seconds(0.3);
        yield return Wait.For(Board.PlayerMove());
        _isWalking = false;
        // The server's word on the end counts, wherever the steps have led.
        ShowBoard();
        SetLastCurrentData();
        Board.SetCurrentSiteData();
        Board.CheckOwnerSelf();
        Landing.Show();
    }

    /// <summary>What can be done where the player stands.</summary>
    void SetCurrentSiteData()
    {
        Board.SetCurrentSiteData();
        if (Proxy.Place < 0)
            return;
        if (Proxy.GetMapDetailData.SiteList[Proxy.Place].CanChangeMap == Tram)
            OfferTram();
        else
            Board.Arrive();
    }

    void OfferTram() => News.Say("🚋", Wording.Of("walk.tram"), Wording.Of("walk.ride"), AskMaps);

    /// <summary>One lies there for whoever has just come, and until he has drawn it.</summary>
    void OfferCard()
    {
        if (_isWalking || Proxy.GetMapDetailData.CurrentData.Status == BoardSite.Chance)
            Card.Offer();
        else
            News.Stroll();
    }

    /// <summary>Whatever kind of place it is, the server says what can be done there. Land may lie at an end of the way, too.</summary>
    void OfferPlace()
    {
        var now = Proxy.GetMapDetailData.SiteList.ElementAtOrDefault(Proxy.Place);
        GetLastSite(now);
        if (now is { CanBuy: not 1, CanChangeMap: > 0 })
            News.Say(Proxy.Here, Wording.Of("walk.rest"), Wording.Of("walk.move"), AskMaps);
        else if (now.Owner is { Length: > 0 })
            News.Stroll();
        else
            CheckBuy();
    }

    /// <summary>Whoever lacks the stars hears how many.</summary>
    void ShowPrice(bool canBuy)
    {
        if (canBuy)
            News.Say(Proxy.Here, Wording.Format("walk.free", _lastSite.Tolls), Wording.Format("walk.buy", _lastSite.Price), Buy);
        else if (_lastSite.Price - Proxy.GetMapDetailData.CurrentData.Token is > 0 and var missing)
            News.Say(Proxy.Here, Wording.Format("walk.missing", _lastSite.Price, missing));
        else
            News.Stroll();
    }

    void ShowCard(string card)
    {
        if (card == WalkCard.Move)
        {
            Go(isRolled: false);
            return;
        }

        Board.Voice.PlayOnce(TableSounds.Turn);
        Refresh();
        Card.Tell(card);
        if (card == WalkCard.Tram)
            OfferTram();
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
}
