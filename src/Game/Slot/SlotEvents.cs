/*
 * Closes the generic SceneEvent over one payload type after another; the classes add no members,
 * so raising and listening come wholly from the base.
 */
namespace SlotModule;

public class SlotModule_SlotsResponseEvent : SceneEvent<SlotModule_SlotsResponse>;

public class IntSlotsResponseEvent : SceneEvent<int, SlotModule_SlotsResponse>;

public class SlotModule_BonusResponseEvent : SceneEvent<SlotModule_BonusResponse>;

public class SlotModule_SymbolAndAttachementRanksEvent : SceneEvent<SlotModule_SymbolAndAttachementRank[]>;

/// <summary>
/// CountLinesIntoWindow puts another array into the response, so a listener that has kept an
/// earlier one still sees the old prizes.
/// </summary>
public class SlotModule_LinePayResultsEvent : SceneEvent<SlotModule_LinePayResult[]>;

public class SlotModule_FeatureGameResultsEvent : SceneEvent<SlotModule_FeatureGameResult[]>;

public class SlotModule_SymbolRankEvent : SceneEvent<SlotModule_SymbolRank>;

public class SlotModule_SymbolRankArrayEvent : SceneEvent<SlotModule_SymbolRank[]>;

public class ReelRankEvent : SceneEvent<SlotModule_ReelRank[]>;

public class ScriptDataSTEvent : SceneEvent<SCRIPT_DATA_ST[]>;

public class PrizeDataEvent : SceneEvent<PRIZE_DATA_ST>;
