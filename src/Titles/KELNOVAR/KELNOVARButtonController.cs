/*
 * Runs the choice between pairs of gloves, each with its own number of games and its own wild
 * values. Build hangs one button per choice on the wall; Created joins the clicks and a clock that
 * chooses for an idle player; ClickButtonListener locks the wall, records the choice and announces
 * it. Buttons, games and clicks share one index from 0, while the kinds handed on count from 1.
 * SelectFinish, at the end, splits the first finish from later ones.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The wall where the gloves hang. The player takes a pair, and the others step back.</summary>
public sealed class KELNOVARButtonController : Component
{
    const string Idle_ = "Idle",
        Select = "Select",
        Small = "Small";

    /// <summary>
    /// One controller serves the buttons together, and a trigger bears the name of the state it
    /// leads to. The Select clip scales until 0.3, shakes from 0.25 to 0.75 and calls
    /// ButtonEffectEnd at 1.2 s, its very end, so a longer clip needs that time moved too.
    /// </summary>
    static readonly Controller Hanging = new Controller()
        .State(Idle_, new Clip(2.4f, loops: true).Move("Glove", Motions.Swing(4)))
        .State(
            Select,
            new Clip(1.2f)
                .Move("Glove", Motions.Scale(1, 1.5f, Eases.Back), length: 0.3f)
                .Move("Glove", Motions.Shake(14), 0.25f, 0.5f)
                .Move("Light", Motions.Scale(0.6f, 1.6f), length: 0.5f)
                .At(0.25f, Spark)
                .At<ButtonEffectEnd>(1.2f, static end => end.FuEffectEnd())
        )
        .State(Small, new Clip(0.4f).Move(Motions.Scale(1, 0.8f)).Move(Motions.Fade(1, 0.4f)))
        .On(Select, to: Select)
        .On(Small, to: Small)
        .On(Idle_, to: Idle_);

    /// <summary>Somebody who doesn't choose gets some of them.</summary>
    public float AutomaticAfter = 15;

    /// <summary>With the kind of the gloves, counted from 1.</summary>
    public readonly IntEvent _CallAPI = new();

    /// <summary>The player has chosen.</summary>
    public readonly SceneEvent _OnFinish = new();

    /// <summary>The games of each pair.</summary>
    public required int[] ButtonIndexTimes { get; init; }

    public required Button[] _ButtonClick { get; init; }

    /// <summary>Hears when the player has seen his choice.</summary>
    public required SelectFinish End { get; init; }

    public static KELNOVARButtonController Build(SceneObject scene, KELNOVARSheet.Gloves[] choices)
    {
        var wall = scene.Child("Wall").At(0, -30, 1200, 420);
        wall.Child("Rail").At(0, 176, 1180, 20).Draw(Rail);
        var end = wall.Child("Fade").Add(new SelectFinish());
        // The x of a pair centres the row: with four pairs it runs -348, -116, 116, 348. The 2f
        // matters, since whole-number division would push an even row aside by half a step.
        return wall.Add(
            new KELNOVARButtonController
            {
                End = end,
                ButtonIndexTimes = [.. choices.Select(static gloves => gloves.Games)],
                _ButtonClick =
                [
                    .. choices.Select(
                        (gloves, number) => Hang(wall, gloves, number, (number - (choices.Length - 1) / 2f) * 232, end.Owner)
                    ),
                ],
            }
        );
    }

    protected override void Created()
    {
        foreach (var (number, button) in _ButtonClick.Index())
            button.OnClick.To(this, c => c.ClickButtonListener(number));
        // The clock starts last, when its handlers are joined and Idle has made the buttons
        // usable; a choice raises _OnFinish, which stops it.
        var clock = PickClock.Build(Owner, AutomaticAfter);
        clock.OnOver.To(this, static c => c.AutoSelect());
        _OnFinish.To(clock, static c => c.Stop());
        Idle();
        clock.Begin();
    }

    public void Idle()
    {
        foreach (var button in _ButtonClick)
        {
            button.Usable = true;
            button.Get<StateMachine>()!.Trigger(Idle_);
        }
    }

    public void ClickButtonListener(int Number)
    {
        // The first accepted click locks all buttons, so a second click, or one that comes late,
        // ends here.
        if (!_ButtonClick[Number].Usable)
            return;
        foreach (var (number, button) in _ButtonClick.Index())
        {
            button.Usable = false;
            button.Get<StateMachine>()!.Trigger(number == Number ? Select : Small);
        }

        // The machine takes the choice to the server, or to its own engine.
        if (SlotsMachine.Instance._BackendType == BackendType.Dll)
        {
            CallDll(Number);
            return;
        }

        // Stores games and kind before the events, so that listeners find them in place. The third
        // pair, Number 2, gives WildIndex 3, and _CallAPI gets 3 as well.
        Take(Number, ButtonIndexTimes[Number]);
        _CallAPI.Raise(Number + 1);
        _OnFinish.Raise();
    }

    /// <summary>Lets an engine on this machine say how many games the gloves have.</summary>
    public void CallDll(int Number)
    {
        Take(Number, ChosenGames.Ask(Number, ("wild_index", Number + 1)));
        WildChangeTexture.Instance.Wild = Number + 1;
        _OnFinish.Raise();
    }

    static void Take(int Number, int games)
    {
        ChosenGames.Promise(games);
        WildChangeTexture.Instance.WildIndex = Number + 1;
    }

    public void AutoSelect() => RandomPress.Among(_ButtonClick);

    static void Spark(SceneObject item) => item.Find<Burst>()?.Emit(60);

    static Sprite Rail =>
        Look.Get("KELNOVAR rail", static () =>
            new Sprite(1180, 20, static canvas =>
                canvas.FillDown(SKRect.Create(1180, 20), 10, Palette.Of(0xE8ECF0), Palette.Of(0x8A929C), Palette.Of(0x3E444C))
            )
        );

    static Sprite Card => Look.Get("KELNOVAR card", static () => new Sprite(206, 116, static canvas =>
            {
                var area = SKRect.Create(206, 116);
                canvas.FillDown(area, 18, SKColors.Black.WithAlpha(150), SKColors.Black.WithAlpha(190));
                canvas.Line(SKRect.Inflate(area, -5, -5), 14, Palette.Of(0xF4ECDC).WithAlpha(90), 2);
            }));

    static Sprite Pair(int kind) => Look.Get($"KELNOVAR pair {kind}", () => new Sprite(200, 210, canvas =>
            {
                canvas.Stroke("M100 0 L62 92 M100 0 L140 96", Palette.Of(0xF4ECDC), 4);
                canvas.Thing(70, 120, 0.9f, 172, KELNOVARSymbols.Ink, c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[kind]));
                canvas.Thing(132, 132, 0.95f, 190, KELNOVARSymbols.Ink, c => KELNOVARSymbols.Glove(c, KELNOVARTheme.Gloves[kind]));
            }));

    static Button Hang(SceneObject wall, KELNOVARSheet.Gloves gloves, int number, float x, SceneObject end)
    {
        // The theme's Gloves are read from 1 on, hence number + 1 for colour and picture. The
        // names Light and Glove are those the clips in Hanging move. Times needs at least one
        // entry, as its first and last become the range on the card.
        var item = wall.Child($"Gloves {number + 1}").At(x, -10, 220, 380);
        item.Glow("Light", 260, 300, KELNOVARTheme.Gloves[number + 1]);
        var glove = item.Child("Glove").At(0, 72, 200, 210);
        glove.Draw(Pair(number + 1));
        glove.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks));
        item.Child("Card").At(0, -112, 206, 116).Draw(Card);
        item.Child("Games").At(0, -88, 196, 50).Write(Wording.Format("kelnovar.games", gloves.Games), Styles.Golden.Sized(32));
        item.Child("Wild")
            .At(0, -134, 196, 40)
            .Write(Wording.Format("kelnovar.wild", $"{gloves.Times[0]}–{gloves.Times[^1]}"), Styles.Text.Sized(24));
        item.Add(new ButtonEffectEnd { Fade = end, _PlayBasicChangeScene = false });
        item.Add(new StateMachine { Controller = Hanging });
        return item.Add(new Button { Style = new ButtonStyle { UnusableColor = SKColors.White } }); // the chosen ones stay bright
    }
}

/// <summary>Tells the first end of a choice from those that follow in the same scene.</summary>
public sealed class SelectFinish : Component
{
    public bool First { get; set; } = true;

    public readonly SceneEvent _OnFirstFinish = new(),
        _OnFinish = new();

    public void SelectFreeGame()
    {
        // First is cleared before the event goes out, so a handler that leads back here already
        // counts as a later finish. Setting First again makes the next one first.
        var isFirst = First;
        First = false;
        (isFirst ? _OnFirstFinish : _OnFinish).Raise();
    }
}
