/*
 * Builds the panel for calling faces and words, and the pooled templates that play them beside a
 * seat. AddTemplates must have run in the scene before the panel is opened, because the face
 * buttons come from its pool too. In the panel a chosen face goes through
 * CannedMsgContent.OnChosen, and a word straight from its button, to one CannedMsgCDTimeCtrl,
 * which hands it to the caller's sendFace or sendWords unless its countdown still runs.
 * CannedMsgPlayer later takes the templates by name, so the names made here must match those it
 * asks for.
 */
using SkiaSharp;

/// <summary>Faces and a few words that players call to each other, at tables and at fish machines.</summary>
public static class CannedPanel
{
    const int Columns = 4;

    /// <summary>
    /// Four cells of 58 take 232 of the 272, which leaves 20 at either side.
    /// </summary>
    const float Cell = 58,
        Wide = 272,
        WordsHigh = 42;

    /// <summary>What can be said in every language.</summary>
    static readonly string[] Words = ["say.hello", "say.luck", "say.nice", "say.hurry", "say.thanks", "say.oops"];

    /// <summary>
    /// Index is "basic" or a game's id, which CannedMsgContent looks up. The 8 basic faces and 4 of
    /// a game make 12, just the 3 rows of 4 that Build has room for. CannedMsgPlayer splits a
    /// message at underscores, so neither an index nor a face may hold one.
    /// </summary>
    static readonly (string Index, string[] Faces)[] Groups =
    [
        (CannedMsgContent.Basic, ["😀", "😂", "😍", "😎", "😱", "😭", "👍", "🍀"]),
        ("2001", ["🐟", "🦈", "💣", "🌊"]),
        ("9002", ["🎡", "🔴", "⚫", "🎯"]),
        ("9004", ["👑", "🃏", "🤞", "🙈"]),
        ("9006", ["🐂", "🐮", "🔥", "💪"]),
    ];

    /// <summary>
    /// The names in a clip must be those of the children that the templates build. Slide and fade
    /// both end with the clip: 2.3 + 0.5 and 2.4 + 0.4 make 2.8.
    /// </summary>
    static readonly Controller Calling = Effects.Once(
        new Clip(2.8f)
            .Move("Face", Motions.Pop(0.2f), length: 0.35f)
            .Move("Face", Motions.Swing(12), 0.5f, 1.2f)
            .Move("Face", Motions.Slide(0, 0, 0, 14), 2.3f, 0.5f)
            .Move("Face", Motions.Fade(1, 0), 2.4f, 0.4f)
    );

    static readonly Controller Speaking = Effects.Once(
        new Clip(3.8f).Move("Bubble", Motions.Pop(0.4f), length: 0.25f).Move("Bubble", Motions.Fade(1, 0), 3.4f, 0.4f)
    );

    static readonly Controller Picking = Effects.Once(
        new Clip(1.6f)
            .Move("Ticket", Motions.Slide(0, -18, 0, 0, Eases.Out), length: 0.25f)
            .Move("Ticket", Motions.Fade(0, 1), length: 0.15f)
            .Move("Ticket", Motions.Fade(1, 0), 1.3f, 0.3f)
    );

    /// <summary>
    /// Must stay below Groups: static initializers run in the order of the text, and above it
    /// Groups would still be null.
    /// </summary>
    public static EmojiSpriteParameter Faces { get; } =
        new()
        {
            emojiMain =
            [
                .. Groups.Select(static group => new EmojiSpriteMain(
                    group.Index,
                    [.. group.Faces.Select(static face => new EmojiSpriteData(face, Look.Emoji(face, 44)))]
                )),
            ],
        };

