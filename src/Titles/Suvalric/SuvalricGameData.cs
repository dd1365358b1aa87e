namespace SlotModule;

/// <summary>The colour in which the order of the stops is shown; it tells what there is to win.</summary>
public enum SuvalricATType
{
    none,
    yellow,
    rainbow,
    blue,
}

/// <summary>How the player has kept to it: in order so far, a later stop was wrong, or the first one.</summary>
public enum SuvalricATOrderType
{
    Absolutely,
    Slight,
    CompletelyWrong,
}

public readonly record struct SuvalricDragonInfo(int key, SceneEvent invoke);

/// <summary>What leads from one kind of game to another, in several parts, by number.</summary>
public sealed record SuvalricGameTypeEvent(PachiSlotGameType currentType, PachiSlotGameType nextType, params SuvalricDragonInfo[] invoke);

/// <summary>What a game's script tells of the cabinet.</summary>
public sealed class SuvalricGameData
{
    public int curBet,
        curScreen,
        curState,
        nextBet,
        nextScreen,
        nextState;

    /// <summary>Games of the big bonus that are left, and those that have just been added to them.</summary>
    public int totalBigBonusTimes,
        bbAddTimes;

    /// <summary>Games of the regular bonus that are gone, and all of them.</summary>
    public int totalRegBonusTimes,
        totalRegBonusRounds;

    public int bigBonusTimes,
        bonusInterval;

    /// <summary>The next game costs nothing.</summary>
    public int respinTimes;

    public int buttonHintType;

    /// <summary>The lamps keep still, since there is more to come than they could say.</summary>
    public int keepFlag;

    public double bonusTotalWin;

    /// <summary>For each reel, when it is to be stopped, counted from 1.</summary>
    public int[] buttonHintOrder = [];

    /// <summary>What is not told stays as it was.</summary>
    public void Take(Dictionary<string, object?> sp)
    {
        sp.Take("respin_times", ref respinTimes);
        sp.Take("cur_bet", ref curBet);
        sp.Take("cur_screen", ref curScreen);
        sp.Take("cur_state", ref curState);
        sp.Take("next_bet", ref nextBet);
        sp.Take("next_screen", ref nextScreen);
        sp.Take("next_state", ref nextState);
        sp.Take("bb_add_times", ref bbAddTimes);
        sp.Take("total_big_bonus_times", ref totalBigBonusTimes);
        sp.Take("total_reg_bonus_rounds", ref totalRegBonusRounds);
        sp.Take("total_reg_bonus_times", ref totalRegBonusTimes);
        sp.Take("big_bonus_times", ref bigBonusTimes);
        sp.Take("bonus_interval", ref bonusInterval);
        sp.Take("button_hint_type", ref buttonHintType);
        sp.Take("bonus_total_win", ref bonusTotalWin);
        sp.Take("keep_flag", ref keepFlag);
        if (sp.ContainsKey("button_hint_order"))
            buttonHintOrder = sp.List<int>("button_hint_order");
    }
}
