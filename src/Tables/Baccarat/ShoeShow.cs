/*
 * Plays the stages of a new shoe, each as a routine that moves a few scene objects and sets flags
 * on the given Baccarat_BeginPlayer as its steps are done. Build creates the objects once and
 * hides them. Open, Turn, PutAway and End then each start one stage in the slot _step, in place of
 * what still runs there. End relies on Turn, since it carries off the card that Turn left lying.
 * Clear breaks a stage off, and flags that it had not reached are then not set.
 */
using SkiaSharp;

namespace BetGameModule;

/// <summary>What is seen of a new shoe: the pack over the table, the yellow card that cuts it, and the cards that are put away.</summary>
sealed class ShoeShow : Component
{
    /// <summary>
    /// Half and Thick are the width and height of one half of the pack, Aside is how far from the
    /// middle each half starts, and Gap is the room made for the yellow card: with centres at (128
    /// + 30) / 2 = 79 on either side, 15 + 15 = 30 stay free between the halves.
    /// </summary>
    const float Half = 128,
        Thick = 74,
        Gap = 30,
        Aside = 220;

    /// <summary>
    /// Seconds from one card put away to the next. A flight takes 0.5, so a card starts while the
    /// one before it is still in the air.
    /// </summary>
    const double CardTime = 0.28;

    readonly RoutineSlot _step;

    public ShoeShow() => _step = new RoutineSlot(this);

    /// <summary>The halves of the pack, the card that cuts it, and the first one out of the shoe.</summary>
    public required SceneObject Left { get; init; }

    public required SceneObject Right { get; init; }

    public required SceneObject Cut { get; init; }

    public required Image First { get; init; }

    public required Pool Unseen { get; init; }

    public required SceneObject Shoe { get; init; }

    /// <summary>Where cards are put away.</summary>
    public required SceneObject Tray { get; init; }

    public required BetAudioManager Sounds { get; init; }

    /// <summary>
    /// Read in the second half of the flip in Turning, about 0.65 seconds after Turn, so it has to
    /// be set by then.
    /// </summary>
    public Sprite? Face { get; set; }

    /// <summary>Cards on their edges, as a pack of eight games lies on the table.</summary>
    public static Sprite Pack => Look.Get("half a shoe", static () => new Sprite(Half, Thick, static canvas =>
            {
                canvas.Glow(SKRect.Create(3, 8, Half - 6, Thick - 8), 6, SKColors.Black.WithAlpha(160), 6);
                canvas.FillDown(SKRect.Create(0, 0, Half, Thick), 5, SKColors.White, Palette.Of(0xD2C8BA));
                using var edge = new SKPaint { IsAntialias = true, StrokeWidth = 1 };
                for (var i = 0; i < Half / 2.5f; i++)
                {
                    edge.Color = Palette.Of(i % 3 == 0 ? 0x9A8E80u : 0xC4BAAC).WithAlpha(170);
                    canvas.DrawLine(2 + i * 2.5f, 3, 2 + i * 2.5f, Thick - 3, edge);
                }

                // Moved in by half a unit, so that a line one unit wide stays whole inside the
                // sprite.
                canvas.Line(SKRect.Create(0.5f, 0.5f, Half - 1, Thick - 1), 5, Palette.Of(0x8A7E70), 1);
            }) { Margin = 10 });

    public static ShoeShow Build(TableParts parts, SceneObject stage, SceneObject shoe)
    {
        var pack = stage.Child("New pack").Fill();
        var (left, right) = (pack.Child("Left half").At(0, 0), pack.Child("Right half").At(0, 0));
        var cut = pack.Child("Cutting card").At(0, 0, Cards.Wide, Cards.High);
        left.Draw(Pack);
        right.Draw(Pack);
        (left.Size, right.Size) = (Pack.Size, Pack.Size);
        cut.Draw(Cards.Cut);
        // It goes down between the halves.
        cut.SiblingIndex = 0;
        // A child of the stage like the tray, because Ending moves it to the tray's
        // AnchoredPosition, which counts from the parent.
        var first = stage.Child("Burnt card").At(0, 0, Cards.Wide, Cards.High);
        var image = first.Add(new Image());
        var show = parts
            .Scene.Child("New shoe")
            .Add(
                new ShoeShow
                {
                    Left = left,
                    Right = right,
                    Cut = cut,
                    First = image,
                    Unseen = Effects.Add(stage, "Unseen card", static card =>
                        card.At(0, 0, Cards.Wide * 0.8f, Cards.High * 0.8f).Draw(Cards.Back)
                    ),
                    Shoe = shoe,
                    Tray = stage.Child("Tray").At(-440, shoe.AnchoredPosition.Y - 14),
                    Sounds = parts.Sounds,
                }
            );
        show.Clear();
        return show;
    }

