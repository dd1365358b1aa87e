using Zelk.Sheets;

namespace SlotModule;

/// <summary>A spark on its way.</summary>
public sealed class Selquin2FireMobileProcess : AnimationEffect;

/// <summary>Sends sparks: from scatters to the ember, and from ware to its jar.</summary>
public sealed class Selquin2FirePlayer : Component
{
    public const string Fire = "Fire";

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>The ember.</summary>
    public required SceneObject _EndRoot { get; init; }

    public readonly SceneEvent _OnAudio = new(),
        _OnScatterFireStop = new();

    /// <summary>A reel has stopped.</summary>
    public void PlayHint(int place)
    {
        foreach (var (row, symbol) in SlotsMachine.Instance.SlotModule_Reels[place].GetWindowSymbols().Index())
            if (
                symbol.Rank == SlotModule_SymbolRank.ScatterA
                && Selquin2GameController.IsCanWin(place * SlotsMachine.Instance.SlotModule_WindowRowCount + row)
            )
                Run(FlyToEmber(symbol.Owner));
    }

    /// <summary>Steps for a routine: one spark from a cell of the window.</summary>
    public IEnumerator<Wait> SpecialPlayHint(SceneObject endRoot, int symbolIndex)
    {
        _OnAudio.Raise();
        return Flight.Play(Fire, SlotsMachine.Instance.SymbolAt(symbolIndex).Owner, endRoot, _EffectRoot, 0.55f, 80);
    }

    IEnumerator<Wait> FlyToEmber(SceneObject from)
    {
        _OnAudio.Raise();
        yield return Wait.For(Flight.Play(Fire, from, _EndRoot, _EffectRoot, 0.5f, 60));
        _OnScatterFireStop.Raise();
    }
}

/// <summary>
/// The dragon breathes, and what he breathes on becomes ware; where a lid comes with it, that falls from above.
/// </summary>
public sealed class Selquin2ChangePlayer : SymbolModifier
{
    public const string Glaze = "Glaze",
        Crown = "Crown";

    public Selquin2ChangePlayer() =>
        (SchemeType, _EffectName, HasOtherEffect, delayTime, ReelPause) = (Scheme.Symbol_Change, Glaze, true, 0.05f, 0.05f);

    protected override (SlotModule_SymbolRank Rank, string Effect) ChangeOf(SlotModule_SlotsResponse response, int cell) =>
        (response.Becomes(cell), Selquin2SpData.Read(response.sp).change_pos[cell] > 1 ? Crown : Glaze);
}

/// <summary>Tells when ware has cooled down, and when a lid has come to lie on it.</summary>
public sealed class Selquin2AnimationEvents : Component
{
    public readonly SceneEvent _OnNormal = new(),
        _OnSp = new();

    public void NormalAudioPlay() => _OnNormal.Raise();

    public void SpAudioPlay() => _OnSp.Raise();
}

/// <summary>Pays a lid, fills the jar of the new ware, and pays that too when it is full.</summary>
public sealed class Selquin2SpecialPayResultPlayer : PrizeStep
{
    readonly CellEffects _effects = new();
    readonly Underway _flying = new();

    public required Selquin2GameController Controller { get; init; }

    public required Selquin2FirePlayer Fires { get; init; }

    public required AudioClip Fanfare { get; init; }

    public required SceneObject _effectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    /// <summary>A lid pays; a jar is full; a jar cools down, because it was not filled.</summary>
    public readonly SceneEvent _OnLid = new(),
        _OnFull = new(),
        _OnNotFull = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.DllIndex > 0 && Selquin2SpData.Read(response.sp) is { change_obj: > 0 } data ? Pay(response, data) : null;

    IEnumerator<Wait> Pay(SlotModule_SlotsResponse response, Selquin2SpData data)
    {
        Controller.SetCollectJpScore(data.jp_cur_score);
        if (data.crown_win > 0)
            yield return Wait.For(PayLid(response, data));
        var jar = Controller._collectItems[data.change_obj - 1];
        yield return Wait.For(Collect(jar, data.change_pos));
        if (data.jp_win > 0)
            yield return Wait.For(PayJar(response, data, jar));
        else if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
        {
            _OnNotFull.Raise();
            jar.AniSetTrigger(Selquin2CollectItem.NotFull);
            yield return Pause(0.7, atLeast: 0.3);
        }

        Controller.ResetScatterCount();
        Controller.JpUpdate();
    }

    IEnumerator<Wait> PayLid(SlotModule_SlotsResponse response, Selquin2SpData data)
    {
        var (cell, lid) = (Array.IndexOf(data.change_pos, 2), Controller._redeemItems[data.crown_type - 1]);
        _effects.Play(cell, static identity => identity.WinEffectName);
        yield return Wait.For(Fires.SpecialPlayHint(lid.Owner, cell));
        _OnLid.Raise();
        Controller.PlayRedeemWinAni(data.crown_type - 1, true);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, lid.Owner, _effectRoot).Play();
        Win(response, data.crown_win);
        yield return Pause(1.5, Moment);
        Controller.PlayRedeemWinAni(data.crown_type - 1, false);
    }

    IEnumerator<Wait> Collect(Selquin2CollectItem jar, int[] cells)
    {
        for (var cell = 0; cell < cells.Length; cell++)
        {
            if (cells[cell] == 0)
                continue;
            Run(Fill(jar, cell, _flying.Begin()));
            yield return Pause(0.07, atLeast: 0.02);
        }

        yield return Wait.Until(() => _flying.IsOver && jar.IsFinished);
    }

    IEnumerator<Wait> Fill(Selquin2CollectItem jar, int cell, Action landed)
    {
        yield return Wait.For(Fires.SpecialPlayHint(jar.Owner, cell));
        jar.SetCurrentValue(Math.Min(jar.CurrentValue + 1, Selquin2Sheet.JarHolds));
        landed();
    }

    IEnumerator<Wait> PayJar(SlotModule_SlotsResponse response, Selquin2SpData data, Selquin2CollectItem jar)
    {
        _OnFull.Raise();
        Controller.PlayCollectWinAni(data.jp_type - 1, true);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, jar.Owner, _effectRoot).Play();
        foreach (var (cell, _) in data.change_pos.Index().Where(static place => place.Item > 0))
            _effects.Play(cell, static identity => identity.WinEffectName);
        yield return Wait.Until(() => _effects.AreOver || Machine.Skip);
        _effects.EndAll();
        Win(response, data.jp_win);
        if (_effects.Take(WinEffects.Banner, _effectRoot, Machine.SlotModule_SymbolIdentities[jar.Rank].Sprite) is KindOfKindEffect banner)
        {
            (banner.KeyString, banner.Score, banner.AudioSource.Clip) = ("selquin2.full", data.jp_win, Fanfare);
            yield return banner.PlayAmong(_effects);
        }

        Controller.PlayCollectWinAni(data.jp_type - 1, false);
        jar.SetCurrentValue(RandEngineProxy.Instance.GameSlotType == SlotType.MainGame ? 0 : data.jp_obj_count[data.jp_type - 1]);
    }
}
