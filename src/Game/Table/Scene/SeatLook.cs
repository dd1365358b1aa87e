namespace BetGameModule;

/// <summary>What is seen of a player at his seat. Whoever knows him tells it.</summary>
public sealed class SeatLook : Component
{
    public const float Wide = 118;

    static readonly Controller Winning = new Controller()
        .State("Rest", new Clip(0))
        .State("Win", new Clip(0.9f, loops: true).Move("Face", Motions.Pulse(0.07f)).Move("Glow", Motions.Pulse(0.16f)))
        .On("Win", from: "Rest", to: "Win")
        .On("Rest", from: "Win", to: "Rest");

    /// <summary>The player himself sits in the bar, and his purse tells what he has.</summary>
    public required bool IsOwn { get; init; }

    public required Button Face { get; init; }

    public required PhotoSticker Photo { get; init; }

    public required Image Frame { get; init; }

    public required Label Name { get; init; }

    public required Label Money { get; init; }

    /// <summary>Below the others' seats.</summary>
    public required Label Bet { get; init; }

    public required SceneObject Glow { get; init; }

    public required SceneObject Crown { get; init; }

    public required SceneObject Ready { get; init; }

    public required SceneObject Kept { get; init; }

    public required SceneObject Automatic { get; init; }

    public bool IsWinner
    {
        set
        {
            Glow.Active = value;
            Get<StateMachine>()!.Trigger(value ? "Win" : "Rest");
        }
    }

    /// <summary>The others see whose win they wait for.</summary>
    public bool IsBigWinner
    {
        set
        {
            IsWinner = value;
            Crown.Active = value;
        }
    }

    /// <summary>He has no part in this round.</summary>
    public bool IsWatching
    {
        set => Face.Owner.Find<Image>(hiddenToo: true)!.Alpha = value ? 0.6f : 1;
    }

    public static SeatLook Build(SceneObject item, bool isOwn)
    {
        var glow = item.Child("Glow").At(0, 18, 150, 150).Draw(Look.Light);
        (glow.IsLight, glow.Color, glow.Owner.Active) = (true, Palette.Of(0xFF9A20), false);
        var face = item.Child("Face").At(0, 16, 68, 68);
        var photo = face.Child("Photo").Fill(2, 2, 2, 2);
        photo.Add(new Group { Clips = true, Rounding = 32 });
        photo.Draw(Look.Well);
        var picture = photo.Child("Picture").Fill();
        picture.Add(new Image());
        var frame = face.Child("Frame").At(0, 0, 84, 84).Add(new Image());
        var (ready, kept, automatic) = (face.Emoji("✅", 28, 26, 24), face.Emoji("🔒", 0, 0, 36), face.Emoji("🔁", -28, 26, 22));
        var crown = face.Emoji("👑", 0, 46, 36);
        foreach (var mark in (SceneObject[])[ready, kept, automatic, crown])
            mark.Active = false;
        var plate = isOwn ? item.Child("Plate").At(116, 2, 128, 62) : item.Child("Plate").At(0, -39, Wide, 42);
        plate.Draw(TableLook.Plate);
        var name = plate.Child("Name").At(0, isOwn ? 13 : 9, plate.Size.X - 12, 20).Write("", Styles.Text.Sized(14) with { Smallest = 12 });
        var money = plate.Child("Money").At(0, isOwn ? -12 : -9, plate.Size.X - 12, 24).Write("", Styles.Golden.Sized(isOwn ? 20 : 17));
        var bet = item.Child("Bet").At(0, -70, 86, 22);
        bet.Draw(Look.Pill);
        var amount = bet.Child("Amount").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold));
        bet.Active = false;
        item.Add(new StateMachine { Controller = Winning });
        var look = item.Add(
            new SeatLook
            {
                IsOwn = isOwn,
                Face = face.Add(new Button()),
                Photo = picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Emoji("👤", 56) }),
                Frame = frame,
                Name = name,
                Money = money,
                Bet = amount,
                Glow = glow.Owner,
                Crown = crown,
                Ready = ready,
                Kept = kept,
                Automatic = automatic,
            }
        );
        if (!isOwn)
            return look;
        face.Add(new OwnAutoMark { Mark = automatic });
        item.Add(new SlotModule.CreditView()).OnCredit.To(look, static (l, value) => l.SetMoney(value));
        return look;
    }

    /// <summary>What the player says there. It turns when the seat moves.</summary>
    public static CannedMsgPlayer Speech(SceneObject seat, Func<int, string> nameOfPlace) =>
        seat.Child("Speech").At(0, 0).Add(new CannedMsgPlayer { _emojiSpriteParameter = CannedPanel.Faces, NameOfPlace = nameOfPlace });

    /// <summary>Words have room toward the middle of the table, and must not hide the buttons above the highest seats.</summary>
    /// <param name="place">Of the seat, from the middle of the screen.</param>
    public static void Turn(CannedMsgPlayer speech, Vector2 place, bool isOwn)
    {
        const float Above = 84,
            Highest = 214;
        speech.Owner.AnchoredPosition = new Vector2(isOwn ? 46 : 0, Math.Min(Above, Highest - place.Y));
        if (place.X < 0)
            speech.SetRightType();
        else
            speech.SetLeftType();
    }

    public void SetMoney(double amount) => Money.Text = BetGameTipsItem.UnitConversion(amount);

    public void SetBet(double amount)
    {
        Bet.Owner.Parent!.Active = amount > 0;
        Bet.Text = BetGameTipsItem.UnitConversion(amount);
    }
}

/// <summary>The player's own sign goes with his AUTO button. The table hears only from his next bets that he has stopped it.</summary>
public sealed class OwnAutoMark : Component, IFrame
{
    public required SceneObject Mark { get; init; }

    public void EachFrame() => Mark.Active = AutoRounds.AreOn;
}
