using SlotModule;

/// <summary>
/// The card that pays for the next spin. It lies in the machine from its choice until the spin has been shown, or has failed;
/// then the player's own bet is back.
/// </summary>
public sealed class PropCardProxy : MonoSingleton<PropCardProxy>, ICard
{
    const string UseTrigger = "PropCardProxyUseTrigger",
        MemoryBet = "PropCardProxyMemoryBet";

    /// <summary>With the bet that the machine is to play.</summary>
    public readonly DoubleEvent _OnChangeSubLevel = new();

    /// <summary>How the cards' games show themselves, and the texts that name their rooms.</summary>
    public static GamePlatformParameter PlatformParameter => LobbyTables.Platform;

    public static MultiLanguageTextParameter RoomTypeParameter => HallTypeController.hallNameParameter;

    public readonly PropCardCardDataEvent _OnUse = new();
    public readonly SceneEvent _OnInitPropCardProxyEvent = new(),
        _OnSpin = new();

    double memoryBet;

    /// <summary>It lies there, and its spin has not begun.</summary>
    bool _isWaiting;

    /// <summary>For each bet of the room, the lowest VIP level that may play it.</summary>
    public int[] GameVipRules
    {
        get => BetLevelAPI.IsExist() ? BetLevelAPI.Instance.vipRules : [];
        set => BetLevelAPI.Instance.vipRules = value;
    }

    public bool IsUsed { get; set; }

    /// <summary>Empty when no card is in use.</summary>
    public string IsUsedGroupId { get; set; } = "";

    public void Initialize() => _OnInitPropCardProxyEvent.Raise();

    /// <summary>The machine has asked for a spin.</summary>
    public void CardSpin()
    {
        _isWaiting = false;
        _OnSpin.Raise();
    }

    public void UseCard(PropCardCardData card)
    {
        if (!SlotsMachine.IsExist())
            return;
        // Whoever takes another card still has his own bet to go back to.
        if (!IsUsed)
            memoryBet = PayTable.Instance.Bet;
        (IsUsed, IsUsedGroupId, _isWaiting) = (true, card.groupId, true);
        SaveData();
        _OnChangeSubLevel.Raise(card.bet);
        _OnUse.Raise(card);
    }

    /// <summary>Whoever makes the card better that lies in the machine plays the better one.</summary>
    public void Exchange(PropCardCardData before, PropCardCardData better)
    {
        if (_isWaiting && IsUsedGroupId == before.groupId)
            UseCard(better);
    }

    /// <summary>Its spin is over, or there was none.</summary>
    public void UsedCard()
    {
        if (IsUsed)
            Reset();
    }

    public void Reset()
    {
        if (!SlotsMachine.IsExist())
            return;
        (IsUsed, IsUsedGroupId, _isWaiting) = (false, "", false);
        SaveData();
        _OnChangeSubLevel.Raise(memoryBet);
    }

    public void LoadData() => memoryBet = PlayerPrefsUtility.LoadData<double>(MemoryBet);

    public void SaveData()
    {
        PlayerPrefsUtility.SaveData(IsUsed, UseTrigger);
        PlayerPrefsUtility.SaveData(memoryBet, MemoryBet);
    }

    protected override void Created()
    {
        base.Created();
        LoadData();
        World.Notices.Paused.Add(SaveData);
    }

    /// <summary>Another hall or language is another scene, whose machine knows of no card.</summary>
    protected override void Hidden()
    {
        if (_isWaiting && NotificationProxy.IsExist())
            NotificationProxy.Instance.Enqueue(new NotificationInfo { class1 = NotificationProxy.News, content = Wording.Of("card.back") });
    }

    protected override void Destroyed()
    {
        World.Notices.Paused.Remove(SaveData);
        SaveData();
        base.Destroyed();
    }
}