    /// <summary>Brings what the seats play into the scene.</summary>
    public static void AddTemplates(SceneObject scene)
    {
        var root = scene.Child("Said");
        // Hidden, so that the templates themselves are not seen in the scene.
        root.Active = false;
        var pools = new List<SceneObject>();
        Add(CannedMsgContent.ItemName, static item => FaceItem.Build(item, new CannedMsgItem { _emojiSpriteParameter = Faces }, Cell));
        // Names are "canned", index and face run together, such as "canned2001🐟", just as
        // CannedMsgPlayer.CannedMessage puts them together.
        foreach (var (index, faces) in Groups)
        foreach (var face in faces)
            Add($"canned{index}{face}", item =>
            {
                item.Add(new Group { Layer = 14, Touchable = false });
                item.Child("Face").At(0, 0, 74, 74).Draw(Look.Emoji(face, 62, shadow: true));
                item.PlayOnce(new AnimationEffect(), Calling);
            });
        Add("cannedTicket", static item =>
        {
            item.Add(new Group { Layer = 14, Touchable = false });
            var paper = item.Child("Ticket").At(0, 0, 116, 34);
            paper.Draw(Stub);
            // Empty until CannedMsgPlayer.PlayTicket finds this label and writes the place's name
            // into it.
            paper.Child("Place").Fill(14, 2, 14, 2).Write("", Styles.Text.Sized(16).Colored(Palette.Ink));
            item.PlayOnce(new AnimationEffect(), Picking);
        });
        Add("cannedText_L", static item => Bubble(item, toRight: false));
        Add("cannedText_R", static item => Bubble(item, toRight: true));
        scene.Add(new GameObjectSubPool { SubPools = [.. pools] });

        void Add(string name, Recipe build) => pools.Add(Effects.Add(root, name, build).Owner);
    }

    /// <summary>Builds the panel, hidden; the switch opens it, and whatever is pressed beside it closes it.</summary>
    /// <param name="middle">Of the panel.</param>
    /// <param name="sendWords">Null where only faces can be sent.</param>
    public static void Build(SceneObject scene, Vector2 middle, Button opener, Action<EmojiKeyInfo> sendFace, Action<string>? sendWords)
    {
        const int rows = 3;
        // With words the heights are 3 * 58 = 174 and 6 / 2 * 42 = 126, so the panel is 174 + 126
        // + 28 = 328 high; without them it is 202. Words stand in pairs, so their count should
        // stay even, or the last row gets no height.
        var (facesHigh, wordsHigh) = (rows * Cell, sendWords is null ? 0 : Words.Length / 2 * WordsHigh);
        var high = facesHigh + wordsHigh + 28;
        var room = scene.Child("Say").Fill();
        room.Add(new Group { Layer = 20 });
        var outside = room.Outside();
        var panel = room.Child("Panel").At(middle.X, middle.Y, Wide, high);
        panel.AsPanel(Palette.Night);
        room.Active = false;
        // Leaves 14 above the faces: in a panel 328 high the middle is at 63 and the upper edge at
        // 63 + 87 = 150, below the panel's 164.
        var faces = panel.Child("Faces").At(0, (high - facesHigh) / 2 - 14, Columns * Cell, facesHigh);
        faces.Add(new GridLayout { Cell = new Vector2(Cell), Columns = Columns });
        var content = faces.Add(new CannedMsgContent { _emojiSpriteParameter = Faces });
        // Sits on the scene and not in the room, which is hidden as soon as something is sent,
        // while the countdown still has to run.
        var pause = scene.Add(new CannedMsgCDTimeCtrl());
        // TimerStart only sets the flag and tells the seconds. This routine clears it again;
        // without it nothing more could be sent after the first call.
        pause.OnTimerStartEvent.To(pause, static (p, seconds) => p.Run(Wait.Seconds(seconds).Then(() => p.IsCountingDown = false)));
        pause.OnSendCanndeMsgEvent.To(sendFace);
        content.OnChosen.To(pause, static (p, face) => p.SendEmojiMessage(face));
        // Closes the panel even when the pause has refused the face.
        content.OnChosen.To(_ => Open(false));
        outside.OnClick.To(() => Open(false));
        if (sendWords is not null)
        {
            pause.OnSendMsgEvent.To(sendWords);
            for (var i = 0; i < Words.Length; i++)
            {
                // Each button needs its own copy: the loop's i is shared by the handlers and would
                // be 6, past the end, when one is pressed.
                var key = Words[i];
                // Columns stand at -62 and 62, and rows at -46, -88 and -130 in the panel of 328.
                panel
                    .Button(key, Tone.Indigo, (i % 2 - 0.5f) * 124, wordsHigh - high / 2 - 8 - i / 2 * WordsHigh, 118, 36, 14)
                    .OnClick.To(() =>
                    {
                        // Sends the key and not the words, so that CannedTextMessage can show them
                        // in each reader's language.
                        pause.SendCannedTextMsg(key);
                        Open(false);
                    });
            }
        }

        opener.OnClick.To(() => Open(true));

        void Open(bool isOpen)
        {
            // Initialize adds faces without clearing those already there, so opening an open panel
            // would show them twice.
            if (room.Active == isOpen)
                return;
            room.Active = isOpen;
            if (isOpen)
                content.Initialize();
            else
                content.Despawn();
        }
    }

