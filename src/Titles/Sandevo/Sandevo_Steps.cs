namespace SlotModule;

/// <summary>How a symbol grows, and how that sounds.</summary>
public readonly record struct ExpandData(SlotModule_SymbolRank SymbolRank, string EffectName, SceneEvent EffectAudio);

/// <summary>Symbols grow over their whole reels, each from the row in which it lies.</summary>
public sealed class Sandevo_ExpandPlayer : SpinStep
{
    /// <summary>Tells an effect the row, counted from 1.</summary>
    public const string Direction = "Direction";

    readonly CellEffects _effects = new();

    public required ExpandData[] _ExpandData { get; init; }

    /// <summary>One hears the first of these symbols that lies in the window.</summary>
    public bool _IsPlayEffectAudio;

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>With each reel that is covered.</summary>
    public readonly IntEvent OnReel = new();

    protected override SlotModule_SlotsResponseEvent Unseen(SlotModule_SlotsResponse response) => _OnStop;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Wild_Expand) ? Expand(response, response.Columns(Scheme.Wild_Expand)) : null;

    IEnumerator<Wait> Expand(SlotModule_SlotsResponse response, int[] columns)
    {
        var seen = Machine.SlotModule_GetWindowSymbols();
        if (_IsPlayEffectAudio)
            Array.Find(_ExpandData, entry => Array.Exists(seen, symbol => symbol.Rank == entry.SymbolRank)).EffectAudio?.Raise();
        foreach (var reel in columns.SelectMany(Machine.ReelsOf))
        {
            foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            {
                if (
                    Array.Find(_ExpandData, entry => entry.SymbolRank == symbol.Rank).EffectName is not { Length: > 0 } name
                    || _effects.Take(name, reel.Owner, null) is not { } effect
                )
                    continue;
                (effect as AnimationEffect)?.Animator.Set(Direction, row + 1);
                effect.OnAnimationEnd.Add(() => ChangeWindowsSymbol(response, reel));
                _effects.Play(effect, reel.Place);
                OnReel.Raise(reel.Place);
                break;
            }

            if (!Machine.Skip)
                yield return Wait.Seconds(0.25);
        }

        // A reel that is only marked in part stays as it is.
        if (columns.Length == 0)
            yield break;
        yield return _effects.Seen();
        _effects.EndAll();
        ChangeWindowsSymbol(response);
    }

    /// <summary>All reels show what they are in the next window.</summary>
    public static void ChangeWindowsSymbol(SlotModule_SlotsResponse response)
    {
        foreach (var reel in Machine.SlotModule_Reels)
            ChangeWindowsSymbol(response, reel);
        WindowSymbolResult.InitializeOutFrames();
    }

    /// <summary>A reel that has grown before the others shows what it is in the next window.</summary>
    static void ChangeWindowsSymbol(SlotModule_SlotsResponse response, SlotModule_Reel reel)
    {
        foreach (var (row, symbol) in reel.GetWindowSymbols().Index())
            symbol.Rank = response.Becomes(reel.Place * reel.ReelSymbolCount + row);
    }
}

/// <summary>A moment of silence, when the last reel has brought the last of the scatters that were waited for.</summary>
public sealed class Sandevo_WaitSec : SpinStep
{
    public required float _WaitForSec;

    /// <summary>So many scatters have been waited for, and which symbols of the last reel bring the last of them.</summary>
    public required int _SymbolRamkNum;

    public required SlotModule_SymbolRank _SymbolRank;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Array.Exists(response.GetCurSCRIPT_DATA_ST().scatter_count, count => count >= _SymbolRamkNum)
        && Array.Exists(Machine.SlotModule_Reels[^1].FrontSymbols, cell => (cell.Rank & _SymbolRank) != 0)
            ? Pause()
            : null;

    IEnumerator<Wait> Pause()
    {
        yield return Wait.Seconds(_WaitForSec);
    }
}
