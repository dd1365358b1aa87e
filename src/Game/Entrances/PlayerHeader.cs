/// <summary>The strip above lobby and halls: who plays, and with how much.</summary>
public static class PlayerHeader
{
    public const float Height = 70;

    /// <summary>Shows the player's own picture, also once he has chosen another.</summary>
    public static void FollowPlayer(this PhotoSticker face)
    {
        // Set once here, because the handler added below hears only of later changes.
        face.PhotoStickerUrl = PlayerProxy.Instance.Pic;
        PlayerProxy.Instance._OnPlayerPicture.To(face, static (f, url) => f.PhotoStickerUrl = url);
    }

    /// <summary>
    /// Builds the bar and ties its labels and pictures to the PlayerView on it, which passes on the
    /// player's events. The doors start shut, with the button disabled or its object inactive,
    /// until a feature calls HeaderDoors.Open for one of them.
    /// </summary>
    public static SceneObject Build(SceneObject scene, Palette palette)
    {
        var bar = scene.Child("Header").Fill();
        (bar.AnchorMin, bar.Pivot) = (new Vector2(0, 1), new Vector2(0.5f, 1));
        bar.Size = new Vector2(bar.Size.X, Height);
        bar.Draw(Look.Bar(palette, lineBelow: true));
        var player = bar.Add(new PlayerView());

        var face = Left(bar, "Picture", 42, 54, 54);
        face.Draw(Look.Well);
        var faceDoor = face.Add(new Button { Enabled = false });
        player.OnPicture.To(face.PlayerPhoto(54), static (p, url) => p.PhotoStickerUrl = url);

        var name = Left(bar, "Name", 180, 200, 26, 13).Write("", Styles.Name);
        player.OnName.To(name, static (label, text) => label.Text = text);
        // A press on the name is raised as a click of the picture, so whoever listens to the click
        // that Open returns for Face hears both.
        name.Owner.Add(new Button()).OnClick.To(faceDoor, static f => f.OnClick.Raise());
        var look = name.Owner.Add(new TextTypeControl { parameter = GameTables.NameLooks, text = name });
        player.OnVip.To(look, static (l, vip) => l.SetIndexKey(vip));
        var trough = Left(bar, "Level", 155, 150, 14, -12);
        var progress = trough.Bar(Tone.Green, 0, 0, 150);
        var way = trough.Add(new LevelBar { Bar = trough.Add(new ProgressBarManager { _progressBar = progress, _FullWaitTime = 0.4f }) });
        var level = Left(bar, "LV", 264, 60, 20, -12).Write("", Styles.Small.Sized(15));
        // The number comes from the bar, not straight from the player, so it changes when the bar
        // is full. At level 5 with 0.9 shown and a new goal of 6.2, LevelBar plays 0.3 more, and
        // LV 5 stays until the bar has filled.
        way.OnLevel.To(level, static (label, value) => label.Text = $"LV {value}");

        var badge = Left(bar, "VIP", 58, 44, 22, -24);
        var seal = badge.Add(new Image { Enabled = false });
        var badgeDoor = badge.Add(new Button { Enabled = false, OnlyWhereSeen = seal });
        var vip = badge.Add(new VIPLevelImageControl { TargetImage = seal });
        player.OnVip.To(vip, static (v, value) => v.VIPLevel = value);

        var time = Left(bar, "Time", 344, 66, 20, 13).Write("", Styles.Small);
        var clock = new TextRealTime.TextRealTimeStruct { format = "{0:t}" };
        clock.OnTimeSet.To(time, static (label, text) => label.Text = text);
        time.Owner.Add(new TextRealTime { textRealTimeStruct = [clock] });

        // What is not there leaves no gap: the rest stands in the middle.
        var money = bar.Child("Money").At(40, 0, 560, 50);
        money.Add(new RowLayout { Spacing = new(20, 0), Across = Align.Middle });
        var chips = money.Pill("🪙", 0, 0, 230);
        player.OnChip.To(chips.Counted(0.6f), static (c, value) => c.PlayPurse(value));
        var diamonds = money.Pill("💎", 0, 0, 150);
        player.OnDiamond.To(diamonds.Counted(0.6f), static (c, value) => c.PlayPurse(value));
        var store = money.Button("header.store", Tone.Green, 0, 0, 96, 42, 18);
        store.Owner.Active = false;
        // Has to sit on the bar itself: ScenePlaces.Doors looks for it on the object that Build
        // returns.
        bar.Add(
            new HeaderDoors
            {
                Face = faceDoor,
                Badge = badgeDoor,
                Chips = More(chips),
                Diamonds = More(diamonds),
                Store = store,
            }
        );
        return bar;
    }

    /// <summary>Where features hang their entrances, from the right edge on.</summary>
    public static Entrances Top(SceneObject header)
    {
        var item = header.Child("Entrances").Corner(1, 0.5f);
        (item.AnchoredPosition, item.Size) = (new Vector2(-14, 0), new Vector2(300, 50));
        // Five icons, each 46 wide and 12 apart, take 5 * 46 + 4 * 12 = 278 of the 300; a sixth
        // would need 336.
        item.Add(new RowLayout { Spacing = new(12, 0), Across = Align.End });
        return item.Add(new Entrances { Form = EntranceForm.Icon });
    }

    /// <summary>
    /// The button must share its parent with the amount, since HeaderDoors.Open searches from that
    /// parent for the label it narrows when it shows the button.
    /// </summary>
    static Button More(Label amount)
    {
        var more = amount.Owner.Parent!.Child("More").Corner(1, 0.5f);
        more.AnchoredPosition = new Vector2(-5, 0);
        more.Draw(EntranceLook.More);
        more.Active = false;
        return more.Add(new Button());
    }

    /// <summary>
    /// The pivot is put in the middle, so x and y give the item's centre, counted from the bar's
    /// left edge at half its height. The picture at 42 with a width of 54 reaches from 15 to 69;
    /// the name and the level's trough both begin at 80.
    /// </summary>
    static SceneObject Left(SceneObject bar, string name, float x, float width, float height, float y = 0)
    {
        var item = bar.Child(name).Corner(0, 0.5f);
        (item.Pivot, item.Size) = (new Vector2(0.5f, 0.5f), new Vector2(width, height));
        item.AnchoredPosition = new Vector2(x, y);
        return item;
    }
}
