/// <summary>
/// Leads a player to what he has not seen yet, one thing at a time, and remembers what he was shown. It only decides; the
/// scene's fingers do the pointing.
/// </summary>
public sealed partial class GuideFingerProxy : RecordKeeper<GuideFingerProxy>, IGuideFinger
{
    const string Lobby = "Lobby";

    const int Open = 0,
        Closed = 1,
        Done = 1;

    /// <summary>How long the finger at Little Mary stays.</summary>
    const double MarySeconds = 4.7;

    const int LuckyLevel = 15,
        LuckyDiamonds = 10;

    /// <summary>Each with its panel's number: 0 opens the finger, 1 closes it.</summary>
    public readonly IntEvent OnFreeMoneyPanel = new(),
        OnPlayerGamePanel = new(),
        OnLuckyTimePanel = new(),
        OnMaryTimePanel = new(),
        OnGameFreeSpinPanel = new();
    public readonly IntEvent OnFreeSpinStep1Panel = new(),
        OnFreeSpinStep2Panel = new(),
        OnFreeSpinStep3Panel = new(),
        OnEventInfoStep1Panel = new(),
        OnEventInfoStep2Panel = new();
    public readonly SceneEvent OnMaryTimeClosePanel = new();

    readonly GuideFingerData _data = new();
    readonly RoutineSlot _guide;

    public GuideFingerProxy() => _guide = new RoutineSlot(this);

    /// <summary>Takes the lobby's tiles.</summary>
    public SceneObject? GameEntrance { get; set; }

    /// <summary>The finger at the first game. It stands beside the tiles, which come and go.</summary>
    public GuideArrow? GameArrow { get; set; }

    public GuideArrow? MaryArrow { get; set; }

    public SceneObject? LittleMaryGameObject { get; set; }

    /// <summary>Keeps the free spins' control from being pressed too soon.</summary>
    public Component? FreeSpinMask { get; set; }

    public GuideArrow? EventArrow { get; set; }

    public SceneObject? EventGameObject { get; set; }

    /// <summary>The window of the events, the place of its entries, and the finger there.</summary>
    public SceneObject? EventLayOut { get; set; }

    public SceneObject? EventPlace { get; set; }

    public GuideArrow? EventInfoArrow { get; set; }

    /// <summary>The order number of what the player is led to.</summary>
    public int GuideState { get; private set; }

    /// <summary>The game at which the player sits takes a voucher of his.</summary>
    public bool IsFreeSpinAPIFinish { get; set; }

    public double PlayerScoreCredit => PlayerProxy.Instance.PlayerScoreCredit;

    public float PlayerDiamond => PlayerProxy.Instance.Dimond;

    public int InPlayerLevel => PlayerProxy.Instance.Level;

    public int InPlayerLevelEXP => PlayerProxy.Instance.Exp;

    public bool IsNewPlayer => InPlayerLevel < 2;

    public bool HasPlayed => !IsNewPlayer || InPlayerLevelEXP > 0;

    public bool CheckNoviceGudieFinish => isFreeMoneyPanel == Done && isPlayerGamePanel == Done;

    public bool CheckAllGuideFinish =>
        CheckNoviceGudieFinish
        && IsLuckyTimeFinish == Done
        && IsMaryTimeFinish == Done
        && IsFreeSpinFinish == Done
        && IsEventInfoFinish == Done
        && IsGameFreeSpinFinish == Done;

    public bool IsLuckyTimeCondition =>
        InLuckyTimeLobby == 1 && IsLuckyTimeFinish == 0 && InPlayerLevel <= LuckyLevel && PlayerDiamond >= LuckyDiamonds;

    /// <summary>What the player has heard since he came.</summary>
    sealed class Told
    {
        public bool OfFreeTurn;
    }

    /// <summary>Of the free turns he hears once an evening until he has taken one.</summary>
    public static bool HasToldOfFreeTurn
    {
        get => PlayerMemory.Of<Told>().OfFreeTurn;
        set => PlayerMemory.Of<Told>().OfFreeTurn = value;
    }

    /// <summary>The player was led to the free turns, and has not taken one yet.</summary>
    public bool IsFreeSpinOnItsWay => IsFreeSpinInProcess == 1 && IsFreeSpinFinish == 0;

    public bool IsFreeSpinCondition => InFreeSpinInLobby == 1 && IsFreeSpinProcess == 0;

    public bool IsEventInfoCondition =>
        GameEventProxy.IsExist()
        && GameEventProxy.Instance.GameEventDataLists.Length > 0
        && IsEventInfoFinish == 0
        && IsEventInfoProcess == 0;

    static bool IsInLobby => World.Scenes.ActiveName == Lobby;

    bool _knowsMaryTime;

    public override void _LoadData() => PlayerPrefsUtility.LoadDataOverwrite(_data);