    /// <summary>Nothing of it is seen any more.</summary>
    public void Clear()
    {
        // Comes first, or the routine could go on and switch items on again, as Opening does with
        // Cut.
        _step.Stop();
        foreach (var item in (SceneObject[])[Left, Right, Cut, First.Owner])
            item.Active = false;
    }

    /// <summary>The pack is shuffled together, cut, and goes into the shoe.</summary>
    public void Open(Baccarat_BeginPlayer begin) => _step.Replace(Opening(begin));

    public void Turn(Baccarat_BeginPlayer begin) => _step.Replace(Turning(begin));

    /// <summary>
    /// With a count of 0 no card flies, and the flag is set after 0.3 seconds.
    /// </summary>
    public void PutAway(Baccarat_BeginPlayer begin, int count) => _step.Replace(PuttingAway(begin, count));

    public void End(Baccarat_BeginPlayer begin) => _step.Replace(Ending(begin));

    /// <summary>
    /// Counts from the place where the pack rests, 92 above the anchor: At(0, 190) is (0, 282).
    /// </summary>
    static Vector2 At(float x, float y) => new(x, 92 + y);

    /// <summary>
    /// The start is read at the call, so the item must have been put in its place before.
    /// </summary>
    static Wait Move(SceneObject item, Vector2 to, double seconds, float arc = 0)
    {
        var from = item.AnchoredPosition;
        return Wait.For(Motions.Over(seconds, share => Put(item, from, to, share, arc)));
    }

    /// <summary>
    /// The sine is 0 at both ends, so the arc changes neither start nor goal. With an arc of 96 the
    /// item is 96 off the straight line at half time; a negative arc bends the other way.
    /// </summary>
    static void Put(SceneObject item, Vector2 from, Vector2 to, float share, float arc = 0) =>
        item.AnchoredPosition = Vector2.Lerp(from, to, Eases.InOut(share)) + new Vector2(0, arc * MathF.Sin(share * MathF.PI));

