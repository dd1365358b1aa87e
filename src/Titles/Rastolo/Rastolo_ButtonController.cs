/*
 * Shows one poster for each trip and turns a press, by hand or by the clock, into a choice. Build
 * hangs the posters before it adds the controller, since Created gathers the buttons from the
 * wall's children. Started then writes the number of games on each poster and starts the clock. A
 * press locks all the buttons, reports the trip in a way that depends on the backend, and after a
 * pause asks for the change of scene. The lists share one index, which is the number of the trip.
 */
using Zelk.Sheets;

namespace SlotModule;

/// <summary>The free games that so many boarding tickets offer, button by button.</summary>
public readonly record struct FreeGameTimesList(int ScatterCount, int[] timesList);

/// <summary>The posters among which the player chooses his trip. Each says how many free games it brings.</summary>
public sealed class Rastolo_ButtonController : Component
{
    /// <summary>
    /// Each name serves both as a state and as the trigger that leads to it.
    /// </summary>
    const string Idle_ = "Idle",
        Select = "Select",
        Small = "Small";

    /// <summary>
    /// "Stamp" is the child of that name made in Hang. It is invisible while the poster hangs or
    /// shrinks, and appears only on the chosen one.
    /// </summary>
    static readonly Controller Hanging = new Controller()
        .State(Idle_, new Clip(4, loops: true).Move(Motions.Swing(1.2f)).Move("Stamp", Motions.Fade(0, 0)))
        .State(
            Select,
            new Clip(1.4f)
                .Move(Motions.Scale(1, 1.16f, Eases.Back), length: 0.3f)
                .Move("Stamp", Motions.Scale(2.6f, 1), 0.2f, 0.2f)
                .Move("Stamp", Motions.Fade(0, 1), length: 0.3f)
        )
        .State(Small, new Clip(0.4f).Move(Motions.Scale(1, 0.86f)).Move(Motions.Fade(1, 0.35f)).Move("Stamp", Motions.Fade(0, 0)))
        .On(Select, to: Select)
        .On(Small, to: Small)
        .On(Idle_, to: Idle_);

    public required FreeGameTimesList[] _TimesList { get; init; }

    /// <summary>How many games each button brings.</summary>
    public readonly List<Label> _Number = [];

    /// <summary>
    /// Filled in Created in the order of the wall's children, so that _Button[n], _Background[n]
    /// and _ButtonClick[n] belong to one poster, as does _Number[n] from Build.
    /// </summary>
    public readonly List<SceneObject> _Button = [];

    /// <summary>The picture on each button.</summary>
    public readonly List<SceneObject> _Background = [];

    public readonly List<Button> _ButtonClick = [];

    /// <summary>So long the chosen place is looked at.</summary>
    public required float _WaitForSecToStartChangeScene;

    /// <summary>Somebody who doesn't choose is sent on one of the trips.</summary>
    public float AutomaticAfter = 20;

    /// <summary>With the chosen button.</summary>
    public readonly IntEvent _CallAPI = new();

    /// <summary>
    /// _OnFinish follows _CallAPI once the number of games is promised; _OnStartChangeScene comes
    /// after the pause.
    /// </summary>
    public readonly SceneEvent _OnFinish = new(),
        _OnStartChangeScene = new();

    /// <summary>What the buttons offer for the tickets that have brought the player here.</summary>
    public int[] ButtonIndexTimes { get; private set; } = [];

    public static Rastolo_ButtonController Build(SceneObject scene)
    {
        var wall = scene.Child("Posters").At(0, 0, 1100, 440);
        var controller = new Rastolo_ButtonController
        {
            _TimesList = [.. RastoloSheet.Games.Select(static offer => new FreeGameTimesList(offer.Key, offer.Value))],
            _WaitForSecToStartChangeScene = 1,
        };
        for (var trip = 0; trip < RastoloSheet.Times.Length; trip++)
            controller._Number.Add(Hang(wall, trip));
        // Added last: Created looks only at the posters already on the wall.
        return wall.Add(controller);
    }

    protected override void Created()
    {
        foreach (var child in Owner.Children)
        {
            if (child.Get<Button>() is not { } button)
                continue;
            // Taken before the button is added, so it is that button's index. Each round of the
            // loop has its own variable, and each listener keeps its own number.
            var number = _Button.Count;
            _Button.Add(child);
            // The picture is the first child because Hang makes "Poster" first; another child put
            // before it would be taken for the background.
            _Background.Add(child.Children[0]);
            _ButtonClick.Add(button);
            button.OnClick.To(this, c => c.ClickButtonListener(number));
        }
    }

