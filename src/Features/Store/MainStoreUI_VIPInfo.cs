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
    static readonly Dictionary<string, (int Title, Action<SampleItem_VipInfoItem, int, VIPLevel> Fill)> Rows = new()
    {
        ["RequestPoint"] = (0, static (row, i, _) => row.SetNormalValue(i, PlayerProxy.Instance.GetVipUpgradeRule(i))),
        ["HoldSlotMachineTime"] = (1, static (row, i, level) => row.SetAmount(i, level.HoldMachineTime, row._minuteFormat)),
        ["HoldTableMachineTime"] = (2, static (row, i, level) => row.SetAmount(i, level.HoldTableMachineTime, row._minuteFormat)),
        ["HoldFishMachineTime"] = (1, static (row, i, level) => row.SetAmount(i, level.HoldFishMachineTime, row._minuteFormat)),
        ["CanHoldMachineHint"] = (3, static (row, i, level) => row.SetYesOrNot(i, level.CanHoldMachineHint)),
        ["CanShowBetRate"] = (4, static (row, i, level) => row.SetYesOrNot(i, level.CanShowBetRate)),
        ["GivePresent"] = (5, static (row, i, level) => row.SetNormalValue(i, level.GivePresent)),
        ["ReceivePresent"] = (6, static (row, i, level) => row.SetNormalValue(i, level.ReceivePresent)),
        ["PresentExpense"] = (7, static (row, i, level) => row.SetAmount(i, level.PresentExpense, row._percentFormat)),
        ["GiveMary"] = (8, static (row, i, level) => row.SetBonus(i, level)),
        ["FreeSpinCountMax"] = (9, static (row, i, level) => row.SetNormalValue(i, level.FreeSpinCountMax)),
        ["CollectChipBonus"] = (10, static (row, i, level) =>
        {
            if (PlayerProxy.Instance.UseVipMonth)
                row.SetBonus(i, level);
        }),
        ["PetSystemSendGiftLimit"] = (11, static (row, i, level) => row.SetNormalValue(i, level.PetSystemSendGiftLimit)),
        ["PetSystemGetGiftLimit"] = (12, static (row, i, level) => row.SetNormalValue(i, level.PetSystemGetGiftLimit)),
    };

    public required VIPLevelParameter _VIPLevelParameter { get; init; }

    /// <summary>The texts that rows are called by.</summary>
    public required string[] TitleName { get; init; }

    /// <summary>The texts for what has no limit, and around percents and minutes.</summary>
    public string _unlimitedForamt = "a127",
        _percentFormat = "percent",
        _minuteFormat = "minute";

    public readonly StringEvent _TitleEvent = new();

    /// <summary>One for each level.</summary>
    public required TextFormator[] _TextFormator { get; init; }

    /// <summary>For what is shown as more than a text, one for each level, too.</summary>
    public IntEvent[] _IntEvent => field ??= [.. _TextFormator.Select(static _ => new IntEvent())];

    public void SetVipInfoItem(string tag)
    {
        if (!Rows.TryGetValue(tag, out var row))
            return;
        SetTitleName(TitleName[row.Title]);
        for (var level = 0; level < _TextFormator.Length; level++)
            row.Fill(this, level, _VIPLevelParameter.GetVipLevel(level));
    }

    public void SetTitleName(string key) => _TitleEvent.Raise(TextFilter.Lines(Wording.Of(key)));

    /// <summary>Large amounts are told in short; less than nothing is without a limit.</summary>
    public void SetNormalValue(int index, double value) =>
        Write(
            index,
            value switch
            {
                0 => "-",
                < 0 => Wording.Of(_unlimitedForamt),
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
            Write(index, value, Wording.Of(format));
    }

    public void SetYesOrNot(int index, bool value) => Write(index, value ? "〇" : "-");

    public void SetFreeSpinLevel(int index, int value) => _IntEvent[index].Raise(value);

    void SetAmount(int index, double value, string format) => SetStringFormatValue(index, value > 0 ? $"{value}" : "", format);

    void SetBonus(int index, VIPLevel level) =>
        SetStringFormatValue(index, $"{Math.Max(0, level.CollectChipBonusPercent)}", _percentFormat);

    void Write(int index, string value, string format = "{0}")
    {
        _TextFormator[index].Format = format;
        _TextFormator[index].String = value;
    }
}
