/*
 * Builds the scene objects that show bets by horse and wires them to events, so that they change
 * later without a further call from here. Tips hangs hidden marks on the seats and hands them,
 * with the horses that belong to each bet, to a VantrossaPlayerBetTips. Build lays out a row per
 * horse and a tile per pair; Stake turns an amount into a label there, and Face ties a picture to
 * the events that fill and show it. The class keeps no state of its own.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Who believes in which horse: at the seats while bets are made, and beside the race.</summary>
static class RaceFriends
{
    /// <summary>Small marks over the player himself, and toward the table beside the others' faces.</summary>
    public static VantrossaPlayerBetTips Tips(TableParts parts, SceneObject rules)
    {
        var seats = Enumerable
            .Range(0, parts.Sheet.Seats)
            .Select(place =>
            {
                var seat = parts.Scene.FindObject($"Place {place}")!;
                // Seat 0 has its marks above it. Another seat has them beside it on the inner
                // side: 70 to the right if it stands left of the middle (X below 0), otherwise 70
                // to the left.
                var marks = place == 0 ? seat.Child("Marks").At(0, 66) : seat.Child("Marks").At(seat.AnchoredPosition.X < 0 ? 70 : -70, 26);
                for (var horse = 1; horse <= VantrossaSheet.Horses; horse++)
                {
                    // 3.5 is the middle of 1 to 6, so the marks are centred: at seat 0 horse 1
                    // lands at -42.5 and horse 6 at 42.5. Elsewhere the negated value is the
                    // height, which puts horse 1 on top.
                    var way = (horse - 3.5f) * (place == 0 ? 17 : 15);
                    var mark = marks.Child($"Mark {horse}").At(place == 0 ? way : 0, place == 0 ? 0 : -way, 15, 15);
                    mark.Draw(RaceLook.Number(horse));
                    mark.Active = false;
                }

                return marks;
            })
            .ToArray();
        // An entry of betImages names its horses but no bet, so its position counts: with six
        // horses, indexes 0 to 5 are the single horses and the pairs follow from 6.
        return rules.Add(
            new VantrossaPlayerBetTips
            {
                playerObjects = seats,
                betImages =
                [
                    .. Enumerable.Range(1, VantrossaSheet.Horses).Select(static horse => new VantrossaPlayerBetTips.BetImages([horse])),
                    .. VantrossaSheet.Pairs.Select(static pair => new VantrossaPlayerBetTips.BetImages([pair.One, pair.Other])),
                ],
            }
        );
    }

    /// <summary>At the left of the race: for every horse the player's own stake, and the faces of its friends.</summary>
    /// <returns>What holds the stakes, in the order of the places.</returns>
    public static SceneObject Build(SceneObject panel, HoursePlayerAvatarController friends)
    {
        var box = panel.Child("Friends").At(-532, 92, 196, 246);
        box.Draw(TableLook.Plate);
        var stakes = box.Child("Stakes").Fill();
        for (var horse = 1; horse <= VantrossaSheet.Horses; horse++)
        {
            var row = stakes.Child($"Horse {horse}").At(0, 98 - (horse - 1) * 39.2f, 180, 36);
            row.Child("Number").At(-72, 0, 31, 31).Draw(RaceLook.Number(horse));
            Stake(row, row.Child("Stake").At(-24, 0, 58, 26));
            var faces = row.Add(new HoursePlayerAvatar());
            Face(row, 22, faces._OnSelfAvatarEvent, faces._OnSelfStatusEvent);
            for (var slot = 0; slot < faces._OnPlayerAvatarEvent.Length; slot++)
                Face(row, 50 + slot * 25, faces._OnPlayerAvatarEvent[slot], faces._OnAvatarStatusEvent[slot]);
            friends._OnResetEvent.To(faces, static f => f.Reset());
            // The controller's events count from 0 and the horses from 1, hence horse - 1.
            friends._OnPlayerAvatarEvent[horse - 1].To(faces, static (f, data) => f.SetAvatar(data));
        }

        var pairs = stakes.Child("Pairs").At(0, -218, 196, 184);
        pairs.Add(
            new GridLayout
            {
                Cell = new(95, 22),
                Columns = 2,
                Spacing = new(4, 3),
                Down = Align.Start,
            }
        );
        foreach (var (one, other) in VantrossaSheet.Pairs)
        {
            var item = pairs.Child($"Pair {one} {other}").At(0, 0, 95, 22);
            item.Draw(TableLook.Plate);
            item.Child("One").At(-34, 0, 17, 17).Draw(RaceLook.Number(one));
            item.Child("Other").At(-15, 0, 17, 17).Draw(RaceLook.Number(other));
            Stake(item, item.Child("Stake").At(20, 0, 48, 20));
            // The pair's tile shows itself only while its stake has a text; an empty text hides it
            // again.
            item.Find<TextFormator>(hiddenToo: true)!._OnFormat.To(item, static (i, text) => i.Active = text.Length > 0);
            item.Active = false;
        }

        return stakes;
    }

    static void Stake(SceneObject row, SceneObject item)
    {
        // The formator passes the value through as text, and the label parses it back to shorten
        // it. A text that is no number leaves the label empty.
        var label = item.Write("", Styles.Golden.Sized(17));
        row.Add(new TextFormator { _Format = "{0}" })
            ._OnFormat.To(label, static (l, text) =>
                l.Text = double.TryParse(text, out var amount) ? BetGameTipsItem.UnitConversion(amount) : ""
            );
    }

    static void Face(SceneObject row, float x, PlayerTopBetDataEvent told, BoolEvent isThere)
    {
        var face = row.Child("Face").At(x, 0, 26, 26);
        // An edge of 2 on each side leaves 22 of the 26, so a rounding of 11 clips the photo to a
        // circle.
        var photo = face.Child("Photo").Fill(2, 2, 2, 2);
        photo.Add(new Group { Clips = true, Rounding = 11 });
        var picture = photo.Child("Picture").Fill();
        picture.Add(new Image());
        var sticker = picture.Add(new PhotoSticker { canCancelLastRequest = true, SpriteBasicPicture = Look.Emoji("👤", 24) });
        var frame = face.Child("Frame").At(0, 0, 32, 32).Add(new Image());
        var item = face.Add(new HoursePlayerAvatarItem { _basicSpriteParameter = RaceSeats.Frames });
        item._OnAvatarEvent.To(sticker, static (s, url) => s.PhotoStickerUrl = url);
        frame.Follow(item._OnFrameEvent);
        told.To(item, static (i, data) => i.Initialize(data));
        isThere.To(face, static (f, isSo) => f.Active = isSo);
        // Hidden until isThere reports a player, so an unfilled slot shows no empty frame.
        face.Active = false;
    }
}
