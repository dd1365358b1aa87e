using Zelk.Sheets;

namespace SlotModule;

/// <summary>What the script says of the dance, and how far it has been danced.</summary>
public sealed class Kevrano_SpecialPlayerData : MonoSingleton<Kevrano_SpecialPlayerData>
{
    public int Show_Type { get; private set; }

    public bool ShouldPlayWildReel { get; set; }

    public bool ShouldPlayWildSymbol { get; set; }

    public bool ShouldPlayRankChange { get; set; }

    /// <summary>Somebody dances.</summary>
    public bool IsAnimalDancing { get; set; }

    /// <summary>Reads the script that is about to be shown.</summary>
    public void SpDataInit(SlotModule_SlotsResponse response)
    {
        Show_Type = response.sp.Int("show_type", 0);
        ShouldPlayWildSymbol = Show_Type is KevranoSheet.WildCells or KevranoSheet.Both;
        ShouldPlayWildReel = Show_Type is KevranoSheet.WildReels or KevranoSheet.Both;
        ShouldPlayRankChange = Show_Type == KevranoSheet.Changes;
    }
}

/// <summary>Lets animals dance across the machine, each by the name of its effect.</summary>
public sealed class Kevrano_AnimalDancePlayer : Component
{
    const double Moment = 0.8;

    public required SceneObject _EffectRoot { get; init; }

    /// <summary>With each dance that begins.</summary>
    public readonly SceneEvent OnDance = new();

    public int EffectNum
    {
        get;
        private set
        {
            field = value;
            Kevrano_SpecialPlayerData.Instance.IsAnimalDancing = value > 0;
        }
    }

    public static string NameOf(char letter) => $"Kevrano dance {letter}";

    public void AnimalDanceEffectPlayer(string EffectName)
    {
        var dance = (AnimationEffect)EffectPool.Instance.GetEffect(EffectName, _EffectRoot, _EffectRoot);
        var hasLeft = false;
        dance.OnStopEffect.Add(_ =>
        {
            hasLeft = true;
            EffectNum--;
        });
        EffectNum++;
        OnDance.Raise();
        dance.Play();
        Run(LeaveEarly());

        // Whoever hurries sees the dancer for a moment.
        IEnumerator<Wait> LeaveEarly()
        {
            yield return Wait.Seconds(Moment);
            yield return Wait.Until(() => hasLeft || SlotsMachine.Instance.Skip);
            if (!hasLeft)
                dance.End();
        }
    }
}

/// <summary>
/// While the reels turn: first somebody dances, and then cells or whole reels become wild. Of both, chance says which
/// comes first.
/// </summary>
public sealed class Kevrano_SpecialPlayerCheck : SpinStep
{
    public float _AfterAnimalDanceWaitForSec = 1.1f;

    public required SpinStep WildReel { get; init; }

    public required SpinStep WildSymbol { get; init; }

    /// <summary>Stops what still turns beside the wild reels.</summary>
    public required SpinStep Listen { get; init; }

    public readonly SceneEvent _OnPlayWildReelDance = new(),
        _OnPlayWildSymbolDance = new();

    static Kevrano_SpecialPlayerData Data => Kevrano_SpecialPlayerData.Instance;

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Data.ShouldPlayWildReel || Data.ShouldPlayWildSymbol ? Play(response, reelsFirst: World.Chance.Range(0, 2) == 0) : null;

    IEnumerator<Wait> Play(SlotModule_SlotsResponse response, bool reelsFirst)
    {
        foreach (var isReel in (bool[])[reelsFirst, !reelsFirst])
        {
            if (isReel ? !Data.ShouldPlayWildReel : !Data.ShouldPlayWildSymbol)
                continue;
            (isReel ? _OnPlayWildReelDance : _OnPlayWildSymbolDance).Raise();
            yield return Pause(_AfterAnimalDanceWaitForSec);
            yield return Wait.For((isReel ? WildReel : WildSymbol).Within(response));
            yield return Wait.Until(static () => !Data.IsAnimalDancing);
        }

        (Data.ShouldPlayWildReel, Data.ShouldPlayWildSymbol) = (false, false);
        yield return Wait.For(Listen.Within(response));
    }
}

/// <summary>
/// Cells turn wild one after the other, above the reels that still turn. Each reel then stops on what is seen there.
/// </summary>
public sealed class Kevrano_GiveWildSymbolPlayer : SpinStep
{
    public float _EffectDuration = 0.22f;

    /// <summary>A wild symbol for each cell, hidden until it is given.</summary>
    public required SceneObject[] ListSymbolImage { get; init; }

    /// <summary>With each cell.</summary>
    public readonly IntEvent OnCell = new();

    /// <summary>With a reel that is wild from top to bottom, and has nothing left to turn for.</summary>
    public readonly IntEvent _OnEffectStartAfterStopReel = new();

