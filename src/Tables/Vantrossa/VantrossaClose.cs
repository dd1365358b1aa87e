/*
 * Shows the player what a race has paid, and marks on the cloth which of his bets were right.
 * VantrossaClose needs EndRanks, OddNumbers and Mutli before Show, which works out both totals and
 * fills the two lines; the methods after it only report or animate those stored totals.
 * VantrossaAward works by place number: BetsInfo decides which stars ShowAward uncovers, EndRanks
 * decides how PlayAwardAnimation moves them, and HideAward makes them ready for the next race.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>One line of the settlement: the horses it is about, their odds, the stake and the win.</summary>
public sealed class VantrossaLine : Component
{
    /// <summary>
    /// One image is filled in the line for the winner, two in the line for the first two horses.
    /// </summary>
    public required Image[] Horses { get; init; }

    public required Label Odds { get; init; }

    public required Label Stake { get; init; }

    public required Label Win { get; init; }
}

/// <summary>What a race has paid the player: for the winner, for the first two, and as often as it pays.</summary>
public sealed class VantrossaClose : Component
{
    public readonly BoolEvent _OnLayoutEvent = new();
    public readonly IntArrEvent _OnOdd = new();

    /// <summary>Without the race's multiple, and with it.</summary>
    public readonly IntEvent _OnTotalWin = new(),
        _OnTotalWinFinal = new();

    /// <summary>It has been there long enough to be read.</summary>
    public readonly SceneEvent OnDone = new();

    int totalWin,
        totalWinFinal;

    public required VantrossaLine OnlyObjcet { get; init; }

    public required VantrossaLine ContinuousObjcet { get; init; }

    public required SceneObject TotalWinLayoutObjcet { get; init; }

    /// <summary>Stands in its place when nothing was won.</summary>
    public required SceneObject Comfort { get; init; }

    public required Image MutliSprite { get; init; }

    public required Label TotalWinText { get; init; }

    public required IntCounter TotalWinFinalText { get; init; }

    public required Sprite[] RankSprites { get; init; }

    /// <summary>Of 2, 3, 4 and 5.</summary>
    public required Sprite[] MutliSprites { get; init; }

    public int[] EndRanks { get; set; } = [];

    public int[] OddNumbers { get; set; } = [];

    public int Mutli { get; set; }

    StateMachine Animator => field ??= Get<StateMachine>()!;

    /// <summary>
    /// The odds are kept as well as passed on, since Fill looks them up by place when Show runs.
    /// </summary>
    public void oddInit(Dictionary<string, object?> backDic)
    {
        if (backDic.Has("gHorse_odd"))
            _OnOdd.Raise(OddNumbers = backDic.List<int>("gHorse_odd"));
    }

    public void Show()
    {
        // With fewer than two horses known nothing is touched, and the window keeps its former
        // content.
        if (EndRanks is not [var winner, var second, ..])
            return;
        var own = BetGameProxy.Instance.SelfPlayerInfo();
        var prize = own is null ? null : BetGameProxy.Instance.GetRandResultPrize(own.Number);
        // The first entry is the win on the winner, the second the win on the pair. Without a
        // player or a prize both are 0, and Comfort takes the place of the totals.
        var (one, two) = (prize?.win_condition?[0] ?? 0, prize?.win_condition?[1] ?? 0);
        (totalWin, totalWinFinal) = (one + two, prize?.total_win ?? 0);
        OnlyObjcet.Horses[0].Sprite = RankSprites[winner - 1];
        Fill(OnlyObjcet, winner - 1, one);
        // A pair is shown with the smaller number first, whichever horse won: winner 5 and second
        // 2 appear as 2 and 5.
        ContinuousObjcet.Horses[0].Sprite = RankSprites[Math.Min(winner, second) - 1];
        ContinuousObjcet.Horses[1].Sprite = RankSprites[Math.Max(winner, second) - 1];
        Fill(ContinuousObjcet, VantrossaSheet.RankConvertBet(winner, second), two);
        // The sprites begin at a multiple of 2, so 2 takes index 0 and 5 takes index 3. At 0 or 1
        // the old sprite stays, and the Bonus flag below is off.
        if (Mutli > 1)
            MutliSprite.Sprite = MutliSprites[Mutli - 2];
        TotalWinText.Text = $"{totalWin:N0}";
        // The counter starts from the sum without the multiple, and PlayTotalWinFinalAnim later
        // plays it on to the final one. With 300 won and 900 paid it stands at 300 until then.
        TotalWinFinalText.Value = totalWin;
        TotalWinLayoutObjcet.Active = totalWinFinal > 0;
        Comfort.Active = totalWinFinal == 0;
        Animator.Set("Bonus", Mutli > 1);
        Animator.Trigger("Start");
        Animator.ResetTrigger("Stop");
        _OnLayoutEvent.Raise(true);

        void Fill(VantrossaLine line, int place, int win)
        {
            line.Odds.Text = $"x {VantrossaBetController.OddText(OddNumbers.ElementAtOrDefault(place))}";
            line.Stake.Text = $"{own?.Bet.ElementAtOrDefault(place) ?? 0:N0}";
            line.Win.Text = $"{win:N0}";
        }
    }

    public void OnTotalWin() => _OnTotalWin.Raise(totalWin);

    /// <summary>
    /// Silent when the final sum equals the first, so the same amount isn't told twice.
    /// </summary>
    public void OnTotalWinFinal()
    {
        if (totalWinFinal != totalWin)
            _OnTotalWinFinal.Raise(totalWinFinal);
    }

    public void Done() => OnDone.Raise();

    public void PlayTotalWinFinalAnim()
    {
        if (totalWinFinal > 0)
            TotalWinFinalText.Play(totalWinFinal);
    }
}

/// <summary>On the cloth every place that the player has bet on tells whether it was right.</summary>
public sealed class VantrossaAward : Component
{
    StateMachine[] AwardAnimator = [];

    public int[] EndRanks { get; set; } = [];

    public int[] BetsInfo { get; set; } = [];

    public void ShowAward()
    {
        foreach (var (place, award) in AwardAnimator.Index())
            award.Owner.Active = BetsInfo.ElementAtOrDefault(place) > 0;
    }

    public void HideAward()
    {
        foreach (var award in AwardAnimator)
        {
            // Needed before the next race, since a star left in Hit or NotHit would no longer
            // answer the triggers.
            award.Play("Idle");
            award.Owner.Active = false;
        }
    }

    public void PlayAwardAnimation()
    {
        if (EndRanks is not [var winner, var second, ..] || BetGameProxy.Instance.SelfPlayerInfo() is not { } own)
            return;
        var pair = VantrossaSheet.RankConvertBet(winner, second);
        // Cards come first, so horse 3 is place 2 and place + 1 meets the winner; pair places lie
        // beyond the horse numbers and can only match through pair. Hidden stars get no trigger,
        // so ShowAward must run before this.
        for (var place = 0; place < Math.Min(own.Bet.Length, AwardAnimator.Length); place++)
            if (AwardAnimator[place].Owner.Active)
                AwardAnimator[place].Trigger(place + 1 == winner || place == pair ? "Hit" : "NotHit");
    }

    protected override void Created() => AwardAnimator = [.. Owner.FindAll<StateMachine>(hiddenToo: true)];
}
