/// <summary>Where the player says which fish his cannon follows, and in which order.</summary>
static class LockPanel
{
    /// <summary>
    /// The dialog is tied to the selection by events: opening, starting and pointing reach it from
    /// outside, and the caller gets both to wire further.
    /// </summary>
    public static (LockSelectControl Select, Dialog Window) Build(SceneObject scene, PlayersGroupControl players, LockTargetManager locks)
    {
        var dialog = Dialog.Build(scene, "fish.lock", 900, 560);
        var grid = dialog.Panel.Child("Fish").At(0, 20, 820, 350);
        // Seven cells of 110 with six gaps of 6 take 806 of the 820 units, and three rows take 348
        // of the 350. A 22nd kind of fish would need a fourth row and more room.
        grid.Add(
            new GridLayout
            {
                Cell = new(110, 112),
                Columns = 7,
                Spacing = new(6, 6),
            }
        );
        // Kinds are numbered from 1 but the list from 0, so the badge of kind 1 lies at place 0.
        var select = scene.Add(
            new LockSelectControl
            {
                _root = grid,
                _PlayersGroupControl = players,
                _SpirteList = [.. Enumerable.Range(1, FishKinds.All.Length).Select(FishLook.Badge)],
            }
        );
        select._OpenSelectGroupPanelEvent.To(dialog, static d => d.Open());
        select._StartLockEvent.To(dialog, static d => d.Close());
        dialog.Panel.Button("fish.all", Tone.Blue, -326, -222, 150).OnClick.To(select, static s => s.ClickSelectAllItems());
        dialog.Panel.Button("fish.none", Tone.Indigo, -166, -222, 150).OnClick.To(select, static s => s.ClickCancelAllItems());
        // Or he points at each fish himself.
        var point = dialog.Panel.Button("fish.point", Tone.Violet, 10, -222, 180);
        // Pointing needs the sea in view, so the same click turns the mode on, closes the window
        // and says how it is done.
        point.OnClick.To(locks, static l => l.SelectLockTargetModeOn());
        point.OnClick.To(dialog, static d => d.Close());
        point.OnClick.To(static () => Refusals.Prompt("fish.pointHow"));
        var confirm = dialog.Panel.Button("fish.follow", Tone.Green, 262, -222, 260, 60);
        confirm.OnClick.To(select, static s => s.ClickConfirm());
        // The event tells whether the choice is empty, hence the negation.
        locks._OnConfirmBtnEnable.To(confirm, static (button, isEmpty) => button.Usable = !isEmpty);
        // Who closes it without a choice locks on to nothing.
        dialog
            .AddClose()
            .OnClick.To(locks, static l =>
            {
                // Both must hold: with three fish chosen, or while he is pointing, closing leaves
                // the lock as it is.
                if (l.SelectOrderList.Count == 0 && !l.IsLockTargetSelectMode)
                    l.State = "UNLOCK";
            });
        return (select, dialog);
    }

    /// <summary>A kind of fish that can be chosen.</summary>
    public static void Item(SceneObject item)
    {
        // The same size as the grid's cell in Build; change them together.
        item.Size = new(110, 112);
        var toggle = item.Choosable(Look.Well, Look.Tab(chosen: true));
        var picture = item.Child("Picture").Fill(8, 30, 8, 8).Add(new Image { KeepsShape = true });
        var name = item.Child("Name").At(0, -43, 104, 24).Write("", Styles.Text.Sized(14));
        var order = item.Child("Order").At(38, 38, 34, 34).Add(new Image { Enabled = false });
        var select = item.Add(new LockSelectItem { _toggle = toggle });
        // The toggle reports a change, but the new value is dropped: select decides for itself
        // what the click means.
        toggle.OnChange.To(select, static (s, _) => s.OnClick());
        picture.Follow(select._OnSprite);
        select._OnCancelEffectEvent.To(order, static image => image.Enabled = false);
        select._OnInfo.To(name, static (label, key) => label.Text = Wording.Of(key));
        // Without a number there is no picture, so the image is hidden rather than drawn empty.
        select._OnOrderNumberSprite.To(order, static (image, sprite) => (image.Sprite, image.Enabled) = (sprite, sprite is not null));
    }
}
