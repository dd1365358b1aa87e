namespace SlotModule;

public enum AllKindType
{
    NormalAllKind,
    MixedKind,
}

/// <summary>A win of the whole window that a machine knows by its number.</summary>
/// <param name="KindId">The server's number for it.</param>
/// <param name="Type">Whether one symbol fills the window, or several of a family.</param>
/// <param name="LinePayAndKindOfKindPay">What the lines pay is counted into it.</param>
/// <param name="PlayLinePayResultState">The lines are then not shown by themselves.</param>
public sealed record AllKind(int KindId, AllKindType Type, bool LinePayAndKindOfKindPay = false, bool PlayLinePayResultState = true);

/// <summary>Lets a win of the whole window be shown by the step for its kind.</summary>
public sealed class AllKindTypeSwitcher : SpinStep
{
    public required AllKind[] _kindIdAndTypes { get; set; }

    bool _keepsPrize;

    public required SpinStep NormalAllKind { get; init; }

    public required SpinStep MixedKind { get; init; }

    /// <summary>Numbers the table's rows from 0 on, for titles that list all kinds in their order.</summary>
    public void SetDefaultIndex() => _kindIdAndTypes = [.. _kindIdAndTypes.Select(static (kind, place) => kind with { KindId = place })];

    /// <summary>Counts the lines into the window's prize where its kind has it so, and says who shows it.</summary>
    public SpinStep CheckAllKindPrize(SlotModule_SlotsResponse response)
    {
        if (Find(response) is { LinePayAndKindOfKindPay: true } kind)
            response.CountLinesIntoWindow(keepsLines: !kind.PlayLinePayResultState);
        return Check(response);
    }

    /// <summary>Has it shown by the step for its kind, with the lines counted into it where its kind has it so.</summary>
    public void CheckAllKindPrizeSetting(SlotModule_SlotsResponse response) => Play(response);

    /// <summary>The same with the prize as it is.</summary>
    public void CheckAllKindRoot(SlotModule_SlotsResponse response)
    {
        _keepsPrize = true;
        Play(response);
        _keepsPrize = false;
    }

    /// <summary>Who shows it, with the prize as it is.</summary>
    public SpinStep Check(SlotModule_SlotsResponse response) =>
        Find(response) is { Type: AllKindType.MixedKind } ? MixedKind : NormalAllKind;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Find(response) is null ? null : (_keepsPrize ? Check(response) : CheckAllKindPrize(response)).Within(response);

    AllKind? Find(SlotModule_SlotsResponse response) =>
        Array.Find(_kindIdAndTypes, kind => kind.KindId == response.KindOfKindResult.KindID);
}

/// <summary>Strikes every symbol of a window that is won as a whole. It pays nothing.</summary>
public class KindOfKindHitPlayer : SpinStep
{
    public readonly SceneEvent _OnHitAudio = new();

    readonly CellEffects _effects = new();

    /// <inheritdoc cref="CellEffects.Root"/>
    public SceneObject? _effectRoot
    {
        get => _effects.Root;
        init => _effects.Root = value;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.IsWon ? Strike(response) : null;

    IEnumerator<Wait> Strike(SlotModule_SlotsResponse response)
    {
        for (var cell = 0; cell < response.WindowSymbolAndAttachementRanks.Length; cell++)
            _effects.Play(cell, static identity => identity.HitEffectName);
        _OnHitAudio.Raise();
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
    }
}
