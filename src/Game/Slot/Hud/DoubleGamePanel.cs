/*
 * Lets the player stake his win on red or black in a dialog, and plays out the draw. Build makes
 * the dialog and ties buttons, sounds and game together. A press sends the colour through
 * DoubleGame; the answer comes back as OnDrawn and starts Turn, which runs the light, opens the
 * card and settles the game. Tell then offers another stake, the collecting, or neither. Closing
 * the dialog settles too, so a game left early is still booked.
 */
using SkiaSharp;

namespace SlotModule;

/// <summary>Red or black: the right colour doubles the win, the other one takes it.</summary>
public sealed class DoubleGamePanel : Component
{
    /// <summary>
    /// The card's face changes at half of FlipTime, after 0.25 seconds; LossTime is how long a loss
    /// can be read before the dialog closes.
    /// </summary>
    const float FlipTime = 0.5f,
        LossTime = 1.8f;

    /// <summary>The light jumps from colour to colour, slower each time, until it has come to the last pause.</summary>
    const float FirstPause = 0.08f,
        LastPause = 0.42f,
        Slower = 1.25f;

    /// <summary>
    /// The index is the colour's number everywhere here: in Choices, in what is staked and in what
    /// is drawn.
    /// </summary>
    static readonly string[] Suits = ["♥️", "♠️"];

    /// <summary>
    /// The choices are unusable while the light runs, so the lit one needs its own colour for that
    /// state to stand out.
    /// </summary>
    static readonly ButtonStyle Dark = new(),
        Bright = new() { UnusableColor = SKColors.White };

    /// <summary>The light has jumped to this colour.</summary>
    public readonly IntEvent OnLight = new();

    public required DoubleGame Game { get; init; }

    public required Dialog Dialog { get; init; }

    public required Image Card { get; init; }

    public required Label Amount { get; init; }

    public required Label Word { get; init; }

    public required Button[] Choices { get; init; }

    /// <summary>Lies behind the colour that the player has taken.</summary>
    public required SceneObject Chosen { get; init; }

    public required Button Collect { get; init; }

    readonly RoutineSlot _show;

    DoubleGamePanel() => _show = new RoutineSlot(this);

    public static Dialog Build(SceneObject scene, DoubleGame game, AudioManager audio)
    {
        var dialog = Dialog.Build(scene, "double.title", 700, 500);
        var panel = dialog.Panel;
        var amount = panel.Child("Amount").At(0, 138, 560, 54).Write("", Styles.Golden.Sized(40));
        var chosen = panel.Child("Chosen").At(0, 0);
        chosen.Draw(Mark);
        var card = panel.Child("Card").At(0, 4, 134, 190);
        var show = panel.Add(
            new DoubleGamePanel
            {
                Game = game,
                Dialog = dialog,
                Card = card.Draw(Back),
                Amount = amount,
                Word = panel.Child("Word").At(0, -122, 600, 40).Write("", Styles.Text.Sized(22)),
                Choices = [Choice(panel, 0, -210), Choice(panel, 1, 210)],
                Chosen = chosen,
                Collect = panel.Button("double.collect", Tone.Green, 0, -184, 240, 60),
            }
        );
        for (var i = 0; i < Suits.Length; i++)
        {
            // A copy for each button: the closures would share i, which is 2 by the time anyone
            // presses.
            var colour = i;
            show.Choices[i].OnClick.To(show, s => s.Choose(colour));
        }

        // Escape collects as well; closing is enough, since Hidden settles.
        show.Collect.Key = Key.Escape;
        show.Collect.OnClick.To(dialog, static d => d.Close());
        game.OnDrawn.To(show, static (s, drawn) => s.Reveal(drawn));
        // From left to right and back, as the reels stop.
        show.OnLight.To(audio, static (a, colour) => a.PlayReelStopAudio(colour * (a._EachReelAudio.Length - 1)));
        game.OnResult.To(audio, static (a, win) =>
        {
            if (win > 0)
                a.PlayWinAudio(isLarge: true);
            else
                a.PlayReelStopAudio(0);
        });
        return dialog;
    }

    protected override void Shown()
    {
        Card.Sprite = Back;
        Light(-1);
        Tell(Game.Win, Wording.Of("double.question"), mayChoose: true);
    }

    /// <summary>Who does not wait for the card has won or lost all the same.</summary>
    protected override void Hidden()
    {
        // After Turn has settled, nothing is drawn or owed any more, so this second call books
        // nothing.
        if (PlayerProxy.IsExist() && GameProxy.IsExist())
            Game.Settle();
    }

    void Choose(int colour)
    {
        // All buttons are shut before the stake is sent, so that no second press can follow it;
        // Tell opens them again.
        Collect.Usable = false;
        foreach (var choice in Choices)
            choice.Usable = false;
        Chosen.AnchoredPosition = Choices[colour].Owner.AnchoredPosition;
        Chosen.Active = true;
        // The last card lies open.
        Card.Sprite = Back;
        Game.GetDoubleGameResult(colour);
    }

