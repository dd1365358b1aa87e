/*
 * Builds a card that tells what a lucky time phase has brought, and times its stay. Build lays the
 * card out hidden and ties the meter's two totals to its label. Show then sets the picture, notes
 * the time and opens it, and Leave hands ScoreTextClose whatever is left of a shorter stay. The
 * totals must be raised before Show, which writes the label only where nothing was won.
 */
using SlotModule;

/// <summary>Says what a phase has brought. Whoever goes on playing has read it, if he had the time.</summary>
public sealed class LuckyTimeResult : Component
{
    /// <summary>So long is it seen; where the next games begin by themselves; and by whoever presses on at once.</summary>
    const float Seconds = 12,
        Least = 4,
        Glance = 1.5f;

    /// <summary>
    /// The closing fade is reckoned from Seconds, 12 - 0.4 = 11.6, and ScoreTextClose gets the same
    /// constant, so both move together when it changes.
    /// </summary>
    static readonly Controller Passing = new Controller().State(
        "Pass",
        new Clip(Seconds)
            .Move("Card", Motions.Pop(0.4f), length: 0.4f)
            .Move("Rays", Motions.Spin(90))
            .At<LuckyTimeResult>(0.3f, static result => result.Cheer())
            .Move("Card", Motions.Fade(1, 0), Seconds - 0.4f)
    );

    double _since;

    public required Image Kind { get; init; }

    public required Label Won { get; init; }

    /// <summary>Only behind a phase that has brought something.</summary>
    public required SceneObject Rays { get; init; }

    public static LuckyTimeResult Build(SceneObject scene, LuckyTimeController meter)
    {
        var item = scene.Child("LuckyTimeResult").Fill();
        item.Add(new Group { Layer = 30 });
        var card = item.Child("Card").At(0, 30, 520, 250);
        var rays = card.Child("Rays").At(0, 74, 420, 420);
        rays.Draw(Look.Sunburst).IsLight = true;
        card.Child("Panel").Fill().Draw(Look.Panel(Palette.Night));
        card.Child("Medal").At(0, 96, 132, 132).Draw(Look.Medal);
        var kind = card.Child("Kind").At(0, 96, 76, 76).Add(new Image());
        card.Child("Title").At(0, 0, 460, 46).Write("", Styles.Golden.Sized(30)).Speak("lucky.over");
        var won = card.Child("Won").At(0, -64, 460, 70).Write("", Styles.Title.Sized(44));
        card.Child("Sparks").At(0, 96).Add(new Burst(BurstStyles.Sparks));
        // Hides the card at once, without ScoreTextClose; Leave finds it inactive afterwards and
        // does nothing.
        card.Add(new Button { Key = Key.Escape }).OnClick.To(item, static i => i.Active = false);
        item.Add(new StateMachine { Controller = Passing });
        item.Add(new ScoreTextClose { _Close = true, _CloseTime = Seconds });
        item.Active = false;
        var result = item.Add(
            new LuckyTimeResult
            {
                Kind = kind,
                Won = won,
                Rays = rays,
            }
        );
        // Both totals write to the same label, so the one raised last is the one that stays.
        meter._OnTotalTicketOnTimeUp.To(won, static (label, count) => label.Text = $"💎 {count:0}");
        meter._OnTotalExpOnTimeUp.To(won, static (label, text) => label.Text = $"⭐ {text}");
        return result;
    }

    /// <param name="hasWon">What that is has been written already.</param>
    public void Show(LuckyTimeType type, bool hasWon)
    {
        Rays.Active = hasWon;
        Kind.Sprite = LuckyTimeLooks.PictureOf(type, 76);
        if (!hasWon)
            Won.Text = Wording.Of("lucky.none");
        _since = Clock.Now;
        Owner.Active = true;
    }

    void Cheer()
    {
        // Show has set the rays by hasWon, so they serve here as the mark of a win.
        if (Rays.Active)
            Owner.Find<Burst>()!.Emit(50);
    }

    /// <summary>The next game begins.</summary>
    public void Leave()
    {
        if (!Owner.Active)
            return;
        var least = GameProxy.Instance.IsInMainGame && !AutoSpiner.Instance.isInAutoSpinState ? Glance : Least;
        // Time already shown counts: with Least, a card opened 1.5 seconds ago gets 2.5 more; past
        // its least time it gets 0, not a negative number.
        Get<ScoreTextClose>()!.TextClose((float)Math.Max(0, _since + least - Clock.Now));
    }
}