    /// <summary>The reel lies still, and shows its own.</summary>
    public void CloseImage(int ReelIndex)
    {
        foreach (var image in ListSymbolImage.Chunk(Machine.SlotModule_WindowRowCount).ElementAt(ReelIndex))
            image.Active = false;
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Has(Scheme.Wild_Rand) ? Give(response.Cells(Scheme.Wild_Rand)) : null;

    IEnumerator<Wait> Give(int[] cells)
    {
        foreach (var cell in cells)
        {
            ListSymbolImage[cell].Active = true;
            OnCell.Raise(cell);
            var (column, row) = Math.DivRem(cell, Machine.SlotModule_WindowRowCount);
            if (
                row == Machine.SlotModule_WindowRowCount - 1
                && cells.Count(other => other / Machine.SlotModule_WindowRowCount == column) == row + 1
            )
                _OnEffectStartAfterStopReel.Raise(column);
            if (!Machine.Skip)
                yield return Wait.Seconds(_EffectDuration);
        }
    }
}

/// <summary>The flock that lies over all reels that are wild. It flies away when they turn again.</summary>
public sealed class Kevrano_Wild3ChangeRoot : Component
{
    static readonly Controller Landing = new Controller()
        .State("Land", new Clip(0.6f).Move("Flock", Motions.Bounce(460)).At(0.28f, static item => item.Find<Burst>()?.Emit(34)))
        .State("Lie")
        .AtEnd("Land", "Lie");

    public required Image _BigReelImage { get; init; }

    /// <summary>The reels below it.</summary>
    public int[] Reels { get; private set; } = [];

    public static Kevrano_Wild3ChangeRoot Build(SlotParts parts)
    {
        var reels = parts.Machine.SlotModule_Reels;
        var cover = reels[0].Owner.Parent!.Child("Flock").At(0, 0, 162, 450);
        cover.SiblingIndex = reels.Length;
        var inside = cover.Child("Window").Fill();
        inside.Add(new Group { Clips = true, Rounding = 8 });
        cover
            .Child("Feathers")
            .Add(
                new Burst(
                    BurstStyles.Sparks with
                    {
                        Colors = [KevranoSymbols.Pink, SkiaSharp.SKColors.White],
                        Area = new Vector2(300, 300),
                    }
                )
            );
        var picture = inside.Child("Flock").Fill().Draw(KevranoTheme.Flock(1));
        cover.Add(new StateMachine { Controller = Landing });
        var root = cover.Add(new Kevrano_Wild3ChangeRoot { _BigReelImage = picture });
        cover.Active = false;
        var (show, others) = (parts.Window.Show, parts.Window.Show.CoverOf);
        show.CoverOf = cell => cover.Active && root.Reels.Contains(cell / parts.Sheet.Rows) ? cover : others(cell);
        return root;
    }

    public void Play(int[] columns)
    {
        var machine = SlotsMachine.Instance;
        float first = machine.ReelsOf(columns[0])[0].Owner.AnchoredPosition.X,
            last = machine.ReelsOf(columns[^1])[0].Owner.AnchoredPosition.X;
        Reels = columns;
        _BigReelImage.Sprite = KevranoTheme.Flock(columns.Length);
        Owner.Size = _BigReelImage.Sprite.Size;
        Owner.AnchoredPosition = new Vector2((first + last) / 2, 0);
        Owner.Active = true;
    }

    public void Leave() => Owner.Active = false;
}

/// <summary>Lets the flock come down over the reels that turn wild, and hides what these stop on.</summary>
public sealed class Kevrano_HideWindowSymbol : SpinStep
{
    public float HideSymbolSec = 0.65f;

    public required Kevrano_Wild3ChangeRoot Flock { get; init; }

    /// <summary>Stops what is hidden below wild ones.</summary>
    public void GiveWildPlay(int ReelIndex)
    {
        foreach (var reel in Machine.ReelsOf(ReelIndex))
            reel.StopSpin();
    }

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Columns(Scheme.Wild_Row) is { Length: > 0 } columns ? Hide(columns) : null;

    IEnumerator<Wait> Hide(int[] columns)
    {
        Flock.Play(columns);
        yield return Wait.Seconds(HideSymbolSec);
        foreach (var column in columns)
            GiveWildPlay(column);
    }
}

/// <summary>Beside several wild reels the others race, and stop one by one.</summary>
public sealed class Kevrano_ReelListenWildPlayer : SpinStep
{
    public int _wildReelCount = 2;

    public float _ListenDuration = 0.9f,
        _reelMulti = 1.6f;

    public required SpinPlayer _SpinPlayer { get; init; }

