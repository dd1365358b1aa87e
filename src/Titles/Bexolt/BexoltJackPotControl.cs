namespace SlotModule;

/// <summary>What he shows on his post while he works on the boards, which wait for its end.</summary>
/// <param name="_BexoltRoot">Where he stands.</param>
/// <param name="_HightEffectRoot">Above all boards.</param>
public sealed record BexoltPost(SceneObject _BexoltRoot, SceneObject _HightEffectRoot)
{
    public const string Punch = "BexoltPunch",
        AllKind = "BxeoltAllKindEffect",
        Qigong = "BexoltQigong";

    readonly CellEffects _arts = new() { Root = _HightEffectRoot };

    public bool IsOver => _arts.AreOver;

    public Wait Ended => _arts.Ended;

    public void Show(string art)
    {
        if (_arts.Take(art, _BexoltRoot, null) is { } effect)
            _arts.Play(effect);
    }
}

/// <summary>Leads one symbol on the large board along another way than a window of single ones.</summary>
public sealed class BexoltJackPotControl : Component
{
    /// <summary>The large board has won.</summary>
    public bool CheckPlayAllSame { get; set; }

    /// <summary>The same for a window of single ones, and for one that has not won as a whole.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnStart = new(),
        _OnStop = new();

    /// <summary>The large board's win is next, and has been seen.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnAllSameStart = new(),
        _OnAllSameStop = new();

    public readonly SlotModule_SlotsResponseEvent _OnKindOfKindStart = new(),
        _OnKindOfKindStop = new();

    public void Play(SlotModule_SlotsResponse response) => (CheckPlayAllSame ? _OnAllSameStart : _OnStart).Raise(response);

    /// <summary>The window's win is about to be shown.</summary>
    public void KindOfKindPlay(SlotModule_SlotsResponse response) =>
        (CheckPlayAllSame ? _OnKindOfKindStart : _OnKindOfKindStop).Raise(response);

    /// <summary>The window has been shown.</summary>
    public void OnStop(SlotModule_SlotsResponse response) => (CheckPlayAllSame ? _OnAllSameStop : _OnStop).Raise(response);
}
