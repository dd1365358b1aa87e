/// <summary>For whoever wants to read the chats without a view of his own.</summary>
public sealed partial class ChatRoomDataBaseProxy
{
    /// <summary>What the views of the last scene held: the very lists.</summary>
    public List<ChatRoomData> ChatRoomNormalDataList => Of(ChatKind.Lobby).History;

    public List<ChatRoomData> ChatRoomPrivateDataList => Of(ChatKind.Private).History;

    public List<ChatRoomData> ChatRoomGMDataList => Of(ChatKind.Service).History;

    /// <summary>The rows that showed it.</summary>
    public List<ScrollElementInfo> NormalScrollRectElementToolList => Of(ChatKind.Lobby).Rows;

    public List<ScrollElementInfo> PrivateScrollRectElementToolList => Of(ChatKind.Private).Rows;

    public List<ScrollElementInfo> GMScrollRectElementToolList => Of(ChatKind.Service).Rows;

    /// <summary>What was said between the last scene and this one.</summary>
    public IReadOnlyList<ChatRoomData> ChatRoomNormalNewDataList => Of(ChatKind.Lobby).Waiting;

    public IReadOnlyList<ChatRoomData> ChatRoomPrivateNewDataList => Of(ChatKind.Private).Waiting;

    public IReadOnlyList<ChatRoomData> ChatRoomGMNewDataList => Of(ChatKind.Service).Waiting;
}