    /// <summary>With each reel that is waited for, and that stops.</summary>
    public readonly IntEvent _BeforeWildListenReelStop = new(),
        _OnReelStop = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        response.Columns(Scheme.Wild_Row) is var wild && wild.Length >= _wildReelCount && wild[^1] - wild[0] == wild.Length - 1
            ? Listen(wild)
            : null;

    IEnumerator<Wait> Listen(int[] wild)
    {
        var others = Array.FindAll(Machine.ReelsInOrder, reel => !wild.Contains(reel.Place));
        foreach (var reel in others)
            if (reel.Boost == _SpinPlayer.InitialReelSpeed)
                reel.Boost *= _reelMulti;
        foreach (var reel in others)
        {
            yield return Wait.Until(() => reel.IsKeep || !reel.IsSpin);
            _BeforeWildListenReelStop.Raise(reel.OrderIndex);
            yield return _SpinPlayer.Pause(_ListenDuration);
            if (!reel.IsKeep)
                continue;
            _OnReelStop.Raise(reel.OrderIndex);
            reel.StopSpin();
        }

        yield return Wait.Until(static () => Array.TrueForAll(Machine.SlotModule_Reels, static reel => !reel.IsSpin));
    }
}

/// <summary>Who dances for a symbol.</summary>
public readonly record struct AnimalDanceEffectName(SlotModule_SymbolRank Rank, string StringEffectName);

/// <summary>What the change of a symbol looks like.</summary>
/// <param name="DanceEffectName">Who dances for what the cells become.</param>
/// <param name="ChangeOutEffect">Played on all cells before any of them changes.</param>
public sealed record Kevrano_SymbolChangeRankParameter(AnimalDanceEffectName[] DanceEffectName, string ChangeOutEffect);

/// <summary>Shows the window that all dances have left.</summary>
public sealed class Kevrano_CheckChangeWindowSymbol : WindowChangePlayer;

/// <summary>An animal dances, and then cells of the window turn into it.</summary>
public sealed class Kevrano_RankChangeEffectPlayer : SymbolModifier
{
    public float WaitAnimalEffectTime = 1.5f;

    public Kevrano_RankChangeEffectPlayer() => (SchemeType, delayTime, ReelPause) = (Scheme.Symbol_Change, 0.12f, 0);

    public required Kevrano_SymbolChangeRankParameter SymbolRankChangeParameter { get; init; }

    public readonly StringEvent _OnStartPlayDanceEffect = new();

    protected override IEnumerator<Wait>? Steps(SlotModule_SlotsResponse response) =>
        Kevrano_SpecialPlayerData.Instance.ShouldPlayRankChange && base.Steps(response) is { } change ? Dance(response, change) : null;

    IEnumerator<Wait> Dance(SlotModule_SlotsResponse response, IEnumerator<Wait> change)
    {
        var animal = response.Becomes(response.Cells(SchemeType)[0]);
        if (Array.Find(SymbolRankChangeParameter.DanceEffectName, entry => entry.Rank == animal).StringEffectName is { } dance)
        {
            _OnStartPlayDanceEffect.Raise(dance);
            yield return Wait.Seconds(WaitAnimalEffectTime);
        }

        foreach (var cell in response.Cells(SchemeType))
            if (Effects.Take(SymbolRankChangeParameter.ChangeOutEffect, Machine.SymbolAt(cell).Owner, null) is { } effect)
                Effects.Play(effect, cell);
        yield return Wait.Until(() => Effects.AreOver || Machine.Skip);
        while (change.MoveNext())
            yield return change.Current;
        yield return Wait.Until(static () => !Kevrano_SpecialPlayerData.Instance.IsAnimalDancing);
    }
}

/// <summary>Shows the paying lines. The flock shines as one, not cell by cell.</summary>
public sealed class Kevrano_LinePayResultPlayer : LinePayResultsPlayer;

/// <summary>The sounds of one key.</summary>
public readonly record struct CustomizedArrayAudio(string Key, AudioClip[] AudioClip);

/// <summary>Plays a key's sounds in turn, so that no dance sounds like the one before.</summary>
public sealed class Kevrano_RandAudio : Component
{
    int _AudioClipPlayIndex;

    public required AudioSource AudioSource { get; init; }

    public required CustomizedArrayAudio[] _CustomizedCycleAudio { get; init; }

    public void PlayCycleCustomizedAudio(string key)
    {
        if (Array.Find(_CustomizedCycleAudio, entry => entry.Key == key).AudioClip is { Length: > 0 } clips)
            AudioSource.PlayOnce(clips[_AudioClipPlayIndex++ % clips.Length]);
    }

    public void StopCycleCustomizedAudio(string key)
    {
        if (Array.Exists(_CustomizedCycleAudio, entry => entry.Key == key))
            AudioSource.Stop();
    }
}
