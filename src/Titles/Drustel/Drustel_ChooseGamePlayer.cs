namespace SlotModule;

/// <summary>The padlocks or the safes, of which the player opens some. In the end all show what they held.</summary>
public sealed class Drustel_ChooseGamePlayer : PickBoard
{
    public required Drustel_BonusItem[] _Drustel_BonusItems { get; init; }

    /// <summary>For what was found, and for what stayed behind.</summary>
    public required TextStyle _font { get; init; }

    public required TextStyle _blackfont { get; init; }

    public Button[] _ChooseButtons => Items;

    public int selectItemIndex { get; set; } = -1;

    static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse!;

    public void ButtonItemEnable(bool enable)
    {
        if (enable)
            Open();
        else
            Close();
    }

    /// <summary>Chooses for the player.</summary>
    public void AutoChooseRound() => PickByChance();

    public void PlaySelectObj() => Run(Reveal(selectItemIndex, 0));

    /// <summary>The server tells the multiplied sum; only what that adds is won.</summary>
    public void PlaySelectPrize()
    {
        ref var round = ref Bonus.BonusChooseData;
        var counted = round.Multi == 0 ? 0 : Math.Truncate(round.Win / round.Multi);
        round.Win -= counted;
        Bonus.CurrentScore -= counted;
        Bonus.TotalScore -= counted;
        Run(Reveal(selectItemIndex, 1));
    }

    /// <summary>Shows what the other padlocks held, each when it opens.</summary>
    public IEnumerator<Wait> ChooseRoundEnd(SlotModule_BonusResponse response)
    {
        var left = response.BonusChooseData.RemainWin;
        foreach (var (place, win) in Closed.Zip(left))
            if (win > 0)
                OnTurn.Add(turned =>
                {
                    if (turned == place)
                        Write(place, win, _blackfont);
                });
        return RevealRest(left.Select(static win => win > 0 ? 0 : 1));
    }

    /// <summary>Shows what the other safes held.</summary>
    public IEnumerator<Wait> ChoosePrizeEnd(SlotModule_BonusResponse response) =>
        RevealRest(response.BonusChooseData.RemainWin.Select(static prize => (int)prize));

    public void RebuildResponseInASelectedItemList(Dictionary<string, object?> Rpcresult) => RebuildResponse(Rpcresult, 0);

    public void RebuildResponseInBSelectedItemList(Dictionary<string, object?> Rpcresult) => RebuildResponse(Rpcresult, 1);

    /// <summary>What the player has opened stays open. The server keeps one list for the padlocks and one for the safes.</summary>
    public void RebuildResponse(Dictionary<string, object?> Rpcresult, int type)
    {
        var list = type switch
        {
            0 => "aSelectedItemList",
            1 => "bSelectedItemList",
            _ => "",
        };
        SetRebuildItem(Rpcresult.Map("symbolRecord").Map("bg").List<double>(list));
    }

    protected override void LeaveToChance() => AutoChooseRound();

    protected override IEnumerator<Wait> Turn(SceneObject item, int result, bool atOnce, bool isLeftOver)
    {
        var thing = item.Get<Drustel_BonusItem>()!;
        if (atOnce && result == 0)
            thing.PlayOut();
        else if (atOnce || isLeftOver)
            thing.PlayNotSelectTrigger(result);
        else if (result > 0)
            thing.PlaySelectPrize();
        else
            thing.PlaySelect();
        yield break;
    }

    void SetRebuildItem(double[] itemsArray)
    {
        foreach (var (place, value) in itemsArray.Take(Items.Length).Index())
        {
            if (value < 0)
                continue;
            Run(Reveal(place, value > 0 ? 0 : 1, atOnce: true)); // a rusty one held nothing
            if (value > 0)
                Write(place, value, _font);
        }
    }

    void Write(int place, double value, TextStyle style)
    {
        var words = _Drustel_BonusItems[place].Words;
        (words.Style, words.Text) = (style, value.ToString("N0"));
    }
}
