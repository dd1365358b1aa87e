using Zelk.Sheets;

namespace SlotModule;

/// <summary>The doors of one level after the other: which can be knocked on, and who opens.</summary>
public sealed class Pelgoran_BonusPlayer : Component
{
    /// <summary>The lift needs so long before its doors can be passed.</summary>
    public float OpenDoorDelayTime = 0.5f;

    /// <summary>The player stands before the doors of a level.</summary>
    public readonly IntEvent _OnStart = new();

    /// <summary>He may knock.</summary>
    public readonly SlotModule_BonusResponseEvent _OnPlay = new();

    /// <summary>He has: the server says who is there.</summary>
    public readonly SlotModule_BonusResponseEvent _OnCallNext = new();

    public readonly SceneEvent _OnOpenDoor = new();

    public readonly DoubleEvent _OnWinPrize = new();

    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    readonly RoutineSlot _floor;
    SlotModule_BonusResponse _step = new();
    bool _canOpenDoor;

    public Pelgoran_BonusPlayer() => _floor = new RoutineSlot(this);

    /// <summary>The doors that he stands before, counted from 1.</summary>
    public int Level { get; private set; } = 1;

    /// <summary>The door that was chosen.</summary>
    public int ButtonIndex { get; set; }

    /// <summary>Who may be behind the doors that are still closed.</summary>
    public List<int> symbolID { get; private set; } = [];

    /// <summary>Set for each level.</summary>
    public PickBoard? Doors { get; set; }

    /// <summary>Two levels share a floor; the last one has its own.</summary>
    public static int CheckFloor(int state) => state switch { 1 or 2 => 0, 3 or 4 => 1, 5 or 6 => 2, _ => 3 };

    /// <summary>Takes the lift up to where the player was.</summary>
    public void InitState(Dictionary<string, object?> lastRoll) =>
        InitState(Math.Max(0, lastRoll.Map("bg_script").Int("state", 0)) + 1);

    public void InitState(int state)
    {
        Level = Math.Min(state, PelgoranSheet.Doors.Length);
        symbolID = [.. PelgoranSheet.Doors[Level - 1].Select(static door => door.Id)];
        _OnStart.Raise(Level);
    }

    /// <summary>The next doors may be knocked on.</summary>
    public void Init(SlotModule_BonusResponse step) => _floor.Start(Arrive(step));

    /// <summary>Knocks on the chosen door; once only.</summary>
    public void OpenDoor()
    {
        if (!_canOpenDoor) return;
        _canOpenDoor = false;
        _OnCallNext.Raise(_step);
    }

    /// <summary>Somebody else knocks for a player who does not.</summary>
    public void RandomOpenDoor()
    {
        if (_canOpenDoor) Doors!.Pick(World.Chance.Pick(Doors.Closed));
    }

    /// <summary>The server has said who is there.</summary>
    public void Answer(SlotModule_BonusResponse step) => _floor.Replace(Open(step));

    IEnumerator<Wait> Arrive(SlotModule_BonusResponse step)
    {
        _step = step;
        yield return Wait.Seconds(OpenDoorDelayTime);
        _canOpenDoor = true;
        _OnPlay.Raise(step);
    }

    IEnumerator<Wait> Open(SlotModule_BonusResponse step)
    {
        _OnOpenDoor.Raise();
        var guest = step.BonusChooseData.Id;
        symbolID.Remove(guest);
        yield return Wait.For(Doors!.Reveal(ButtonIndex, guest));
        _OnWinPrize.Raise(step.CurrentScore);
        yield return Wait.Seconds(0.7);
        int[] others = [.. symbolID];
        World.Chance.Shuffle<int>(others);
        yield return Wait.For(Doors.RevealRest(others));
        _OnStop.Raise(step);
    }
}

/// <summary>Up to the next doors, or out of the house.</summary>
public sealed class Pelgoran_BonusNextPlayer : BonusNextPlayer
{
    protected override void Count()
    {
    }
}

