using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// One symbol as large as several reels. It covers them while it turns and lands, and stays until they turn again; what they stop
/// on below it is the same symbol on every cell.
/// </summary>
public class BigBlock : SmallReel, IFrame
{
    /// <summary>By then the last of the reels below turns, too.</summary>
    const double LeaveTime = 0.4;

    static readonly SKColorF Bright = SKColors.White,
        Dimmed = new SKColor(140, 140, 140);

    readonly RoutineSlot _leave;
    SlotModule_Reel[] _covered = [];
    Group _light = null!;
    Effect? _win;

    public BigBlock() => _leave = new RoutineSlot(this);

    /// <summary>What may pass by, and land.</summary>
    public SlotModule_SymbolRank[] Ranks { get; init; } = [];

    public int Reels { get; init; }

    /// <summary>All that passes by until it lands; nothing leaves it to chance.</summary>
    public SlotModule_SymbolRank? Passing { get; set; }

    /// <summary>What lies in it, without its ground: whatever moves it leaves the reels' edges alone.</summary>
    public SceneObject Figure => _light.Owner;

    /// <summary>What it plays when it has won.</summary>
    protected virtual string WinEffectName => WinEffects.Big;

    static SlotsMachine Machine => SlotsMachine.Instance;

    /// <summary>Makes one for so many reels. It is hidden until it covers some.</summary>
    /// <param name="hasScatters">They may be as large as the others.</param>
    public static BigBlock Build(SlotParts parts, int reels, bool hasScatters = false) => Build<BigBlock>(parts, reels, hasScatters);

    /// <summary>For titles that have a name of their own for it.</summary>
    /// <param name="look">What its symbols look like, where they are more than the small ones enlarged.</param>
    public static T Build<T>(SlotParts parts, int reels, bool hasScatters = false, Func<SlotModule_SymbolRank, Sprite>? look = null)
        where T : BigBlock, new()
    {
        SlotModule_SymbolRank[] ranks =
        [
            .. RandEngineProxy
                .ServerSymbolRank(parts.Sheet)
                .Where(
                    (_, place) =>
                        parts.Sheet.Symbols[place].Kind is SymbolKind.Plain or SymbolKind.Wild
                        || hasScatters && parts.Sheet.Symbols[place].Kind == SymbolKind.Scatter
                ),
        ];
        var sprites = ranks.Select(rank => look?.Invoke(rank) ?? parts.Machine.SlotModule_SymbolIdentities[rank].BigSprite).ToArray();
        Task.Run(() => Sprite.Prepare(sprites));
        var first = parts.Machine.SlotModule_Reels[0].Owner;
        var item = first.Parent!.Child($"Block {reels}");
        // Above the reels, and below their lines and lights.
        item.SiblingIndex = parts.Machine.SlotModule_Reels.Length;
        item.At(
            0,
            0,
            parts.Machine.ReelsOf(reels - 1)[0].Owner.AnchoredPosition.X - first.AnchoredPosition.X + first.Size.X,
            first.Parent!.Size.Y
        );
        var ground = item.Child("Ground").Fill();
        ground.Draw(parts.Theme.Reel(parts.IsFreeGame));
        var rays = ground.Child("Rays").At(0, 0, item.Size.X * 1.3f, item.Size.X * 1.3f).Draw(Look.Sunburst);
        (rays.Color, rays.Alpha) = (parts.Theme.Palette.Heart, 0.5f);
        var block = item.Add(
            new T
            {
                Face = number => sprites[number],
                Faces = ranks.Length,
                Ranks = ranks,
                Reels = reels,
                Pace = 7,
                TurnsAtOnce = true,
            }
        );
        item.Active = false;
        var (show, others) = (parts.Window.Show, parts.Window.Show.CoverOf);
        show.CoverOf = cell =>
            item.Active && block._covered.Contains(parts.Machine.SlotModule_Reels[cell / parts.Machine.SlotModule_ReelSymbolCount])
                ? item
                : others(cell);
        return block;
    }

    protected override void Created()
    {
        base.Created();
        _light = Owner.FindObject("Column")!.Add(new Group());
    }