    protected override void Started()
    {
        Idle();
        var script = GameProxy.Instance.SlotModule_Response?.SCRIPT_DATA_ST.FirstOrDefault();
        var tickets = script?.scatter_count.FirstOrDefault() ?? 0;
        // FreeGameTimesList is a struct, so a failed search gives a default one whose timesList is
        // null. A missing response or an unlisted count of tickets thus falls back on the first
        // offer.
        ButtonIndexTimes = Array.Find(_TimesList, offer => offer.ScatterCount == tickets).timesList ?? _TimesList[0].timesList;
        foreach (var (label, times) in _Number.Zip(ButtonIndexTimes))
            label.Text = $"{times}";
        var clock = PickClock.Build(Owner, AutomaticAfter);
        clock.OnOver.To(this, static c => c.AutoSelect());
        // A reported choice stops the clock. Both listeners are attached before Begin starts it.
        _CallAPI.To(clock, static (c, _) => c.Stop());
        clock.Begin();
    }

    /// <summary>The player may choose, for the first time or anew.</summary>
    public void Idle()
    {
        foreach (var (button, click) in _Button.Zip(_ButtonClick))
        {
            button.Get<StateMachine>()!.Trigger(Idle_);
            click.Enabled = true;
        }
    }

    public void ClickButtonListener(int Number)
    {
        // The first press disables all buttons, so a second one, or a late one from the clock,
        // ends here.
        if (!_ButtonClick[Number].Enabled)
            return;
        foreach (var (number, click) in _ButtonClick.Index())
        {
            click.Enabled = false;
            _Button[number].Get<StateMachine>()!.Trigger(number == Number ? Select : Small);
        }

        // The machine takes the choice to the server, or to its own engine. Painted results know of none.
        switch (SlotsMachine.Instance._BackendType)
        {
            case BackendType.Server:
                // Promised before _CallAPI is raised, so that its listeners already find the
                // number of games. Trip 1 promises ButtonIndexTimes[1].
                ChosenGames.Promise(ButtonIndexTimes[Number]);
                _CallAPI.Raise(Number);
                _OnFinish.Raise();
                break;
            case BackendType.Dll:
                // Here the order is reversed: the trip is reported first, then CallDll asks the
                // engine and raises _OnFinish itself.
                _CallAPI.Raise(Number);
                CallDll(Number);
                break;
        }

        // Runs for every backend, so the scene goes on even where nothing was reported above.
        Run(Wait.Seconds(_WaitForSecToStartChangeScene).Then(_OnStartChangeScene.Raise));
    }

    /// <summary>Lets an engine on this machine say how many games the trip has.</summary>
    public void CallDll(int Number)
    {
        // The engine's answer counts here, not the number written on the poster.
        ChosenGames.Promise(ChosenGames.Ask(Number, ("bet_rate", 1), ("platform_game_rtp", 0)));
        _OnFinish.Raise();
    }

    public void AutoSelect() => RandomPress.Among(_ButtonClick);

    static Label Hang(SceneObject wall, int trip)
    {
        // Trips 0, 1 and 2 hang at -320, 0 and 320. The row is centred only as long as there are
        // three.
        var item = wall.Child($"Trip {trip}").At((trip - 1) * 320, 0, 290, 400);
        item.Child("Poster").At(0, 8, 280, 380).Draw(RastoloPlaces.Poster(trip));
        var name = item.Child("Name").At(0, 158, 250, 44);
        name.Draw(Look.Shade).Alpha = 0.7f;
        name.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Golden.Sized(24)).Speak($"rastolo.trip{trip}");
        // Empty until Started knows the tickets; Build keeps the label in _Number for that.
        var number = item.Child("Number").At(0, 52, 240, 120).Write("", Styles.Title.Sized(104));
        var games = item.Child("Games").At(0, -18, 250, 38);
        games.Draw(Look.Shade).Alpha = 0.6f;
        games.Child("Text").Fill().Write("", Styles.Golden.Sized(26)).Speak("rastolo.games");
        var price = item.Child("Price").At(0, -140, 256, 54);
        price.Draw(Look.Ribbon);
        price.Child("Text").Fill(24, 0, 24, 6).Write(Wording.Format("rastolo.times", RastoloSheet.Times[trip]), Styles.Golden.Sized(25));
        item.Child("Stamp").At(76, -74, 110, 110).Draw(Rastolo_FreeGameTimesCheck.Stamp(trip));
        item.Add(new StateMachine { Controller = Hanging });
        // The button is what makes Created count this child as a poster.
        item.Add(new Button());
        return number;
    }
}
