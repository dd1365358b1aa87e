/// <summary>The faces and the player's own texts, over the line on which he answers.</summary>
static class PickerPanels
{
    const float Cell = 52,
        FacesWide = 472,
        FacesHigh = 222,
        PhraseWide = 560,
        PhraseHigh = 52;
    const int Columns = 8,
        AboveDialogs = 62,
        LongestText = 200;

    /// <summary>Brings the faces' buttons into the scene.</summary>
    public static void AddTemplates(SceneObject parent)
    {
        // Each face is built with Cell - 8 = 44, to sit inside the grid's cells of 48.
        var pool = parent
            .Child(EmojiContent.ItemName)
            .Add(
                new Pool
                {
                    Template = EmojiContent.ItemName,
                    Build = static item =>
                        FaceItem.Build(item, new EmojiSpriteElement { _emojiSpriteParameter = EmojiContent.Faces }, Cell - 8),
                }
            );
        parent.Add(new GameObjectSubPool { SubPools = [pool.Owner] });
    }

    /// <param name="left">Where the panels begin, and their foot.</param>
    public static void Build(SceneObject parent, float left, float foot)
    {
        Faces(Open(parent, EmojiMessageProxy.Instance, left, foot, FacesWide, FacesHigh));
        // The height follows the number of phrases: 78 plus 52 a row, so five phrases give 338.
        Phrases(
            Open(parent, PhraseProxy.Instance, left, foot, PhraseWide, PhraseProxy.Instance.OnInitPhraseEvent.Length * PhraseHigh + 78)
        );
    }

    static void Faces(SceneObject panel)
    {
        var picker = EmojiMessageProxy.Instance;
        // Eight columns of 48 with seven gaps of 4 take 412 of the 416 units this page is wide.
        var item = panel.Child("Page").At(0, -26, Columns * Cell, FacesHigh - 70);
        item.Add(
            new GridLayout
            {
                Cell = new(Cell - 4),
                Columns = Columns,
                Spacing = new(4, 2),
            }
        );
        var content = item.Add(new EmojiContent { _emojiSpriteParameter = EmojiContent.Faces });
        content.OnChosen.To(picker, static (p, face) => p.SendEmojiMessage(face));
        // Despawn comes first, since the same content is used again for whichever page is chosen.
        picker.OnCreateEvent.To(content, static (c, page) =>
        {
            c.Despawn();
            c.Initialize(page);
        });
        var tabs = panel.Tabs(-FacesWide / 2 + 24, FacesHigh / 2 - 32, [.. Zelk.Sheets.Emojis.Pages.Select(static page => page[0])]);
        for (var i = 0; i < tabs.Length; i++)
        {
            // Each handler needs its own copy: a for loop has one i, which would equal tabs.Length
            // by the time a tab is clicked.
            var page = i;
            tabs[i].OnClick.To(picker, p => p.CreateEmojiSprite(page));
        }

        // Showing switches the first tab on; hiding leaves it as it is, because of the |=.
        picker.OnShowUIEvent.To(tabs[0], static (tab, isShown) => tab.IsOn |= isShown);
    }

    /// <summary>
    /// Builds one row for each entry of OnInitPhraseEvent. A text runs from the picker through
    /// PhraseElement into the field; an ended edit goes back through SavePhrase to the picker, and
    /// the button sends by way of the PhraseElement too.
    /// </summary>
    static void Phrases(SceneObject panel)
    {
        var picker = PhraseProxy.Instance;
        panel
            .Child("Title")
            .At(0, panel.Size.Y / 2 - 32, PhraseWide - 60, 30)
            .Write("", Styles.Golden.Sized(20))
            .Speak("community.phrases");
        for (var i = 0; i < picker.OnInitPhraseEvent.Length; i++)
        {
            // Rows start 80 below the panel's top edge and lie 52 apart; five phrases make a panel
            // 338 high with rows at 89, 37, -15, -67 and -119.
            var y = panel.Size.Y / 2 - 80 - i * PhraseHigh;
            var phrase = panel.Child($"Phrase {i}").Add(new PhraseElement());
            var field = panel.Field("community.phrase", -62, y, PhraseWide - 174, PhraseHigh - 8);
            (field.Limit, field.Allows) = (LongestText, static letter => !char.IsSurrogate(letter));
            var send = panel.Button("community.send", Tone.Green, PhraseWide / 2 - 78, y, 108, PhraseHigh - 10, 16);
            picker.OnInitPhraseEvent[i].To(phrase, static (p, info) => p.Initialize(info));
            phrase.OnPhraseEvent.To(field, static (f, text) => f.Text = text);
            // Not static, since it has to look at the field: the button becomes usable if the
            // phrase says so and there is text. Later edits go through OnChange, which looks at
            // the text alone.
            phrase.OnInitElementUIEvent.To(send, (b, isThere) => b.Usable = isThere && field.Text.Length > 0);
            field.OnChange.To(send, static (b, text) => b.Usable = text.Length > 0);
            phrase.OnSavePhraseEvent.To(picker, static (p, info) => p.SavePhrase(info));
            phrase.OnSendPhrase.To(picker, static (p, text) => p.SendPhraseMessage(text));
            field.OnEndEdit.To(phrase, static (p, text) => p.SavePhrase(text));
            send.OnClick.To(phrase, static p => p.SendPhrase());
        }
    }

    /// <summary>A panel that closes when something is sent, or at a press beside it.</summary>
    static SceneObject Open<T>(SceneObject parent, ChatPicker<T> picker, float left, float foot, float width, float height)
        where T : ChatPicker<T>
    {
        var room = parent.Child($"{typeof(T).Name} panel").Fill();
        room.Add(new Group { Layer = AboveDialogs });
        room.Active = false;
        var outside = room.Outside();
        // Goes through the picker's event instead of hiding the room directly, so that other
        // listeners of OnShowUIEvent learn of the closing.
        outside.OnClick.To(picker.OnShowUIEvent, static shown => shown.Raise(false));
        picker.OnShowUIEvent.To(room, static (r, isShown) => r.Active = isShown);
        // What was refused can be chosen again.
        picker.Sender.OnRefused.To(room, (r, _) =>
        {
            // The parent is asked because the room itself may be hidden at that time. If the
            // parent isn't active either, nothing is brought back.
            if (r.Parent!.ActiveInTree)
                picker.OnShowUIEvent.Raise(true);
        });
        // left and foot give the panel's lower left corner, while At is given its middle: with
        // left -474 and foot -217 the faces' panel, 472 by 222, goes to -238, -106.
        var panel = room.Child("Panel").At(left + width / 2, foot + height / 2, width, height);
        panel.AsPanel(Palette.Night);
        return panel;
    }
}
