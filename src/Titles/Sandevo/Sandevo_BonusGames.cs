using Zelk.Sheets;

namespace SlotModule;

/// <summary>A mirror into which the player may look.</summary>
public class Sandevo_BonusGameItem : Component
{
    /// <summary>Who looks out of it.</summary>
    public sealed class ItemSelectEventList
    {
        public readonly SceneEvent SelectQueen = new(),
            SelectPrincess = new();
    }

    /// <summary>The item's place in the hall.</summary>
    public int _selectItemIndex { get; init; } = -1;

    /// <summary>Who looks after all mirrors.</summary>
    public PickBoard? Hall { get; set; }

    public readonly IntEvent _NextRoundResult = new();

    /// <summary>For the player, or only to be seen.</summary>
    public readonly ItemSelectEventList _SelectItemImageShow = new(),
        _NonSelectItemImageShow = new();

    /// <summary>What whoever looks out brings, or would have brought.</summary>
    public readonly DoubleEvent _ItemScore = new();

    /// <summary>Somebody has looked out of it: for the player, or only to be seen.</summary>
    public readonly SceneEvent _EffectOnStop = new(),
        _NonSelectEffectOnStop = new();

    /// <summary>What is to be seen in it: somebody, and so many bets.</summary>
    protected int Who { get; set; }

    int _bets;

    public void SelectObj() => _NextRoundResult.Raise(_selectItemIndex);

    /// <summary>Nobody is in it.</summary>
    public void ItemInit()
    {
        var picture = Get<Image>()!;
        (picture.Sprite, picture.Alpha) = (SandevoHall.Closed, 1);
    }

    /// <summary>Whoever was in it has been seen.</summary>
    public bool CurrentEffectStop { get; set; }

    public void EffectStop() => CurrentEffectStop = true;

    protected static SlotModule_BonusResponse Bonus => GameProxy.Instance.SlotModule_BonusGameResponse!;

    /// <summary>Shows whom the round has brought.</summary>
    public void PlaySelect() => Run(Show(Bonus.BonusChooseData.Result, Bonus.BonusChooseData.Win, isLeftOver: false));

    /// <summary>Shows whom it would have brought.</summary>
    /// <param name="Index">The mirror's place among those that nobody has looked into.</param>
    public void PlayNonSelect(int Index) => Run(Show(LeftIn(Index), Bonus.BonusChooseData.RemainWin[Index], isLeftOver: true));

    /// <summary>Who would have looked out of a mirror that nobody has looked into.</summary>
    protected virtual int LeftIn(int Index) => Bonus.BonusChooseData.RemainId[Index];

    protected virtual void TellWho(int who, bool isLeftOver)
    {
        var told = isLeftOver ? _NonSelectItemImageShow : _SelectItemImageShow;
        (who == SandevoSheet.Princess ? told.SelectPrincess : told.SelectQueen).Raise();
    }

    protected override void Created()
    {
        foreach (var told in (ItemSelectEventList[])[_SelectItemImageShow, _NonSelectItemImageShow])
        {
            told.SelectQueen.To(this, static m => m.Who = SandevoSheet.Queen);
            told.SelectPrincess.To(this, static m => m.Who = SandevoSheet.Princess);
        }

        _ItemScore.To(this, static (m, win) => m._bets = (int)Math.Round(win / Math.Max(1, Bonus.Bet)));
    }

    IEnumerator<Wait> Show(int who, double win, bool isLeftOver)
    {
        CurrentEffectStop = false;
        TellWho(who, isLeftOver);
        _ItemScore.Raise(win);
        yield return Wait.For(Hall!.Reveal(_selectItemIndex, SandevoHall.FaceOf(Who, _bets), isLeftOver: isLeftOver));
        EffectStop();
        (isLeftOver ? _NonSelectEffectOnStop : _EffectOnStop).Raise();
    }
}

/// <summary>In the hall of the princess. She is in every mirror that was not the last one.</summary>
public sealed class Sandevo_BonusGame2Item : Sandevo_BonusGameItem
{
    /// <summary>The game goes on, or ends with this look.</summary>
    public sealed class SelectEvent
    {
        public readonly SceneEvent _Good = new(),
            _Bad = new();
    }