    void Reveal(int drawn) => _show.Replace(Turn(drawn));

    /// <summary>
    /// The pauses grow from 0.08 by a quarter each time, up to about 0.38; the next, 0.48, is past
    /// LastPause. That makes eight jumps in about 1.6 seconds, from colour 1 to colour 0, whatever
    /// was drawn, so the light gives nothing away.
    /// </summary>
    IEnumerator<Wait> Turn(int drawn)
    {
        Word.Text = "";
        var lit = 0;
        for (var pause = FirstPause; pause < LastPause; pause *= Slower)
        {
            Light(lit = 1 - lit);
            OnLight.Raise(lit);
            Run(Motions.Shake(3).Over(Card.Owner, pause));
            yield return Wait.Seconds(pause);
        }

        Light(-1);
        // Half-way through the flip, the moment to exchange the pictures.
        var end = Clock.Now + FlipTime / 2;
        Run(Motions.Flip().Over(Card.Owner, FlipTime));
        yield return Wait.Until(() => Clock.Now >= end);
        Card.Sprite = Front(drawn);
        // Settling waits for the open card, because it raises OnResult, whose sound would tell the
        // result too early.
        Game.Settle();
        // With another game to come the light goes out for the new choice; otherwise it stays on
        // the drawn colour.
        Light(Game.CanDouble ? -1 : drawn);
        var win = Game.Win;
        if (win > 0)
            EffectPool.Instance.GetEffect(Effects.CoinBurst, Card.Owner, Dialog.Panel).Play();
        Tell(win, Game.Outcome, Game.CanDouble);
        // After a win the dialog stays open for the player to collect or stake again.
        if (win > 0)
            yield break;
        yield return Wait.Seconds(LossTime);
        Dialog.Close();
    }

    /// <param name="colour">-1 puts the light out.</param>
    void Light(int colour)
    {
        // No index equals -1, so then both choices turn dark and take their normal size.
        for (var i = 0; i < Choices.Length; i++)
        {
            Choices[i].Owner.LocalScale = new Vector3(i == colour ? 1.12f : 1);
            Choices[i].Style = i == colour ? Bright : Dark;
        }
    }

    void Tell(double win, string word, bool mayChoose)
    {
        Amount.Text = $"{win:N0}";
        Word.Text = word;
        Collect.Owner.Active = Collect.Usable = win > 0;
        foreach (var choice in Choices)
            choice.Usable = mayChoose;
        // When no further choice follows, the mark stays, and the player can compare his colour
        // with the drawn one.
        if (mayChoose)
            Chosen.Active = false;
    }

    static Button Choice(SceneObject panel, int colour, float x)
    {
        var item = panel.Child(Suits[colour]).At(x, 4, 134, 190);
        item.Draw(Front(colour));
        return item.Add(new Button());
    }

    /// <summary>
    /// The key carries the colour, since the picture depends on it.
    /// </summary>
    static Sprite Front(int colour) => Look.Get($"double card {colour}", () => new Sprite(134, 190, canvas =>
            {
                Paper(canvas, SKColors.White, Palette.Of(0xE8DFD0));
                canvas.Emoji(Suits[colour], 67, 95, 92);
            }) { Margin = 12 });

    /// <summary>
    /// Larger than the card of 134 by 190, so that a golden rim of 12 at the sides and 15 above and
    /// below shows around it.
    /// </summary>
    static Sprite Mark => Look.Get("double choice", () => new Sprite(166, 228, canvas =>
            {
                canvas.Glow(SKRect.Create(4, 4, 158, 220), 22, Palette.Gold, 10);
                canvas.FillDown(SKRect.Create(4, 4, 158, 220), 22, Palette.PaleGold, Palette.Gold, Palette.DeepGold);
            }) { Margin = 24 });

    static Sprite Back => Look.Get("double card", () => new Sprite(134, 190, canvas =>
            {
                Paper(canvas, Palette.Of(0x5A3AC8), Palette.Of(0x2A1670));
                canvas.Line(SKRect.Create(12, 12, 110, 166), 10, Palette.Gold, 3);
                canvas.Star(67, 95, 5, 42, 20, Palette.Gold);
            }) { Margin = 12 });

    static void Paper(SKCanvas canvas, SKColor top, SKColor foot)
    {
        canvas.Glow(SKRect.Create(2, 6, 130, 184), 14, SKColors.Black.WithAlpha(120), 7);
        canvas.FillDown(SKRect.Create(0, 0, 134, 190), 14, top, foot);
        canvas.Line(SKRect.Create(0, 0, 134, 190), 14, Palette.DeepGold, 2);
    }
}
