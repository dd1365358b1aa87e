/// <summary>What every fish pays, and what the weapons do.</summary>
static class FishPaper
{
    /// <summary>
    /// Positions count from the panel's centre and grow upward, so Top is 640 / 2 - 168 = 152, the
    /// edge from which both pages hang their rows.
    /// </summary>
    const float Wide = 1100,
        High = 640,
        Top = High / 2 - 168;

    public static Dialog Build(SceneObject scene) => Dialog.Build(scene, "fish.pays", Wide, High, static dialog =>
        {
            dialog.AddClose();
            var panel = dialog.Panel;
            var (fish, weapons) = (panel.Child("Fish").Fill(), panel.Child("Weapons").Fill());
            // Seven columns: i % 7 - 3 runs from -3 to 3, and the whole-number i / 7 picks the
            // row. For i = 8, x is -2 * 150 = -300 and y is 152 - 64 - 136 = -48.
            for (var i = 0; i < FishKinds.All.Length; i++)
                Show(fish.Child(FishKinds.All[i].Type).At((i % 7 - 3) * 150, Top - 64 - i / 7 * 136, 146, 130), FishKinds.All[i]);
            fish.Child("Foot").At(0, 34 - High / 2, Wide - 90, 44).Write("", Styles.Text.Sized(17)).Speak("fish.paysFoot");
            // Two columns at x -258 and 258; i = 3 lands at 258, 24. The note after the loop takes
            // the right column of row Length / 2, which is free as long as the number of weapons
            // is odd.
            for (var i = 0; i < FishWeapons.All.Length; i++)
                Show(weapons.Child(FishWeapons.All[i].Spec).At((i % 2 - 0.5f) * 516, Top - 40 - i / 2 * 88, 508, 82), FishWeapons.All[i]);
            // The last row has room for one more.
            weapons
                .Child("From")
                .At(258, Top - 40 - FishWeapons.All.Length / 2 * 88, 440, 82)
                .Write("", Styles.Text.Sized(17))
                .Speak("fish.weaponsFrom");
            weapons.Active = false;
            var tabs = panel.Tabs(54 - Wide / 2, High / 2 - 108, "fish.allFish", "fish.allWeapons");
            tabs[0].OnChange.To(fish, static (page, isOn) => page.Active = isOn);
            tabs[1].OnChange.To(weapons, static (page, isOn) => page.Active = isOn);
            // Closing turns the first tab on again, so the next opening starts with the fish.
            dialog.OnClose.To(tabs[0], static t => t.IsOn = true);
        });

    static void Show(SceneObject card, FishKind kind)
    {
        card.Draw(Look.Tab(chosen: false));
        card.Child("Picture").At(0, 20, 126, 70).Add(new Image { KeepsShape = true, Sprite = FishLook.Faces.GetSprite(kind.Type) });
        card.Child("Name").At(0, -26, 138, 24).Write("", Styles.Text.Sized(15)).Speak($"fish.{kind.Type}");
        // A boss shares this line with the jackpot note: its pay spans x -69 to -3, and the note
        // begins at -5.
        card.Child("Pays")
            .At(kind.IsBoss ? -36 : 0, -48, kind.IsBoss ? 66 : 138, 30)
            .Write(PaysOf(kind), Styles.Golden.Sized(kind.IsBoss ? 20 : 23));
        if (kind.IsBoss)
            card.Child("Jackpot").At(32, -48, 74, 24).Write("", Styles.Text.Sized(13).Colored(Palette.PaleGold)).Speak("fish.andJackpot");
        if (kind.IsHunted)
            card.Child("Pearl").At(54, 46, 30, 30).Draw(FishLook.Pearl);
        if (FishWeapons.Find(kind.Trigger) is { } weapon)
            card.Child("Weapon").At(54, 46, 30, 30).Draw(FishLook.Icon(weapon));
    }

    static void Show(SceneObject card, FishWeapon weapon)
    {
        card.Draw(Look.Tab(chosen: false));
        card.Child("Icon").At(-212, 0, 62, 62).Draw(FishLook.Icon(weapon));
        card.Child("Name").At(20, 22, 380, 30).Write("", Styles.Left.Sized(19).Colored(Palette.PaleGold)).Speak($"fish.{weapon.Spec}");
        card.Child("Does").At(34, -14, 408, 44).Write("", Styles.Left.Sized(16)).Speak($"fish.does{weapon.Number}");
    }

    /// <summary>
    /// The first and last entries of Grows serve as the ends of the range, so their order matters:
    /// 40, 60, 100 gives "×40 – 100". An empty Grows falls back to Pays.
    /// </summary>
    static string PaysOf(FishKind kind) => kind.Grows.Length > 0 ? $"×{kind.Grows[0]} – {kind.Grows[^1]}" : $"×{kind.Pays}";
}
