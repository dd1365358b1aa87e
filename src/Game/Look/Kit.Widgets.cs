/// <summary>The kit's widgets, each a finished piece to put into a scene.</summary>
public static partial class Kit
{
    /// <summary>A button with a word on it, or the text of a key. It shrinks to fit.</summary>
    public static Button Button(
        this SceneObject parent,
        string text,
        Tone tone,
        float x,
        float y,
        float width,
        float height = 52,
        float size = 0
    )
    {
        var item = parent.Child($"Button {text}").At(x, y, width, height);
        item.Draw(Look.Button(tone, height));
        // In the middle, a round one is as wide as it is at all.
        var rim = Math.Min(height * 0.3f, Math.Max(6, (width - height) * 0.6f));
        item.Child("Text").Fill(rim, 4, rim, 4).Write("", Styles.Text.Sized(size > 0 ? size : height * 0.4f)).Say(text);
        return item.Add(new Button());
    }

    /// <summary>The only way on from a window: escape and enter press it, too.</summary>
    public static Button AsOnlyAnswer(this Button button)
    {
        (button.Key, button.IsDefault) = (Key.Escape, true);
        return button;
    }

    public static Label TextOf(this Button button) => button.Owner.Find<Label>(hiddenToo: true)!;

    /// <summary>A button that is only a picture.</summary>
    public static Button IconButton(this SceneObject parent, string emoji, float x, float y, float size)
    {
        var item = parent.Emoji(emoji, x, y, size);
        return item.Add(new Button());
    }

    /// <summary>Leads back, or to a neighbour.</summary>
    public static Button Arrow(this SceneObject parent, bool toLeft, float x, float y, float size = 56)
    {
        var item = parent.Child(toLeft ? "Back" : "On").At(x, y, size, size);
        item.Draw(Look.Arrow(toLeft));
        return item.Add(new Button());
    }

    /// <summary>An amount beside its picture.</summary>
    public static Label Pill(this SceneObject parent, string emoji, float x, float y, float width, float height = 38)
    {
        var item = parent.Child("Pill").At(x, y, width, height);
        item.Draw(Look.Pill);
        item.Emoji(emoji, -width / 2 + height * 0.52f, 0, height * 0.92f);
        return item.Child("Amount").Fill(height + 6, 0, 14, 0).Write("0", Styles.Amount);
    }

    /// <summary>An amount that counts to its next value.</summary>
    public static DoubleCounter Counted(this Label label, float seconds = 1)
    {
        var counter = label.Owner.Add(new DoubleCounter { Duration = seconds });
        counter._OnValue.To(label, static (l, value) => l.Text = value.ToString("N0"));
        return counter;
    }

    /// <summary>A bar that grows, and says how far it is.</summary>
    public static ProgressBarManager Numbered(this Image bar, TextStyle style)
    {
        var trough = bar.Owner.Parent!;
        return trough.Add(new ProgressBarManager { _progressBar = bar, Text = trough.Child("Value").Fill().Write("", style) });
    }

    /// <summary>A clock that runs down on the label, as minutes and seconds or in another form. It runs while the object is shown.</summary>
    /// <param name="words">The key of the text in which the time stands.</param>
    public static CountDownTimerManager CountDown(
        this SceneObject item,
        Label clock,
        CountDownTimerManager.CountDownType form = CountDownTimerManager.CountDownType.TransformToFormatMinute,
        string words = ""
    )
    {
        var timer = item.Add(new CountDownTimerManager { _CountDownType = form });
        timer.TimerStringFormat.To(clock, (label, text) => label.Text = words.Length > 0 ? Wording.Format(words, text) : text);
        return timer;
    }

    /// <summary>Counts down what may last for days: each unit has its name.</summary>
    public static CountDownTimerManager LongCountDown(this SceneObject item, Label clock, string words = "")
    {
        var timer = item.Add(new CountDownTimerManager { _CountDownType = CountDownTimerManager.CountDownType.TransformToSecond });
        timer.TimerFormat.To(clock, (label, seconds) =>
            label.Text = TextCompleteTime.Of(seconds) is var time && words.Length > 0 ? Wording.Format(words, time) : time
        );
        return timer;
    }

    public static TextField Field(this SceneObject parent, string hint, float x, float y, float width, float height = 48)
    {
        var item = parent.Child($"Field {hint}").At(x, y, width, height);
        item.Draw(Look.Well);
        return item.Add(
            new TextField
            {
                Display = item.Child("Text").Fill(16, 2, 16, 2).Write("", Styles.Left.Sized(20)),
                Placeholder = item.Child("Hint")
                    .Fill(16, 2, 16, 2)
                    .Write("", Styles.Left.Sized(18).Colored(new(255, 255, 255, 110)))
                    .Say(hint),
            }
        );
    }

