/// <summary>What each VIP level brings: a row for each privilege, a column for each level, and a mark on the player's own.</summary>
public sealed class MainStoreUI_VIPInfo : Component
{
    /// <summary>The privileges that are shown, by their tags.</summary>
    public required string[] ShowTagArray { get; init; }

    public required SceneObject VipInfoLayout { get; init; }

    /// <summary>Builds the row of a privilege.</summary>
    public required Func<SceneObject, SampleItem_VipInfoItem> VipInfoSample { get; init; }

    public required SceneObject NowVipHint { get; init; }

    public required SceneObject[] EachVipPlace { get; init; }

    public readonly SceneEvent _OpenPanel = new(),
        _ClosePanel = new();

    bool _IsGetDone;

    public void OpenPanel()
    {
        _OpenPanel.Raise();
        SetPlayerProxyPanel();
        if (!_IsGetDone)
            SetVIPList();
        _IsGetDone = true;
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void SetPlayerProxyPanel() =>
        NowVipHint.AnchoredPosition = NowVipHint.AnchoredPosition with { X = EachVipPlace[PlayerProxy.Instance.Vip].AnchoredPosition.X };

    public void SetVIPList()
    {
        foreach (var tag in ShowTagArray)
            VipInfoSample(VipInfoLayout.Child(tag)).SetVipInfoItem(tag);
    }
}

/// <summary>One privilege, and how much of it each level has.</summary>
public sealed class SampleItem_VipInfoItem : Component
{
    static readonly Dictionary<string, (string Title, Func<VIPLevel, string> Value)> Rows = new()
    {
        ["RequestPoint"] = ("vip.points", static level => Normal(PlayerProxy.Instance.GetVipUpgradeRule(level.Level))),
        ["HoldSlotMachineTime"] = ("vip.hold", static level => Minutes(level.HoldMachineTime)),
        ["HoldTableMachineTime"] = ("vip.holdTable", static level => Minutes(level.HoldTableMachineTime)),
        ["HoldFishMachineTime"] = ("vip.hold", static level => Minutes(level.HoldFishMachineTime)),
        ["CanHoldMachineHint"] = ("vip.hint", static level => YesOrNot(level.CanHoldMachineHint)),
        ["CanShowBetRate"] = ("vip.rate", static level => YesOrNot(level.CanShowBetRate)),
        ["GivePresent"] = ("vip.give", static level => Normal(level.GivePresent)),
        ["ReceivePresent"] = ("vip.take", static level => Normal(level.ReceivePresent)),
        ["PresentExpense"] = ("vip.fee", static level => level.PresentExpense > 0 ? Percent(level.PresentExpense) : "-"),
        ["GiveMary"] = ("vip.collect", static level => Percent(Math.Max(0, level.CollectChipBonusPercent))),
        ["FreeSpinCountMax"] = ("vip.spins", static level => Normal(level.FreeSpinCountMax)),
        ["CollectChipBonus"] = ("vip.collect", static level =>
            PlayerProxy.Instance.UseVipMonth ? Percent(Math.Max(0, level.CollectChipBonusPercent)) : ""
        ),
        ["PetSystemSendGiftLimit"] = ("vip.petsOut", static level => Normal(level.PetSystemSendGiftLimit)),
        ["PetSystemGetGiftLimit"] = ("vip.petsIn", static level => Normal(level.PetSystemGetGiftLimit)),
    };

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    public readonly StringEvent _TitleEvent = new();

    /// <summary>One for each level.</summary>
    public required StringEvent[] Cells { get; init; }

    public void SetVipInfoItem(string tag)
    {
        if (!Rows.TryGetValue(tag, out var row))
            return;
        _TitleEvent.Raise(Refusals.Text(row.Title));
        foreach (var (level, cell) in Cells.Index())
            cell.Raise(row.Value(_VIPLevelParameter.GetVipLevel(level)));
    }

    /// <summary>Large amounts are told in short; less than nothing is without a limit.</summary>
    static string Normal(double value) =>
        value switch
        {
            0 => "-",
            < 0 => Refusals.Text("a127"),
            >= 10_000 => SpecificDigitalConverter.Abbreviate(value, "0.#"),
            _ => $"{value:N0}",
        };

    static string Minutes(int minutes) => minutes < 1 ? "-" : Refusals.Format("minute", minutes);

    static string Percent(double percent) => Refusals.Format("percent", percent);

    static string YesOrNot(bool value) => value ? "〇" : "-";
}
