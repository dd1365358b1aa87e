using Zelk.Sheets;

namespace SlotModule;

/// <summary>A mirror into which the player may look.</summary>
public class Sandevo_BonusGameItem : Component
{
    /// <summary>Its place in the hall.</summary>
    public int _selectItemIndex { get; init; } = -1;

    public readonly IntEvent _NextRoundResult = new();

    public void SelectObj() => _NextRoundResult.Raise(_selectItemIndex);
}

/// <summary>In the hall of the princess.</summary>
public sealed class Sandevo_BonusGame2Item : Sandevo_BonusGameItem;

/// <summary>Tells what was won with all that has led to the halls.</summary>
public sealed class Sandevo_BonusGamePayResultPlayer : Component
{
    public readonly DoubleEvent _OnDoubleWinPrize = new();

    public void WinAddToTotalWin(SlotModule_BonusResponse response) =>
        _OnDoubleWinPrize.Raise(GameProxy.Instance.FeatureGameWin + response.TotalScore);
}

/// <summary>Mirrors to look into. Each shows somebody, and what that brings.</summary>
public abstract class SandevoMirrors : PickBoard
{
    /// <summary>Which mirror the player looks into.</summary>
    public int selectItemIndex { get; set; } = -1;

    /// <summary>With the round, when somebody has looked out.</summary>
    public readonly SlotModule_BonusResponseEvent _AfterSelectItem = new();

    /// <summary>The round has been shown.</summary>
    public readonly SlotModule_BonusResponseEvent _SelectObjEffectOnStop = new();

    public void PlaySelectObj(SlotModule_BonusResponse bonus) => Run(Show(bonus));

    /// <summary>By what the mirrors know who looks out of them, and with how many bets.</summary>
    protected static int FaceOf(int who, double win, double bet) => SandevoHall.FaceOf(who, (int)Math.Round(win / Math.Max(1, bet)));

    /// <summary>What else is shown of the round.</summary>
    protected abstract IEnumerator<Wait> ShowRest(SlotModule_BonusResponse bonus);

    IEnumerator<Wait> Show(SlotModule_BonusResponse bonus)
    {
        var round = bonus.BonusChooseData;
        yield return Wait.For(Reveal(selectItemIndex, FaceOf(round.Result, round.Win, bonus.Bet)));
        _AfterSelectItem.Raise(bonus);
        yield return Wait.Seconds(0.8);
        yield return Wait.For(ShowRest(bonus));
        _SelectObjEffectOnStop.Raise(bonus);
    }
}

/// <summary>In the queen's hall all mirrors are new for each look, until the princess has been seen.</summary>
public sealed class Sandevo_BonusGamePlayer : SandevoMirrors
{
    public float WaitMriiorOpenTime = 1.1f;

    protected override IEnumerator<Wait> ShowRest(SlotModule_BonusResponse bonus)
    {
        var round = bonus.BonusChooseData;
        yield return Wait.For(RevealRest(round.RemainId.Zip(round.RemainWin, (who, win) => FaceOf(who, win, bonus.Bet))));
        yield return Wait.Seconds(WaitMriiorOpenTime);
        if (round.Next > 0)
            Cover(SandevoHall.Closed);
    }
}

/// <summary>In the hall of the princess each mirror is looked into once, until one shows nothing but sand.</summary>
public sealed class Sandevo_BonusGame2Player : SandevoMirrors
{
    /// <summary>Takes away what the player has seen before he left.</summary>
    public void ReStartInit(Dictionary<string, object?>? Rpcresult)
    {
        var seen = Rpcresult.Map("symbolRecord").Map("bg").Map("game3").List<int>("selectedItemList");
        foreach (var (place, isSeen) in seen.Take(Items.Length).Index())
        {
            if (isSeen != 1)
                continue;
            Run(Reveal(place, SandevoHall.FaceOf(SandevoSheet.Sand, 0), atOnce: true));
            Items[place].Owner.Active = false;
        }
    }

    protected override IEnumerator<Wait> ShowRest(SlotModule_BonusResponse bonus)
    {
        if (bonus.BonusChooseData.Exit > 0)
            yield return Wait.Seconds(1.2);
    }
}