    public SelectEvent _SelectEvent { get; } = new();

    protected override int LeftIn(int Index) => SandevoSheet.Princess;

    protected override void TellWho(int who, bool isLeftOver)
    {
        if (isLeftOver)
            Who = who; // only seen
        else
            (Bonus.BonusChooseData.Exit < 1 ? _SelectEvent._Good : _SelectEvent._Bad).Raise();
    }

    protected override void Created()
    {
        base.Created();
        _SelectEvent._Good.To(this, static m => m.Who = SandevoSheet.Princess);
        _SelectEvent._Bad.To(this, static m => m.Who = SandevoSheet.Sand);
    }
}

/// <summary>Tells what was won with all that has led to the halls.</summary>
public sealed class Sandevo_BonusGamePayResultPlayer : Component
{
    public readonly DoubleEvent _OnDoubleWinPrize = new();

    /// <summary>With what was won, in whole chips.</summary>
    public readonly IntEvent _OnWinPrize = new();

    /// <summary>The win has been told.</summary>
    public readonly SlotModule_BonusResponseEvent _OnStop = new();

    /// <summary>The round that is being shown.</summary>
    public SlotModule_BonusResponse GameResponse { get; set; } = new();

    public void InitBonusGameResponse(SlotModule_BonusResponse Response) => GameResponse = Response;

    public void WinAddToTotalWin() => WinAddToTotalWin(GameResponse);

    public void WinAddToTotalWin(SlotModule_BonusResponse response)
    {
        var won = GameProxy.Instance.FeatureGameWin + response.TotalScore;
        _OnWinPrize.Raise((int)won);
        _OnDoubleWinPrize.Raise(won);
        _OnStop.Raise(response);
    }
}

/// <summary>Mirrors to look into. Each shows somebody, and what that brings.</summary>
public abstract class SandevoMirrors : PickBoard
{
    /// <summary>Nobody waits longer for whoever stands beside them.</summary>
    const double LongestReaction = 1.6;

    /// <summary>The queen stands there, or looks around.</summary>
    public sealed class QueenRandEvent
    {
        public readonly SceneEvent _QueenIdle = new(),
            _QueenLookAround = new();
    }

    /// <summary>So often does the queen look around when her turn comes.</summary>
    public float _QueenLookAroundProb;

    public QueenRandEvent _QueenRandState { get; } = new();

    /// <summary>Nothing can be touched, or the player may choose again.</summary>
    public readonly BoolEvent _AfterSelectButton = new();

    /// <summary>Somebody has looked out; and the round has been shown.</summary>
    public readonly SceneEvent OnSeen = new(),
        _SelectObjEffectOnStop = new();

    bool _selectObjEffectStop,
        _queenEffectStop;

    /// <summary>Which mirror the player looks into.</summary>
    public int selectItemIndex { get; set; } = -1;

    /// <summary>The round that is played.</summary>
    protected static ChooseResult Round => GameProxy.Instance.SlotModule_BonusGameResponse!.BonusChooseData;

    /// <summary>Gets to know its mirrors, once.</summary>
    protected void Meet()
    {
        foreach (var item in Items.Select(static button => button.Get<Sandevo_BonusGameItem>()!).Where(static item => item.Hall is null))
        {
            item.Hall = this;
            item._EffectOnStop.To(this, static m => m.SelectObjEffectState(true));
        }
    }

    public void PlaySelectObj() => Run(Show());

    /// <summary>The mirror has shown whom it holds; and whoever stands beside it has seen that.</summary>
    public void SelectObjEffectState(bool state) => _selectObjEffectStop = state;

    public void QueenEffectState(bool state) => _queenEffectStop = state;

    public void QueenRandTrigger() =>
        LookAround(OfThousand(_QueenLookAroundProb), _QueenRandState._QueenLookAround, _QueenRandState._QueenIdle);

    /// <summary>Whoever does not choose looks into the mirror that chance chooses.</summary>
    public void AutoChooseRound() => PickByChance();

