/*
 * Makes the heaps of chips that lie on the betting places and move away when a race is decided.
 * Build draws the sprites, registers the heap effect in the scene's pool and lays out a root for
 * each seat; Panel then hands those roots and the effect's name to a PlayerBetController. Heap
 * assembles one item, whose ChipEffect sets its pictures and amount through events. The shared
 * Telling controller plays the outcome.
 */
using Zelk.Sheets;

namespace BetGameModule;

/// <summary>Everybody's chips on the cards and pairs: how they lie there, and how they tell what they have won.</summary>
static class RaceChips
{
    /// <summary>
    /// Build registers the effect under this name and Panel asks for it by the same one, so both
    /// must use this constant.
    /// </summary>
    const string Name = "Race chips";

    /// <summary>
    /// A heap stays in "Lie" until the trigger "True" or "False" comes. Both outcomes call
    /// StartMoveAnimation before their clip ends, at 1.1 of 1.2 seconds and at 0.2 of 0.3. The
    /// effect is ended by _OnMoveEnd in Heap, not by the clip.
    /// </summary>
    static readonly Controller Telling = new Controller()
        .State("Lie")
        .State(
            "Won",
            new Clip(1.2f)
                .At<ChipEffect>(0, static chips => chips.PlayerWin())
                .At<ChipEffect>(1.1f, static chips => chips.StartMoveAnimation())
        )
        .State("Lost", new Clip(0.3f).Move(Motions.Fade(1, 0.6f)).At<ChipEffect>(0.2f, static chips => chips.StartMoveAnimation()))
        .On("True", from: "Lie", to: "Won")
        .On("False", from: "Lie", to: "Lost");

    /// <summary>A million is read as at every other table.</summary>
    public static string Short(int amount) => BetGameTipsItem.UnitConversion(amount);

    /// <summary>From which amounts on a heap looks higher, in the chips of a hall.</summary>
    public static int[] Levels(int[] chips) =>
        [
            .. chips.SelectMany(
                (chip, kind) =>
                    Enumerable
                        .Range(1, 6)
                        .Select(count => count * chip)
                        .Where(amount => kind == chips.Length - 1 || amount < chips[kind + 1])
            ),
        ];

    /// <returns>What holds the chips of each seat.</returns>
    public static SceneObject[] Build(TableParts parts, SceneObject stakes)
    {
        int[] values = VantrossaSheet.Sheet.Chips;
        double[] kinds = [.. values.Select(static value => (double)value)];
        // One heap picture for each amount from Levels. Chips of 10 and 50 would give 10 to 40,
        // since 50 and 60 are not below the next chip, and then 50 to 300: ten pictures in rising
        // order.
        var (heaps, marks) = (
            Array.ConvertAll(Levels(values), amount => Chips.Stack(amount, kinds)),
            Enumerable.Range(0, parts.Sheet.Seats).Select(static seat => Chips.Mark(TableLook.ColorOf(seat))).ToArray()
        );
        // The pool must already be in the scene, though it may be hidden. Every heap shares the
        // sprites drawn above.
        Effects.Add(parts.Scene.Find<EffectPool>(hiddenToo: true)!.Owner, Name, item => Heap(item, parts.Dealer, heaps, marks));
        return [.. Enumerable.Range(0, parts.Sheet.Seats).Select(seat => Places(parts, stakes.Child($"Chips {seat}").Fill(), seat))];
    }

    /// <summary>
    /// The roots must come in seat order, as Build returns them, because their index is used as the
    /// seat.
    /// </summary>
    public static PlayerBetController Panel(TableParts parts, SceneObject[] roots) =>
        new()
        {
            BetEffectName = Name,
            PlayerBetRoots = roots,
            playerUIRoots = [.. roots.Select((_, seat) => RaceSeats.PlaceOf(parts, seat))],
        };

    /// <summary>
    /// Lays an empty, scaled holder on every spot for one seat. Seat 0 is tested first, so it keeps
    /// 0.86 even on spots with a label, where the others shrink to 0.42.
    /// </summary>
    static SceneObject Places(TableParts parts, SceneObject root, int seat)
    {
        foreach (var (place, spot) in parts.Spots.Index())
        {
            var at = spot.StakeOf(seat);
            root.Child($"Heap {place}").At(at.X, at.Y).LocalScale = new Vector3(
                seat == 0 ? 0.86f
                : spot.Place.Label > 0 ? 0.42f
                : 0.52f
            );
        }

        return root;
    }

    static void Heap(SceneObject item, SceneObject dealer, Sprite[] heaps, Sprite[] marks)
    {
        var (heap, mark) = (item.Add(new Image()), item.Child("Whose").Add(new Image()));
        var box = item.Child("Amount").At(0, -23, 54, 19);
        box.Draw(Look.Pill);
        var chips = item.Add(
            new ChipEffect
            {
                delayPlay = 0.3f,
                _spendTime = 0.45f,
                BankerPos = ConversionTools.GetScreenPointToLocalPointInRectangle(dealer),
                ChipText = box.Child("Text").Fill(4, 0, 4, 0).Write("", Styles.Text.Sized(14).Colored(Palette.PaleGold)),
                Short = Short,
                BetLevelSprite = heaps,
                ColorSprite = marks,
            }
        );
        chips._OnTotalBet.To(chips, static (c, amount) => c.SetText(amount));
        // Only the player's own chips are large enough to read what they are worth.
        chips._OnTotalBet.To(box, (b, _) => b.Active = chips.PlayNumber == BetGameProxy.Instance.SelfPlayerInfo()?.Number);
        // The image takes the size of its picture, which must not be null here. The mark's height
        // follows from it: a picture 20 taller puts the mark 10 higher.
        chips.SpriteSetEvent.To(heap, (image, picture) =>
        {
            (image.Sprite, image.Owner.Size) = (picture, picture!.Size);
            mark.Owner.AnchoredPosition = new Vector2(0, picture.Size.Y / 2 - Chips.Face);
        });
        // Without a picture the size becomes zero, so no mark is seen.
        chips.ColorSetEvent.To(mark, static (image, picture) =>
        {
            (image.Sprite, image.Owner.Size) = (picture, picture?.Size ?? default);
        });
        item.Add(new StateMachine { Controller = Telling });
        var effect = item.Add(new AnimationEffect());
        chips._OnMoveEnd.To(effect, static e => e.End());
    }
}
