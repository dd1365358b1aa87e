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

    /// <summary>For tables that are wider than their place: players from this level on find the end of them.</summary>
    public ScrollView? ScrollLayout { get; init; }

    public int _vipLevel { get; init; }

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
        SetScrollPosInVertical();
    }

    public void ClosePanel() => _ClosePanel.Raise();

    public void SetPlayerProxyPanel() =>
        NowVipHint.AnchoredPosition = NowVipHint.AnchoredPosition with { X = EachVipPlace[PlayerProxy.Instance.Vip].AnchoredPosition.X };

    public void SetScrollPosInVertical()
    {
        if (ScrollLayout is not null && PlayerProxy.Instance.Vip >= _vipLevel)
            ScrollLayout.Position = ScrollLayout.Position with { X = 1 };
    }

    public void SetVIPList()
    {
        foreach (var tag in ShowTagArray)
            VipInfoSample(VipInfoLayout.Child(tag)).SetVipInfoItem(tag);
    }
}

/// <summary>One privilege, and how much of it each level has.</summary>
public sealed class SampleItem_VipInfoItem : Component
{
    const string Minutes = "minute",
        Percent = "percent";

    static readonly Dictionary<string, (string Title, Action<SampleItem_VipInfoItem, int, VIPLevel> Fill)> Rows = new()
    {
        ["RequestPoint"] = ("vip.points", static (row, i, _) => row.SetNormalValue(i, PlayerProxy.Instance.GetVipUpgradeRule(i))),
        ["HoldSlotMachineTime"] = ("vip.hold", static (row, i, level) => row.SetAmount(i, level.HoldMachineTime, Minutes)),
        ["HoldTableMachineTime"] = ("vip.holdTable", static (row, i, level) => row.SetAmount(i, level.HoldTableMachineTime, Minutes)),
        ["HoldFishMachineTime"] = ("vip.hold", static (row, i, level) => row.SetAmount(i, level.HoldFishMachineTime, Minutes)),
        ["CanHoldMachineHint"] = ("vip.hint", static (row, i, level) => row.SetYesOrNot(i, level.CanHoldMachineHint)),
        ["CanShowBetRate"] = ("vip.rate", static (row, i, level) => row.SetYesOrNot(i, level.CanShowBetRate)),
        ["GivePresent"] = ("vip.give", static (row, i, level) => row.SetNormalValue(i, level.GivePresent)),
        ["ReceivePresent"] = ("vip.take", static (row, i, level) => row.SetNormalValue(i, level.ReceivePresent)),
        ["PresentExpense"] = ("vip.fee", static (row, i, level) => row.SetAmount(i, level.PresentExpense, Percent)),
        ["GiveMary"] = ("vip.collect", static (row, i, level) => row.SetBonus(i, level)),
        ["FreeSpinCountMax"] = ("vip.spins", static (row, i, level) => row.SetNormalValue(i, level.FreeSpinCountMax)),
        ["CollectChipBonus"] = ("vip.collect", static (row, i, level) =>
        {
            if (PlayerProxy.Instance.UseVipMonth)
                row.SetBonus(i, level);
        }),
        ["PetSystemSendGiftLimit"] = ("vip.petsOut", static (row, i, level) => row.SetNormalValue(i, level.PetSystemSendGiftLimit)),
        ["PetSystemGetGiftLimit"] = ("vip.petsIn", static (row, i, level) => row.SetNormalValue(i, level.PetSystemGetGiftLimit)),
    };

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    public readonly StringEvent _TitleEvent = new();

    /// <summary>One for each level.</summary>
    public required TextFormator[] _TextFormator { get; init; }

    /// <summary>For what is shown as more than a text, one for each level, too.</summary>
    public IntEvent[] _IntEvent => field ??= [.. _TextFormator.Select(static _ => new IntEvent())];

    public void SetVipInfoItem(string tag)
    {
        if (!Rows.TryGetValue(tag, out var row))
            return;
        SetTitleName(row.Title);
        for (var level = 0; level < _TextFormator.Length; level++)
            row.Fill(this, level, _VIPLevelParameter.GetVipLevel(level));
    }

    public void SetTitleName(string key) => _TitleEvent.Raise(TextFilter.Lines(Refusals.Text(key)));

    /// <summary>Large amounts are told in short; less than nothing is without a limit.</summary>
    public void SetNormalValue(int index, double value) =>
        Write(
            index,
            value switch
            {
                0 => "-",
                < 0 => Refusals.Text("a127"),
                >= 10_000 => SpecificDigitalConverter.Abbreviate(value, "0.#"),
                _ => $"{value:N0}",
            }
        );

    /// <param name="format">The key of the text that the value is put into.</param>
    public void SetStringFormatValue(int index, string value, string format)
    {
        if (value.Length == 0)
            Write(index, "-");
        else
            Write(index, value, Refusals.Text(format));
    }

    public void SetYesOrNot(int index, bool value) => Write(index, value ? "〇" : "-");

    public void SetFreeSpinLevel(int index, int value) => _IntEvent[index].Raise(value);

    void SetAmount(int index, double value, string format) => SetStringFormatValue(index, value > 0 ? $"{value}" : "", format);

    void SetBonus(int index, VIPLevel level) => SetStringFormatValue(index, $"{Math.Max(0, level.CollectChipBonusPercent)}", Percent);

    void Write(int index, string value, string format = "{0}")
    {
        _TextFormator[index].Format = format;
        _TextFormator[index].String = value;
    }
}
