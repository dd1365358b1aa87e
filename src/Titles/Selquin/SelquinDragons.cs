using SkiaSharp;

namespace SlotModule;

/// <summary>Where carps have gathered, they leap together, and all of them become dragons of one colour.</summary>
public sealed class SelquinChangePlayer : SpinStep
{
    /// <summary>The leap of one cell.</summary>
    public string SelquinChange = "";

    readonly CellEffects _effects = new();

    /// <summary>Marks the cells that leap.</summary>
    public required Scheme Scheme { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public required AudioSource SQNChangeAudioSource { get; init; }

    /// <summary>For the red, the blue and the gold dragon; and for the leap.</summary>
    public required AudioClip[] _DragonLookAudioClip { get; init; }

    /// <summary>For so long the dragons of each colour show themselves.</summary>
    public double[] LookTimes { get; init; } = [4.3, 4, 4.6];

    /// <summary>The colour of the last dragons: 0 is red, 2 gold.</summary>
    public int DragonColor { get; private set; }

    /// <summary>The dragons are in the window.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnTexture = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme) && response.HasMoreScripts ? Change(response) : null;

    IEnumerator<Wait> Change(SlotModule_SlotsResponse response)
    {
        if (!Machine.Skip && RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
            yield return Wait.Seconds(0.6);
        SQNChangeAudioSource.PlayOnce(_DragonLookAudioClip[^1]);
        foreach (var cell in response.Cells(Scheme))
        {
            var (symbol, rank) = (Machine.SymbolAt(cell), response.Becomes(cell));
            if (_effects.Take(SelquinChange, symbol.Owner, symbol.Identity?.Sprite) is SQNAnimationEffect leap)
            {
                leap.Dragon.Sprite = symbol.Identities[rank].Sprite;
                leap.OnStopEffect.Add(_ => symbol.Transparent = false);
                _effects.Play(leap, cell);
            }

            symbol.Rank = response.WindowSymbolAndAttachementRanks[cell].Rank = rank;
            symbol.Transparent = true;
            DragonColor = rank switch
            {
                SlotModule_SymbolRank.King => 0,
                SlotModule_SymbolRank.Queen => 1,
                SlotModule_SymbolRank.Jack => 2,
                _ => DragonColor,
            };
            if (!Machine.Skip)
                yield return Wait.Seconds(0.07);
        }

        if (!Machine.Skip)
            yield return Wait.Seconds(0.5);
        SQNChangeAudioSource.PlayUnhurried(_DragonLookAudioClip[DragonColor]);
        var end = Clock.Now + LookTimes[DragonColor];
        yield return _effects.Seen();
        _effects.EndAll();
        Machine.SlotModule_AllSymbolTransparent(false);
        _OnTexture.Raise(response);
        SlotModule_Symbol[] dragons = [.. response.Cells(Scheme).Select(Machine.SymbolAt)];
        foreach (var dragon in dragons)
            dragon.Dance(true);
        yield return Wait.Until(() => Clock.Now >= end || Machine.Skip);
        foreach (var dragon in dragons)
            dragon.Dance(false);
        SQNChangeAudioSource.Stop();
    }
}

/// <summary>
/// While the reels still turn, a swarm announces itself: it swims across the window, and the music stops to look.
/// </summary>
public sealed class SelquinLogoPlayer : SpinStep
{
    /// <summary>The swarm on its way.</summary>
    public string SelquinLogo = "";

    readonly CellEffects _effects = new();

    /// <summary>Announces a swarm.</summary>
    public required Scheme Scheme { get; init; }

    public required SceneObject _EffectRoot
    {
        get => _effects.Root!;
        init => _effects.Root = value;
    }

    public required SpinPlayer SpinPlayer { get; init; }

    /// <summary>The drums announce the swarm for so long.</summary>
    public float DrumTime = 1.3f;

    public required AudioClip DefaultClip { get; init; }

    /// <summary>Falls silent at once for a swarm. What only steps back for it hears <see cref="_OnDragonLogo"/>.</summary>
    public AudioSource? MainSource { get; init; }

    /// <summary>With the sound of the swarm.</summary>
    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>The swarm announces itself; and the reels turn on until it has passed.</summary>
    public readonly SceneEvent _OnDragonLogo = new(),
        _OnDragonCanSkip = new();

    /// <summary>The sparks of this spin have reached the fire.</summary>
    public readonly SlotModule_SlotsResponseEvent _OnCheck = new();

    /// <summary>A player in a hurry need not see this spin's reels turn; a swarm he does.</summary>
    public bool Skip { get; private set; } = true;

    public void CheckSelquin(SlotModule_SlotsResponse response)
    {
        Skip = !Announces(response);
        if (Skip)
            return;
        _OnAudio.Raise(DefaultClip);
        MainSource?.Pause();
        _OnDragonLogo.Raise();
        _OnDragonCanSkip.Raise();
    }

    public void CheckSQNSkip() => SpinPlayer.Skip = Skip;

    /// <summary>
    /// The further right the last torch lies, the later its spark has left. Reels that stop together send all at once. Free games
    /// send none.
    /// </summary>
    public void CheckScatter(SlotModule_SlotsResponse response)
    {
        if (RandEngineProxy.Instance.GameSlotType == SlotType.MainGame)
            Run(AwaitSparks(response));
        else
            _OnStop.Raise(response);
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) => Announces(response) ? Swim() : null;

    /// <summary>A cell has all of the mark.</summary>
    bool Announces(SlotModule_SlotsResponse response) => Array.Exists(response.GetCurSCRIPT_DATA_ST().scheme, word => word.HasFlag(Scheme));

    IEnumerator<Wait> AwaitSparks(SlotModule_SlotsResponse response)
    {
        const double perReel = 0.2,
            atOnce = 1;
        var last = Array.FindLastIndex(response.WindowSymbolAndAttachementRanks, static cell =>
            cell.Rank == SlotModule_SymbolRank.ScatterA
        );
        if (last >= 0)
            yield return Wait.Seconds(SpinPlayer.Skip ? atOnce : perReel * (last / Machine.SlotModule_WindowRowCount + 1));
        _OnCheck.Raise(response);
    }

    IEnumerator<Wait> Swim()
    {
        yield return Wait.Seconds(DrumTime);
        if (_effects.Take(SelquinLogo, _EffectRoot, null) is { } swarm)
            _effects.Play(swarm);
        yield return Wait.Until(() => _effects.AreOver);
    }
}

/// <summary>Knows on which cell a dragon's breath lies.</summary>
public sealed class SQN_Symbols : Component
{
    /// <summary>That cell. It hides the order in which components are created, which matters to none of these.</summary>
    public new int Order { get; set; }

    public required Image Light { get; init; }

    public required SKColor Color { get; init; }

    /// <summary>How much of its light is seen.</summary>
    public void Tint(float share) => Light.Color = Color.Darker(share);
}

/// <summary>Lets the dragons in the window breathe fire. Those that win hold their breath meanwhile.</summary>
public sealed class Textureoverride : Component
{
    /// <summary>By the symbol, the effect that lies on it.</summary>
    public required Dictionary<SlotModule_SymbolRank, string> _TextureName { get; init; }

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>So long is a breath still seen at its end.</summary>
    public float _effectDelayTime = 0.056f;

    /// <summary>The breaths that lie on the window's cells; those that ride on the symbols of all reels; and of a reel that begins to turn.</summary>
    readonly List<Effect> effectPoint = [],
        effectSymbolPoint = [],
        effectReelStartPoint = [];

    IEnumerable<Effect> All => effectPoint.Concat(effectSymbolPoint).Concat(effectReelStartPoint);

    /// <summary>Every dragon of the window. Those that breathe already do so twice, unless <see cref="Clear"/> comes first.</summary>
    public void Override()
    {
        for (var reel = 0; reel < SlotsMachine.Instance.SlotModule_ReelCount; reel++)
            OverrideReel(reel);
    }

    /// <summary>The window that the player finds.</summary>
    public void OverrideInitialize() => Override();

    /// <summary>Places the dragons of a reel that has stopped.</summary>
    public void OverrideReel(int index) => Place(index, effectPoint, ridesAlong: false);

    /// <summary>Places the dragons of a reel that begins to turn; they go with it.</summary>
    public void OverrideStart(int index) => Place(index, effectReelStartPoint, ridesAlong: true);

    /// <summary>Every dragon of the window, and each goes where its symbol goes.</summary>
    public void OverrideSymbol()
    {
        for (var reel = 0; reel < SlotsMachine.Instance.SlotModule_ReelCount; reel++)
            Place(reel, effectSymbolPoint, ridesAlong: true);
    }

    void Place(int index, List<Effect> placed, bool ridesAlong)
    {
        var symbols = SlotsMachine.Instance.SlotModule_Reels[index].GetWindowSymbols();
        foreach (var (row, symbol) in symbols.Index())
        {
            if (!_TextureName.TryGetValue(symbol.Rank, out var name))
                continue;
            var effect = ridesAlong
                ? EffectPool.Instance.GetEffect(name, Vector3.Zero, Quaternion.Identity, symbol.Owner)
                : EffectPool.Instance.GetEffect(name, symbol.Owner, _EffectRoot);
            var cell = effect.Get<SQN_Symbols>()!.Order = index * symbols.Count + row;
            placed.Add(effect);
            EffectPool.Instance.PlayEffect(effect, _effectDelayTime, cell);
        }
    }

    public void CheckDragonWinEffect(SlotModule_SlotsResponse response)
    {
        int[] cells =
        [
            .. response
                .LinePayResults.Where(line => _TextureName.ContainsKey(line.Rank))
                .SelectMany(line => line.Position.Zip(line.LineSymbolRanks))
                .Where(cell => _TextureName.ContainsKey(cell.Second))
                .Select(static cell => cell.First),
        ];
        foreach (var effect in effectPoint)
            effect.Owner.Active = !cells.Contains(effect.Get<SQN_Symbols>()!.Order);
    }

    public void DragonEffectEnable()
    {
        foreach (var effect in effectPoint)
            effect.Owner.Active = true;
    }

    /// <summary>The window steps back, and the breath with it.</summary>
    public void TextureDark() => Tint(All, 0.54f);

    public void TextureLight() => Tint(All, 1);

    /// <summary>Something large is shown over the window.</summary>
    public void TextureAlphaMin() => Tint(All, 0);

    public void TextureAlphaMax() => Tint(All, 1);

    static void Tint(IEnumerable<Effect> placed, float share)
    {
        foreach (var effect in placed)
            effect.Get<SQN_Symbols>()!.Tint(share);
    }

    public void Clear()
    {
        Tint(effectPoint, 1);
        End(effectPoint);
    }

    public void ClearStart() => End(effectReelStartPoint);

    /// <summary>Takes the dragons away that went with one reel.</summary>
    public void ClearStart(int index)
    {
        var rows = SlotsMachine.Instance.SlotModule_WindowRowCount;
        End(effectReelStartPoint, effect => effect.Get<SQN_Symbols>()!.Order / rows == index);
    }

    public void ClearSymbol() => End(effectSymbolPoint);

    static void End(List<Effect> placed, Predicate<Effect>? which = null)
    {
        foreach (var effect in placed.FindAll(which ?? (static _ => true)))
        {
            placed.Remove(effect);
            effect.Despawn();
        }
    }
}