    public override void _SaveData() => PlayerPrefsUtility.SaveData(_data);

    /// <summary>Nobody leads the player to his first game any more. What else there is he is still shown in its turn.</summary>
    public void GoOwnWay()
    {
        (isFreeMoneyPanel, isPlayerGamePanel, IsPlayerGameProcess) = (Done, Done, 3);
        _SaveData();
    }

    /// <summary>The first free chips are the player's, or he does not want them.</summary>
    public void EndFreeMoney()
    {
        isFreeMoneyPanel = Done;
        _SaveData();
    }

    public void CheckFreeMoneyPanel()
    {
        if (isFreeMoneyPanel == Done || HasPlayed)
        {
            isFreeMoneyPanel = Done;
            return;
        }

        if (!IsInLobby)
            return;
        OnFreeMoneyPanel.Raise(isFreeMoneyPanel);
        GuideState = _data._FreeMoneyData.InOrder;
    }

    /// <summary>The first slot machine in view that is open.</summary>
    public SceneObject? FindGame() =>
        GameEntrance?.Children.FirstOrDefault(static tile =>
            tile.Get<LobbyGameEntranceItem>()
                is {
                    Game:
                    {
                        Status: LobbyGameStatus.Online,
                        Kind: (int)GameTypeSwitch.GameType.SlotGame,
                        Information.GameId: not LobbyGame.Island
                    }
                }
            && tile.Parent!.Parent!.Contains(new(tile.Position.X, tile.Position.Y))
        );

    /// <summary>From the lobby's first game through its hall to the machine.</summary>
    public void CheckPlayerGamePanel()
    {
        if ((isPlayerGamePanel == Done && IsPlayerGameProcess == 3) || HasPlayed)
        {
            (isPlayerGamePanel, IsPlayerGameProcess) = (Done, 3);
            return;
        }

        InPlayerGameLobby = IsInLobby ? 1 : 2;
        var (shown, reached) =
            IsInLobby ? (0, 1)
            : World.Scenes.ActiveName.Contains("MachineHall") ? (1, 2)
            : (2, 3);
        // Whoever has left half way is led on from where he is now.
        if (IsPlayerGameProcess < shown)
            return;
        if (IsInLobby)
        {
            if (FindGame() is not { } first)
                return;
            GameArrow?.Target = first;
        }

        OnPlayerGamePanel.Raise(isPlayerGamePanel);
        IsPlayerGameProcess = reached;
        if (reached < 3)
            return;
        (GuideState, isPlayerGamePanel) = (_data._PlayerGameData.InOrder, Done);
    }

    public void CheckLuckyTimePanel()
    {
        if (IsLuckyTimeFinish == Done || InPlayerLevel > LuckyLevel || !IsInLobby)
            return;
        InLuckyTimeLobby = 1;
        if (!IsLuckyTimeCondition)
            return;
        GuideState = _data._LuckyTimeData.InOrder;
        if (MaryTimeTimeStamp == 1)
        {
            isMaryTimePanel = Closed;
            OnMaryTimePanel.Raise(Closed);
        }

        CloseEventInfo();
        OnLuckyTimePanel.Raise(isLuckyTimePanel);
    }

    public void CheckLuckyFinish()
    {
        if (IsLuckyTimeCondition)
            IsLuckyTimeFinish = Done;
    }

    public void CheckMaryTime()
    {
        MaryTimeTimeStamp = Clock.Local.Hour is (>= 12 and <= 15) or >= 21 ? 1 : 0;
        _knowsMaryTime = true;
    }

    public void CheckMaryTimePanel()
    {
        if (IsMaryTimeFinish == 0)
            isMaryTimePanel = Open;
        if (IsMaryTimeFinish == Done || GuideState == _data._LuckyTimeData.InOrder || !IsInLobby)
            return;
        CloseEventInfo();
        Run(WaitCheckMaryTime());
    }

    public void CheckMaryFinish() => IsMaryTimeFinish = Done;

    public void CheckFreeSpinPanel()
    {
        if (IsFreeSpinFinish == Done || isFreeSpinPanel == Closed)
            return;
        InFreeSpinInLobby = IsInLobby ? 1 : 0;
        if (!IsInLobby)
            return;
        IsFreeSpinProcess = 0;
        FreeSpinMask?.Enabled = true;
        Run(_CheckFreeSpinPanel());
    }

    /// <summary>Whoever finds the free turns by himself needs nobody to lead him there.</summary>
    public void TakeFreeTurn()
    {
        if (IsFreeSpinOnItsWay)
            IsFreeSpinProcess = 2;
        else
            IsFreeSpinFinish = Done;
    }

    public void CheckEventInfoPanel()
    {
        if (IsEventInfoFinish == Done || IsEventInfoProcess == 2 || !IsInLobby)
            return;
        (isEventInfoPanel, IsEventInfoProcess) = (Open, 0);
        Run(_CheckEventInfoPanel());
    }

