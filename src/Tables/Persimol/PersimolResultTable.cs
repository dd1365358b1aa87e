using System.Globalization;
using BetGameModule;
using Zelk.Sheets;

/// <summary>An award on the table of results.</summary>
public sealed record AwardItem(SceneObject Owner, Image? Die, Label Hits, Label Odds, Label Times);

/// <summary>One of the tables of results: for a plain round, with special dice, with several throws, or with both.</summary>
public sealed record ResultPanel(SceneObject Owner, Label Title, SceneObject Grid, AwardItem[] Items);

/// <summary>What a round has brought, award by award; sixteen have room on a page.</summary>
public sealed class ResultPages
{
    public const int Columns = 6;

    const int Page = PersimolPace.Page,
        FirstFace = PersimolSheet.FirstFace;

    const float RowHeight = 78,
        Head = 74;

    ResultPanel? _open;

    public required ResultPanel[] ResultObject { get; init; }

    /// <summary>What each award pays.</summary>
    public required float[] ResultMulti { get; init; }

    public AwardItem[] ResultAward { get; private set; } = [];

    /// <summary>The awards that were hit, in their order, until their last page.</summary>
    public List<int> AwardHitTemp { get; } = [];

    public static string TitleOf(int multi, bool isChain) =>
        Wording.Of(
            (multi, isChain) switch
            {
                (2, false) => "dice.red",
                (2, _) => "dice.redChain",
                (_, false) => "dice.gold",
                _ => "dice.goldChain",
            }
        );

    /// <summary>Opens the panel of such a round and fills it in. A round without throws has none.</summary>
    public void Open(PersimolData round)
    {
        Close();
        var (isSpecial, isChain) = (round.Multi != 1, round.ResultCount > 1);
        var panel = ResultObject[round.ResultCount < 1 ? 0 : (isChain ? 2 : 0) + (isSpecial ? 1 : 0)];
        panel.Owner.Active = round.ResultCount > 0;
        panel.Title.Text = isSpecial ? TitleOf(round.Multi, isChain) : Wording.Of(isChain ? "dice.chain" : "dice.won");
        (ResultAward, _open, var hits) = (panel.Items, panel, round.AwardHit);
        AwardHitTemp.Clear();
        AwardHitTemp.AddRange(Enumerable.Range(0, Math.Min(ResultAward.Length, hits.Length)).Where(award => hits[award] > 0));
        for (var award = 0; award < ResultAward.Length; award++)
            Write(ResultAward[award], award, hits.ElementAtOrDefault(award), round.Multi, isChain);
        Light(AwardHitTemp.Take(Page));
    }

    /// <summary>Shows all pages, each for some seconds.</summary>
    public IEnumerator<Wait> Show(PersimolData round, double seconds)
    {
        Open(round);
        yield return Wait.Seconds(seconds);
        if (AwardHitTemp.Count <= Page)
            yield break;
        ShowRest();
        yield return Wait.Seconds(seconds);
    }

    public void ShowRest()
    {
        Light(AwardHitTemp.Skip(Page));
        AwardHitTemp.Clear();
    }

    public void Close()
    {
        foreach (var panel in ResultObject)
            panel.Owner.Active = false;
    }

    /// <summary>The panel is as high as its awards.</summary>
    void Light(IEnumerable<int> awards)
    {
        foreach (var item in ResultAward)
            item.Owner.Active = false;
        var count = 0;
        foreach (var award in awards)
        {
            ResultAward[award].Owner.Active = true;
            count++;
        }

        var high = (count + Columns - 1) / Columns * RowHeight;
        _open!.Owner.Size = new Vector2(_open.Owner.Size.X, high + Head);
        _open.Title.Owner.AnchoredPosition = new Vector2(0, high / 2);
        _open.Grid.AnchoredPosition = new Vector2(0, -Head / 2 + 12);
    }

    void Write(AwardItem item, int award, int hits, int multi, bool isChain)
    {
        var times = PersimolSheet.IsMultiplied(PersimolSheet.SpotOf(award)) ? multi : 1;
        item.Odds.Text =
            $"X{((decimal)ResultMulti[award] * Math.Max(1, hits) * times).ToString("0.##",
            CultureInfo.InvariantCulture)}";
        item.Hits.Text = isChain ? Wording.Format("dice.hits", Math.Max(1, hits)) : "";
        item.Times.Text = times > 1 ? Wording.Of(multi == 2 ? "dice.double" : "dice.treble") : "";
        if (award >= FirstFace && item.Die is not null)
            item.Die.Sprite = DiceLook.FaceOf((award - FirstFace) / 3 + 1, multi);
    }
}

/// <summary>Shows the results when the timeline says so, or by itself.</summary>
public sealed class PersimolResultTable : Component
{
    public readonly SceneEvent _OnStart = new();
    public readonly PersimolDataEvent _OnStop = new();

    /// <summary>With the places that shall blink.</summary>
    public readonly IntArrEvent _OnShineTipsEvent = new();

    public required PersimolManager PersimolManager { get; init; }

    public required ResultPages Pages { get; init; }

    /// <summary>Seconds for each page.</summary>
    public required double ResultWaitTime { get; init; }

    /// <summary>All pages have been seen.</summary>
    public bool ResultTableCheck { get; private set; }

    public PersimolData WQResult { get; private set; } = new();

    public void ResultShow(PersimolData gvd)
    {
        WQResult = gvd;
        _OnStart.Raise();
        Run(ShowPages());
    }

    public void ResultShowT1(PersimolData gvd)
    {
        WQResult = gvd;
        ShowWinTips();
        ResultTableCheck = false;
        Pages.Open(gvd);
    }

    public void ResultShowT2(PersimolData gvd)
    {
        WQResult = gvd;
        Pages.ShowRest();
    }

    public void ShowWinTips()
    {
        for (var seat = 0; seat < WQResult.PlayerTotalWin.Length; seat++)
            if (WQResult.PlayerTotalWin[seat] > 0)
                BetGamePlayerController.Instance.ChangePlayerStatusWin(seat);
        _OnShineTipsEvent.Raise([.. PersimolManager.WinTwinklePosition]);
    }

    IEnumerator<Wait> ShowPages()
    {
        ResultTableCheck = false;
        yield return Wait.For(Pages.Show(WQResult, ResultWaitTime));
        ResultTableCheck = true;
        yield return Wait.Frame;
        Pages.Close();
        _OnStop.Raise(WQResult);
    }
}
