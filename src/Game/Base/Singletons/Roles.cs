/// <summary>The game that the player sits at.</summary>
public interface IGameInPlay
{
    string GameId { get; }

    /// <summary>A spin was asked for, and its show has not ended.</summary>
    bool HasUnresolvedSpin { get; }

    /// <summary>That should have been long ago.</summary>
    bool IsOverdue { get; }

    /// <summary>No free or bonus game is under way.</summary>
    bool IsInMainGame { get; }
}

/// <summary>Plays rounds by itself.</summary>
public interface IAutoPlay
{
    bool isInAutoSpinState { get; }

    /// <summary>What it was set to stop at, for a report.</summary>
    IEnumerable<(string Name, object Value)> StopSettings();
}

/// <summary>Knows the ways through the game.</summary>
public interface IGuide
{
    /// <summary>Goes where the path says.</summary>
    void Analysis(string? path);
}

/// <summary>The door of the game that the player sits at.</summary>
public interface IWayOut
{
    /// <summary>The player has given up his seat himself, and is on his way.</summary>
    bool HasLeft { get; }

    /// <summary>Gives up the seat as at the door, and then goes where the path says. False once it is given up.</summary>
    /// <param name="isSure">He has just said that he wants to go. He is asked again only if he can keep his seat, or should know something.</param>
    bool LeaveFor(string path, bool isSure = false);
}

/// <summary>An account elsewhere, with which the player has signed in.</summary>
public interface IForeignAccount
{
    void LogOut();
}

/// <summary>Takes the player through a purchase.</summary>
public interface IPurchases
{
    /// <summary>Something is being bought, or its money is on the way. No round should begin by itself meanwhile.</summary>
    bool IsOpen { get; }

    /// <param name="packListId">The pack's id; empty for anything else.</param>
    void StartBuyInit(string productId, string packListId);
}

/// <summary>The room that the player plays in.</summary>
public interface IRoomChoice
{
    int BetLevel { get; }
}

/// <summary>The table that the player sits at.</summary>
public interface IRoom
{
    /// <summary>The step of its round, as the server calls it.</summary>
    string Status { get; }

    bool IsEntered { get; }
}

/// <summary>The card that pays for one spin in the player's place.</summary>
public interface ICard
{
    bool IsUsed { get; }

    string IsUsedGroupId { get; }

    /// <summary>Its spin is over, or there was none.</summary>
    void UsedCard();
}

/// <summary>The player's vouchers, which pay until they are used up.</summary>
public interface IVouchers
{
    /// <summary>The one that pays at present, as plays name it.</summary>
    Dictionary<string, object?>? Payer { get; }

    /// <summary>Takes over what a play tells of them.</summary>
    void Take(Dictionary<string, object?>[] list);

    /// <summary>Puts away the one that is used up.</summary>
    void CheckCurFreeSpinUseCount();
}

/// <summary>Knows whether it is heart time somewhere.</summary>
public interface IHeartTime
{
    bool IsHeartTime(string gameId, int room);

    /// <summary>A spin has brought some of its diamonds.</summary>
    void DiamondsWon();
}

/// <summary>What goes on beside the game.</summary>
public interface IActivities
{
    /// <summary>The button of one of them; null where it has none.</summary>
    SceneObject? GetItemButtonPosition(string eventId, string eventType);

    /// <summary>One of them has new scores: the best, and the player's.</summary>
    void SetSpinActivityData(string eventId, IReadOnlyList<double> scores);
}

/// <summary>The ring of prizes in the lobby.</summary>
public interface IPrizeRing
{
    void OpenPanel();
}

/// <summary>The finger that leads newcomers. It keeps in mind what they have done so far.</summary>
public interface IGuideFinger
{
    /// <summary>The player has left a picture at a machine since he was last in the lobby.</summary>
    bool IsGreetings { get; set; }

    /// <summary>What he bought may bring more on the days that follow.</summary>
    bool NeedToCallPackCheck { get; set; }

    /// <summary>The game was started since that was last asked.</summary>
    bool GoFromBoot { get; set; }

    /// <summary>It has begun in this scene. Newcomers are led another way.</summary>
    bool IsInitialDone { get; }

    /// <summary>His account was linked to another, or to his phone.</summary>
    void CheckFBTelPanel();
}
