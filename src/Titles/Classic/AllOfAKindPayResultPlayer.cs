using SlotModule;
using Zelk.Sheets;

/// <summary>Pays a window of one symbol.</summary>
public sealed class AllOfAKindPayResultPlayer : KindOfKindPayResultPlayer
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.KindID < SlotFamily.First ? base.Steps(response) : null;
}

/// <summary>Pays a window of symbols that belong together.</summary>
public sealed class MixedKindPayResultsPlayer : KindOfKindPayResultPlayer
{
    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.KindOfKindResult.KindID >= SlotFamily.First ? base.Steps(response) : null;
}

/// <summary>Says in large letters what was won with the whole window.</summary>
public sealed class AllOfKindEffectPlayer : KindOfKindEffectControl;
