/// <summary>What the wheel of vouchers has brought, and the way to where it can be played.</summary>
public sealed class VoucherWon
{
    /// <summary>
    /// The side of the picture's square, and the width that Show scales a game's picture to.
    /// </summary>
    const float Size = 150;

    static readonly Controller Coming = new Controller().State("Come", new Clip(0.35f).Move(Motions.Pop(0.4f), length: 0.35f));

    readonly SceneObject _card;
    readonly Image _picture;
    readonly Label _name,
        _count;
    readonly Button _play;
    /// <summary>
    /// Set by each Show. The button reads it when it is pressed and not when it is built, so it
    /// leads to the voucher shown last.
    /// </summary>
    string _path = "";

    public VoucherWon(SceneObject parent, CallerProxy caller)
    {
        _card = parent.Child("Won").Fill();
        _card.Child("Title").At(0, 176, 280, 40).Write("", Styles.Golden.Sized(26)).Speak("wheel.won");
        _card.Child("Light").At(0, 58, 300, 260).Draw(Look.Light).Color = Palette.Gold.WithAlpha(150);
        _picture = _card.Child("Picture").At(0, 58, Size, Size).Add(new Image { KeepsShape = true });
        _name = _card.Child("Name").At(0, -52, 284, 42).Write("", Styles.Golden.Sized(28));
        _count = _card.Child("Count").At(0, -90, 284, 32).Write("", Styles.Text.Sized(20));
        _play = _card.Button("voucherWheel.play", Tone.Green, 0, -160, 230, 60);
        _play.OnClick.To(() => caller.Analysis(_path));
        _card.Add(new StateMachine { Controller = Coming });
        // The card is built once and stays hidden until there is something to show.
        Hide();
    }

    public void Hide() => _card.Active = false;

    /// <param name="room">Where the free spins are for.</param>
    public void Show(FreeSpinLittleMarryProxy.FreeSpinRewardInfo reward, int room, Sprite? picture)
    {
        // Chips are had at once: they get the coin and an amount, with no count and no button.
        // Free spins get the game's name, their number with the hall, and the button that leads
        // there.
        var isChips = reward.type == FreeSpinLittleMarryProxy.Chips;
        // A picture 300 wide is scaled by 150 / 300 = 0.5. Without a picture the sprite is null,
        // and for chips a given picture is not used.
        _picture.Sprite = isChips ? Look.Coin : picture?.Scaled(Size / picture.Size.X);
        (_name.Text, _count.Text) = isChips
            ? (Wording.Format("wheel.amount", reward.value), "")
            : (
                MultilanguageManager.GetGameName(reward.gameId),
                $"{Wording.Format("mary.spins", reward.value)} · {HallTypeController.GetHallType(room)}"
            );
        (_path, _play.Owner.Active, _card.Active) = ($"/machine/{reward.gameId}/{room}", !isChips, true);
    }
}
