namespace BetGameModule;

/// <summary>Asks what has been drawn at the player's own table, for a paper that tells it.</summary>
static class TableHistoryCall
{
    /// <summary>Without an answer the paper keeps what it says.</summary>
    public static void Ask(RpcRequester requester, Action<Dictionary<string, object?>> take) =>
        requester.Request(
            TableCommand.PathOf("getTableHistory"),
            "POST",
            [],
            new() { ["type"] = PlayerProxy.Instance.Type },
            reply => take(reply),
            static _ => { },
            isGameToken: true,
            gameUri: PlayerProxy.Instance.GameEndPoint
        );

    /// <summary>Whoever opens the paper at the table reads the newest, unless a round is being shown: it would tell its end.</summary>
    public static void WhenRead(SceneObject panel, Action ask)
    {
        if (BetGameTableProxy.IsExist())
            panel.WhenShown(() =>
            {
                if (BetGameTableProxy.Instance.Status == TableStatus.bet)
                    ask();
            });
    }
}
