using System.Globalization;
using SkiaSharp;
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>The seats around a table, with their faces, money and marks.</summary>
static class TableSeats
{
    public const float Wide = 118;

    /// <summary>The player himself sits in front; from there they go on clockwise.</summary>
    static readonly Vector2[] Places = [new(-572, -314), new(-578, -112), new(-578, 32), new(-578, 176), new(578, 176), new(578, 32)];

    /// <summary>At a table for four the dealer and everybody's cards have more room.</summary>
    static readonly Vector2[] FourPlaces = [Places[0], new(-578, -26), new(-578, 152), new(578, 64)];

    static readonly Controller Winning = new Controller()
        .State("Rest", new Clip(0))
        .State("Win", new Clip(0.9f, loops: true).Move("Face", Motions.Pulse(0.07f)).Move("Glow", Motions.Pulse(0.16f)))
        .On("Win", from: "Rest", to: "Win")
        .On("Rest", from: "Win", to: "Rest");

    public static BetGamePlayerController Build(SceneObject scene, TableSheet sheet, BetGameBetTipsGroup tips, CannedMsgDataBaseProxy chat)
    {
        var root = scene.Child("Seats").Fill();
        var at = sheet.Seats == FourPlaces.Length ? FourPlaces : Places;
        SceneObject[] places = [.. Enumerable.Range(0, sheet.Seats).Select(i => root.Child($"Place {i}").At(at[i].X, at[i].Y, Wide, 120))];
        var first = sheet.NumberOf(1);
        foreach (var place in places.Skip(1))
            place.Child("Chair").At(0, 16, 66, 66).Draw(TableLook.Chair);
        var waiting = root.Child("Free seats").Fill();
        for (var i = 0; i < sheet.Seats; i++)
        {
            var seat = Seat(waiting.Child($"Seat {i}").At(0, 0, Wide, 120), isOwn: i == 0, tips);
            var speech = seat
                .Owner.Child("Speech")
                .At(i == 0 ? 46 : 0, 84)
                .Add(new CannedMsgPlayer { _emojiSpriteParameter = CannedPanel.Faces });
            seat._OnCannedMsgDataEvent.To(speech, static (s, message) => s.PlayCannedMsg(message));
            seat._SeatEvents = [.. places.Select((place, at) => Speaks(speech, first + at, toRight: place.AnchoredPosition.X < 0))];
        }

        root.Add(
            new BetGameSeatOrder
            {
                IsSpecialMyself = true,
                _SpecialMyself = new() { SeatIndex = first },
                _SeatLayouts =
                [
                    .. places.Select((layout, i) => new BetGameSeatOrder.SeatLayout { SeatIndex = first + i, Layout = layout }),
                ],
            }
        );
        var seats = root.Add(new BetGamePlayerController());
        chat.OnCannedMsgDataEvent.To(seats, static (s, message) => s.PlayCannedMsg(message));
        return seats;
    }

    /// <summary>Words have room toward the middle of the table.</summary>
    static BetGamePlayerItem.SeatEvent Speaks(CannedMsgPlayer speech, int place, bool toRight)
    {
        var told = new BetGamePlayerItem.SeatEvent { SeatIndex = place };
        told._DoEvent.To(speech, (s, _) =>
        {
            if (toRight)
                s.SetRightType();
            else
                s.SetLeftType();
        });
        return told;
    }

