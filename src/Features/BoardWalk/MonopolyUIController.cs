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

    bool _isWalking;
    Action? _act;

    /// <summary>What the steps that are still shown have brought.</summary>
    MonopolyProxy.Go? _coming;

    static MonopolyProxy Proxy => MonopolyProxy.Instance;

    static BoardSite Here => BoardMaps.Of(Proxy.GetMapDetailData.MapType).Sites[Math.Max(0, Proxy.Place)];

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
    protected override void Hidden() => _isWalking = false;

    /// <summary>What he has found there he sees at once.</summary>
    void Leave()
    {
        if (_coming is { } go && MonopolyRewardController.Finds(go.Reward) is { Length: > 0 } finds)
            ChestRewardShow.In(Scene).Show(Refusals.Text("reward.got"), finds);
        _coming = null;
    }

    /// <summary>Shows the board as it stands, with whatever the place offers.</summary>
    void Refresh()
    {
        if (_isWalking)
            return;
        ShowBoard();
        SetLastCurrentData();
        SetCurrentSiteData();
    }

    /// <summary>Nothing is to be seen before the player has chosen where to walk; whoever closes that question is asked again.</summary>
    void AskWhere()
    {
        ShowBoard();
        Roll.TextOf().Text = Refusals.Text("walk.roll");
        Allow(false);
        Say("🧭", Refusals.Text("walk.where"), Refusals.Text("walk.begin"), static () => Proxy.GetMapDetail());
    }

    /// <summary>What holds for the whole walk, wherever the player stands.</summary>
    void SetMapData()
    {
        var walk = Proxy.GetMapDetailData;
        Worth.Text = walk.GroupDescription;
        Left.Restart((int)walk.ExpiredTime);
    }

    void ShowBoard()
    {
        Board.Sites.SetSites();
        Board.InitPlayerSite();
    }

    void SetLastCurrentData()
    {
        var now = Proxy.GetMapDetailData.CurrentData;
        (Points.Text, Stars.Text) = ($"{now.QuestPoint}", $"{now.Token:N0}");
        Roll.TextOf().Text = $"{Refusals.Text("walk.roll")}  {now.DiceSetting.Dice} 👟";
        Choose.Text =
            now.QuestPoint < now.DiceSetting.Dice
                ? Refusals.Text("walk.tired")
                : $"{Refusals.Text("walk.choose")}  {now.DiceSetting.DiceControl} 👟";
        Allow(true);
    }

    /// <summary>Whoever has rolled would buy where he lands, not where he stood.</summary>
    void Allow(bool may)
    {
        Act.Usable = may;
        var now = Proxy.GetMapDetailData.CurrentData;
        Roll.Usable = may && now.QuestPoint >= now.DiceSetting.Dice;
        foreach (var number in Numbers)
            number.Usable = may && now.QuestPoint >= now.DiceSetting.DiceControl;
    }

    void Throw(int chosen)
    {
        Allow(false);
        Proxy.ControlValue = chosen;
        Proxy.MapGo();
    }

    /// <summary>Some cards lead on: no roll may begin meanwhile.</summary>
    void DrawCard()
    {
        Allow(false);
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
    void Go()
    {
        if (Owner.ActiveInTree)
        {
            Run(Walk(isRolled: true));
            return;
        }

        _coming = Proxy.GetGoData;
        Leave();
    }

    /// <summary>Nothing of the reply is seen before the steps have led there: stars and owners would betray it.</summary>
    IEnumerator<Wait> Walk(bool isRolled)
    {
        _isWalking = true;
        Allow(false);
        Say("", "");
        var go = Proxy.GetGoData;
        _coming = go;
        if (isRolled)
            Board.Voice.PlayOnce(WalkSounds.Die);
        for (var turn = 0; isRolled && turn < 9; turn++)
        {
            Die.Sprite = WalkLook.Die(turn * 5 % 6 + 1);
            yield return Wait.Seconds(0.06 + turn * 0.008);
        }

        Die.Sprite = WalkLook.Die(Math.Clamp(go.Distance, 1, 6));
        yield return Wait.Seconds(0.3);
        yield return Wait.For(Board.Run(Board.PlayerMove(go.Distance)));
        _isWalking = false;
        Refresh();
        SetPlayerGOData(go);
    }

    /// <summary>Tells what the player's steps have brought him.</summary>
    void SetPlayerGOData(MonopolyProxy.Go go)
    {
        _coming = null;
        if (MonopolyRewardController.Finds(go.Reward) is { Length: > 0 } finds)
            ChestRewardShow.In(Scene).Show(Refusals.Text("reward.got"), finds);
        else if (go.Reward.Chip > 0)
            Coins.Fly(Board._playerItem, go.Reward.Chip);
        else if (go.Reward.Token > 0 || go.Reward.Collection.CollectionId.Length > 0)
            Board.Voice.PlayOnce(WalkSounds.Found);
        else if (go.TollPlayerData.Uid.Length > 0 && go.Tolls > 0)
            Board.Voice.PlayOnce(WalkSounds.Paid);
        var (emoji, text) = MonopolyRewardController.Describe(go, Here);
        if (text.Length > 0)
            Say(emoji, text);
    }

    /// <summary>What can be done where the player stands.</summary>
    void SetCurrentSiteData()
    {
        var place = Proxy.Place;
        if (place < 0)
            return;
        var (site, now) = (Here, Proxy.GetMapDetailData.SiteList[place]);
        if (now.CanChangeMap == Tram)
            Say("🚋", Refusals.Text("walk.tram"), Refusals.Text("walk.ride"), AskMaps);
        else if (Proxy.GetMapDetailData.CurrentData.Status == BoardSite.Chance)
            Say("🃏", Refusals.Text("walk.cardHere"), Refusals.Text("walk.draw"), DrawCard);
        else if (now.CanBuy == 1)
            Say(site.Emoji, Refusals.Format("walk.free", now.Tolls), Refusals.Format("walk.buy", now.Price), Buy);
        else if (site.Kind == BoardSite.Land && now.Owner.Length == 0)
            Say(site.Emoji, Refusals.Format("walk.missing", now.Price, now.Price - Proxy.GetMapDetailData.CurrentData.Token));
        else if (now.CanChangeMap == 1)
            Say(site.Emoji, Refusals.Text("walk.rest"), Refusals.Text("walk.move"), AskMaps);
        else
            Say("🌅", Refusals.Text("walk.stroll"));
    }

    void ShowCard(string card)
    {
        if (card == MoveCard)
        {
            Run(Walk(isRolled: false));
            return;
        }

        Board.Voice.PlayOnce(TableSounds.Turn);
        Refresh();
        if (card != TramCard)
            Say("🃏", MonopolyChanceCardManager.Describe(card, Proxy.GetChanceFate));
    }

    void Say(string emoji, string text, string act = "", Action? then = null)
    {
        News.Active = emoji.Length > 0;
        if (emoji.Length == 0)
            return;
        (Picture.Sprite, Text.Text, _act, Act.Owner.Active) = (Look.Emoji(emoji, 60), text, then, then is not null);
        Act.Usable = true;
        Text.Owner.AnchoredPosition = new Vector2(42, then is null ? 0 : 28);
        if (then is not null)
            Act.TextOf().Text = act;
    }

    static void Fill(Dialog dialog, ScenePlaces places)
    {
        WalkSounds.Prepare();
        dialog.AddClose();
        var panel = dialog.Panel;
        var detail = MonopolySeatDetailItem.Build(places.Scene);
        var board = MonopolyPlayerController.Build(panel, static id => Proxy.GetSeatDetail(id));
        var left = panel.Child("Left").At(410, 218, 260, 26).Write("", Styles.Text.Sized(17) with { Outline = 2 });
        var news = panel.Child("News").At(356, -238, 400, 128);
        news.Draw(Look.Well);
        MonopolyUIController main = null!;
        var roll = panel.Button("", Tone.Red, -350, -238, 190, 76, 26);
        main = panel.Add(
            new MonopolyUIController
            {
                Board = board,
                Coins = places.Coins,
                Scene = places.Scene,
                Roll = roll,
                News = news,
                Points = panel.Pill("👟", -470, High / 2 - 52, 140),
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
                Text = news.Child("Text").At(42, 26, 290, 62).Write("", Styles.Reading.Sized(18)),
                Act = news.Button("", Tone.Green, 42, -34, 240, 46, 18),
            }
        );
        dialog.OnClose.To(main, static m => m.Leave());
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
        Proxy.Answered("go").To(main, static m => m.Go());
        Proxy._OnFroceGoStatusKey.To(main, static (m, _) => WindowManager.Instance.Confirm(Refusals.Text("walk.leave"), m.WalkOn));
        Proxy._OnChanceProvider.To(main, static (m, card) => m.ShowCard(card));
        Proxy
            .Answered("buyLand")
            .To(main, static m =>
            {
                m.Board.Voice.PlayOnce(WalkSounds.Found);
                m.Say(Here.Emoji, Refusals.Format("walk.log.bought", Refusals.Text(Here.Name)));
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
            if (m.Owner.ActiveInTree && method.Contains("/monopoly/") && !method.EndsWith("/mapDetail", StringComparison.Ordinal))
                Proxy.GetMapDetail();
        });
        main.ShowBoard();
        main.Say("", "");
        main.Allow(false);
    }
}
