public static class WalletReplies
{
    /// <summary>Whatever pays says in its reply what the player has now.</summary>
    public static void TakeAssets(this Dictionary<string, object?> reply)
    {
        if (reply.Map("assetInfo") is { } assets) PlayerProxy.Instance.SetPlayerAllAssets(assets);
    }
}
