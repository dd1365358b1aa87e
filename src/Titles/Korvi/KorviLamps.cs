/*
 * Flies a light from each landed symbol of a listed rank to a lamp, and flashes the lamps of a row
 * once three are lit. Play takes a cell once, Shoot starts its light, and at the end of that
 * _OnStartLightEfftect gives the rank and column that Play of the light player takes.
 * _CheckHintEffectNum sets HintRankNum and each light that stops lowers it, so the count has to be
 * taken before the first one stops; CheckHintEffectStop waits for it to run out. ClearData on both
 * players readies them for another round.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Which symbol sends a light to the runway, and how.</summary>
public sealed class Korvi_HintSpecialEffectIdentify
{
    public required SlotModule_SymbolRank Rank { get; init; }

    public required string HintEffectName { get; init; }

    /// <summary>Such symbols so far in this spin.</summary>
    public int CurrentHintNum { get; set; }

    public required SceneObject EffectRoot { get; init; }
}

/// <summary>Sends a light from each scatter that lands to the lamps of its row, once for every cell.</summary>
public sealed class Korvi_HintSpecialEffectPlayer : Component
{
    /// <summary>With a symbol, and its column.</summary>
    public sealed class KorviRankIntEvent : SceneEvent<SlotModule_SymbolRank, int>;

    /// <summary>What is known of a light on its way.</summary>
    /// <param name="AnimationWinCount">How far it has to fly.</param>
    public readonly record struct EffectData(
        int ColumnIndex,
        int RowIndex,
        int AnimationWinCount,
        SlotModule_Symbol Symbol,
        SceneObject EffectRoot
    );

    /// <summary>
    /// Both carry the index of a cell: _OnStart when it is played for the first time, even if no
    /// symbol there matches, _OnPass when it has been played already.
    /// </summary>
    public readonly IntEvent _OnStart = new(),
        _OnPass = new();

    /// <summary>Silent: when all lights have arrived, <see cref="_CheckHintEffectStopAfter"/> tells so.</summary>
    public readonly IntEvent _OnStop = new();

    /// <summary>A light has arrived.</summary>
    public readonly KorviRankIntEvent _OnStartLightEfftect = new();

    public readonly SceneEvent _CheckHintEffectStopAfter = new(),
        _OnShooting = new();

    readonly HashSet<int> ReelOrderIndexHashset = [];
    readonly CellEffects _lights = new();

    public required Korvi_HintSpecialEffectIdentify[] HintSpecialEffectIdentify { get; init; }

    /// <summary>Lights that are still expected.</summary>
    public int HintRankNum { get; private set; }

    public void Play(int reelOrderIndex)
    {
        if (ReelOrderIndexHashset.Add(reelOrderIndex))
            PlayCell(reelOrderIndex);
        else
            _OnPass.Raise(reelOrderIndex);
    }

    public void _CheckHintEffectNum()
    {
        if (RandEngineProxy.Instance.GameSlotType is not (SlotType.MainGame or SlotType.FreeGame))
            return;
        // Needs a shown response. A cell counts once here, while PlayCell shoots for every entry
        // that matches, so a rank belongs in one entry only.
        HintRankNum = GameProxy.Instance.ShownResponse!.WindowSymbolAndAttachementRanks.Count(cell =>
            Array.Exists(HintSpecialEffectIdentify, entry => entry.Rank == cell.Rank)
        );
    }

    public void CheckHintEffectStop() => Run(WaitForAll());

    /// <summary>Lights that are still on their way belong to a spin that is over, and light no lamp for the next one.</summary>
    public void ClearData()
    {
        _lights.DespawnAll();
        ReelOrderIndexHashset.Clear();
        foreach (var entry in HintSpecialEffectIdentify)
            entry.CurrentHintNum = 0;
    }

    void PlayCell(int reelOrderIndex)
    {
        _OnStart.Raise(reelOrderIndex);
        var machine = SlotsMachine.Instance;
        var reel = machine.ReelsInOrder[reelOrderIndex];
        foreach (var entry in HintSpecialEffectIdentify)
        foreach (var symbol in reel.GetWindowSymbols())
            if (entry.Rank == symbol.Rank)
                Shoot(entry, EffectDataCreate(entry, reelOrderIndex, symbol));
    }

    public static EffectData EffectDataCreate(Korvi_HintSpecialEffectIdentify Identify, int reelOrderIndex, SlotModule_Symbol symbol)
    {
        var machine = SlotsMachine.Instance;
        var reel = machine.ReelsInOrder[reelOrderIndex];
        // Places run through one column after the other: with 3 rows, place 7 is row 1, and its
        // light gets a distance of 3.
        var row = reel.Place % machine.SlotModule_WindowRowCount;
        return new(machine.ColumnOf(reel), row, row + 2, symbol, Identify.EffectRoot);
    }

    void Shoot(Korvi_HintSpecialEffectIdentify entry, EffectData data)
    {
        // The rank is read now, as the symbol can take another one before the light arrives.
        var (effect, rank) = (
            (AnimationEffect)EffectPool.Instance.GetEffect(entry.HintEffectName, data.Symbol.Owner, data.EffectRoot),
            data.Symbol.Rank
        );
        // Distance and handlers are set before Play, so that even a light that ends at once is
        // counted off.
        effect.Animator.Set("WinCount", data.AnimationWinCount);
        effect.OnAnimationEnd.Add(() => _OnStartLightEfftect.Raise(rank, data.ColumnIndex));
        effect.OnStop.Add(() => HintRankNum--);
        _lights.Play(effect);
        _OnShooting.Raise();
        entry.CurrentHintNum++;
    }

    IEnumerator<Wait> WaitForAll()
    {
        // Zero or less, so nothing is waited for when no light is expected.
        yield return Wait.Until(() => HintRankNum <= 0);
        ClearData();
        _CheckHintEffectStopAfter.Raise();
    }
}

/// <summary>A row of lamps, one for each column.</summary>
/// <param name="RootGameObject">Has the lamps below it.</param>
public sealed record LightRootData(SlotModule_SymbolRank EffectRank, SceneObject RootGameObject)
{
    /// <summary>
    /// Gathered once, at construction, so the lamps must already hang below the root. The place in
    /// the list is the column.
    /// </summary>
    public StateMachine[] LightList { get; } = [.. RootGameObject.FindAll<StateMachine>(hiddenToo: true)];

    /// <summary>
    /// Made when first asked for and dropped by Clear, so an array held from before no longer
    /// follows the row.
    /// </summary>
    public bool[] LightingBoolList => _isLit ??= new bool[LightList.Length];

    bool[]? _isLit;

    public int LightingCount { get; private set; }

    public void Light(int column)
    {
        // A column counts once; LightingCount thus equals the number of true entries.
        if (LightingBoolList[column])
            return;
        (LightingBoolList[column], LightingCount) = (true, LightingCount + 1);
    }

    public void Clear() => (_isLit, LightingCount) = (null, 0);
}

/// <summary>The lamps above and below the reels. From the third on, all that are lit in a row flash together.</summary>
public sealed class Korvi_HintSpecialEffectLightPlayer : Component
{
    const string Start = "Start",
        Into = "Into",
        Stay = "Stay";

    /// <summary>So many are worth flashing.</summary>
    const int Enough = 3;

    /// <summary>
    /// Each trigger leads to the state of the same name. The clips fade the child called Light, so
    /// Row has to use that name: Stay keeps it unseen, Start brings it up, and Into swings it
    /// between 1 and 0.55 until another trigger comes.
    /// </summary>
    static readonly Controller Lamp = new Controller()
        .State(Stay, new Clip(1, loops: true).Move("Light", Motions.Fade(0, 0)))
        .State(Start, new Clip(0.45f).Move(Motions.Pop(0.5f)).Move("Light", Motions.Fade(0, 1), 0, 0.15f))
        .State(Into, new Clip(0.5f, loops: true).Move(Motions.Pulse(0.35f)).Move("Light", Motions.Fade(1, 0.55f)))
        .On(Start, to: Start)
        .On(Into, to: Into)
        .On(Stay, to: Stay);

    /// <summary>A lamp is lit: with how many of its row are.</summary>
    public readonly IntEvent _OnLighting = new();

    public required LightRootData TopLightRoot { get; init; }

    public required LightRootData BottomLightRoot { get; init; }

    /// <param name="top">The symbol for which the lamps above the reels are lit.</param>
    public static Korvi_HintSpecialEffectLightPlayer Build(SlotParts parts, SlotModule_SymbolRank top, SlotModule_SymbolRank bottom)
    {
        var frame = parts.Window.Owner;
        var lamps = frame.Child("Runway").Fill();
        lamps.Add(new Group { Layer = SlotWindow.LargeLayer });
        // Row runs before LightRootData is made, so the lamps are there when it gathers them.
        return lamps.Add(
            new Korvi_HintSpecialEffectLightPlayer { TopLightRoot = new(top, Row(1)), BottomLightRoot = new(bottom, Row(-1)) }
        );

        SceneObject Row(int side)
        {
            var row = lamps.Child("Row").At(0, side * (frame.Size.Y / 2 - 10));
            for (var column = 0; column < parts.Sheet.Reels; column++)
            {
                // Centred around 0: of five reels, column 0 lies two steps to the left and column
                // 2 in the middle.
                var lamp = row.Child("Lamp").At((column - (parts.Sheet.Reels - 1) / 2f) * (SlotTheme.Cell.X + 4), 0, 34, 34);
                lamp.Draw(Bulb(false));
                lamp.Child("Light").At(0, 0, 34, 34).Draw(Bulb(true));
                lamp.Add(new StateMachine { Controller = Lamp });
            }

            return row;
        }
    }

    public void Play(SlotModule_SymbolRank Rank, int ColumnIndex)
    {
        var row = Array.Find([TopLightRoot, BottomLightRoot], row => row.EffectRank == Rank);
        if (row is null)
            return;
        // Asks whether three are lit once this lamp is added, and so comes before the count
        // changes. With two lit, a new column gives true; one of those two again gives false, and
        // it just plays Start anew.
        var isEnough = row.LightingCount >= Enough || (row.LightingCount == Enough - 1 && !row.LightingBoolList[ColumnIndex]);
        // Only on reaching three: the two that are lit so far join in. From the fourth on, the
        // others flash already.
        if (isEnough && row.LightingCount < Enough)
            for (var column = 0; column < row.LightList.Length; column++)
                if (row.LightingBoolList[column])
                    LightTriggerSetting(row, column, Into);
        LightTriggerSetting(row, ColumnIndex, isEnough ? Into : Start);
        // Raised after the lamp is counted; a column that was lit already brings the same number
        // again.
        _OnLighting.Raise(row.LightingCount);
    }

    public void LightTriggerSetting(LightRootData rootData, int ColumnIndex, string trigger)
    {
        rootData.LightList[ColumnIndex].Trigger(trigger);
        rootData.Light(ColumnIndex);
    }

    /// <summary>The runway is dark again.</summary>
    public void ClearData()
    {
        foreach (var row in (ReadOnlySpan<LightRootData>)[TopLightRoot, BottomLightRoot])
        {
            if (row.LightingCount == 0)
                continue;
            row.Clear();
            row.LightList.TriggerAll(Stay);
        }
    }

    /// <summary>
    /// The glow of the lit bulb begins 6 outside the square of 34, hence the Margin. The dark bulb
    /// has a rim of radius 16, which stays visible around the lit ball of 12.
    /// </summary>
    static Sprite Bulb(bool isLit) => Look.Get($"Korvi lamp {isLit}", () => new Sprite(34, 34, canvas =>
            {
                if (isLit)
                {
                    canvas.Glow(SKRect.Create(-6, -6, 46, 46), 23, KorviSymbols.Amber.WithAlpha(220), 11);
                    canvas.Ball(17, 17, 12, Palette.Of(0xFFD060));
                    canvas.Ball(17, 17, 6, SKColors.White);
                    return;
                }

                canvas.Ball(17, 17, 16, KorviSymbols.Metal[1]);
                canvas.Ball(17, 17, 12, Palette.Of(0x5A4A32));
                canvas.Ball(13, 12, 3, SKColors.White.WithAlpha(150));
            }) { Margin = 24 });
}
