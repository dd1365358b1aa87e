/// <summary>Whom the player has blocked: nothing of what they say is shown to him.</summary>
public sealed class FriendBlackProxy : MonoSingleton<FriendBlackProxy>
{
    public required RpcRequester RpcRequester { get; init; }

    public FriendListMain FriendBlackListMain { get; } = new();

    /// <summary>
    /// The very list inside FriendBlackListMain, so changes made through either are seen by both.
    /// </summary>
    List<FriendData> Blocked => FriendBlackListMain.FriendDataList;

    /// <summary>For scenes that may have no list.</summary>
    public static bool Has(string uid) => IsExist() && Instance.IsBlackList(uid);

    /// <summary>
    /// Replaces the list only when a reply comes. A refused or lost call is passed over in silence,
    /// and the list stays as it was.
    /// </summary>
    public void Initialize() =>
        RpcRequester.Request(
            "/api/friend/blackList",
            "GET",
            null,
            null,
            reply =>
            {
                Blocked.Clear();
                Blocked.AddRange(reply.List<string>("data").Select(static uid => new FriendData { uid = uid }));
            },
            static _ => { },
            lost: static _ => { }
        );

    public bool IsBlackList(string uid) => FriendBlackListMain.Has(uid);

    /// <summary>
    /// Changes only the list kept here and sends nothing to the server; the next reply to
    /// Initialize replaces it.
    /// </summary>
    public void AddBlackList(string uid) => Blocked.Add(new FriendData { uid = uid });

    /// <summary>
    /// A uid that isn't in the list changes nothing.
    /// </summary>
    public void RemoveBlackList(string uid)
    {
        if (Blocked.Find(player => player.uid == uid) is { } player)
            Blocked.Remove(player);
    }
}
