/// <summary>Stands between the player and the way out of a game: before the seat is given up, he may keep it.</summary>
public sealed class MachineGameReserved : MonoSingleton<MachineGameReserved>, IWayOut
{
    /// <summary>Opens the panel of a state.</summary>
    public sealed class StateEventStruct
    {
        public string State = "";
        public readonly SceneEvent Event = new();
    }

    public required MachineExit _MachineExit { get; init; }

    /// <summary>Raised before the panel of any state.</summary>
    public readonly SceneEvent _OpenPanel = new();

    /// <summary>Whatever was asked needs no answer any more.</summary>
    public readonly SceneEvent _ClosePanel = new();

    public StateEventStruct[] StateEvent = [];

    /// <summary>They know how long a seat that the player keeps already stays his.</summary>
    public MachineCountDownTimer[] _MachineCountDownTimers = [];

    /// <summary>He keeps no slot machine, no table or no cannon, or no longer.</summary>
    public bool HoldMachineTimeEnd { get; set; }

    public bool HoldTableTimeEnd { get; set; }

    public bool HoldFishTimeEnd { get; set; }

    /// <summary>Whether the player keeps no seat of the kind that he is leaving, or no longer.</summary>
    public bool IsTimeEnd
    {
        get =>
            (GameTypeSwitch.GameType)Player.GetGameType switch
            {
                GameTypeSwitch.GameType.SlotGame => HoldMachineTimeEnd,
                GameTypeSwitch.GameType.TableGame => HoldTableTimeEnd,
                GameTypeSwitch.GameType.FishGame => HoldFishTimeEnd,
                _ => false,
            };
        set
        {
            switch ((GameTypeSwitch.GameType)Player.GetGameType)
            {
                case GameTypeSwitch.GameType.SlotGame:
                    HoldMachineTimeEnd = value;
                    break;
                case GameTypeSwitch.GameType.TableGame:
                    HoldTableTimeEnd = value;
                    break;
                case GameTypeSwitch.GameType.FishGame:
                    HoldFishTimeEnd = value;
                    break;
            }
        }
    }

    /// <summary>How the buttons sound: those that lead on, and those that lead back to the game.</summary>
    public readonly SceneEvent _ClickAudio = new(),
        _CancelAudio = new();

    /// <summary>What the player should know before he goes; empty where there is nothing.</summary>
    public Func<string> Note = static () => "";

    /// <summary>It may be another one by now.</summary>
    public readonly SceneEvent OnNote = new();

    /// <summary>What is being played comes first.</summary>
    public Func<bool> IsBusy = static () => SceneCheck.IsPlayUnderWay;

    /// <summary>The key of what the player is told then.</summary>
    public Func<string> WhatComesFirst = static () => SceneCheck.WhatComesFirst;

    /// <summary>The windows on the way out, from the first question to the seat that is kept.</summary>
    public readonly List<Dialog> Questions = [];

    /// <summary>The player is about to go: nothing is played for him meanwhile.</summary>
    public static bool IsAsking => IsExist() && Instance.Questions.Exists(static question => question.Owner.ActiveInTree);

    public bool HasLeft => _MachineExit.IsExitSucceed;

    static PlayerProxy Player => PlayerProxy.Instance;

    static bool CanBeHeld => Player._PlayerMachineInfo.canBeHold == "Y";

    bool _isSure;

    public void ExitMachineToLobby() => ExitMachine("Lobby");

    public void ExitMachineToLuckyWheel() => ExitMachine("LuckyWheel");

    public void ExitMachineToBoot() => ExitMachine("Boot");

    /// <param name="goToOtherGameId">By default the hall of the game that is left.</param>
    public void ExitMachineToMachineHall(string goToOtherGameId = "") => ExitMachine("MachineHall", goToOtherGameId);

    public void ExitMachineToOherGame(string goToOtherGameId) => ExitMachine("Game", goToOtherGameId);

    /// <param name="isKept">By another player: the password is asked for first.</param>
    public void ExitMachineToOherNumber(int goToOtherNumber, bool isKept = false)
    {
        _MachineExit.IsNumberKept = isKept;
        ExitMachine("ChangeNumber", goToOtherNumber);
    }

    public void ExitMachineByKick() => ExitMachine("Kick");

    public bool LeaveFor(string path, bool isSure = false)
    {
        if (_MachineExit.IsExitSucceed)
            return false;
        if (_MachineExit.IsInSlotExit)
            return true;
        (_MachineExit.GoToPath, _isSure) = (path, isSure);
        switch (path.Split('/'))
        {
            case [_, ""]:
                ExitMachineToBoot();
                break;
            case [_, "lobby"]:
                ExitMachineToLobby();
                break;
            case [_, "luckywheel"]:
                ExitMachineToLuckyWheel();
                break;
            case [_, "game", var gameId]:
                ExitMachineToOherGame(gameId);
                break;
            case [_, "machine", var gameId]:
                ExitMachineToMachineHall(gameId);
                break;
            default:
                ExitMachine("Path");
                break;
        }

        _isSure = false;
        return true;
    }

    public void ExitMachine(string type, int goToOtherNumber) => ExitMachine(type, "", goToOtherNumber);

    public void ExitMachine(string type, string goToOtherGameId = "", int goToOtherNumber = -1)
    {
        // Whoever is on his way out gets to where he wanted to go.
        if (_MachineExit.IsInSlotExit)
            return;
        (_MachineExit.Type, _MachineExit.GoToOherGame, _MachineExit.GoToOherNumber) = (type, goToOtherGameId, goToOtherNumber);
        if (type == "Kick")
            _MachineExit.Exit();
        else if (IsBusy())
            Refusals.Prompt(WhatComesFirst());
        else if (_isSure && !(CanBeHeld && Player.Vip > 0) && Note().Length == 0)
            _MachineExit.Exit();
        else if (!CanBeHeld)
            OpenPanel("MachineHoldUICanNotHold");
        else if (Player.Vip < 1)
            OpenPanel("MachineHoldUI_01_0");
        else
        {
            CheckSameHoldMachine();
            OpenPanel("MachineHoldUI_01_1");
        }
    }

    public void OpenPanel(string state)
    {
        _OpenPanel.Raise();
        StateEvent.First(state, static e => e.State)?.Event.Raise();
    }

    public void StartMachineCountDownTimer()
    {
        foreach (var timer in _MachineCountDownTimers)
            timer.StartCountTime();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void ClickAudio() => _ClickAudio.Raise();

    public void CancelAudio() => _CancelAudio.Raise();

    public void CloseTimesUpPanel() => CloseTimesUpPanel(Player.GetGameType);

    /// <summary>The held seat of that kind is held no longer.</summary>
    public void CloseTimesUpPanel(int gameType)
    {
        if (gameType == Player.GetGameType)
            ClosePanel();
    }

    /// <summary>Who sits at the seat that was kept for him keeps it no longer. Nothing hinders him from keeping it anew: it never says true.</summary>
    public bool CheckSameHoldMachine()
    {
        if (IsTimeEnd)
            return false;
        var (held, seat) = (Player.GetHoldMachineInfoByCurrentType(), Player._PlayerMachineInfo);
        // A cannon is known by its machine's name and its place there, any other seat by its room and number.
        var isOwn =
            held.GameId == seat.GameId
            && (
                held.GameType == (int)GameTypeSwitch.GameType.FishGame
                    ? (held.TableId, held.Number) == (seat.TableId, seat.SeatNumber)
                    : (held.Room, held.Number) == (seat.Room, seat.Number)
            );
        if (isOwn)
            Player.ClearHoldMachine(Player.GetGameType);
        return false;
    }
}