    static BetGamePlayerItem Seat(SceneObject item, bool isOwn, BetGameBetTipsGroup tips)
    {
        var seat = item.Add(new BetGamePlayerItem { IsObjectMySelf = isOwn, _ColorFrameParameter = TableLook.SeatFrame });
        item.Active = false;
        var glow = item.Child("Glow").At(0, 18, 150, 150).Draw(Look.Light);
        (glow.IsLight, glow.Color, glow.Owner.Active) = (true, Palette.Of(0xFF9A20), false);
        var face = item.Child("Face").At(0, 16, 68, 68);
        var photo = face.Child("Photo").Fill(2, 2, 2, 2);
        photo.Add(new Group { Clips = true, Rounding = 32 });
        photo.Draw(Look.Well);
        var picture = photo.Child("Picture").Fill();
        picture.Add(new Image());
        seat._AvatarEvent.To(
            picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Emoji("👤", 56) }),
            static (p, url) => p.PhotoStickerUrl = url
        );
        var frame = face.Child("Frame").At(0, 0, 84, 84).Add(new Image());
        seat._OnColorFrameEvent.To(frame, static (image, sprite) => image.Sprite = sprite);
        face.Add(new Button()).OnClick.To(seat, static s => s.OpenProfile());
        seat._OpenProfileEvent.To(static uid => OtherProfileWindow.Open(uid));

        var plate = isOwn ? item.Child("Plate").At(116, 2, 128, 62) : item.Child("Plate").At(0, -39, Wide, 42);
        plate.Draw(TableLook.Plate);
        var name = plate.Child("Name").At(0, isOwn ? 13 : 9, plate.Size.X - 12, 20).Write("", Styles.Text.Sized(14) with { Smallest = 12 });
        var money = plate.Child("Money").At(0, isOwn ? -12 : -9, plate.Size.X - 12, 24).Write("", Styles.Golden.Sized(isOwn ? 20 : 17));
        seat._NameEvent.To(name, static (label, text) => label.Text = text);
        seat._TotalValueEvent.To(money, static (label, value) => label.Text = BetGameTipsItem.UnitConversion(value));
        Marks(seat, item, face, isOwn);

        item.Add(new StateMachine { Controller = Winning });
        seat._HasPersonEvent.To(item, static i => i.Active = true);
        seat._HasNotPersonEvent.To(item, static i => i.Active = false);
        seat._UpdateBetTipsEvent.To(tips, static (t, uid) => t.UpdatePlayerAllTips(uid));
        seat._OnColorFrameEvent.To(tips, (t, _) => t.UpdatePlayerTipsColor(seat));
        foreach (var status in (PlayerStatus[])[PlayerStatus.Win, PlayerStatus.BigWin])
        {
            seat._PlayerStatusEvents[status]
                .EnterEvent.To(() =>
                {
                    glow.Owner.Active = true;
                    item.Get<StateMachine>()!.Trigger("Win");
                });
            seat._PlayerStatusEvents[status]
                .ExitEvent.To(() =>
                {
                    glow.Owner.Active = false;
                    item.Get<StateMachine>()!.Trigger("Rest");
                });
        }

        if (!isOwn)
            return seat;
        seat._GoldEvent.To(static gold => PlayerProxy.Instance.TakePurse(new() { ["gold"] = gold }));
        seat._ChipEvent.To(static chip => PlayerProxy.Instance.TakePurse(new() { ["chip"] = chip }));
        item.Add(new SlotModule.CreditView())
            .OnCredit.To(money, static (label, value) => label.Text = BetGameTipsItem.UnitConversion(value));
        return seat;
    }

    static void Marks(BetGamePlayerItem seat, SceneObject item, SceneObject face, bool isOwn)
    {
        var (ready, kept, automatic) = (face.Emoji("✅", 28, 26, 24), face.Emoji("🔒", 0, 0, 36), face.Emoji("🔁", -28, 26, 22));
        foreach (var mark in (SceneObject[])[ready, kept, automatic])
            mark.Active = false;
        seat._IsReadyEvent.To(ready, static (mark, isSo) => mark.Active = isSo);
        seat._IsReserveEvent.To(kept, static (mark, isSo) => mark.Active = isSo);
        if (isOwn)
            face.Add(new OwnAutoMark { Mark = automatic });
        else
            seat._AutoBetEvent.To(automatic, static (mark, isSo) => mark.Active = isSo);
        seat._IsWatchEvent.To(face, static (f, isWatching) => f.Find<Image>(hiddenToo: true)!.Alpha = isWatching ? 0.6f : 1);
        if (isOwn)
            return;
        var bet = item.Child("Bet").At(0, -70, 86, 22);
        bet.Draw(Look.Pill);
        var amount = bet.Child("Amount").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold));
        bet.Active = false;
        seat._TotalBetEvent.To(value =>
        {
            bet.Active = value > 0;
            amount.Text = BetGameTipsItem.UnitConversion(value);
        });
    }
}

/// <summary>The player's own sign goes with his AUTO button. The table hears only from his next bets that he has stopped it.</summary>
public sealed class OwnAutoMark : Component, IFrame
{
    public required SceneObject Mark { get; init; }

    public void EachFrame() => Mark.Active = AutoRounds.AreOn;
}
