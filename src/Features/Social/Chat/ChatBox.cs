/// <summary>A conversation as players see it: what was said, and a line to answer on.</summary>
static class ChatBox
{
    const float Foot = 62,
        SendWide = 130,
        IconsWide = 92;
    const int LongestText = 200;

    /// <summary>What the player was writing, and to whom.</summary>
    sealed class Begun<T>
    {
        public string Partner = "",
            Text = "";
    }

    /// <param name="fill">Shows the message at a place in its row.</param>
    /// <param name="openPlayer">Told the uid of a face that is pressed.</param>
    public static MeasuredRows Build<T>(
        SceneObject parent,
        Conversation<T> talk,
        float x,
        float y,
        float width,
        float height,
        string nothing,
        Action<ChatRoomMessage, int> fill,
        Action<string> openPlayer
    )
        where T : Conversation<T>
    {
        var page = height - Foot;
        var rows = parent.MeasuredRows(
            x,
            y + Foot / 2,
            width,
            page,
            nothing,
            () => talk.ChatRoomDataList.Count,
            row =>
            {
                var message = ChatRoomMessage.Build(row);
                message.OnProfileEvent.To(openPlayer);
                return place => fill(message, place);
            }
        );
        (rows.OnePageHeight, talk.ScrollRectContentTool) = (page, rows.List);
        var fresh = parent.Button("community.new", Tone.Blue, x, y - height / 2 + Foot + 30, 210, 38, 16);
        fresh.Owner.Active = false;
        fresh.OnClick.To(rows, static r => r.GoToEnd());
        rows.List.scrollRect.OnScroll.Add(_ => fresh.Owner.Active &= !rows.IsAtEnd);
        talk.OnChange.To(Show);
        talk.OnChatRoomEvent.To(said =>
        {
            if (!parent.ActiveInTree)
                return;
            var isOwn = said.uid == PlayerProxy.Instance.Id;
            fresh.Owner.Active = !isOwn && !rows.IsAtEnd;
            rows.Grow(follows: isOwn);
        });
        parent.WhenShown(Show);
        Answer(parent.Child("Answer").At(x, y - height / 2 + Foot / 2 - 6, width, Foot - 8), talk);
        return rows;

        void Show()
        {
            if (!parent.ActiveInTree)
                return;
            rows.Show(talk.Heights);
            rows.Nothing.Active &= talk.IsRead;
        }
    }

    static void Answer<T>(SceneObject foot, Conversation<T> talk)
        where T : Conversation<T>
    {
        var width = foot.Size.X;
        foot.IconButton("😀", -width / 2 + 24, 0, 36).OnClick.To(talk, static t => t.InitEmojiMessage());
        foot.IconButton("💬", -width / 2 + 68, 0, 34).OnClick.To(talk, static t => t.InitPhraseMessage());
        var field = foot.Field("community.write", (IconsWide - SendWide) / 2 - 4, 0, width - IconsWide - SendWide - 16, 50);
        // Faces can't be sent as letters; they have a picker of their own.
        (field.Limit, field.Allows) = (LongestText, static letter => !char.IsSurrogate(letter));
        field.OnSubmit.To(_ => Send());
        foot.Button("community.send", Tone.Green, width / 2 - SendWide / 2, 0, SendWide, 50, 19).OnClick.To(Send);
        // Whoever writes on while it is on its way begins with an empty line. What is refused comes back to it.
        talk.Sender.OnTaken.To(field, static (f, said) =>
        {
            if (f.Text == said.message)
                f.Text = "";
        });
        talk.Sender.OnRefused.To(field, (f, said) =>
        {
            if (f.Text.Length == 0 && said.type == "0" && (said.uid ?? "") == talk.Partner)
                f.Text = said.message;
        });
        // Whoever has stopped in the middle of a sentence goes on with it, in another scene too.
        var begun = PlayerMemory.Of<Begun<T>>();
        field.Text = begun.Text;
        field.OnChange.To(text => begun.Text = text);
        // What was begun for one is not sent to another.
        talk.OnChange.To(field, f =>
        {
            if (talk.Partner.Length == 0 || talk.Partner == begun.Partner)
                return;
            (begun.Partner, f.Text) = (talk.Partner, "");
            if (f.Owner.ActiveInTree)
                foot.BeginToWrite();
        });
        foot.WhenShown(foot.BeginToWrite);
        // Whoever has sent a face writes on at once.
        foreach (var shown in (BoolEvent[])[EmojiMessageProxy.Instance.OnShowUIEvent, PhraseProxy.Instance.OnShowUIEvent])
            shown.To(foot, static (f, isShown) =>
            {
                if (!isShown && f.ActiveInTree)
                    f.BeginToWrite();
            });

        void Send()
        {
            talk.SendChatroomMessage(field.Text);
            World.Current.Keys.SetFocus(field);
        }
    }
}