    static void Bubble(SceneObject item, bool toRight)
    {
        item.Add(new Group { Layer = 14, Touchable = false });
        var bubble = item.Child("Bubble").At(toRight ? 62 : -62, 0, 176, 62);
        var back = bubble.Child("Back").Fill();
        back.Draw(Picture);
        // The picture's tip is at the lower left, towards a seat on that side. For a bubble on the
        // other side only the back is mirrored; the text is its sibling and stays readable.
        if (!toRight)
            back.LocalScale = new Vector3(-1, 1, 1);
        var text = bubble.Child("Text").Fill(12, 16, 12, 8).Write("", Styles.Text.Sized(17).Colored(Palette.Ink) with { Wrap = true });
        item.Add(new CannedMsgTextItem()).OnMsgEvent.To(text, static (label, words) => label.Text = words);
        item.PlayOnce(new AnimationEffect(), Speaking);
    }

    /// <summary>A paper slip with a bite out of either end.</summary>
    static Sprite Stub => Look.Get("bet ticket", static () => new Sprite(116, 34, static canvas =>
            {
                canvas.Glow(SKRect.Create(3, 5, 110, 29), 6, SKColors.Black.WithAlpha(130), 4);
                // The shadow is already painted, so the clip cuts only the paper and its line. The
                // two circles have their middles on the left and right edges, so half of each
                // bites into the slip.
                canvas.Save();
                using var builder = new SKPathBuilder();
                builder.AddCircle(0, 17, 7);
                builder.AddCircle(116, 17, 7);
                using var bites = builder.Detach();
                canvas.ClipPath(bites, SKClipOperation.Difference, antialias: true);
                canvas.FillDown(SKRect.Create(1, 1, 114, 32), 6, Palette.Of(0xFFF6D8), Palette.Of(0xF0CE7C));
                canvas.Line(SKRect.Create(4, 4, 108, 26), 4, Palette.Of(0xB8862E), 1.2f);
                canvas.Restore();
            }) { Margin = 6 });

    /// <summary>With its tip at the lower left.</summary>
    static Sprite Picture => Look.Get("table bubble", static () => new Sprite(80, 56, static canvas =>
            {
                canvas.Glow(SKRect.Create(2, 5, 76, 42), 16, SKColors.Black.WithAlpha(130), 4);
                canvas.FillDown(SKRect.Create(2, 2, 76, 42), 16, SKColors.White, Palette.Of(0xE6E2F2));
                using var builder = new SKPathBuilder();
                // The tip starts at 42, while the body reaches down to 44, so no gap shows between
                // them. Its colour is the one in which the body's shading ends.
                builder.MoveTo(18, 42);
                builder.LineTo(14, 55);
                builder.LineTo(34, 42);
                builder.Close();
                using var path = builder.Detach();
                using var paint = new SKPaint { IsAntialias = true, Color = Palette.Of(0xE6E2F2) };
                canvas.DrawPath(path, paint);
            }) { Borders = new Borders(38, 20, 20, 20), Margin = 6 });
}
