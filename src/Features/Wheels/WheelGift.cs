using Zelk.Sheets;

/// <summary>Shows what is no money: what it is, and where it waits.</summary>
public sealed class WheelGift
{
    const float Wide = 560,
        High = 440;

    /// <summary>All that can lie on a wheel, by the server's names. It turns there, and has no ground below it.</summary>
    public static readonly SpriteParameter Pictures = new()
    {
        SpriteList = Enumerable
            .Range(0, 3)
            .Select(static tier => ($"chest{tier + 1}", Look.Chest(tier, false, stands: false)))
            .Concat(SouvenirLook.Kinds.Select(static kind => (kind, SouvenirLook.Picture(kind, stands: false))))
            .Concat(
                from element in Pets.Elements
                from level in Enumerable.Range(1, 3)
                let egg = Pets.EggOf(element, level)
                select (egg, NestLook.Egg(egg))
            )
            .ToDictionary(static gift => gift.Item1, static gift => gift.Item2),
    };

    /// <summary>What only the server knows.</summary>
    public static Sprite Wrapped => Look.Emoji("🎁", 84);

    /// <summary>The player may have opened a window while the wheel turned.</summary>
    readonly DialogInTurn _turn;

    string _name = "",
        _picture = "";

    public WheelGift(SceneObject scene)
    {
        var dialog = Dialog.Build(scene, "wheel.won", Wide, High, Fill);
        dialog.OnOpen.To(() => OnShow.Raise());
        _turn = DialogInTurn.Build(dialog, dialog.Open);
    }

    SceneEvent OnShow { get; } = new();

    public void SetName(string name) => _name = name;

    public void Show(string picture)
    {
        _picture = picture;
        _turn.Take();
    }

    void Fill(Dialog dialog)
    {
        var panel = dialog.Panel;
        panel.Child("Light").At(0, 52, 340, 260).Draw(Look.Light).Color = Palette.Gold;
        var picture = panel.Child("Picture").At(0, 52, 170, 170).Add(new Image { KeepsShape = true });
        picture.Owner.Add(new StateMachine { Controller = HallLook.Beckoning });
        var name = panel.Child("Name").At(0, -62, Wide - 80, 42).Write("", Styles.Golden.Sized(28));
        var place = panel.Child("Place").At(0, -102, Wide - 80, 30).Write("", Styles.Text.Colored(Palette.PaleGold));
        panel.Button("task.collect", Tone.Green, 0, -162, 240, 62).AsOnlyAnswer().OnClick.To(dialog, static d => d.Close());
        OnShow.To(() =>
        {
            var known = Pictures.GetSpriteFromSpriteList(_picture);
            (picture.Sprite, name.Text) = (known ?? Wrapped, _name);
            // Where another server keeps what is its own, nobody can say here.
            place.Text =
                known is null ? ""
                : SouvenirLook.Kinds.Contains(_picture) ? Wording.Of("wheel.kept")
                : Wording.Of("wheel.mailed");
        });
    }
}
