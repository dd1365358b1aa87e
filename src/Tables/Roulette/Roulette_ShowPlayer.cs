namespace BetGameModule;

/// <summary>
/// Shows a round: the wheel comes near, the ball falls, its number is called, and the cloth comes back.
/// </summary>
public sealed class Roulette_ShowPlayer : ShowStep
{
    /// <summary>Seconds in which the result is seen.</summary>
    public double _SphereStopDelayTime;

    public readonly SceneEvent _OnInit = new(),
        _OnResume = new(),
        _OnReconnect = new(),
        _OnPass = new(),
        _OnSceneMove = new(),
        _OnSceneReturn = new(),
        _OnHistoryWinStop = new();
    public readonly IntEvent _OnResult = new();
    public readonly RouletteResponseEvent _OnStop = new();

    public required RouletteController _RouletteController { get; init; }

    /// <summary>
    /// Brings the wheel near ("Move") and away again ("Return"). Where the wheel stays, the scene itself says when the show may end.
    /// </summary>
    public StateMachine? _SceneAnimator { get; init; }

    /// <summary>Without one nothing is shown.</summary>
    public Roulette_GameResponse? GameResponse { get; set; } = new();

    public bool IsSphereStop { get; set; }

    /// <summary>The wheel is away again.</summary>
    public bool IsSceneMoveStop { get; set; }

    /// <summary>The number that developers try.</summary>
    public int _TestResult { get; set; }

    public void TestPlay()
    {
        GameResponse = new() { result = _TestResult, showScript = World.Chance.Range(0, Zelk.Sheets.RouletteSheet.Directions) };
        Roulette_GameController.Instance.CanPlayShow = true;
        Show.Replace(Reveal());
    }

    public void Initializd() => _OnInit.Raise();

    public void ReconnectPlay() => _OnReconnect.Raise();

    public void Play()
    {
        if (Table.IsFirstGetTableInfo)
        {
            Show.Replace(Reveal());
            return;
        }

        ReconnectPlay();
        if (Seats.CheckGamePlayer() == 1)
            _OnPass.Raise();
        else
            TipsManager.Instance.StartTipsStatusEvent("gameReady");
    }

    /// <summary>The numbers of the seats that have won.</summary>
    public int[] CheckWinPlayers() =>
        [
            .. Seats
                .BetGamePlayerDatas.Select(static seat => seat.Number)
                .Where(number => number >= 0 && GameResponse?.allPlayer_Prize.ElementAtOrDefault(number).total_Win >= 1),
        ];

    /// <summary>Ends the show where it is.</summary>
    public void End()
    {
        StopCoro();
        _RouletteController.ReconnectReset();
    }

    protected override void Pause() => End();

    protected override void Resume() => _OnResume.Raise();

    IEnumerator<Wait> Reveal()
    {
        Initializd();
        yield return Reach(static () => Roulette_GameController.Instance.CanPlayShow && Table.IsTableReady);
        if (GameResponse is not { } response)
            yield break;
        if (_SceneAnimator is not null)
        {
            IsSceneMoveStop = false;
            _SceneAnimator.Trigger("Move");
            _OnSceneMove.Raise();
        }

        (_RouletteController.Direction, _RouletteController.Result) = (
            Math.Clamp(response.showScript, 0, Zelk.Sheets.RouletteSheet.Directions - 1),
            response.result
        );
        _RouletteController.ReadyPlay();
        Roulette_UIController.Instance.SetView(response.result);
        IsSphereStop = false;
        yield return Reach(() => IsSphereStop);
        Roulette_UIController.Instance.WinTipSetTrigger("Move");
        foreach (var number in CheckWinPlayers())
            Seats.ChangePlayerStatusWin(number);
        _OnResult.Raise(response.result);
        yield return Wait.Seconds(_SphereStopDelayTime);
        _OnHistoryWinStop.Raise();
        if (_SceneAnimator is not null)
        {
            _SceneAnimator.Trigger("Return");
            _OnSceneReturn.Raise();
        }

        Roulette_UIController.Instance.WinTipSetTrigger("Return");
        yield return Reach(() => IsSceneMoveStop);
        _OnStop.Raise(response);
    }
}

/// <summary>The number that has come, large and in its colour.</summary>
public sealed class Roulette_UIController : MonoSingleton<Roulette_UIController>
{
    public readonly SpriteEvent _OnWinTipsBG = new();
    public readonly IntEvent _OnWinTipsNumber = new();

    /// <summary>Shows it ("Move") and takes it away ("Return").</summary>
    public required StateMachine _WinTipsAnimator { get; init; }

