using Zelk.Sheets;

/// <summary>Where the player is, and whether a round is under way.</summary>
public static class SceneCheck
{
    const string Betting = "bet";

    sealed class Mark
    {
        public bool IsSpinning;
    }

    public static bool isSlotSpinningState
    {
        get => PlayerMemory.Of<Mark>().IsSpinning;
        set => PlayerMemory.Of<Mark>().IsSpinning = value;
    }

    /// <summary>Whether the player sits at a machine of that type; with -1, whether the scene is a game's.</summary>
    public static bool CheckInGameType(int type)
    {
        var scene = World.Current.Scenes.ActiveName;
        if (type == -1)
            return scene is not ("Lobby" or "LuckyWheel" or "Boot" or "ExitRoom") && !scene.Contains("MachineHall");
        if (!PlayerProxy.IsExist() || PlayerProxy.Instance._PlayerMachineInfo is not { GameId.Length: > 0 } seat || seat.GameType != type)
            return false;
        return type switch
        {
            0 or 1 or 4 => seat.Number > 0,
            2 => seat.TableId.Length > 0,
            _ => false,
        };
    }

    /// <summary>The player sits where bets are placed on a table, and it plays them out.</summary>
    public static bool CheckIsBetSpinningState() =>
        (CheckInGameType(0) || CheckInGameType(1)) && Singles.Find<IRoom>() is { Status: not Betting };

    /// <summary>The table takes bets.</summary>
    public static bool CheckInBetState() => Singles.Find<IRoom>() is { Status: Betting };

    /// <summary>What a round has won is shown at its end, together with what the player had before it.</summary>
    public static bool IsRoundShown =>
        CheckIsSlotSpinningState(false)
        || Singles.Find<IRoom>() is { IsEntered: true, Status: "settle" or "show" or "jp" or "celebrate" or "compare" or "prize" };

    /// <summary>Whoever wants to leave the scene waits for the end of a spin, of automatic ones, and of free or bonus games.</summary>
    public static bool IsPlayUnderWay =>
        Singles.Find<IGameInPlay>() is not { IsOverdue: true }
        && (CheckIsSlotSpinningState(true) || Singles.Find<IGameInPlay>() is { IsInMainGame: false });

    /// <summary>The key of what he is told. Automatic plays may have no end, and each free game is followed by the next.</summary>
    public static string WhatComesFirst =>
        Singles.Find<IAutoPlay>() is { isInAutoSpinState: true } ? OfRound("slot.stopFirst")
        : Singles.Find<IGameInPlay>() is { IsInMainGame: false } ? "slot.gamesFirst"
        : OfRound("slot.finishFirst");

    /// <summary>The key of a text that speaks of spins, or of its like for a game without reels.</summary>
    public static string OfRound(string key) =>
        PlayerProxy.IsExist() && Games.Find(PlayerProxy.Instance._PlayerMachineInfo.GameId) is not (null or SlotSheet)
            ? $"{key}.table"
            : key;

    public static bool CheckIsSlotSpinningState(bool checkAutoSpin) =>
        CheckInGameType(0)
        && (
            Singles.Find<IGameInPlay>() is { HasUnresolvedSpin: true }
            || isSlotSpinningState
            || (checkAutoSpin && Singles.Find<IAutoPlay>() is { isInAutoSpinState: true })
        );
}
