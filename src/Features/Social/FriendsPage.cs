/// <summary>The player's friends: where they are, what they are proud of, and how more come to them.</summary>
static class FriendsPage
{
    const float Foot = 62;

    /// <param name="write">Opens the conversation with somebody, by his uid.</param>
    public static void Build(SceneObject page, CommunityParts parts, Action<string> write)
    {
        var (friends, size) = (parts.Friends, page.Size);
        // The list gives up 62 of the height and its middle rises by 31, which leaves the strip at
        // the bottom free for the search.
        var list = FriendListContent.Build(page, Foot / 2, size - new Vector2(0, Foot), write);
        friends.OnFriendListMainEvent.To(list, static (l, all) => l.Initialize(all));
        var wait = page.Child("Wait").At(0, Foot / 2, 60, 60);
        WaitPanel.BuildSmall(wait);
        var isThere = false;
        friends.OnUIShowEvent.To(isShown => isThere = isShown);
        // The sign shows only until the first list has come. Later loads, such as after a new
        // friend, replace the rows without it; if the first was refused, it shows again at the
        // next try.
        friends.OnWait.To(wait, (w, isWaiting) => w.Active = isWaiting && !isThere);
        page.WhenShown(friends.Initialize);
        // Despite its name, UploadList fetches the list from the server again. It does not raise
        // OnUIShowEvent.
        foreach (var changed in (SceneEvent[])[parts.Player.OnUpLoadFriendList, friends.OnFriendActionBackEvent])
            changed.To(friends, static f => f.UploadList());
        Search(page.Child("Search").At(0, (Foot - size.Y) / 2 - 6, size.X, Foot - 8), parts);
    }

    static void Search(SceneObject foot, CommunityParts parts)
    {
        var left = -foot.Size.X / 2;
        var search = foot.Add(new FriendListAddorRemove());
        var by = foot.Tabs(left, 0, "community.byName", "community.byId");
        by[0].OnChange.To(search, static (s, isOn) => s.SetAddFriendType_NickName(isOn));
        by[1].OnChange.To(search, static (s, isOn) => s.SetAddFriendType_ID(isOn));
        // Starts with the search by name. The two setters act on true alone, so the tab that goes
        // off does not undo the choice of the one that goes on.
        search.AddListInitialized();
        var field = foot.Field("community.whom", left + 422, 0, 380, 50);
        // Blanks alone become an empty value, which the length checks below stop before anything
        // is sent.
        field.OnChange.To(search, static (s, text) => s.SetValue(text.Trim()));
        field.OnSubmit.To(search, static s => s.Look());
        foot.Button("community.find", Tone.Blue, -left - 258, 0, 120, 50, 18).OnClick.To(search, static s => s.Look());
        var add = foot.Button("community.add", Tone.Green, -left - 94, 0, 188, 50, 18);
        add.OnClick.To(search, static s => s.SendFriendAction("add"));
        // Another name may follow.
        add.OnClick.To(foot, static f => f.BeginToWrite());
        search.OnLook.To(parts.Player, static (p, whom) =>
        {
            if (whom.value.Length > 0)
                p.CheckGetDataType(whom);
        });
        search.OnFriendAddorRemoveDataEvent.To(parts.Friends, static (f, whom) =>
        {
            if (whom.value.Length > 0)
                f.rpcFriendAction(whom);
        });
        // The next name may be written before the answer comes.
        var asked = "";
        // Keeps the text untrimmed, as the field holds it, because it is compared with the field
        // itself later.
        search.OnFriendAddorRemoveDataEvent.To(_ => asked = field.Text);
        parts.Friends.OnFriendActionBackEvent.To(search, static s => s.ActionBack());
        // Clears only what was asked for. After asking for "Ann", an untouched field is emptied by
        // the answer, but "Bob" typed in the meantime stays.
        search.OnActionBackEvent.To(() =>
        {
            if (field.Text == asked)
                field.Text = "";
        });
        foot.WhenShown(() => field.Text = "");
    }
}