    /// <summary>Told once, wherever the first voucher can be used.</summary>
    public void CheckGameFreeSpinPanel()
    {
        if (isGameFreeSpinPanel != Open || !IsFreeSpinAPIFinish)
            return;
        OnGameFreeSpinPanel.Raise(Open);
        (IsGameFreeSpinFinish, isGameFreeSpinPanel) = (Done, Closed);
    }

    IEnumerator<Wait> CheckGuideFinger()
    {
        if (CheckAllGuideFinish)
            yield break;
        (isFreeMoneyPanel, isPlayerGamePanel) = (Done, Done);
        if (IsInLobby)
        {
            if (IsFreeSpinOnItsWay)
            {
                CheckFreeSpinPanel();
                yield return Wait.Until(() => IsFreeSpinFinish == Done);
            }

            if (IsEventInfoFinish == 0 && GameEventProxy.IsExist())
                yield return Wait.Until(static () => !GameEventProxy.IsExist() || GameEventProxy.Instance.IsGetEventListDone);
        }

        CheckGameFreeSpinPanel();
        IsFreeSpinAPIFinish = false;
    }

    IEnumerator<Wait> WaitCheckMaryTime()
    {
        yield return Wait.Until(() => _knowsMaryTime);
        if (MaryTimeTimeStamp == 1 && isMaryTimePanel == Open)
            yield return Wait.For(_CheckMaryAni());
    }

    IEnumerator<Wait> _CheckMaryAni()
    {
        yield return Wait.Until(() => CheckNoviceGudieFinish);
        MaryArrow?.Target = LittleMaryGameObject;
        OnMaryTimePanel.Raise(isMaryTimePanel);
        (GuideState, isMaryTimePanel) = (_data._MaryTimeData.InOrder, Closed);
        // Its time begins when it is seen.
        yield return Wait.Until(() => MaryArrow is not { IsOpen: true, IsSeen: false });
        yield return Wait.Seconds(MarySeconds);
        OnMaryTimeClosePanel.Raise();
        yield return Wait.Until(() => IsMaryTimeFinish == Done);
        if (IsEventInfoCondition)
            CheckEventInfoPanel();
    }

    IEnumerator<Wait> _CheckFreeSpinPanel()
    {
        if (GuideState == _data._MaryTimeData.InOrder)
            yield return Wait.Until(() => IsMaryTimeFinish == Done);
        GuideState = _data._FreeSpinData.InOrder;
        if (IsFreeSpinCondition)
        {
            IsFreeSpinInProcess = 1;
            OnFreeSpinStep1Panel.Raise(isFreeSpinPanel);
            FreeSpinMask?.Enabled = false;
        }

        yield return Wait.Until(() => IsFreeSpinProcess >= 1);
        if (IsFreeSpinFinish == Done)
            yield break;
        OnFreeSpinStep2Panel.Raise(isFreeSpinPanel);
        yield return Wait.Until(() => IsFreeSpinProcess >= 2);
        if (IsFreeSpinFinish == Done)
            yield break;
        OnFreeSpinStep3Panel.Raise(isFreeSpinPanel);
        (isFreeSpinPanel, IsFreeSpinFinish, IsFreeSpinProcess) = (Closed, Done, 3);
    }

    IEnumerator<Wait> _CheckEventInfoPanel()
    {
        if (GuideState == _data._FreeSpinData.InOrder)
            yield return Wait.Until(() => IsFreeSpinProcess == 3);
        if (IsEventInfoCondition)
        {
            GuideState = _data._EventInfoData.InOrder;
            EventArrow?.Target = EventGameObject;
            OnEventInfoStep1Panel.Raise(isEventInfoPanel);
        }

        yield return Wait.Until(() => IsEventInfoProcess >= 1);
        if (!GameEventProxy.IsExist() || GameEventProxy.Instance.GameEventDataLists.Length == 0 || IsEventInfoProcess != 1)
            yield break;
        yield return Wait.Until(() => EventPlace is { Children.Count: > 0 });
        EventInfoArrow?.Target = EventPlace!.Find<Competition_EventSample>()?.Owner;
        OnEventInfoStep2Panel.Raise(Open);
        (isEventInfoPanel, IsEventInfoProcess, IsEventInfoFinish) = (Closed, 2, Done);
        yield return Wait.Until(() => EventLayOut is not { ActiveInTree: true });
        OnEventInfoStep2Panel.Raise(isEventInfoPanel);
    }

    void CloseEventInfo()
    {
        if (IsEventInfoFinish != 0 || IsEventInfoProcess != 0)
            return;
        isEventInfoPanel = Closed;
        OnEventInfoStep1Panel.Raise(Closed);
    }
}