/// <summary>What the head of the game shows: the bet, and all that was won until now.</summary>
public sealed class Pelgoran_BonusGameInit : Component
{
    public readonly StringEvent _OnBetText = new();

    public readonly DoubleEvent _OnTotalText = new();

    public void Init(SlotModule_BonusResponse step)
    {
        _OnBetText.Raise(step.Bet.ToString("N0"));
        _OnTotalText.Raise(GameProxy.Instance.FeatureGameWin + step.TotalScore);
    }
}

/// <summary>The higher the ride went, the sooner its win is counted.</summary>
public sealed class Pelgoran_BonusFeatureGameFinish : Component
{
    public float _BrundokDelayTime = 1.4f, _TelvarisDelayTime = 0.7f;

    public readonly SceneEvent _OnFinish = new();

    public void DespawnTotalWinText() => Run(Finish());

    IEnumerator<Wait> Finish()
    {
        var state = GameProxy.Instance.SlotModule_BonusGameResponse!.BonusChooseData.State;
        yield return Wait.Seconds(state <= 5 ? _BrundokDelayTime : state == 6 ? _TelvarisDelayTime : 0);
        _OnFinish.Raise();
    }
}

/// <summary>Says which way leads out of the hall: to the roof or to the rooms.</summary>
public sealed class PelgoranFeatureGameTrigger : Component
{
    public readonly SceneEvent _ShowFreeGameChangeEffect = new(), _ShowBonusGameChangeEffect = new();

    public void ShowChangeSceneEffect()
    {
        if (GameProxy.Instance.ShownResponse is not { } response
            || response.FeatureGameResultIndex >= response.FeatureGameResult.Length) return;
        (response.FeatureGameResult[response.FeatureGameResultIndex].FeatureID > 1 ? _ShowBonusGameChangeEffect : _ShowFreeGameChangeEffect).Raise();
    }
}

/// <summary>Counts whole seconds down for a player who takes his time.</summary>
public sealed class Pelgoran_CountDownTimer : Component
{
    /// <summary>How the seconds are written.</summary>
    public string _format = "{0}";

    public Label? _timerText { get; init; }

    public readonly SceneEvent _OnPlay = new(), _OnTimer = new(), _OnStop = new();

    readonly RoutineSlot _count;

    public Pelgoran_CountDownTimer() => _count = new RoutineSlot(this);

    public int CountDownTime { get; set; }

    public void Play()
    {
        if (!_count.IsRunning && CountDownTime >= 1) _count.Start(Count());
    }

    /// <summary>The time is up now.</summary>
    public void TimerStop()
    {
        if (!_count.IsRunning) return;
        TimerPass();
        _OnStop.Raise();
    }

    /// <summary>It does not matter any more.</summary>
    public void TimerPass()
    {
        _count.Stop();
        _timerText?.Text = "";
    }

    public void TimeReset(int sec)
    {
        TimerPass();
        CountDownTime = sec;
    }

    IEnumerator<Wait> Count()
    {
        _OnPlay.Raise();
        for (var left = CountDownTime; left >= 0; left--)
        {
            _timerText?.Text = string.Format(System.Globalization.CultureInfo.InvariantCulture, _format, left);
            _OnTimer.Raise();
            yield return Wait.Seconds(1);
        }

        _timerText?.Text = "";
        _OnStop.Raise();
    }
}

public sealed class Pelgoran_KindOfKindPlayAudio : KindOfKindHitPlayer;

/// <summary>Whatever the bellboys have touched is wild, also where the window is looked at later.</summary>
public sealed class Pelgoran_ResetRank : SpinStep
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        foreach (var cell in response.Cells(Scheme.Symbol_Change))
            response.WindowSymbolAndAttachementRanks[cell].Rank = SlotModule_SymbolRank.WildAll;
        return null;
    }
}
