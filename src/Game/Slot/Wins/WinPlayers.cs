namespace SlotModule;

/// <summary>A step that adds a prize to the spin's score; the bar counts it, and it is heard.</summary>
public abstract class PrizeStep : SpinStep
{
    /// <summary>With what this win adds.</summary>
    public readonly DoubleEvent _OnPlayerPrize = new();

    /// <summary>The title lets this win be heard itself, and the machine keeps silent.</summary>
    public bool HasOwnSound { get; set; }

    /// <summary>Until the win's effects are over. Whoever hurries sees them for a moment.</summary>
    protected static Wait Seen(CellEffects effects)
    {
        var end = Clock.Now + Moment;
        return Wait.Until(() => effects.AreOver || Machine.Skip && Clock.Now >= end);
    }

    protected void Win(SlotModule_SlotsResponse response, double prize)
    {
        response.CurrentScore += prize;
        if (prize > 0)
            _OnPlayerPrize.Raise(prize);
    }
}

/// <summary>A step that shows what cells of the window have won.</summary>
public abstract class WinStep : PrizeStep
{
    public required WinShow Show { get; init; }

    /// <summary>The win is only counted; another step shows it. That one spares whoever hurries, who then sees it here for a moment.</summary>
    public bool IsQuiet
    {
        get => field && !Machine.Skip;
        set;
    }

    public float ShowTime = 1.2f;

    /// <summary>With <see cref="SlotsMachine.Skip"/>, a win is seen only this long.</summary>
    public float ShortTime = Moment;

    /// <summary>How many times as fast.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>Until the time is up, or the player wants to go on.</summary>
    protected Wait Seen()
    {
        var start = Clock.Now;
        return Wait.Until(() => Clock.Now - start >= (Machine.Skip ? ShortTime : ShowTime) / Speed);
    }
}

/// <summary>One symbol fills the window: every cell of it moves.</summary>
public class KindOfKindPayResultPlayer : WinStep
{
    readonly CellEffects _effects = new();

    /// <summary>So many times.</summary>
    public int PlayEffectTime = 1;

    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime;

    /// <summary>Symbols that move in some of the turns only.</summary>
    public SpecialEffectAndTimes[] _specialEffectAndTimes = [];

    /// <summary>Wild symbols take on the look of the one that has won.</summary>
    public bool _WildAnimaNeedChange;

    /// <summary>By kind, what is heard in every turn.</summary>
    public IReadOnlyDictionary<int, AudioClip> _SymbolAudios = new Dictionary<int, AudioClip>();

    /// <summary>A turn begins.</summary>
    public readonly SlotModule_SlotsResponseEvent _WinEffectOnStart = new();

    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>Each takes over the symbols that it shows in its own way.</summary>
    public CellWinPlayer[] Specials = [];

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon ? Celebrate(response) : null;

    IEnumerator<Wait> Celebrate(SlotModule_SlotsResponse response)
    {
        _effects.Root = Show.EffectRoot;
        Win(response, response.KindOfKindResult.Prize);
        for (var time = 0; time < PlayEffectTime && (time == 0 || !Machine.Skip); time++)
        {
            _WinEffectOnStart.Raise(response);
            if (_SymbolAudios.TryGetValue(response.KindOfKindResult.KindID, out var clip))
                _OnAudio.Raise(clip);
            var cells = Enumerable.Range(0, response.WindowSymbolAndAttachementRanks.Length).ToList();
            foreach (var special in Specials)
                special.Play(response, cells);
            foreach (var cell in cells)
            {
                var symbol = Machine.SymbolAt(cell);
                if (!_specialEffectAndTimes.Moves(symbol.Rank, time))
                    continue;
                if (_WildAnimaNeedChange && symbol.Rank == SlotModule_SymbolRank.WildAll)
                    symbol.Rank = ReelTool.TransFormToSymbolRank(response.KindOfKindResult.KindID);
                _effects.Play(cell, static identity => identity.AllKindEffectName, _effectDelayTime);
            }

            EffectPool.Instance.GetEffect(Effects.Confetti, Show.EffectRoot, Show.EffectRoot).Play();
            yield return Wait.Until(() => Machine.Skip || _effects.AreOver && !Array.Exists(Specials, static special => special.isInState));
        }

        _effects.EndAll();
        foreach (var special in Specials)
            special.StopAllEffect();
    }
}

/// <summary>What the scatters pay wherever they lie.</summary>
public sealed class ScatterPayResultsPlayer : WinStep
{
    /// <summary>With what one feature's symbols pay.</summary>
    public readonly DoubleEvent _OnScatterWinPrize = new();

    /// <summary>Shows also symbols that pay nothing by themselves.</summary>
    public bool _alwaysShowEffect;

    /// <summary>With the symbols of each feature that is shown.</summary>
    public readonly SlotModule_SymbolRankArrayEvent _OnFeatureRanks = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.FeatureGameResult, IsShown) ? Pay(response) : null;

    bool IsShown(SlotModule_FeatureGameResult result) => result.Prize > 0 || _alwaysShowEffect;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response)
    {
        Win(response, response.FeatureGameResult.Sum(static result => result.Prize));
        if (IsQuiet)
            yield break;
        foreach (var result in response.FeatureGameResult)
        {
            if (!IsShown(result))
                continue;
            _OnFeatureRanks.Raise(result.LineSymbolRanks);
            Show.Add(result.Position);
            if (result.Prize <= 0)
                continue;
            Show.ShowPrize(result.Position, result.Prize);
            _OnScatterWinPrize.Raise(result.Prize);
        }

        yield return Seen();
        Show.Clear();
    }
}
