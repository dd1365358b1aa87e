/// <summary>The player's friends, one below the other.</summary>
public sealed class FriendListContent : Component
{
    const float RowHigh = 76;

    public required Rows<FriendData> Rows { get; init; }

    /// <param name="write">Opens the conversation with somebody, by his uid.</param>
    public static FriendListContent Build(SceneObject page, float y, Vector2 size, Action<string> write) =>
        page.Add(
            new FriendListContent
            {
                Rows = page.Rows<FriendData>(0, y, size.X, size.Y, RowHigh, "community.noFriends", row => Row(row, size.X - 36, write)),
            }
        );

    /// <summary>
    /// Hands Rows a fresh array, so a later change to main's own list reaches the page only through
    /// another call. Each entry ends in FriendListElement.Initialize, the action that Row returns.
    /// </summary>
    public void Initialize(FriendListMain main) => Rows.Refresh([.. main.FriendDataList]);

    public void Despawn()
    {
        // Goes through the elements, not the rows, because each element gives back its parent. The
        // list is emptied only afterwards, while the elements can still be found.
        Owner.FindAll<FriendListElement>().ForEach(static row => row.Despawn());
        Rows.Refresh([]);
    }

    /// <summary>
    /// Builds the parts of a row once and returns the element's Initialize, which fills them by
    /// raising events. What differs between friends must therefore be set in a handler here;
    /// anything written straight into a part stays the same for whoever the row shows.
    /// </summary>
    static Action<FriendData> Row(SceneObject row, float wide, Action<string> write)
    {
        // Places are counted from the row's middle. With wide = 900, left is -450, so the face
        // stands at -402 and the chat button at 450 - 80 = 370.
        var left = -wide / 2;
        row.Draw(Look.Tab(false));
        var friend = row.Add(new FriendListElement());
        var face = row.Child("Face").At(left + 48, 0, 50, 50);
        var sticker = TalksPage.Photo(face, 50);
        var blocked = row.Child("Blocked").At(left + 68, -16);
        blocked.Emoji("🚫", 0, 0, 22);
        var name = row.Child("Name").At(left + 200, 13, 230, 28).Write("", Styles.Name.Sized(20));
        var badge = row.Child("VIP").At(left + 104, -15, 40, 20).Add(new Image());
        var level = row.Child("Level").At(left + 236, -15, 200, 22).Write("", Styles.Left.Sized(15).Colored(Palette.Gold));
        var place = row.Child("Place").At(left + 430, 0, 210, 30).Write("", Styles.Left.Sized(17));
        var win = row.Child("Win").At(left + 650, 0, 210, 54);
        var kind = win.Child("Kind").At(0, 13, 210, 22).Write("", Styles.Left.Sized(14).Colored(Palette.Gold));
        var room = win.Child("Room")
            .At(60, -11, 90, 22)
            .Write("", Styles.Small.Sized(13).Colored(Palette.Gold) with { Across = Align.End });
        var score = win.Child("Score").At(-46, -11, 118, 28).Write("", Styles.Golden.Sized(20) with { Across = Align.Start });
        var chat = row.Button("community.chat", Tone.Blue, -left - 80, 0, 124, 46, 17);
        // The uid is read at the press. While the row is built, FriendData is still the empty one
        // that Initialize replaces.
        chat.OnClick.To(() => write(friend.FriendData.uid));
        row.Add(new Button()).OnClick.To(friend, static f => f.OpenPlayerInfo());
        friend.OnOpenPlayerInfoEvent.To(static uid => OtherProfileWindow.Open(uid));

        friend.OnNickName.To(name, static (label, text) => label.Text = text);
        friend.OnAvatar.To(sticker, static (s, address) => s.PhotoStickerUrl = address);
        friend.OnLevel.To(level, static (label, text) => label.Text = $"LV {text}");
        // Without a badge the level moves 51 to the left, into the gap. Both cases set the place,
        // so a row filled again for another friend comes out right.
        friend.OnVip.To(vip =>
        {
            badge.Sprite = vip;
            level.Owner.AnchoredPosition = new Vector2(left + (vip is null ? 185 : 236), -15);
        });
        // Initialize raises OnLayout before it raises the status or the last login. The colour is
        // thus set anew at each filling, and the orange of a long absence can still replace the
        // silver afterwards.
        foreach (var look in friend._friendShowTypeEvents)
            look.OnLayout.To(() =>
                place.Color =
                    look.Status == FriendListElement.eFriendShowType.offline ? SkiaSharp.SKColors.Silver : SkiaSharp.SKColors.LightGreen
            );
        // Raised only for friends who are not offline, with what stands before the first
        // underscore of their status: "12_3" arrives as "12".
        friend.OnStatus.To(place, static (label, where) =>
            label.Text = where == FriendData.Lobby ? Wording.Of("01027") : MultilanguageManager.GetGameName(where)
        );
        // Whoever has been away for long may like to hear from the player.
        friend.OnLastLogin.To(friend, static (f, seconds) => f.CheckLastLoginTime(seconds / 86_400));
        // The days come from a whole-number division: 345,599 seconds make 3 and are told exactly,
        // 345,600 make 4 and count as long. CheckLastLoginTime raises both events with opposite
        // flags, so just one of the two handlers writes the text.
        friend.OnOfflineTimeEvent.To(isExact =>
        {
            if (isExact)
                place.Text = $"💤 {TextRemainTime.Of(UTC.GetPeriodTime(friend.FriendData.lastLogin))}";
        });
        friend.OnOfflineOverEvent.To(place, static (label, isLong) =>
        {
            if (isLong)
                (label.Text, label.Color) = (Wording.Of("community.longAway"), Palette.Of(0xF2A65A));
        });
        // The event brings only the win's name. The game can be read from FriendData because
        // Initialize stores it before raising anything.
        friend.OnWinType.To(kind, (label, text) => label.Text = $"{text}  ·  {MultilanguageManager.GetGameName(friend.FriendData.gameId)}");
        friend.OnRoom.To(room, static (label, text) =>
            label.Text = int.TryParse(text, out var hall) ? HallTypeController.GetHallType(hall) : ""
        );
        friend.OnWinScore.To(score, static (label, amount) => label.Text = $"🏆 {amount:N0}");
        friend.OnBlockedEvent.To(isBlocked => (blocked.Active, chat.Owner.Active) = (isBlocked, !isBlocked));
        // For a friend without a win, Initialize skips the events for kind, room and score, so
        // their labels keep the texts of whoever was shown before. Hiding the whole block keeps
        // those out of sight.
        friend.OnAwardEvent.To(win, static (w, hasWin) => w.Active = hasWin);
        return friend.Initialize;
    }
}
