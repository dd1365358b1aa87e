namespace BetGameModule;

/// <summary>
/// Shows a round: the wheel comes near, the ball falls, its number is called, and the cloth comes back.
/// </summary>
public sealed class Roulette_ShowPlayer : ShowStep
{
    const double MoveTime = 0.4,
        _SphereStopDelayTime = 1.7;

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

    /// <summary>Stands over the table while the ball runs.</summary>
    public required SceneObject Panel { get; init; }

    public required SceneObject Near { get; init; }

    public Roulette_GameResponse GameResponse { get; set; } = new();

    public bool IsSphereStop { get; set; }

    public void Play()
    {
        if (Table.IsFirstGetTableInfo)
        {
            Show.Replace(Reveal());
            return;
        }

        _OnReconnect.Raise();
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
                .Where(number => number >= 0 && GameResponse.allPlayer_Prize.ElementAtOrDefault(number).total_Win >= 1),
        ];

    /// <summary>Ends the show where it is.</summary>
    public void End()
    {
        StopCoro();
        _RouletteController.ReconnectReset();
        Panel.Active = false;
    }

    protected override void Pause() => End();

    protected override void Resume() => _OnResume.Raise();

    IEnumerator<Wait> Reveal()
    {
        _OnInit.Raise();
        yield return Reach(static () => Roulette_GameController.Instance.CanPlayShow && Table.IsTableReady);
        var response = GameResponse;
        (_RouletteController.Direction, _RouletteController.Result) = (response.showScript, response.result);
        Roulette_UIController.Instance.Hide();
        Panel.Active = true;
        _OnSceneMove.Raise();
        IsSphereStop = false;
        _RouletteController.StartSettle();
        yield return Wait.For(Motions.Over(MoveTime, share => Near.LocalScale = new Vector3(0.3f + 0.7f * Eases.Back(share))));
        yield return Reach(() => IsSphereStop);
        Roulette_UIController.Instance.SetView(response.result);
        foreach (var number in CheckWinPlayers())
            Seats.ChangePlayerStatusWin(number);
        _OnResult.Raise(response.result);
        yield return Wait.Seconds(_SphereStopDelayTime);
        _OnHistoryWinStop.Raise();
        _OnSceneReturn.Raise();
        yield return Wait.For(Motions.Over(MoveTime, share => Near.LocalScale = new Vector3(1 - 0.7f * Eases.In(share))));
        Panel.Active = false;
        _RouletteController.RouletteReset();
        _OnStop.Raise(response);
    }
}

/// <summary>The number that has come, large and in its colour.</summary>
public sealed class Roulette_UIController : MonoSingleton<Roulette_UIController>
{
    public readonly SpriteEvent _OnWinTipsBG = new();
    public readonly IntEvent _OnWinTipsNumber = new();

    public required SceneObject Plate { get; init; }

    public void Hide() => Plate.Active = false;

    public void SetView(int result)
    {
        if (Roulette_GameParameter.GetNumberCurrentBackGround(result) is { } picture)
            _OnWinTipsBG.Raise(picture.Scaled(4));
        _OnWinTipsNumber.Raise(result);
        Plate.Active = true;
        Run(Motions.Pop().Over(Plate, 0.35));
    }
}

/// <summary>Pays on the cloth: what the number hits lights up, all else goes to the house.</summary>
public sealed class Roulette_WinPlayer : PayShow
{
    const double _ShowTipsDelayTime = 0.5;

    public readonly SceneEvent _OnInit = new();
    public readonly RouletteResponseEvent _OnStart = new(),
        _OnStop = new();

    public void Play(Roulette_GameResponse response) => Show.Start(Pay(response));

    protected override void Resume() => _OnInit.Raise();

    IEnumerator<Wait> Pay(Roulette_GameResponse response)
    {
        _OnStart.Raise(response);
        var won = Roulette_GameParameter.GetWinPos(response.result);
        Light(won);
        Parts.Bets.StartShineTips([.. won]);
        yield return Wait.Seconds(_ShowTipsDelayTime);
        // What others have won is not lost because the player himself has nothing there.
        yield return Wait.For(Settle([.. Enumerable.Range(0, Parts.Spots.Length).Except(won)], won, response.allPlayer_Prize));
        Unlight();
        _OnStop.Raise(response);
    }
}