    public void SetView(int result)
    {
        if (Array.Find(Roulette_GameParameter.UIIndexInfos, info => info.key == $"{result}").sprite is { } picture)
            _OnWinTipsBG.Raise(picture);
        _OnWinTipsNumber.Raise(result);
    }

    public void WinTipSetTrigger(string key) => _WinTipsAnimator.Trigger(key);
}

/// <summary>Calls the number out.</summary>
public sealed class Roulette_AudioPlayer : Component
{
    /// <summary>With no clip for what is no number.</summary>
    public readonly AudioClipEvent _OnAudio = new();

    public void Play(int result) =>
        _OnAudio.Raise(Array.Find(Roulette_GameParameter.NumberAudioInfo, info => info.key == $"{result}").audio);
}

/// <summary>Pays on the cloth: what the number hits lights up, all else goes to the house.</summary>
public sealed class Roulette_WinPlayer : PayShow
{
    /// <summary>Seconds before the first chips fly, before the wins do, and at the end where nobody has won.</summary>
    public double _ShowTipsDelayTime,
        _WinDelayTime,
        _NoWinDelayTime;

    /// <summary>Every stake that is left has become a win.</summary>
    public readonly SceneEvent _OnInit = new(),
        _OnClearTips = new();

    public readonly RouletteResponseEvent _OnStart = new(),
        _OnStop = new();

    public SceneEvent _OnLoseFlyAudio => _OnLoseChipFlyAudio;

    public void Play(Roulette_GameResponse response) => Show.Start(Pay(response));

    public void OnInit() => _OnInit.Raise();

    /// <summary>The places that win with a number.</summary>
    public static int[] GetWinPos(int result) =>
        [
            result,
            .. Roulette_GameParameter
                .HighLightInfo.Where(info => info.buttonIndex.Contains(result))
                .Select(static info => int.Parse(info.key, System.Globalization.CultureInfo.InvariantCulture)),
        ];

    public void ShowWinTips(int[] winPos, bool isOpen)
    {
        foreach (var place in winPos)
            Parts.Spots[place].IsWinner = isOpen;
    }

    public void ResetAllTips() => Unlight();

    /// <summary>For who comes when the number is known: its places are lit, and he reads what he has won.</summary>
    public void Tell(Roulette_GameResponse response)
    {
        var won = GetWinPos(response.result);
        ShowWinTips(won, isOpen: true);
        Own.PlayerTotalWin = OwnWin(won, response.allPlayer_Prize);
    }

    /// <summary>What each stake has become lies in its place, and leaps there.</summary>
    public void SetWinPosAndObj(Roulette_GameResponse response, out List<BetGameTipsItem> winTips, out List<SceneObject> targets)
    {
        winTips = [.. Won(response.allPlayer_Prize).Select(one => Pay(one.Seat, one.Stake, one.Stake.Owner, one.Win))];
        targets = winTips.ConvertAll(PlaceOf);
        winTips.ForEach(static tip => tip.SetAnimatorTrigger("Hit"));
    }

    public static void StopAllEffect(List<BetGameTipsItem> winList) => winList.ForEach(static tip => tip.SetAnimatorTrigger("Stop"));

    protected override void Resume() => OnInit();

    IEnumerator<Wait> Pay(Roulette_GameResponse response)
    {
        _OnStart.Raise(response);
        var won = GetWinPos(response.result);
        ShowWinTips(won, isOpen: true);
        Parts.Bets.StartShineTips(won);
        var sum = OwnWin(won, response.allPlayer_Prize);
        AddOwn(sum);
        yield return Wait.Seconds(_ShowTipsDelayTime + _ToLoseTime);
        // What others have won is not lost because the player himself has nothing there.
        yield return Wait.For(BetFlyProcess([.. Enumerable.Range(0, Parts.Spots.Length).Except(won)], isWin: false));
        SetWinPosAndObj(response, out var winTips, out var targets);
        _OnClearTips.Raise();
        if (winTips.Count > 0)
        {
            MarkWinners(winTips);
            PlayPayout(sum > 0);
            yield return Wait.Seconds(_WinDelayTime);
            StopAllEffect(winTips);
            _OnWinFlyStart.Raise();
            yield return Wait.For(Fly(winTips, targets));
        }
        else
            yield return Wait.Seconds(_NoWinDelayTime);
        ResetAllTips();
        ResetFlyObjDespawnGameObject(winTips);
        TellOwn(sum);
        _OnStop.Raise(response);
    }
}
