/// <summary>
/// Begins a scene: turns the screen the way the scene wants, fetches the player's state where the scene is played online,
/// and then lets the scene's own work start.
/// </summary>
public sealed class GameStarter : Component
{
    public enum GamePlayType
    {
        Online,
        Single,
    }

    const string ProfileMethod = "/api/me/profile";

    public GamePlayType PlayType = GamePlayType.Single;
    public readonly SceneEvent OnAwake = new();
    public readonly SceneEvent OnStart = new();
    public readonly SceneEvent OnDestroyed = new();

    /// <summary>Each profile as the server sent it, before the player's record takes any of it. Features take their own part here.</summary>
    public readonly DictionaryEvent OnProfile = new();

    readonly RoutineSlot _money;
    int _questions;

    public GameStarter() => _money = new RoutineSlot(this);

    public bool IsVertical { get; set; }

    static PlayerProxy Player => PlayerProxy.Instance;

    protected override void Created()
    {
        Clock.Scale = 1;
        _ = AppStartTime.StartTime;
        OnAwake.Raise();
    }

    protected override void Started()
    {
        if (ScreenProcessor.IsExist())
            ScreenProcessor.Instance.Screenorientation(IsVertical);
        if (PlayType == GamePlayType.Online)
            GetUserDataByStart();
        else
            GameStart();
    }

    protected override void Destroyed() => OnDestroyed.Raise();

    public void GameStart() => OnStart.Raise();

    /// <summary>For developers: gives back every package. What was taken out of them lives on.</summary>
    public void TestUnload()
    {
        foreach (var loader in World.Scenes.FindAll<AssetBundleLoader>())
            loader.UnloadAssetBundles();
    }

    /// <summary>Refreshes what the player owns, where an answer that told of it may have been lost, and his places among the others.</summary>
    public void GetUserData()
    {
        var requester = SystemProxy.Instance.RpcRequester!;
        var (moves, question) = (requester.Moves, ++_questions);
        Fetch(reply =>
        {
            if (reply.Map("data") is not { } data)
                return;
            // An answer that was long on its way may not know of the last spin.
            if (PlayerProxy.IsPurseCounted || requester.Moves == moves)
                Player.TakePurse(data);
            else if (question == _questions)
                GetUserDataAfter("");
            (Player.RichRank, Player.ActiveRank) = (data.Int("richRank", Player.RichRank), data.Int("activeRank", Player.ActiveRank));
        });
    }

    /// <summary>Looks what has become of the player's money, once for all that comes together, and not after this very question.</summary>
    public void GetUserDataAfter(string method)
    {
        if (method != ProfileMethod)
            _money.Start(Wait.Seconds(0.2).Then(GetUserData));
    }

    /// <summary>Refreshes the whole player record.</summary>
    public void GetUserDataToPlayerData() =>
        Fetch(static reply =>
        {
            if (MayTakePlayer(atStart: false) && reply.Map("data") is { } data)
                Player.SetPlayerData(data);
        });

    /// <summary>Without the player's state no scene begins; the player may try again or go back to the start.</summary>
    public void GetUserDataByStart() =>
        Fetch(
            reply =>
            {
                if (GameUserDataProxy.IsExist())
                    GameUserDataProxy.Instance.SetGameUserData(reply);
                if (MayTakePlayer(atStart: true))
                    SetPlayerData(reply);
                if (reply.GetValueOrDefault("giftFee") is not null)
                    Player.VipGiftFee = reply.List<int>("giftFee");
                if (GameRatioProxy.IsExist() && reply.Map("assetRatio") is { } ratios)
                    GameRatioProxy.Instance.Initialize(
                        new GameRatioData
                        {
                            Ratios = [.. ratios.Select(pair => new RatioStruct { key = pair.Key, ratio = ratios.Int(pair.Key) })],
                        }
                    );
                GameStart();
            },
            AskAgain
        );

    void AskAgain(string why) =>
        WindowManager.Instance.Confirm(why, Wording.Of("b011"), Wording.Of("b017"), GetUserDataByStart, static () =>
            CallerProxy.Instance.Analysis("/")
        );

    public static void SetPlayerData(Dictionary<string, object?> reply)
    {
        if (reply.ContainsKey("vipUpgradRule"))
            Player.VipUpgradRule = reply.List<int>("vipUpgradRule");
        if (reply.Map("data") is { } data)
            Player.SetPlayerData(data);
        Player.TellNextVip();
        string[] holds = ["holdInfo", "tableHoldInfo", "fishGameHoldInfo"],
            seats = ["playingSlotMac", "playingTable", "playingFishGame"];
        for (var type = 0; type < holds.Length; type++)
        {
            if (!reply.TryGetValue(holds[type], out var hold))
                continue;
            if (hold is null)
                Player.ClearHoldMachine(type);
            else
                Player.SetPlayerHoldData(hold as Dictionary<string, object?>, type);
        }

        // A lobby or hall is where the player wanted to be, even if the server still has him at a machine.
        var isSeated = SceneCheck.CheckInGameType(-1);
        if (isSeated)
            TakeIsland(reply);
        var seat = isSeated ? Array.Find(seats, key => reply.GetValueOrDefault(key) is not null) : null;
        Player.SetPlayerSlotData(seat is null ? null : reply.Map(seat));
        Player._UpdatePlayerData();
    }

    static void TakeIsland(Dictionary<string, object?> reply)
    {
        if (!reply.ContainsKey("island"))
            return;
        var info = Player._PlayerMachineInfo;
        var island = reply.Map("island");
        info.island = island is not null;
        if (island is null)
            return;
        if (island.ContainsKey("islandId"))
            info.islandId = island.Text("islandId");
        island.Take("islandSeries", ref info.islandSeries);
        if (island.ContainsKey("islandSort") && island.ContainsKey("slotMacSort"))
            info.islandMachineId = $"{island.Int("islandSort")}-{island.Int("slotMacSort")}";
    }

    /// <summary>While a spin is still being shown, the player's record is ahead of what is on screen.</summary>
    static bool MayTakePlayer(bool atStart) =>
        Singles.Find<IGameInPlay>() is not { } game || (!SceneCheck.CheckIsSlotSpinningState(true) && (!atStart || game.IsInMainGame));

    void Fetch(RpcRequester.RpcResponse response, Action<string>? failed = null)
    {
        var seat = Player._PlayerMachineInfo;
        SystemProxy.Instance.RpcRequester!.Request(
            ProfileMethod,
            "GET",
            null,
            new() { ["gameId"] = seat.GameId, ["room"] = seat.Room },
            reply =>
            {
                // All that the player has is told here, and many servers leave out what is used up.
                if (reply.Map("data") is { } data && PurseInReply.IsMoneyNamed(data))
                    foreach (var money in (string[])["gold", "chip", "diamond"])
                        data.TryAdd(money, 0);
                OnProfile.Raise(reply);
                response(reply);
            },
            error =>
            {
                error.Log();
                failed?.Invoke(Wording.Of("NetworkError"));
            },
            lost: failed is null ? null : why => failed(why.Message)
        );
    }
}
