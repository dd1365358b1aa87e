namespace SlotModule;

public enum AllKindType
{
    NormalAllKind,
    MixedKind,
}

/// <summary>A win of the whole window that a machine knows by the server's number for it.</summary>
/// <param name="AllKindType">Whether one symbol fills the window, or several of a family.</param>
public readonly record struct KindIdAndType(int KindId, AllKindType AllKindType);

/// <summary>What becomes of the lines beside all wins of a kind.</summary>
/// <param name="LinePayAndKindOfKindPay">What they pay is counted into the window's prize.</param>
/// <param name="PlayLinePayResultState">They are then not shown by themselves.</param>
public readonly record struct TypeAndSetting(AllKindType AllKindType, bool LinePayAndKindOfKindPay, bool PlayLinePayResultState);

/// <summary>Lets a win of the whole window be shown by the step for its kind.</summary>
public sealed class AllKindTypeSwitcher : SpinStep
{
    public required KindIdAndType[] _kindIdAndTypes { get; set; }

    /// <summary>What each kind does to the lines. Without an entry they stay as they are.</summary>
    public TypeAndSetting[] _typeAndSettings = [];

    /// <summary>One symbol fills the window, or a family does, and that is to be shown.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllOfKind = new(),
        _OnMixedOfKind = new();

    bool _keepsPrize;

    public required SpinStep NormalAllKind { get; init; }

    public required SpinStep MixedKind { get; init; }

    /// <summary>Numbers the table's rows from 0 on, for titles that list all kinds in their order.</summary>
    public void SetDefaultIndex() => _kindIdAndTypes = [.. _kindIdAndTypes.Select(static (kind, place) => kind with { KindId = place })];

    /// <summary>Counts the lines into the window's prize where its kind has it so, and tells of it.</summary>
    /// <returns>Who shows it.</returns>
    public SpinStep CheckAllKindPrize(SlotModule_SlotsResponse response)
    {
        var type = TypeOf(response);
        if (Array.Find(_typeAndSettings, entry => entry.AllKindType == type) is { LinePayAndKindOfKindPay: true } setting)
            response.CountLinesIntoWindow(keepsLines: !setting.PlayLinePayResultState);
        return Check(response);
    }

    /// <summary>Has it shown by the step for its kind, with the lines counted into it where its kind has it so.</summary>
    public void CheckAllKindPrizeSetting(SlotModule_SlotsResponse response) => Play(response);

    /// <summary>Leads on by the window's kind, and leaves the prize as it is.</summary>
    public void CheckAllKindRoot(SlotModule_SlotsResponse response)
    {
        _keepsPrize = true;
        Play(response);
        _keepsPrize = false;
    }

    /// <summary>Tells of it, with the prize as it is.</summary>
    /// <returns>Who shows it.</returns>
    public SpinStep Check(SlotModule_SlotsResponse response)
    {
        var (told, step) = TypeOf(response) == AllKindType.MixedKind ? (_OnMixedOfKind, MixedKind) : (_OnAllOfKind, NormalAllKind);
        told.Raise(response);
        return step;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        !Array.Exists(_kindIdAndTypes, kind => kind.KindId == response.KindOfKindResult.KindID)
            ? null
            : (_keepsPrize ? Check(response) : CheckAllKindPrize(response)).Within(response);

    AllKindType TypeOf(SlotModule_SlotsResponse response) =>
        Array.Find(_kindIdAndTypes, kind => kind.KindId == response.KindOfKindResult.KindID).AllKindType;
}

/// <summary>Strikes every symbol of a window that is won as a whole. It pays nothing.</summary>
public class KindOfKindHitPlayer : SpinStep
{
    /// <summary>So long is each effect still seen at its end.</summary>
    public float _effectDelayTime;

    public readonly SceneEvent _OnHitAudio = new();

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _OnPlay => _OnStart;

    protected CellEffects Effects { get; } = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _effectRoot
    {
        get => Effects.Root;
        init => Effects.Root = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon ? Strike(response) : null;

    IEnumerator<Wait> Strike(SlotModule_SlotsResponse response)
    {
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
            Effects.Play(
                cell,
                static identity => identity.HitEffectName,
                _effectDelayTime,
                parameter: ("WinCount", Machine.SlotModule_ReelCount)
            );
        _OnHitAudio.Raise();
        yield return Effects.Seen();
        Effects.EndAll();
    }
}
