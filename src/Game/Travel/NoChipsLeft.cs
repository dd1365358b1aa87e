using Zelk.Sheets;

/// <summary>
/// Nobody who can't pay the lowest bet is left without a way to go on: the lobby has free chips, and halls in which fewer will do.
/// </summary>
public static class NoChipsLeft
{
    const string Lobby = "/lobby";

    sealed class Way
    {
        public bool IsForChips;
    }

    /// <summary>The player goes to the lobby since his chips are used up. Before he is there, a few have been found for him.</summary>
    public static bool LeadsToLobby
    {
        get => PlayerMemory.Of<Way>().IsForChips;
        set => PlayerMemory.Of<Way>().IsForChips = value;
    }

    public static void Tell() =>
        WindowManager.Instance.Confirm(
            Wording.Of(PlayerProxy.Instance.PlayerScoreCredit < Games.LowestBet ? "slot.broke" : "slot.tooFew"),
            Wording.Of("slot.toLobby"),
            static () =>
            {
                LeadsToLobby = PlayerProxy.Instance.PlayerScoreCredit < Games.LowestBet;
                if (Singles.Find<IWayOut>()?.LeaveFor(Lobby, isSure: true) is not true)
                    CallerProxy.Instance.Analysis(Lobby);
            }
        );
}
