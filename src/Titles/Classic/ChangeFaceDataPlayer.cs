using SlotModule;

/// <summary>A face of the strips, and the symbol that it stands for.</summary>
public readonly record struct ChangeFaceImage(SlotModule_SymbolRank Rank, Sprite _Sprite);

/// <summary>
/// Light burns chosen cells. In each of them a small strip of faces turns, and all stop on the same one. What the
/// window then pays is shown in a second pass.
/// </summary>
public sealed class ChangeFaceDataPlayer : SpinStep
{
    public float FireDuration = 0.35f,
        RollDuration = 0.9f;

    /// <summary>Before the light reaches the next reel; without it, all cells burn at once.</summary>
    public float ReelPause;

    /// <summary>By the face that strips nearly stop on before the best one, from the second on: the fourth is the likeliest.</summary>
    static readonly int[] Teasing = [1, 2, 2, 3, 3, 3, 3];

    /// <summary>The faces of the strips, the best first.</summary>
    public required ChangeFaceImage[] _SingleRollImage { get; init; }

    /// <summary>Lights play while the strips turn, in one of two ways; 0 ends them.</summary>
    public readonly AnimatorSetIntEvent _MusicAnimator = new();

    /// <inheritdoc cref="SpinStep._OnStart"/>
    public SlotModule_SlotsResponseEvent _onPlay => _OnStart;

    /// <summary>Covers the whole window before a great change; an empty name is none.</summary>
    public string AllViewEffect = "";

    /// <summary>The effect that burns a cell.</summary>
    public string GridEffect = WinEffects.Hit;

    /// <summary>The whole window is searched; the cells burn; the strips lie still.</summary>
    public readonly SceneEvent _onPlayViewEffect = new(),
        _onPlayFire = new(),
        _onRollStop = new();

    /// <summary>With each reel that the light has reached.</summary>
    public readonly IntEvent _OnRowIndex = new();

    readonly CellEffects _fire = new();
    bool _IsReelStartStop,
        _IsReelRollStop;

    public required SceneObject _EffectRoot
    {
        get => _fire.Root!;
        init => _fire.Root = value;
    }

    /// <summary>The last strip has begun to turn.</summary>
    public void StopReelStart() => _IsReelStartStop = true;

    /// <summary>All strips lie still.</summary>
    public void StopReelRoll() => _IsReelRollStop = true;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Cells(Scheme.Symbol_Change) is { Length: > 0 } cells
            ? Change((SlotsResponse)response, new(response.sp.Int("hint") == 1, response.Becomes(cells[0]), cells))
            : null;

    IEnumerator<Wait> Change(SlotsResponse response, ChangeFaceData change)
    {
        response.ChangeFaceData = change;
        var cells = change.Indices;
        foreach (var cell in cells)
            Machine.SymbolAt(cell).Black = false;
        if (change.PlayHintFlag && !Machine.Skip)
        {
            _onPlayViewEffect.Raise();
            if (AllViewEffect.Length > 0 && _fire.Take(AllViewEffect, _EffectRoot, null) is { } search)
                _fire.Play(search);
            yield return Wait.Until(() => _fire.AreOver || Machine.Skip);
            _fire.EndAll();
        }

        _onPlayFire.Raise();
        foreach (var reel in cells.GroupBy(static cell => cell / Machine.SlotModule_WindowRowCount))
        {
            _OnRowIndex.Raise(reel.Key);
            foreach (var cell in reel)
                _fire.Play(cell, _ => GridEffect);
            if (ReelPause > 0)
                yield return Pause(ReelPause);
        }

        yield return Wait.Seconds(FireDuration); // whoever hurries sees where it has burnt
        // A symbol that no strip shows just comes.
        if (!Machine.Skip && Array.FindIndex(_SingleRollImage, image => image.Rank == change.WinItem) is >= 0 and var face)
            yield return Wait.For(Roll(cells, face));

        _fire.EndAll();
        foreach (var cell in cells)
            Machine.SymbolAt(cell).Rank = response.WindowSymbolAndAttachementRanks[cell].Rank = change.WinItem;
    }

    /// <summary>The best face comes after another one, or before it.</summary>
    public static void SetWinItemGold(SmallReel[] strips, bool isTooFar, int teasing)
    {
        foreach (var strip in strips)
            strip.StopAt(0, isTooFar ? Tease.TooFar : Tease.TooEarly, teasing);
    }

    /// <summary>Any other face lets the best one be seen beside it, and is nearly that.</summary>
    public static void SetWinItemNotGold(SmallReel[] strips, bool isTooFar, int winItem)
    {
        foreach (var strip in strips)
            strip.StopAt(winItem, isTooFar ? Tease.TooFar : Tease.TooEarly, 0);
    }

    IEnumerator<Wait> Roll(int[] cells, int winItem)
    {
        SmallReel[] strips = [.. cells.Select(Cover)];
        _IsReelStartStop = _IsReelRollStop = false;
        strips[^1]._OnTurnSymbol.To(this, static (p, _) => p.StopReelStart());
        foreach (var strip in strips)
        {
            strip._OnSpinStop.To(this, p =>
            {
                if (Array.TrueForAll(strips, static other => !other.IsSpin))
                    p.StopReelRoll();
            });
            strip.StartSpin();
        }

        var isTooFar = World.Chance.Range(0, 2) == 0;
        _MusicAnimator.Raise("Act", isTooFar ? 2 : 1);
        yield return Wait.Until(() => Machine.Skip || _IsReelStartStop);
        yield return Pause(RollDuration);
        if (winItem == 0)
            SetWinItemGold(strips, isTooFar, World.Chance.Pick(Teasing));
        else
            SetWinItemNotGold(strips, isTooFar, winItem);
        yield return Wait.Until(() => Machine.Skip || _IsReelRollStop);
        _MusicAnimator.Raise("Act", 0);
        _onRollStop.Raise();
        DestroyChangeFaceItem(strips);
        foreach (var cell in cells)
            Machine.SymbolAt(cell).Transparent = false;
    }

    /// <summary>Lays a strip over a cell. It sets out from the symbol that lies there.</summary>
    SmallReel Cover(int cell)
    {
        var symbol = Machine.SymbolAt(cell);
        var (look, faces) = (symbol.Identity?.Sprite ?? Look.Mystery, _SingleRollImage);
        symbol.Transparent = true;
        var item = _EffectRoot.Child("Face strip").At(0, 0, symbol.Owner.Size.X, symbol.Owner.Size.Y);
        item.Position = symbol.Owner.Position;
        var strip = item.Add(new SmallReel { Faces = faces.Length, Face = face => face < faces.Length ? faces[face]._Sprite : look });
        strip.Initialize(Array.FindIndex(faces, image => image.Rank == symbol.Rank) is >= 0 and var lies ? lies : faces.Length);
        return strip;
    }

    public static void DestroyChangeFaceItem(SmallReel[] strips)
    {
        foreach (var strip in strips)
            strip.Owner.Destroy();
    }
}
