/// <summary>Opens before the player's eyes what came in one letter.</summary>
public sealed class MailChest : Component
{
    const float Wide = 620,
        High = 500;

    static readonly Controller Shaking = new Controller().State(
        "Shake",
        new Clip(0.8f).Move(Motions.Shake(7, 12), length: 0.7f).At(0.75f, static chest => chest.Parent!.Get<MailChest>()!.Spring())
    );

    readonly Dictionary<string, double> _amounts = [];
    int _level;

    public required Dialog Dialog { get; init; }

    public required Image Chest { get; init; }

    public required RewardStrip Rewards { get; init; }

    public required Label Prize { get; init; }

    public required AudioSource Sound { get; init; }

    bool HasMore => Prize.Text.Length > 0 || _amounts.ContainsKey("🎟️");

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", Wide, High);
        var panel = dialog.Panel;
        panel.Glow("Light", 420, 300, Palette.Of(0xB06A14), 0, 56);
        var image = panel.Child("Chest").At(0, 50, 198, 176).Draw(Look.Chest(0, isOpen: false));
        image.Owner.Add(new StateMachine { Controller = Shaking });
        var chest = panel.Add(
            new MailChest
            {
                Dialog = dialog,
                Chest = image,
                Rewards = RewardStrip.Build(panel, 0, -94, Wide - 80, 54),
                Prize = panel.Child("Prize").At(0, -44, Wide - 100, 34).Write("", Styles.Golden.Sized(24)),
                Sound = panel.Add(new AudioSource { Group = HouseSounds.SoundGroup }),
            }
        );
        var close = panel.Button("quest.great", Tone.Green, 0, -High / 2 + 62, 220, 58);
        (close.Key, close.IsDefault) = (Key.Escape, true);
        close.OnClick.To(dialog, static d => d.Close());

        request._OnCollectGold.To(chest, static (c, gold) => c.SetGold(gold));
        request._OnCollectChip.To(chest, static (c, chips) => c.SetChip(chips));
        request._OnCollectDiamond.To(chest, static (c, diamonds) => c.SetDiamond(diamonds));
        request._OnCollectReal.To(chest, static (c, prize) => c.SetReal(prize));
        request._OnCollectTicket.To(chest, static (c, ticket) => c.SetTicket(ticket));
        request._OnTreasureLevel.To(chest, static (c, level) => c.SetTreasureLevel(level));
        request._OnReceiveCollectBox.To(chest, static c => c.Open());
        // Amounts alone are only told.
        request._OnReceiveCollectNormal.To(chest, static c =>
        {
            if (!c.HasMore)
                return;
            c.SetTreasureLevel(1);
            c.Open();
        });
    }

    public void SetGold(double value) => Set("🥇", value);

    public void SetChip(double value) => Set("🪙", value);

    public void SetDiamond(double value) => Set("💎", value);

    public void SetTicket(GamblingProxy.Ticket ticket) => Set("🎟️", ticket.Count);

    /// <summary>A prize that has a name.</summary>
    public void SetReal(string value) => Prize.Text = value;

    public void SetTreasureLevel(int level) => _level = level;

    public void Open()
    {
        Rewards.Show([]);
        Chest.Sprite = Look.Chest(_level - 1, isOpen: false);
        Dialog.Open();
    }

    void Spring()
    {
        Chest.Sprite = Look.Chest(_level - 1, isOpen: true);
        Sound.PlayOnce(PetSounds.Chest);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, Chest.Owner, Chest.Owner).Play();
        Rewards.Show(_amounts.Select(static part => new Reward(part.Key, part.Value)));
    }

    void Set(string emoji, double amount)
    {
        if (amount < 1)
            _amounts.Remove(emoji);
        else
            _amounts[emoji] = amount;
    }
}

/// <summary>Tells what was in all letters together.</summary>
static class MailCollectAllPanel
{
    public static void SetReceiveData(Dictionary<string, object?> dic)
    {
        var tickets = dic.Map("gamblingTicket").Int("amount");
        var got = Reward.Read(dic).Concat(tickets > 0 ? [new Reward("🎟️", tickets)] : []);
        WindowManager.Instance.PromptGift(
            $"{Refusals.Text("mail.got")}: {string.Join("  ", got.Select(static reward => $"{reward.Emoji} {reward.Amount:N0}"))}"
        );
    }
}

/// <summary>Shows a voucher that came by mail.</summary>
public sealed class MailFreeSpin : Component
{
    public required Dialog Dialog { get; init; }

    public required Image Ticket { get; init; }

    public required Label Place { get; init; }

    public required Label Bet { get; init; }

    public required Label Count { get; init; }

    public static void Build(SceneObject scene, MailRequest request)
    {
        var dialog = Dialog.Build(scene, "mail.got", 560, 460);
        var panel = dialog.Panel;
        var card = panel.Add(
            new MailFreeSpin
            {
                Dialog = dialog,
                Ticket = panel.Child("Ticket").At(0, 56, 225, 144).Add(new Image()),
                Place = panel.Child("Place").At(0, -44, 460, 34).Write("", Styles.Text.Sized(22)),
                Bet = panel.Child("Bet").At(0, -76, 460, 26).Write("", Styles.Small.Sized(17)),
                Count = panel.Child("Count").At(0, -110, 470, 34).Write("", Styles.Golden.Sized(21)),
            }
        );
        var close = panel.Button("quest.great", Tone.Green, 0, -168, 220, 54);
        (close.Key, close.IsDefault) = (Key.Escape, true);
        close.OnClick.To(dialog, static d => d.Close());
        request._OnCollectFreeSpinData.To(card, static (c, voucher) => c.SetFreeSpinData(voucher));
    }

    public void SetFreeSpinData(FreeSpinPlayInfo data)
    {
        Ticket.Sprite = CardLook.Voucher(data.gameType);
        (Place.Text, Bet.Text) = (FreeSpinBoxItem.PlaceOf(data), FreeSpinBoxItem.BetOf(data));
        Count.Text = Refusals.Format("voucher.got", data.remaining);
        Dialog.Open();
    }
}