    /// <summary>Covers all mirrors, so that none can be touched, or uncovers them.</summary>
    public void ButtonMaskActive(bool State)
    {
        if (State)
            Close();
        else
            Open();
        _AfterSelectButton.Raise(State);
    }

    protected Sandevo_BonusGameItem Mirror(int place) => Items[place].Get<Sandevo_BonusGameItem>()!;

    protected static int OfThousand(float chance) => (int)(chance * 1000);

    /// <param name="chance">Of a thousand.</param>
    protected static void LookAround(int chance, SceneEvent looks, SceneEvent stands) =>
        (World.Current.Chance.Range(0, 1000) < chance ? looks : stands).Raise();

    protected override void LeaveToChance() => AutoChooseRound();

    /// <summary>The mirror begins to show whom it holds.</summary>
    protected virtual void Begin() { }

    /// <summary>What else is shown of the round.</summary>
    protected abstract IEnumerator<Wait> ShowRest();

    /// <summary>Until those beside the mirrors have seen who was in one.</summary>
    protected Wait Reaction()
    {
        var latest = Clock.Now + LongestReaction;
        return Wait.Until(() => _queenEffectStop || Clock.Now >= latest);
    }

    IEnumerator<Wait> Show()
    {
        (_selectObjEffectStop, _queenEffectStop) = (false, false);
        Mirror(selectItemIndex).PlaySelect();
        Begin();
        yield return Wait.Until(() => _selectObjEffectStop);
        OnSeen.Raise();
        yield return Wait.For(ShowRest());
        _SelectObjEffectOnStop.Raise();
    }
}

/// <summary>In the queen's hall all mirrors are new for each look, until the princess has been seen.</summary>
public sealed class Sandevo_BonusGamePlayer : SandevoMirrors
{
    /// <summary>Who was in the mirror is heard, and then somebody beside it stirs.</summary>
    public sealed class afterSelect
    {
        /// <summary>The queen was, and the player may look once more.</summary>
        public readonly SceneEvent _SelectQueen = new(),
            _SelectQueenAudio = new();

        /// <summary>The princess was, with whom it is over.</summary>
        public readonly SceneEvent _SelectPrincess = new(),
            _SelectPrincessAudio = new();
    }

    /// <inheritdoc cref="SandevoMirrors._QueenLookAroundProb"/>
    public float QueenLookAroundProb
    {
        get => _QueenLookAroundProb;
        set => _QueenLookAroundProb = value;
    }

    /// <summary>So often, of a thousand, does the queen look around when her turn comes.</summary>
    public int LookAroundProb => OfThousand(_QueenLookAroundProb);

    /// <summary>From the last mirror until all are empty again.</summary>
    public float WaitMriiorOpenTime;

    /// <summary>From what one hears of it until somebody beside the mirrors stirs.</summary>
    public float WaitQueenAudioTime;

    public afterSelect _AfterSelectItem { get; } = new();

    /// <summary>All are to be empty again. The game goes on when <see cref="_ResetTrigger"/> has seen to that.</summary>
    public readonly SceneEvent _ResetMirror = new();

    bool _resetStart;

    /// <summary>Mirrors that have yet to show whom they hold.</summary>
    public int NonSelectItemCount { get; private set; }

    /// <summary>All mirrors are empty, for another look.</summary>
    public void Init()
    {
        Cover(SandevoHall.Closed);
        for (var place = 0; place < Items.Length; place++)
            Mirror(place).ItemInit();
        (NonSelectItemCount, _resetStart) = (Items.Length - 1, false);
    }

    public void ReduceNonSelectEffectPlayCount() => NonSelectItemCount--;

    /// <summary>After the last look nobody has to be waited for.</summary>
    public void ResetTriggerOrEnd()
    {
        if (Round.Next > 0)
            return;
        SelectObjEffectState(true);
        QueenEffectState(true);
    }

    protected override void Begin() => Run(Cheer(Round.Next > 0));

    IEnumerator<Wait> Cheer(bool goesOn)
    {
        var told = _AfterSelectItem;
        (goesOn ? told._SelectQueenAudio : told._SelectPrincessAudio).Raise();
        yield return Wait.Seconds(WaitQueenAudioTime);
        (goesOn ? told._SelectQueen : told._SelectPrincess).Raise();
    }

