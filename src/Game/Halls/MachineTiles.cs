/// <summary>The looks of the machines in their hall.</summary>
public static class MachineTiles
{
    /// <summary>
    /// The product has to stay equal to the perPage of MachineList, which is 10.
    /// </summary>
    const int Rows = 2,
        Columns = 5;

    static readonly Vector2 Gap = new(17, 14);

    /// <summary>
    /// Given the same word and count by which Page names its tiles, "Machine 0" to "Machine 9";
    /// change them together.
    /// </summary>
    static readonly Controller Arriving = SeatPages.Arriving("Machine", Rows * Columns, 0.03f);

    public static SeatPage<SlotMachines> Page(SceneObject root, MachineList list)
    {
        var item = root.Child("Group").At(0, 0);
        item.Active = false;
        for (var i = 0; i < Rows * Columns; i++)
        {
            // Fills the rows from the left, the upper one first, around the middle of the group.
            // Tile 0 gets (-2, 0.5) and tile 7 gets (0, -0.5), each times the size of a machine
            // and its gap. The division of i by Columns must stay a whole one, or the tiles would
            // lie on a slope.
            var place = new Vector2(i % Columns - (Columns - 1) / 2f, (Rows - 1) / 2f - i / Columns) * (HallLook.Machine + Gap);
            var tile = Tile(item.Child($"Machine {i}").At(place.X, place.Y, HallLook.Machine.X, HallLook.Machine.Y));
            tile._selecting.To(list, static (l, number) => l.SelectMachine(number));
        }

        item.Add(new StateMachine { Controller = Arriving });
        return item.Add(new MachineGroup());
    }

    static MachineUI Tile(SceneObject item)
    {
        var tile = item.Add(new MachineUI { _bigWinEffect = Effects.CoinBurst });
        var cabinet = item.Add(new Image());
        item.Add(new Button()).OnClick.To(tile, static t => t.SelectedMachine());
        // Dark for anything but a free machine, at first also for one that is held for this
        // player.
        tile._OnUseEvent.To(cabinet, static (image, isUsed) => image.Sprite = HallLook.Cabinet(isLit: !isUsed));

        var own = item.Child("Own").Fill(0, 0, 0, 18);
        own.Draw(Look.GoldFrame);
        var sign = item.Child("Sign").At(0, 87);
        sign.Draw(HallLook.Sign);
        var number = sign.Child("Number").Fill().Write("", Styles.Golden.Sized(30));
        tile._machineNumberText.To(number, static (label, text) => label.Text = text);
        var state = item.Child("State").At(0, -88, 190, 30).Write("", Styles.Text.Sized(18));

        var player = item.Child("Player").At(0, -2, 84, 84);
        var photo = player.Child("Face").Fill().PlayerPhoto(64);
        player.Child("Ring").Fill().Draw(HallLook.Ring);
        tile._avatarString.To(photo, static (p, url) => p.PhotoStickerUrl = url);

        Mark(tile._OnUseEvent, false, null, "hall.free");
        Mark(tile._OnUsedImage, true, player, "hall.playing");
        Mark(tile._OnKeepImage, true, item.Emoji("🔒", 0, -2, 60), "hall.held");
        Mark(tile._OnKeepSelfImage, true, own, "hall.mine");
        // Lights the cabinet again for the player's own seat. This works because SetStatus raises
        // _OnUseEvent before _OnKeepSelfImage; the other way round the cabinet would end up dark.
        tile._OnKeepSelfImage.To(cabinet, static (image, isOwn) =>
        {
            if (isOwn)
                image.Sprite = HallLook.Cabinet(isLit: true);
        });
        var never = item.Child("Never").At(88, -88);
        never.Draw(HallLook.NotHeld);
        tile.MarkWith(never);

        tile._bigWinEffectRoot = item.Child("Win").Fill();
        // Lies above the tile and takes no touches, so that the tile's button can still be pressed
        // beneath it.
        tile._bigWinEffectRoot.Add(new Group { Layer = 10, Touchable = false });
        tile._winning.To(tile, static t => t.PlayBigWinCoinEffect());
        return tile;

        // The mark follows the event both ways, but the words are written only when the event has
        // the value in question. So one status writes one text: for "reserve" _OnUseEvent is true,
        // _OnUsedImage false, _OnKeepImage true and _OnKeepSelfImage false, and only "hall.held"
        // matches.
        void Mark(BoolEvent told, bool when, SceneObject? mark, string words) => told.To(state, (label, isSo) =>
            {
                mark?.Active = isSo;
                if (isSo == when)
                    label.Text = Wording.Of(words);
            });
    }
}
