using SlotModule;

/// <summary>What is kept of a machine's last spins.</summary>
public sealed class ReserveData
{
    public ReserveDataProxy.ReserveGameData ReserveGameData = new();
}

/// <summary>The spins that a machine has shown last, kept for whoever wants to see them again.</summary>
public sealed class ReserveDataProxy : MonoSingleton<ReserveDataProxy>
{
    const string Kept = "RESERVEDATA";

    public sealed class MainGameData
    {
        public SlotModule_SlotsResponse? Response;
    }

    public sealed class FreeGameData
    {
        public SlotModule_SlotsResponse? FreeGameResponse;
    }

    public sealed class BonusGameData
    {
        public SlotModule_BonusResponse? BonusGameResponse;
    }

    /// <summary>Has its place in the record, and nothing in it.</summary>
    public sealed class DobuleGameData;

    public sealed class ReserveGameData
    {
        public MainGameData MainGameData = new();
        public FreeGameData FreeGameData = new();
        public BonusGameData BonusGameData = new();
        public DobuleGameData DobuleGameData = new();
    }

    /// <summary>With a spin that is to be shown again.</summary>
    public readonly SlotModule_SlotsResponseEvent OnGameResponse = new();

    public ReserveData ReserveData { get; } = new();

    public SlotModule_SlotsResponse? ReserveData__Response
    {
        get => ReserveData.ReserveGameData.MainGameData.Response;
        set => ReserveData.ReserveGameData.MainGameData.Response = value;
    }

    public SlotModule_SlotsResponse? ReserveData_FreeGameResponse
    {
        get => ReserveData.ReserveGameData.FreeGameData.FreeGameResponse;
        set => ReserveData.ReserveGameData.FreeGameData.FreeGameResponse = value;
    }

    public SlotModule_BonusResponse? ReserveData_BonusGameResponse
    {
        get => ReserveData.ReserveGameData.BonusGameData.BonusGameResponse;
        set => ReserveData.ReserveGameData.BonusGameData.BonusGameResponse = value;
    }

    protected override void Created()
    {
        base.Created();
        LoadData();
    }

    protected override void Destroyed()
    {
        SaveData();
        base.Destroyed();
    }

    public void LoadData() => PlayerPrefsUtility.LoadDataOverwrite(ReserveData, Kept);

    public void SaveData() => PlayerPrefsUtility.SaveData(ReserveData, Kept);

    public void OnMainGameResponse() => Tell(ReserveData__Response);

    public void OnFreeGameResponse() => Tell(ReserveData_FreeGameResponse);

    void Tell(SlotModule_SlotsResponse? response)
    {
        if (response is not null)
            OnGameResponse.Raise(response);
    }
}

/// <summary>Marks what stands for a machine's last spin. It has nothing of its own.</summary>
public sealed class LastSpin : Component;

/// <summary>Tells the bar whether its machine begins anew, or the player is back from games that its last spin had brought.</summary>
public sealed class MainGameGameEntryTrigger : Component
{
    public readonly SceneEvent OnMainGameIdle = new(),
        OnFeatureGameBack = new();

    public void CheckInMainGameState()
    {
        if (!SceneCheck.CheckInGameType(0) || !GameProxy.IsExist())
            return;
        (GameProxy.Instance.SlotModule_Response is { IsInFeatureGamePlayerState: true } ? OnFeatureGameBack : OnMainGameIdle).Raise();
    }
}
