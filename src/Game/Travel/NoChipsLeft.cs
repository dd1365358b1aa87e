using Zelk.Sheets;

/// <summary>
/// Nobody who can't pay the lowest bet is left without a way to go on: the lobby has free chips, and halls in which fewer will do.
/// </summary>
public static class NoChipsLeft
{
    const string Lobby = "/lobby";

    public static void Tell() =>
        WindowManager.Instance.Confirm(
            Wording.Of(PlayerProxy.Instance.PlayerScoreCredit < Games.LowestBet ? "slot.broke" : "slot.tooFew"),
            Wording.Of("slot.toLobby"),
            static () =>
            {
                if (Singles.Find<IWayOut>()?.LeaveFor(Lobby, isSure: true) is not true)
                    CallerProxy.Instance.Analysis(Lobby);
            }
        );
}
