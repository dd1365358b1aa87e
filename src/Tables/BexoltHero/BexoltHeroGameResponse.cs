namespace BetGameModule;

/// <summary>The lamps of a play, and what they pay. Lists have one entry for each lit lamp, first the one where the light stops.</summary>
public sealed class BexoltHero_MainData
{
    public int[] pays_table = [],
        circle_hit_order = [],
        circle_hit_pos = [],
        obj_color = [],
        obj_type = [],
        prize_pays = [],
        prize_type = [];
    public int circle_hit_count,
        special_type,
        total_bet;
    public BET_PRIZE_STRUCT_DATA main_prize_data;
}

/// <summary>The bets beside the game.</summary>
public sealed class BexoltHero_BaccaratData
{
    public int[] pays_table = [];

    /// <summary>What the reels in the middle show.</summary>
    public int special_type;

    public int total_bet;
    public BET_PRIZE_STRUCT_DATA baccarat_prize_data;
}

/// <summary>What a play has brought, as its show takes it. Lamps are counted from 1.</summary>
public sealed class BexoltHeroGameResponse
{
    public int _SpecialType,
        _OuterWinPos,
        _OuterWinPays,
        _OuterWinObj,
        _OuterWinObjColor,
        _InnerWinObjIndex;

    /// <summary>The lamps that follow the first.</summary>
    public int[] _OuterWildWinPos = [],
        _OuterWildWinColor = [],
        _OuterWildWinObj = [];

    /// <summary>By place: those of the game, then those beside it.</summary>
    public int[] _BetHitFlag = [];

    public double[] _BetWinCondition = [];
    public double _TotalWin;
}

public sealed class BexoltHeroGameResponseEvent : SceneEvent<BexoltHeroGameResponse>;
