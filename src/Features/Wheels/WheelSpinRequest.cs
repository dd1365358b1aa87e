/// <summary>Asks the server for a turn of the wheel that is seen, and tells what it has brought.</summary>
public sealed class WheelSpinRequest : Component
{
    /// <summary>Where the chosen wheel is kept, for all players of this machine.</summary>
    public const string Level = "DiamondLevel";

    public required RpcRequester _requester { get; init; }

    public readonly SceneEvent _OnStartSpin = new(),
        _OnFreeSpin = new(),
        _success = new(),
        _OnBackToLobby = new();

    /// <summary>With the field where the wheel stops.</summary>
    public readonly IntEvent _OnWinIndex = new();

    public readonly DoubleEvent _winChip = new(),
        _winGold = new();

    /// <summary>With the gift's name.</summary>
    public readonly StringEvent _winReal = new(),
        _winTreasure = new();

    public readonly IntEvent _winFramePlay = new(),
        _winPlay = new();

    /// <summary>A win that is told to others: its name, and when it was.</summary>
    public readonly StringIntEvent _SetOnBoard = new();

    /// <summary>What the player has after the turn.</summary>
    public readonly DoubleEvent _OnChip = new(),
        _OnGold = new();

    public readonly FloatEvent _OnDiamond = new();

    /// <summary>There was no turn: the server has refused it, or could not be asked.</summary>
    public readonly SceneEvent OnFailed = new();

    double _gold,
        _chip,
        _heartDiamond;
    int _diamond;

    static LuckyWheelManager Wheels => LuckyWheelManager.Instance;

    /// <summary>The wheel that the player has chosen. It is chosen again the next time.</summary>
    public int DiamondLevel
    {
        get => _diamond;
        set => World.Store.Set(Level, _diamond = value);
    }

    public string GameEndPoint { get; set; } = "";

    bool _isAsked;

    public void StartSpin() => _OnStartSpin.Raise();

    public void SpinRequest()
    {
        if (Wheels.GetCurPrizeList() is not { } wheel)
        {
            OnFailed.Raise();
            return;
        }

        var (kind, isFree, isAnswered) = (wheel.isSN ? "entity" : "virtual", Wheels.HasFreeTurn, false);
        if (isFree)
            _OnFreeSpin.Raise();
        _isAsked = true;
        UnseenPrize.Await(() => _isAsked);
        _requester.Request(
            "/api/game/slot/play",
            "POST",
            new()
            {
                ["bet"] = wheel.bet,
                ["class1"] = kind,
                ["useFreeSpin"] = isFree,
            },
            new() { ["type"] = LuckyWheelRequest.GameType },
            reply =>
            {
                Take(reply, kind);
                isAnswered = true;
            },
            Refuse,
            isGameToken: true,
            gameUri: GameEndPoint,
            finished: () =>
            {
                _isAsked = false;
                if (!isAnswered)
                    OnFailed.Raise();
            }
        );
    }

    /// <summary>The header counts up to what the player has now.</summary>
    public void UpdatePlayerProperty()
    {
        _OnChip.Raise(_chip);
        _OnGold.Raise(_gold);
        _OnDiamond.Raise((float)_heartDiamond);
    }

    void Take(Dictionary<string, object?> reply, string kind)
    {
        if (reply.Map("gameData") is { } game)
            TakePrize(game, kind);
        else
            OnFailed.Raise();
        if (reply.Map("playerData") is { } player)
        {
            // A turn costs only diamonds: gold and chips that aren't named are as they were.
            (_gold, _chip, _heartDiamond) = (PlayerProxy.Instance.Gold, PlayerProxy.Instance.Chip, player.Amount("diamond"));
            player.Take("gold", ref _gold);
            player.Take("chip", ref _chip);
            _OnDiamond.Raise((float)_heartDiamond);
        }

        Wheels.TakeFreeTurns(reply);
        _success.Raise();
    }

    void TakePrize(Dictionary<string, object?> game, string kind)
    {
        var (chip, gold, name, isTold, level) = (
            game.Number("chip"),
            game.Number("gold"),
            game.Text("lang"),
            game.Flag("onBoard"),
            game.Int("level", 0)
        );
        _OnWinIndex.Raise(game.Int("index"));
        var (type, value, frame) =
            chip >= 1 ? ("chip", $"{chip}", 1)
            : gold >= 1 ? ("gold", $"{gold}", 1)
            : game.Text("awardType") == "treasure" ? ("treasure", name, 1)
            : ("entity", name, 2);
        if (type == "chip")
            _winChip.Raise(chip);
        else if (type == "gold")
            _winGold.Raise(gold);
        else
            (type == "treasure" ? _winTreasure : _winReal).Raise(name);
        Wheels.AwardContent = value;
        Wheels.SetRewardType(type == "treasure" ? "entity" : type);
        Wheels._thePrize =
            chip >= 1 ? chip
            : gold >= 1 ? gold
            : 0;
        _winFramePlay.Raise(frame);
        if (isTold)
            _SetOnBoard.Raise(name, game.Int("timestamp"));
        Report(kind, type, value);
        _winPlay.Raise(
            level != 0 ? level
            : isTold ? 1
            : 2
        );
    }

    static void Report(string kind, string type, string value)
    {
        object[] Facts(string service) =>
            [
                $"{service}_wheel_type",
                kind,
                $"{service}_wheel_cost",
                Wheels.GetCurPrizeList()!.bet,
                $"{service}_win_type",
                type,
                $"{service}_win_value",
                value,
            ];
        AppsFlyerProxy.Instance.AppFlyerEvent("af_play_luckywheel", Facts("af_play_luckywheel"));
        FacebookProxy.Instance.FBEvent("fb_play_luckywheel", 0, Facts("fb_play_luckywheel"));
    }

    void Refuse(ErrorInfo error)
    {
        if (error.Code == "204.003")
        {
            WindowManager.Instance.Alert(Wording.Of("03007"), _OnBackToLobby.Raise);
            return;
        }

        WindowManager.Instance.Confirm(
            error.Code switch
            {
                "204.002" => Wording.Of("03002"),
                "294.004" => Wording.Of("294.004"),
                _ => error.Message,
            }
        );
        error.Log();
    }
}
