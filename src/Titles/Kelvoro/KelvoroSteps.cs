/*
 * Fits the shared hold-and-spin feature to this game. Most classes only give a base class a type
 * of this game and inherit all they do; a few override a factory method so that the base works
 * with this game's own objects. Real logic sits in the hint player, which keeps the last landed
 * coin of each rank and splits the worth of one special rank into two parts. It reads prizes and
 * rolls from the shared HoldSpinData.Instance.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>What a cell holds: a red burst, one of the five jackpots, a green burst, or the fuse.</summary>
public enum KelvoroRollType
{
    /// <summary>
    /// The five jackpots count on from here, so gameJpRoll_1 is Chips + 5. ShotBy compares these
    /// numbers with the rolls in the data: a name put in between would shift those after it.
    /// </summary>
    NormalRoll = CoinSheet.Chips,
    islandJpRoll_0,
    islandJpRoll_1,
    islandJpRoll_2,
    gameJpRoll_0,
    gameJpRoll_1,
    EmeraldRoll = KelvoroSheet.EmeraldRoll,
    FireRoll = KelvoroSheet.FireRoll,
}

public sealed class Kelvoro_BetLevelData : HoldSpinData;

public sealed class Kelvoro_ReelExtraParameter : HoldSpinStrips;

public sealed class Kelvoro_SymbolRankOtherSetting : HoldSpinValue;

public sealed class Kelvoro_BonusGameSlotsMachine : HoldSpinReels
{
    /// <summary>
    /// The base asks here for the record it keeps of a reel; the values pass through unchanged,
    /// only the type is this game's.
    /// </summary>
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new KelvoroMagnificationInfo(reel, worths);
}

public sealed record KelvoroMagnificationInfo(int reelOrderIndex, List<int> MagnificationList)
    : MagnificationInfo(reelOrderIndex, MagnificationList);

public sealed class Kelvoro_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Kelvoro_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Kelvoro_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed class Kelvoro_RandEngineCustomize : HoldSpinCustomize;

public sealed class Kelvoro_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Kelvoro_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Kelvoro_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Kelvoro_BonusGameParameterChange : HoldSpinLooks;

public sealed class Kelvoro_BonusGamePlayer : HoldSpinPlayer;

public sealed class Kelvoro_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Kelvoro_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Kelvoro_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Kelvoro_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Kelvoro_JackpotPlayer : HoldSpinJackpots
{
    /// <summary>
    /// The jackpot row is borrowed: a change to Orbisel_Jackpot shows here too.
    /// </summary>
    protected override Velmira_Jackpot Row() => new Orbisel_Jackpot();
}

public sealed class Kelvoro_JpItemInfomation : HoldSpinJackpot;

/// <summary>Remembers of each kind of symbol where the last one has landed, and with which light.</summary>
public sealed class Kelvoro_JpItemHintPlayer : HoldSpinHints
{
    /// <param name="HintRollIndex">The cell, row by row.</param>
    public sealed record HintData(int HintRollIndex, SceneObject RollObject);

    /// <summary>A symbol that is heard in its own way when it lands.</summary>
    public readonly record struct ScatterSpecialHint(SlotModule_SymbolRank Rank, AudioClip Clip);

    public ScatterSpecialHint[] _SpecialHintAudioData { get; set; } = [];

    /// <summary>
    /// Holds one entry for each rank, and a later landing overwrites the earlier one.
    /// </summary>
    Dictionary<SlotModule_SymbolRank, HintData> Dix_HintEffectSymbolRank { get; } = [];

    /// <summary>Its worth is shown in two parts.</summary>
    public SlotModule_SymbolRank DiffSymbolRank;

    /// <summary>Silent: each coin is cheered for as it lands.</summary>
    public readonly SceneEvent _OnBonusScatterHint = new();

    public bool CheckHasEffectInHint(SlotModule_SymbolRank rank) => Dix_HintEffectSymbolRank.ContainsKey(rank);

    /// <summary>Ask <see cref="CheckHasEffectInHint"/> first.</summary>
    public HintData GetEffectInHint(SlotModule_SymbolRank rank) => Dix_HintEffectSymbolRank[rank];

    public void ClearHintDixData() => Dix_HintEffectSymbolRank.Clear();

    public override void ResetData()
    {
        // Without the clearing, coins of an earlier round would still be found as hints.
        base.ResetData();
        ClearHintDixData();
    }

    /// <summary>
    /// The first entry with this rank wins. If none fits, Find gives an empty struct whose Clip is
    /// null, and the base chooses the sound.
    /// </summary>
    protected override AudioClip? SoundOf(SlotModule_SymbolRank rank, int roll) =>
        Array.Find(_SpecialHintAudioData, hint => hint.Rank == rank).Clip ?? base.SoundOf(rank, roll);

    /// <summary>What a cell pays for all others of a kind: twice their worth.</summary>
    /// <param name="cell">The server's.</param>
    public static double ShotBy(int cell, KelvoroRollType kind)
    {
        var data = HoldSpinData.Instance;
        // The asking cell is left out, whatever its kind. If cells of the kind are worth 5, 3 and
        // 4 and the one with 3 asks, the result is 2 × (5 + 4) = 18; with no others it is 0. Prize
        // and Roll are read by the same index.
        return 2 * data.Prize.Where((_, other) => other != cell && data.Roll[other] == (int)kind).Sum();
    }

    protected override double Hinted(SlotModule_Symbol symbol, int cell, HoldSpinCoin coin, bool isBack)
    {
        var (place, prize) = (HoldSpinData.Instance.SymbolOrderVerticalToHorizontal(cell), base.Hinted(symbol, cell, coin, isBack));
        // Stored for each rank before the special case is looked at, so ordinary coins are
        // remembered too.
        Dix_HintEffectSymbolRank[symbol.Rank] = new(place, coin.Owner);
        if (symbol.Rank != DiffSymbolRank)
            return prize;
        // The whole worth goes to the coin before the shots are taken off; a coin of another type
        // is passed over.
        if (!isBack)
            (coin as Kelvoro_JpHintImageSet)?.SaveOriginSource(prize);
        // Only the coin's own part is returned: of a prize of 30, with other green cells worth 10
        // together, 30 - 20 = 10 remains. On the back the red-hot FireRoll cells are counted
        // instead of the green.
        return prize - ShotBy(place, isBack ? KelvoroRollType.FireRoll : KelvoroRollType.EmeraldRoll);
    }
}

public sealed class Kelvoro_LinePayResultsPlayer : HoldSpinLines;

public sealed class Kelvoro_AudioPlayer : HoldSpinMusic
{
    public override CustomizedAudio Of(string key, AudioSource source) => new KelvoroCustomizedAudio(key, source);
}

public sealed class Kelvoro_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Kelvoro_GordanDragonPlayer : HoldSpinHerald;