    protected override void Created()
    {
        base.Created();
        Meet();
        foreach (var place in Enumerable.Range(0, Items.Length))
            Mirror(place)._NonSelectEffectOnStop.To(this, static p => p.ReduceNonSelectEffectPlayCount());
    }

    protected override IEnumerator<Wait> ShowRest()
    {
        var others = Closed[..Math.Min(Closed.Length, Round.RemainId.Length)];
        NonSelectItemCount = others.Length;
        foreach (var (index, place) in others.Index())
        {
            Mirror(place).PlayNonSelect(index);
            yield return Wait.Seconds(0.07);
        }

        yield return Wait.Until(() => NonSelectItemCount <= 0);
        yield return Reaction();
        _ResetMirror.Raise();
        yield return Wait.Until(() => _resetStart);
    }

    /// <summary>After a while the mirrors are empty, if the player may look once more.</summary>
    public void _ResetTrigger()
    {
        _resetStart = false;
        Run(Reset());
    }

    IEnumerator<Wait> Reset()
    {
        if (Round.Next > 0)
        {
            yield return Wait.Seconds(WaitMriiorOpenTime);
            Init();
        }

        _resetStart = true;
    }
}

/// <summary>In the hall of the princess each mirror is looked into once, until one shows nothing but sand.</summary>
public sealed class Sandevo_BonusGame2Player : SandevoMirrors
{
    /// <summary>The princess stands there, or looks around.</summary>
    public sealed class PrincessRandEvent
    {
        public readonly SceneEvent _PrincessIdle = new(),
            _PrincessLookAround = new();
    }

    /// <summary>What a look was good for: the game goes on, or it was the last one.</summary>
    public sealed class afterSelect
    {
        public readonly SceneEvent _SelectGoog = new(),
            _SelectBad = new();
    }

    /// <summary>With what a look has brought; and the way out.</summary>
    public sealed class ShowScoreAndExit
    {
        public readonly DoubleEvent _Score = new();

        public readonly SceneEvent _Exit = new();
    }

    public float _PrincessLookAroundProb;

    /// <summary>So often, of a thousand, do the two look around.</summary>
    public int QueenLookAroundProb => OfThousand(_QueenLookAroundProb);

    public int PrincessLookAroundProb => OfThousand(_PrincessLookAroundProb);

    public PrincessRandEvent _PrincessRandState { get; } = new();

    public afterSelect _AfterSelectItem { get; } = new();

    public ShowScoreAndExit _ShowScoreAndExit { get; } = new();

    /// <summary>What a look has brought is to be forgotten.</summary>
    public readonly SceneEvent _ResetScore = new();

    public void PrincessRandTrigger() =>
        LookAround(PrincessLookAroundProb, _PrincessRandState._PrincessLookAround, _PrincessRandState._PrincessIdle);

    public void QueenPrincessSetTrigger() => (Round.Exit < 1 ? _AfterSelectItem._SelectGoog : _AfterSelectItem._SelectBad).Raise();

    public void SetSelectScore()
    {
        if (Round.Exit > 0)
            _ShowScoreAndExit._Exit.Raise();
        _ShowScoreAndExit._Score.Raise(Round.Win);
    }

    public void ResetScore() => _ResetScore.Raise();

    protected override IEnumerator<Wait> ShowRest()
    {
        QueenPrincessSetTrigger();
        yield return Reaction();
    }

    protected override void Started()
    {
        base.Started();
        Init();
    }

    public void Init() => Meet();

    /// <summary>Takes away what the player has seen before he left.</summary>
    public void ReStartInit(Dictionary<string, object?>? Rpcresult)
    {
        Init();
        var seen = Rpcresult.Map("symbolRecord").Map("bg").Map("game3").List<int>("selectedItemList");
        foreach (var (place, isSeen) in seen.Take(Items.Length).Index())
        {
            if (isSeen != 1)
                continue;
            Run(Reveal(place, SandevoHall.FaceOf(SandevoSheet.Sand, 0), atOnce: true));
            Items[place].Owner.Active = false;
        }
    }
}