    /// <summary>Whoever has opened a form writes at once, into its first empty field. A form that is full is sent from the last.</summary>
    public static void BeginToWrite(this SceneObject form)
    {
        var fields = form.FindAll<TextField>();
        if ((fields.Find(static field => field.Text.Length == 0) ?? fields.LastOrDefault()) is not { } place)
            return;
        // A message may have come first.
        if (WindowManager.IsExist() && WindowManager.Instance.IsAsking)
            World.Current.Keys.EnterLater(place);
        else
            World.Current.Keys.Enter(place);
    }

    /// <summary>Fills up to a share, with a number on it if wanted. Empty until somebody knows better.</summary>
    public static Image Bar(this SceneObject parent, Tone tone, float x, float y, float width, float height = 14)
    {
        var item = parent.Child("Bar").At(x, y, width, height);
        item.Draw(Look.BarTrough);
        var fill = item.Child("Fill").Fill(2, 2, 2, 2).Draw(Look.BarFill(tone));
        (fill.Fill, fill.FillAmount) = (FillKind.FromLeft, 0);
        return fill;
    }

    /// <summary>A word as it is, or the text of a key.</summary>
    internal static Label Say(this Label label, string word)
    {
        if (Zelk.Sheets.Texts.All.ContainsKey(word))
            return label.Speak(word);
        label.Text = word;
        return label;
    }

    /// <summary>What stands in a page's place as long as the page is hidden.</summary>
    /// <returns>The words.</returns>
    public static SceneObject SayWhileHidden(this SceneObject page, string text)
    {
        var place = page.Parent!.Child($"Before {page.Name}")
            .At(page.AnchoredPosition.X, page.AnchoredPosition.Y, page.Size.X, page.Size.Y);
        place.Draw(Look.Well);
        var words = place.Child("Text").Fill(40, 20, 40, 20).Write("", Styles.Reading.Colored(Palette.PaleGold)).Speak(text).Owner;
        var seen = page.Add(new ActiveEvent());
        seen._OnEnable.To(place, static p => p.Active = false);
        seen._OnDisable.To(place, static p => p.Active = true);
        return words;
    }

    /// <summary>Covers all windows, for what the player has just found.</summary>
    public static SceneObject Cover(this SceneObject scene, string name)
    {
        var item = scene.Child(name).Fill();
        item.Add(new Group { Layer = 80 });
        item.Backdrop(Palette.Wine).Add(new Touchable());
        return item;
    }

    /// <summary>Makes a place round and shows a player's picture there, or a head without a face as long as there is none.</summary>
    /// <param name="size">Of the head.</param>
    public static PhotoSticker PlayerPhoto(this SceneObject place, float size)
    {
        place.Add(new Group { Clips = true, Rounding = place.Size.X / 2 });
        var (picture, unknown) = (place.Child("Picture").Fill(), Look.Emoji("👤", size));
        picture.Draw(unknown);
        return picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = unknown });
    }

    /// <summary>Draws a panel there, and keeps the pointer from what is behind.</summary>
    public static void AsPanel(this SceneObject item, Palette palette)
    {
        item.Draw(Look.Panel(palette));
        item.Add(new Touchable());
    }

    /// <summary>All that lies beside a panel: a press there closes it, as escape does.</summary>
    public static Button Outside(this SceneObject room) =>
        room.Child("Outside").Fill().Add(new Button { Key = Key.Escape, IsOnTheWay = false });

    /// <summary>For a panel beside which the player goes on: escape closes it, before it leads out of the game.</summary>
    public static Button ClosedByKey(this SceneObject panel) =>
        panel.Add(
            new Button
            {
                Key = Key.Escape,
                IsOnTheWay = false,
                Sound = HouseSounds.Cancel,
                Style = new ButtonStyle { OverSize = 1, PressedSize = 1 },
            }
        );

    /// <summary>A press anywhere on a show, or the space key, sends it on. It stands still under the pointer.</summary>
    public static Button SendsOn(this SceneObject show) =>
        show.Add(
            new Button
            {
                Key = Key.Space,
                Style = new ButtonStyle { OverSize = 1, PressedSize = 1 },
            }
        );

    /// <summary>Dims the screen and keeps the pointer from what is behind.</summary>
    public static SceneObject Curtain(this SceneObject parent)
    {
        var item = parent.Child("Curtain").Fill();
        item.Draw(Look.Shade);
        item.Add(new Touchable());
        return item;
    }
}
