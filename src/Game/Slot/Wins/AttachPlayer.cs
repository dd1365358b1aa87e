using Zelk.Sheets;

namespace SlotModule;

/// <summary>With what was won, and whether the machine plays by itself.</summary>
public class HighScoreAutoEvent : SceneEvent<double, bool>;

/// <summary>Shows what the small symbols have won that lie on the others: a jackpot by their number, or diamonds.</summary>
public class SlotModule_AttachPlayer : PrizeStep
{
    public required ServerPlatformBackend _ServerPlatformBackend { get; init; }

    public float _jackpotEffectDuration = 1.5f,
        _HeartTimeDuration = 3.5f;

    /// <summary>The third, second and first pool: its symbols are seen.</summary>
    public readonly SceneEvent _gettingJackpot3 = new(),
        _gettingJackpot4 = new(),
        _gettingJackpot5 = new();

    /// <summary>A jackpot is paid. Somebody who hears it calls <see cref="Stop"/> when he has celebrated.</summary>
    public readonly HighScoreAutoEvent _OnJackpot3 = new(),
        _OnJackpot4 = new(),
        _OnJackpot5 = new();

    /// <summary>With the pool; it has no id where too few symbols lay there for any.</summary>
    public readonly JackpotEvent _OnJackpotEvent = new();

    readonly CellEffects _effects = new();
    bool _IsStop = true;

    /// <summary>The script of a result whose win is shown; the only one of a result that has no others.</summary>
    public int DllIndex { get; set; }

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _EffectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    /// <summary>A place for each cell, on which the jackpots' effects are played; without them, they are played with all others.</summary>
    public SceneObject[] _attachEffectRoot = [];

    /// <summary>The award has been celebrated.</summary>
    public void Stop() => _IsStop = true;

    public void CleanJackpotEffect() => _effects.AskToEnd();

    /// <summary>What lay on the cells has been paid.</summary>
    public static void CleanAttachPos(SlotModule_SlotsResponse response) =>
        (response.JackpotPayResult.Position, response.JackpotPos) = ([], []);

    /// <summary>The places at which a list has that number.</summary>
    public static int[]? ServerTransformToClinet(int[]? Array, int tag) =>
        Array is not { Length: > 0 } ? null : [.. Array.Index().Where(cell => cell.Item == tag).Select(static cell => cell.Index)];

    /// <summary>Lucky wins are waited for in every script; only its own begins anything, also where nothing lies on the symbols.</summary>
    protected override bool BeginsAtOnce => false;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response)
    {
        var isOwn = response.DllIndex == (response.SCRIPT_DATA_ST.Length < 2 ? 0 : DllIndex);
        if (isOwn)
            _OnStart.Raise(response);
        CleanJackpotEffect();
        return isOwn && response.JackpotPayResult.Score > 0 && response.Has(Scheme.Score) ? Award(response)
            : isOwn && _ServerPlatformBackend.HeartValue > 0 ? TakeDiamonds(response)
            : CellsOf(response, SlotModule_SymbolRank.Lucky).Length > 0 ? WaitForLuck(response)
            : null;
    }

    protected static int[] CellsOf(SlotModule_SlotsResponse response, SlotModule_SymbolRank attachment) =>
        ServerTransformToClinet(
            [.. response.WindowSymbolAndAttachementRanks.Select(static cell => (int)cell.AttachementRank)],
            (int)attachment
        ) ?? [];

    /// <summary>Strikes the symbols of a jackpot: it is they that have won, and not those on which they lie.</summary>
    protected void Strike(int[] cells)
    {
        var root = _effects.Root;
        foreach (var cell in cells)
        {
            _effects.Root = _attachEffectRoot.ElementAtOrDefault(cell) ?? root;
            var symbol = Machine.SymbolAt(cell);
            if (
                (symbol.Attachement?.Identities.GetValueOrDefault(SlotModule_SymbolRank.Jackpot) ?? symbol.Identity) is not { } coin
                || _effects.Take(coin.HitEffectName, symbol.Owner, coin.Sprite) is not { } effect
            )
                continue;
            (effect as AnimationEffect)?.Animator.Set("Daimond", cells.Length);
            _effects.Play(effect, cell);
        }

        _effects.Root = root;
    }

    IEnumerator<Wait> Award(SlotModule_SlotsResponse response)
    {
        // Where somebody has paid them before, none are left.
        var cells = ServerTransformToClinet(response.JackpotPayResult.Position, SlotSheet.JackpotCoin.Number) ?? [];
        Strike(cells);
        foreach (var cell in cells)
            Machine.SymbolAt(cell).Attachement?.Dance(true);

        var (prize, tier) = (response.JackpotPayResult.Score, Machine.SlotModule_JPMaxCount - cells.Length + 1);
        var (seen, paid) = tier switch
        {
            1 => (_gettingJackpot5, _OnJackpot5),
            2 => (_gettingJackpot4, _OnJackpot4),
            3 => (_gettingJackpot3, _OnJackpot3),
            _ => default,
        };
        seen?.Raise();
        yield return Wait.Seconds(_jackpotEffectDuration);
        if (paid is not null)
        {
            Win(response, prize);
            _IsStop = !paid.IsHeard;
            paid.Raise(prize, false);
            yield return Wait.Until(() => _IsStop);
        }

        foreach (var cell in cells)
            Machine.SymbolAt(cell).Attachement?.Dance(false);
        _OnJackpotEvent.Raise(new() { BetLevel = PlayerProxy.Instance.BetLevel, Id = paid is null ? "" : $"slotGameJp{tier}" });
        CleanAttachPos(response);
    }

    /// <summary>Until the effects of a lucky win have found their way out.</summary>
    IEnumerator<Wait> WaitForLuck(SlotModule_SlotsResponse response)
    {
        if (!_effects.AreOver)
            yield return Wait.Until(() => _effects.AreOver);
        CleanAttachPos(response);
    }

    IEnumerator<Wait> TakeDiamonds(SlotModule_SlotsResponse response)
    {
        _ServerPlatformBackend.HeartTimeGet();
        _effects.Trigger("Show");
        yield return Pause(_HeartTimeDuration, atLeast: 0.5);
        PlayerProxy.Instance.ShowDiamonds(_ServerPlatformBackend.Diamond);
        CleanAttachPos(response);
    }
}