    /// <summary>
    /// The flags come in a fixed order: IsBeginStart after about 1.15 seconds when the halves have
    /// met, IsBeginCut after 2.7 when they have changed places, IsBeginOut after 3.45 when they are
    /// in the shoe.
    /// </summary>
    IEnumerator<Wait> Opening(Baccarat_BeginPlayer begin)
    {
        // An earlier opening left the halves hidden, in the shoe and at 0.3 of their size.
        foreach (var (half, side) in ((SceneObject, int)[])[(Left, -1), (Right, 1)])
        {
            half.Active = true;
            half.LocalScale = Vector3.One;
            half.AnchoredPosition = At(side * Aside, 0);
        }

        Sounds.PlayCustomizedAudio("deal");
        yield return Wait.For(Motions.Over(0.35, share => Left.LocalScale = Right.LocalScale = new Vector3(Eases.Back(share))));
        yield return Wait.For(Motions.Over(0.55, share =>
            {
                // Opposite arcs let one half come from above and the other from below. They end at
                // -64 and 64, where two halves of 128 just touch.
                Put(Left, At(-Aside, 0), At(-Half / 2, 0), share, 16);
                Put(Right, At(Aside, 0), At(Half / 2, 0), share, -16);
            }));
        Sounds.PlayCustomizedAudio("turn");
        yield return Wait.Seconds(0.25);
        begin.IsBeginStart = true;

        // Put back to full size, since the last cut left it at a fifth of its width and three
        // quarters of its height.
        Cut.Active = true;
        Cut.LocalScale = Vector3.One;
        Cut.AnchoredPosition = At(0, 190);
        yield return Wait.For(Motions.Over(0.5, share =>
            {
                Put(Left, At(-Half / 2, 0), At(-(Half + Gap) / 2, 0), share);
                Put(Right, At(Half / 2, 0), At((Half + Gap) / 2, 0), share);
                Put(Cut, At(0, 190), At(0, 10), share);
                Cut.LocalScale = new Vector3(1 - 0.8f * share, 1 - 0.25f * share, 1);
            }));
        Sounds.PlayCustomizedAudio("deal");
        yield return Wait.Seconds(0.25);
        // What was in front goes behind the yellow card.
        yield return Wait.For(Motions.Over(0.6, share =>
            {
                // The right half jumps over the left one, which slides straight. From here on
                // Right lies on the left side and Left on the right, so the steps below start with
                // the signs swapped.
                Put(Right, At((Half + Gap) / 2, 0), At(-(Half + Gap) / 2, 0), share, 96);
                Put(Left, At(-(Half + Gap) / 2, 0), At((Half + Gap) / 2, 0), share);
            }));
        Cut.Active = false;
        yield return Wait.For(Motions.Over(0.2, share =>
            {
                Put(Right, At(-(Half + Gap) / 2, 0), At(-Half / 2, 0), share);
                Put(Left, At((Half + Gap) / 2, 0), At(Half / 2, 0), share);
            }));
        Sounds.PlayCustomizedAudio("turn");
        begin.IsBeginCut = true;

        var into = Shoe.AnchoredPosition;
        yield return Wait.For(Motions.Over(0.5, share =>
            {
                Put(Right, At(-Half / 2, 0), into, share, 30);
                Put(Left, At(Half / 2, 0), into, share, 30);
                Left.LocalScale = Right.LocalScale = new Vector3(1 - 0.7f * share);
            }));
        Left.Active = Right.Active = false;
        yield return Wait.For(Motions.Pulse().Over(Shoe, 0.25));
        begin.IsBeginOut = true;
    }

    IEnumerator<Wait> Turning(Baccarat_BeginPlayer begin)
    {
        var card = First.Owner;
        card.Active = true;
        card.LocalScale = Vector3.One;
        First.Sprite = Cards.Back;
        card.Position = Shoe.Position;
        // Called once for this card, and in PuttingAway once more for each card that flies.
        begin.DestroyCardCount();
        Sounds.PlayCustomizedAudio("deal");
        yield return Move(card, At(0, -8), 0.45);
        Sounds.PlayCustomizedAudio("turn");
        yield return Wait.For(Motions.Over(0.4, share =>
            {
                // The width follows the cosine: 1.25 at the start, 0 at half time, 1.25 again at
                // the end. The picture changes just when the card has no width, so the swap is not
                // seen.
                if (share >= 0.5f)
                    First.Sprite = Face;
                card.LocalScale = new Vector3(MathF.Abs(MathF.Cos(share * MathF.PI)) * 1.25f, 1.25f, 1);
            }));
        yield return Wait.Seconds(0.8);
        begin.IsBeginDestroy = true;
    }

    IEnumerator<Wait> PuttingAway(Baccarat_BeginPlayer begin, int count)
    {
        for (var i = 0; i < count; i++)
        {
            // Not waited for, so that flights overlap. After the last start 0.28 + 0.3 = 0.58
            // seconds pass, longer than the flight of 0.5, so the flag comes when that card has
            // landed.
            Run(Away());
            begin.DestroyCardCount();
            Sounds.PlayCustomizedAudio("deal");
            yield return Wait.Seconds(CardTime);
        }

        yield return Wait.Seconds(0.3);
        begin.IsBeginDestroyCards = true;
    }

    IEnumerator<Wait> Ending(Baccarat_BeginPlayer begin)
    {
        yield return Move(First.Owner, Tray.AnchoredPosition, 0.4);
        First.Owner.Active = false;
        begin.IsBeginDestroyEnd = true;
    }

    IEnumerator<Wait> Away()
    {
        var card = Unseen.Spawn(Shoe.Parent!);
        card.Position = Shoe.Position;
        yield return Wait.For(Motions.Fly(Tray, 20).Over(card, 0.5));
        card.Despawn();
    }
}