    /// <summary>Begins to turn over these reels.</summary>
    public void Cover(int firstReel)
    {
        PlaceOver(firstReel);
        (Owner.Active, Passing) = (true, null);
        HideLarge();
        StartSpin();
    }

    /// <summary>Large symbols turn in front of all reels, but not of what covers them.</summary>
    public void HideLarge()
    {
        foreach (var info in Machine._SlotsMachineOutFrameInfo)
        foreach (var reel in info._SlotsMachineOutFrame._Reels)
            if (_covered.Contains(reel.Below))
                reel.Owner.Active = false;
    }

    /// <summary>Lies still over them at once.</summary>
    public void Lay(SlotModule_SymbolRank rank)
    {
        Owner.Active = true;
        Initialize(NumberOf(rank));
    }

    /// <summary>Chooses the reels that it is to cover.</summary>
    public void PlaceOver(int firstReel)
    {
        _leave.Stop();
        ShowCovered();
        _covered = [.. Enumerable.Range(firstReel, Reels).SelectMany(Machine.ReelsOf)];
        var (left, right) = (
            Machine.ReelsOf(firstReel)[0].Owner.AnchoredPosition.X,
            Machine.ReelsOf(firstReel + Reels - 1)[0].Owner.AnchoredPosition.X
        );
        Owner.AnchoredPosition = new Vector2((left + right) / 2, 0);
    }

    /// <summary>Comes to rest on a symbol.</summary>
    /// <param name="decoy">What it nearly stops on, where that isn't left to chance.</param>
    public IEnumerator<Wait> Land(SlotModule_SymbolRank rank, Tease tease = Tease.None, SlotModule_SymbolRank? decoy = null)
    {
        StopAt(NumberOf(rank), tease, decoy is { } near ? NumberOf(near) : World.Chance.Range(0, Faces));
        yield return Wait.Until(() => !IsSpin);
        SetSymbolTransparent();
    }

    /// <summary>Nothing is seen any more of the reels below it.</summary>
    public void SetSymbolTransparent()
    {
        foreach (var reel in _covered)
            reel.SetReelTransparent(true);
    }

    /// <summary>The reels take it along, and it is hardly seen any more.</summary>
    public bool IsLeaving => _leave.IsRunning;

    /// <summary>Is carried away by the reels, which turn again.</summary>
    /// <param name="speed">How many times as fast as usual they do.</param>
    public void Leave(float speed = 1)
    {
        // Each reel that starts says so; the first one takes it along.
        if (Owner.Active && !IsLeaving)
            _leave.Replace(Go(speed));
    }

    /// <summary>Is gone at once, and shows the reels.</summary>
    public void Vanish()
    {
        ShowCovered();
        Owner.Active = false;
    }

    /// <summary>Steps back and forward with the symbols that it covers, and is glad when they are.</summary>
    public void EachFrame()
    {
        var (isBlack, wins) = (!IsSpin && _covered.Length > 0, false);
        foreach (var reel in _covered)
        foreach (var symbol in reel.GetWindowSymbols())
        {
            isBlack &= symbol.Black;
            wins |= !IsSpin && symbol.IsDancing;
        }

        _light.Tint = isBlack ? Dimmed : Bright;
        if (wins && _win is null)
            Celebrate();
        else if (!wins)
            (_win as AnimationEffect)?.End();
    }

    void Celebrate()
    {
        var effect = _win = EffectPool.Instance.GetEffect(WinEffectName, Owner, Owner);
        effect.Owner.Size = Owner.Size;
        effect.Get<SymbolPicture>()?.Show(Face(GetWindowSymbols()[0]));
        effect.OnStop.Add(() => _win = null);
        effect.Play();
    }

    public override void TurnSymbol()
    {
        if (Passing is { } rank)
            Enter(NumberOf(rank));
        else
            base.TurnSymbol();
    }

    int NumberOf(SlotModule_SymbolRank rank) => Math.Max(0, Array.IndexOf(Ranks, rank));

    IEnumerator<Wait> Go(float speed)
    {
        yield return Wait.For(Motions.Over(LeaveTime / speed, share => Slide(share * share)));
        Vanish();
    }

    void ShowCovered()
    {
        foreach (var reel in _covered)
            reel.SetReelTransparent(false);
    }
}
