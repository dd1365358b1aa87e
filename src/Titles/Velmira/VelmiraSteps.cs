/*
 * Fits the shared hold-and-spin game to this title. The work is in Velmira_BetLevelData: on
 * creation it looks up the bill of the player's hall and puts it among the loading pictures and
 * the pay table's pages. A few of the other classes override a member or two to supply the title's
 * own records or values; the rest take their behaviour unchanged from their bases.
 */
namespace SlotModule;

public sealed class Velmira_BetLevelData : HoldSpinData
{
    /// <summary>A hall's bill.</summary>
    public readonly record struct VelmiraPayTable(int roomID, Sprite roomPayTable);

    /// <summary>
    /// Matched by roomID and not by position, so the order matters only if two entries share a
    /// number: the first one wins.
    /// </summary>
    public VelmiraPayTable[] velmiraPayTable { get; set; } = [];

    /// <summary>Its place among the pay table's pages, and among the pictures on the way to free games.</summary>
    public int changeSpriteIndex { get; set; }

    /// <summary>Before anything is seen of the scene.</summary>
    protected override void Created()
    {
        base.Created();
        SetPayTable();
    }

    /// <summary>Here the bet is only what <see cref="HoldSpinData.Initialized"/> tells.</summary>
    protected override void ReadBet() { }

    /// <summary>Each hall has a bill of its own, on the pay table's first page and on the way to free games.</summary>
    public void SetPayTable()
    {
        // Read at the time of the call, so a later change of hall shows only after SetPayTable
        // runs again.
        var room = PlayerProxy.Instance.BetLevel;
        // VelmiraPayTable is a struct, so a hall that is not found gives a default value whose
        // picture is null, and the method ends without changing a picture.
        if (Array.Find(velmiraPayTable, hall => hall.roomID == room).roomPayTable is not { } bill)
            return;
        // A missing or empty list skips only this step; the pay table below still gets its bill.
        // The loading pictures take the bill drawn on a card, the table takes it as it is.
        if (ShortCuter.Instance._SpriteParameter.FreeGameLoadingInfoPic is { Count: > 0 } loading)
            loading.Replace(0, changeSpriteIndex, VelmiraBill.CardOf(room, bill));
        // Takes the first table found. Without one the method ends here, with the loading picture
        // already replaced.
        if (World.Scenes.FindAll<PayTableUIControl>() is not [var table, ..])
            return;
        table.SpriteParameter.Table.Replace(0, changeSpriteIndex, bill);
        // Must follow the replacement, so that the new bill is in place when the table shows its
        // picture.
        table.ShowImage();
    }
}

public sealed class Velmira_ReelExtraParameter : HoldSpinStrips;

public sealed class Velmira_SymbolRankOtherSetting : HoldSpinValue;

public sealed class Velmira_BonusGameSlotsMachine : HoldSpinReels
{
    protected override bool StartsAnywhere => false;

    /// <summary>
    /// Answers with the title's own record, which callers receive as the base type.
    /// </summary>
    public override MagnificationInfo Remembered(int reel, List<int> worths) => new VelmiraMagnificationInfo(reel, worths);
}

public sealed record VelmiraMagnificationInfo(int reelOrderIndex, List<int> MagnificationList)
    : MagnificationInfo(reelOrderIndex, MagnificationList);

public sealed class Velmira_BonusGameReelsSet : HoldSpinReelsSet;

public sealed class Velmira_BonusGameSelectItem : HoldSpinSelectItem;

public sealed class Velmira_ReelStartSpinTrunSymbol : HoldSpinBackSymbols;

public sealed record Velmira_Customize(int SubBetLevel, int BetLine) : CustomizedLines(SubBetLevel, BetLine);

public sealed class Velmira_RandEngineCustomize : HoldSpinCustomize;

public sealed class Velmira_BonusGameWindowSymbolResult : WindowSymbolResult;

public sealed class Velmira_BonusGameIntoPlayer : HoldSpinEntry;

public sealed class Velmira_BonusFadeinPlayer : HoldSpinFadein;

public sealed class Velmira_BonusGameParameterChange : HoldSpinLooks;

public sealed class Velmira_BonusGamePlayer : HoldSpinPlayer
{
    /// <summary>
    /// Read afresh at each access, so a change of Added_Times counts from the next reading on.
    /// </summary>
    protected override int Added => HoldSpinData.Instance.Added_Times;
}

public sealed class Velmira_BonusGameSpinPlayer : HoldSpinTurn;

public sealed class Velmira_BonusGameSpinStopPlayer : HoldSpinStop;

public sealed class Velmira_BonusGameSpinAfterCheck : HoldSpinAfterCheck;

public sealed class Velmira_BonusGamePayResultPlayer : HoldSpinPay;

public sealed class Velmira_JackpotPlayer : HoldSpinJackpots;

public sealed class Velmira_JpItemInfomation : HoldSpinJackpot;

public sealed class Velmira_JpItemHintPlayer : HoldSpinHints;

public sealed class Velmira_LinePayResultsPlayer : HoldSpinLines;

public sealed class Velmira_AudioPlayer : HoldSpinMusic
{
    /// <summary>
    /// Leaves MaxVolume at its default of 1.
    /// </summary>
    public override CustomizedAudio Of(string key, AudioSource source) => new VelmiraCustomizedAudio(key, source);
}

public sealed class Velmira_ListenReelAudioPlayer : HoldSpinTension;

public sealed class Velmira_GordanDragonPlayer : HoldSpinHerald;
