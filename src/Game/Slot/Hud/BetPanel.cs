namespace SlotModule;

/// <summary>The list of bets, the highest first. Those beyond the player's VIP level say which one they take, and the store is near.</summary>
public sealed class BetPanel : Component
{
    const float Width = 300,
        Height = 536,
        RowHeight = 48;

    public required BetLevelAPI BetLevelAPI { get; init; }

    /// <summary>Opens upwards from the place on the bar where the bet is shown.</summary>
    public static Dialog Build(SceneObject scene, BetLevelAPI bets, float x, float foot)
    {
        var dialog = Dialog.Build(scene, "slot.bet", Width, Height);
        dialog.Panel.At(x, foot + Height / 2, Width, Height);
        dialog.AddClose();
        var list = dialog.Panel.List(0, -4, Width - 40, Height - 176);
        dialog.Panel.Button("header.store", Tone.Green, 0, 46 - Height / 2, 180, 46).OnClick.To(bets, static b => b.OpenMainStore());
        (bets.BetPanel, bets.Layout, bets.BetSample) = (dialog, list.Content, row => Sample(row, bets));
        dialog.Owner.Add(new BetPanel { BetLevelAPI = bets });
        return dialog;
    }

    protected override void Shown() => Fill();

    /// <summary>A new VIP level may come while the player looks at what it opens.</summary>
    protected override void Started() => PlayerProxy.Instance._OnVip.To(this, static (panel, _) =>
        {
            if (panel.Owner.ActiveInTree)
                panel.Fill();
        });

    void Fill()
    {
        BetLevelAPI.DespawnObject();
        BetLevelAPI.InitialObject();
    }

    static SubBetSample Sample(SceneObject layout, BetLevelAPI bets)
    {
        var row = layout.Child("Bet").At(0, 0, 0, RowHeight);
        var sample = row.Add(new SubBetSample());
        var button = row.Button("", Tone.Violet, 0, 0, Width - 76, RowHeight - 2);
        button.OnClick.To(sample, static s => s.Click());
        sample.SubBetLevel.To(bets.ChangeSubBetLevel);
        sample.OnBet.To(button.TextOf(), static (label, bet) => label.Text = $"{bet:N0}");
        sample.OnBet.To(bet => Paint(bet == PayTable.Instance.Bet ? Tone.Gold : Tone.Violet));
        sample.SetVipLimitEvent.To(button, (b, badge) =>
        {
            Paint(Tone.Grey);
            b.TextOf().Owner.Fill(14, 4, 84, 4);
            row.Child("VIP").At(72, 0, 52, 26).Add(new Image { Sprite = badge });
        });
        return sample;

        void Paint(Tone tone) => button.Owner.Get<Image>()!.Sprite = Look.Button(tone, RowHeight - 2);
    }
}
