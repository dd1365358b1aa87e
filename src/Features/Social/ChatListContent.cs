/// <summary>The player's conversations, one below the other.</summary>
public sealed class ChatListContent : Component
{
    /// <summary>By their places in the list.</summary>
    public required Rows<int> Rows { get; init; }

    /// <summary>What the rows hang in.</summary>
    public SceneObject Rect => Rows.List.ScrollRect.Content;

    internal static ChatListContent Build(SceneObject page, CommunityParts parts) =>
        page.Add(new ChatListContent { Rows = TalksPage.People<int>(page, "community.noTalks", row => Row(row, parts)) });

    /// <summary>
    /// The rows are bound to places, not to chats: three conversations give 0, 1 and 2, and each
    /// row fetches its data by its place.
    /// </summary>
    public void Initialize(ChatListMain htMain) => Rows.Refresh([.. Enumerable.Range(0, htMain.ChatList.Count)]);

    public void Despawn()
    {
        // The elements are despawned while their rows still hang in Rect, since FindAll looks for
        // them there; the list is emptied afterwards.
        Rect.FindAll<ChatListElement>().ForEach(static row => row.Despawn());
        Rows.Refresh([]);
    }

    /// <summary>
    /// Builds and wires one row, then returns the action that fills it for a place. Whatever
    /// differs between chats has to come through the item's events or that action, as the wiring is
    /// not done again.
    /// </summary>
    static Action<int> Row(SceneObject row, CommunityParts parts)
    {
        var (ground, talk, talks) = (row.Draw(Look.Tab(false)), parts.Talk, parts.Talks);
        var item = row.Add(new ChatListElement());
        var face = row.Child("Face").At(-TalksPage.ListWide / 2 + 52, 0, 48, 48);
        var sticker = TalksPage.Photo(face, 48);
        var name = row.Child("Name").At(-2, 14, 140, 24).Write("", Styles.Name.Sized(18));
        var last = row.Child("Last").At(11, -13, 166, 22).Write("", Styles.Left.Sized(15).Colored(Palette.PaleGold) with { Smallest = 15 });
        var time = row.Child("Time")
            .At(TalksPage.ListWide / 2 - 64, 14, 56, 20)
            .Write("", Styles.Small.Sized(12) with { Across = Align.End });
        var dot = row.Child("Dot").At(-TalksPage.ListWide / 2 + 74, 18, 18, 18);
        dot.Draw(EntranceLook.Dot);
        row.Add(new Button()).OnClick.To(item, static i => i.OpenPrivateRoom());
        face.Add(new Button()).OnClick.To(item, static i => i.OpenOtherPlayerInfo());
        row.IconButton("🗑️", TalksPage.ListWide / 2 - 46, -13, 20).OnClick.To(item, static i => i.DeleteChat());

        // Rows are shaded by their look, 0.5 for even and 0.35 otherwise. The handler captures
        // look, so it can't be static.
        foreach (var look in item._chatShowTypeEvents)
            look.OnLayout.To(ground, g => g.Alpha = look.Status == ChatListElement.eChatShowType.even ? 0.5f : 0.35f);
        name.Follow(item.OnNickName);
        last.Follow(item.OnMessage);
        time.Follow(item.OnTime);
        item.OnAvatar.To(sticker, static (s, address) => s.PhotoStickerUrl = address);
        item.OnRedPoint.To(dot, static (d, isNew) => d.Active = isNew);
        item.OnOpenPlayerInfo.To(static uid => OtherProfileWindow.Open(uid));
        item.OnPrivateChatEvent.To(talk, static (t, uid) => t.Initialize(uid));
        item.OnChatDelete.To(talks, static (t, chat) => t.rpcChatDelete(chat));
        // A deleted chat just hides its row; the same event with false brings the row back.
        item.OnDeleteEvent.To(row, static (r, isGone) => r.Active = !isGone);
        return place =>
        {
            item.GetData(place);
            // Comes after GetData, so that full alpha wins over a shade set by a layout event
            // during that call. It marks the conversation that is open in PrivateChatProxy.
            if (item.ChatListData.topicId == talk.PrivateChatData.topicId)
                ground.Alpha = 1;
        };
    }
}
