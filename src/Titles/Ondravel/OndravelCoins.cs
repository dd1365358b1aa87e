using Zelk.Sheets;

namespace SlotModule;

/// <summary>Twelve coins, equally many for each jackpot that belongs to the bet. The first three alike win theirs.</summary>
public sealed class Ondravel_BonusGamePlayer : OndravelTable
{
    const int Alike = 3;

    int _clickIndex = -1;

    public required Ondravel_JackpotProxy Jackpots { get; init; }

    public readonly SceneEvent OnSelect = new();

    /// <summary>Two of a kind lie there.</summary>
    public readonly IntEvent OnListen = new();

    /// <summary>In which order the coins show their kinds, whichever the player turns over.</summary>
    public int[] JpWinArr { get; private set; } = [];

    public int ScoreJpKind { get; private set; }

    public double JpWin { get; private set; }

    public int ClickIndex
    {
        get => _clickIndex;
        set
        {
            if (_clickIndex < 0)
                _clickIndex = value;
        }
    }

    public static Ondravel_BonusGamePlayer Build(SceneObject scene, Ondravel_JackpotProxy jackpots)
    {
        var (table, items) = Lay(scene, "ondravel.coins", OndravelSymbols.Coin(0), 4, 3, new(132, 114));
        var board = table.Parent!.Add(new PickBoard { Items = items, Face = OndravelSymbols.Coin });
        var player = table.Parent!.Add(
            new Ondravel_BonusGamePlayer
            {
                Table = table,
                Board = board,
                Jackpots = jackpots,
            }
        );
        board.OnPick.To(player, static (p, place) => p.ClickIndex = place);
        return player;
    }

    public void ServerToCoins(SlotModule_SlotsResponse response) =>
        (JpWinArr, ScoreJpKind, JpWin) = (
            response.sp.List<int>("rmqvJpSignIndex"),
            Math.Max(0, response.sp.Int("rmqvPrizeType", 0)),
            response.sp.Amount("rmqvWin")
        );

    public IEnumerator<Wait> Play()
    {
        var jackpots = Jackpots.Owner.Get<Group>()!;
        jackpots.Layer = Layer + 1; // above the curtain: it is for them that one plays
        yield return Wait.For(Appear(OndravelSymbols.Coin(0)));
        var found = new int[OndravelSheet.Prizes.Length + 1];
        foreach (var kind in JpWinArr)
        {
            _clickIndex = -1;
            Board.Open();
            yield return Wait.Until(() => _clickIndex >= 0);
            OnSelect.Raise();
            yield return Wait.For(Board.Reveal(_clickIndex, kind));
            if (++found[kind] == Alike)
                break;
            if (found[kind] != Alike - 1)
                continue;
            Jackpots.Row[kind]!.Listen(true);
            OnListen.Raise(kind);
        }

        foreach (var item in Jackpots.Row.Items)
            item.Listen(false);
        Jackpots.SetBonusPauseScore(ScoreJpKind, JpWin);
        yield return Wait.Seconds(0.7);
        int[] kinds = [.. Jackpots.Row.Items.Where(static item => item._IsAvailable).Select(static item => item.Index)];
        yield return Wait.For(
            Board.RevealRest(kinds.SelectMany(kind => Enumerable.Repeat(kind, Board.Items.Length / kinds.Length - found[kind])))
        );
        yield return Wait.Seconds(0.8);
        Table.Active = false;
        jackpots.Layer = null;
    }
}

/// <summary>Announces what was found: by its jackpot's name, or as the bank's.</summary>
public sealed class Ondravel_BonusScorePlayer : Component
{
    public required HighScoreEffect Effect { get; init; }

    /// <param name="pigKind">The jackpot, from 1, the largest; 0 is the bank.</param>
    public void PlayBasicEffect(double score, int pigKind) =>
        Effect.Play(
            score,
            pigKind > 0
                ? new BigWinEvent($"ondravelJackpot{pigKind}", 1, pigKind < 3 ? 6 : 2.6f, 5 - pigKind)
                : new BigWinEvent(
                    "ondravel.bankWin",
                    1,
                    2.6f,
                    (score / PayTable.Instance.Bet) switch
                    {
                        >= 100 => 4,
                        >= 50 => 3,
                        >= 15 => 2,
                        _ => 1,
                    }
                )
        );
}

/// <summary>
/// After the lines: the bank is broken when it is full, and then the pig's coins are turned over. Both are celebrated.
/// </summary>
public sealed class Ondravel_PigBankPlayer : PrizeStep
{
    readonly Hold _score = new();

    public required Ondravel_PigPlayer Pig { get; init; }

    public required Ondravel_PigBankAniPlayer _PigBankAniPlayer { get; init; }

    public required Ondravel_PigBankGamePlayer PigBankGamePlayer { get; init; }

    public required Ondravel_BonusGamePlayer BonusGamePlayer { get; init; }

    /// <summary>
    /// The win is announced: with it, and the jackpot's kind or 0. The spin goes on with <see cref="JpGameFinish"/>.
    /// </summary>
    public readonly SceneEvent<double, int> OnScorePlayer = new();

    public void JpGameFinish() => _score.Release();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        PigBankGamePlayer.Win + BonusGamePlayer.JpWin > 0 ? Play(response, PigBankGamePlayer.Win, BonusGamePlayer.JpWin) : null;

    IEnumerator<Wait> Play(SlotModule_SlotsResponse response, double bank, double jackpot)
    {
        yield return Wait.Until(() => !_PigBankAniPlayer.IsWaiting);
        if (bank > 0)
        {
            Pig.PigHammer();
            yield return Wait.Seconds(0.6);
            yield return Wait.For(_PigBankAniPlayer.KnockPig());
            yield return Wait.For(PigBankGamePlayer.Initial());
            yield return Announce(response, bank, 0);
        }

        if (jackpot <= 0)
            yield break;
        yield return Wait.For(Pig.CharacterSpray());
        yield return Wait.For(BonusGamePlayer.Play());
        yield return Announce(response, jackpot, BonusGamePlayer.ScoreJpKind);
        BonusGamePlayer.Jackpots.ClearBonusScore();
    }

    Wait Announce(SlotModule_SlotsResponse response, double win, int kind)
    {
        if (kind > 0)
            Pig.CheckScoreAni(kind);
        else
            Pig.CharacterSing();
        Win(response, win);
        _score.Close(waits: OnScorePlayer.IsHeard);
        OnScorePlayer.Raise(win, kind);
        return _score.Passed;
    }
}
