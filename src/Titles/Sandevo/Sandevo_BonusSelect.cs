using Zelk.Sheets;

namespace SlotModule;

/// <summary>Says what is at stake before the player chooses: his bet, and what the spin has won by then.</summary>
public sealed class Sandevo_BonusSelectLayoutInit : Component
{
    public readonly DoubleEvent _OnBet = new(),
        _OnTotalWin = new();

    public static Sandevo_BonusSelectLayoutInit Build(SceneObject scene)
    {
        var layout = scene.Child("Layout").Add(new Sandevo_BonusSelectLayoutInit());
        foreach (
            var (key, x, told) in (ReadOnlySpan<(string, float, DoubleEvent)>)
                [("slot.bet", -130, layout._OnBet), ("slot.win", 130, layout._OnTotalWin)]
        )
        {
            var box = scene.Child(key).At(x, -316, 240, 72);
            box.Draw(Look.Well);
            box.Child("Name").At(0, 18, 220, 24).Write("", Styles.Small.Sized(16)).Speak(key);
            told.To(box.Child("Value").At(0, -10, 220, 40).Write("", Styles.Golden.Sized(30)), static (label, value) =>
                label.Text = value.ToString("N0")
            );
        }

        return layout;
    }

    public void Init() => Tell(0);

    /// <summary>The same, with what a bonus game has brought by then.</summary>
    public void Init(SlotModule_BonusResponse response) => Tell(response.TotalScore);

    void Tell(double more)
    {
        _OnBet.Raise(GameProxy.Instance.FreeGameBet);
        _OnTotalWin.Raise(GameProxy.Instance.FeatureGameWin + more);
    }
}

/// <summary>Leads through the door that the player has taken.</summary>
public sealed class Sandevo_BonusSelectGame : Component
{
    const double Opening = 1.3;

    /// <summary>The hall behind it, counted from that of the bonus game.</summary>
    public int BonusID { get; set; }

    /// <summary>With the hall's scene.</summary>
    public readonly StringEvent _GoToFeatureScene = new();

    public void GoToScene() => Run(Go());

    IEnumerator<Wait> Go()
    {
        yield return Wait.Seconds(Opening);
        _GoToFeatureScene.Raise(SceneOf(BonusID));
    }

    /// <summary>The first game that the spin has won and that has such a hall; whoever comes back has only his choice.</summary>
    static string SceneOf(int hall)
    {
        var response = GameProxy.Instance.SlotModule_Response;
        return (response?.FeatureGameResult.Skip(response.FeatureGameResultIndex) ?? [])
            .Select(static result => result.FeatureID)
            .Append(SlotModule_FeatureGameResult.BonusGame)
            .Select(kind => PayTable.Instance.SceneOf(kind + hall))
            .FirstOrDefault(static scene => scene.Length > 0, "");
    }

    /// <summary>As if the spin had won a bonus game, and nothing else.</summary>
    public static void TestFeatureBounsID() =>
        (GameProxy.Instance.SlotModule_Response ??= new()).FeatureGameResult = [
            new()
            {
                FeatureID = SlotModule_FeatureGameResult.BonusGame,
                Position = [],
                LineSymbolRanks = [],
                Sp = [],
            },
        ];
}

/// <summary>A door's title, and what happens when the player takes it.</summary>
public readonly record struct BonusSelectEvent(string indexTitle, SceneEvent indexEvent);

/// <summary>The doors to the halls of mirrors. The player takes one of them.</summary>
public sealed class Sandevo_BonusGameSelectController : Component
{
    const string Select = "Select",
        NotSelected = "NotSelected";

    static readonly Controller Waiting = new Controller()
        .State("Idle", new Clip(3, loops: true).Move("Mirror", Motions.Swing(2)))
        .State(
            Select,
            new Clip(1.3f).Move(Motions.Scale(1, 1.14f, Eases.Back), length: 0.35f).Move("Light", Motions.Fade(0.3f, 1), length: 0.5f)
        )
        .State(NotSelected, new Clip(0.4f).Move(Motions.Fade(1, 0.35f)).Move(Motions.Scale(1, 0.88f)))
        .On(Select, to: Select)
        .On(NotSelected, to: NotSelected);

    /// <summary>Whoever takes none is led through one by chance.</summary>
    public float AutomaticAfter = 20;

    public required Button[] Buttons { get; init; }

    /// <summary>Of each door.</summary>
    public required BonusSelectEvent[] bonusSelectEvent { get; init; }

    /// <summary>The player has taken one of them.</summary>
    public readonly SceneEvent OnCommon = new();

    bool _isChosen;

    public static Sandevo_BonusGameSelectController Build(SceneObject scene, int halls)
    {
        var row = scene.Child("Doors").At(0, -22, 1100, 470);
        return row.Add(
            new Sandevo_BonusGameSelectController
            {
                bonusSelectEvent =
                [
                    .. Enumerable.Range(0, halls).Select(static hall => new BonusSelectEvent($"sandevo.hall{hall}", new())),
                ],
                Buttons =
                [
                    .. Enumerable
                        .Range(0, halls)
                        .Select(hall =>
                        {
                            var door = row.Child($"Hall {hall}").At((hall - (halls - 1) / 2f) * 480, 0, 430, 460);
                            door.Draw(SandevoHall.Door);
                            door.Glow("Light", 420, 420, SandevoSymbols.Ice.WithAlpha(150));
                            door.Child("Mirror")
                                .At(0, 50, 270, 270)
                                .Draw(SandevoHall.Face(hall == 0 ? SandevoSheet.Queen : SandevoSheet.Princess));
                            door.Child("Name").At(0, -116, 390, 54).Write("", Styles.Golden.Sized(36)).Speak($"sandevo.hall{hall}");
                            door.Child("Rule").At(0, -176, 380, 70).Write("", Styles.Reading.Sized(20)).Speak($"sandevo.rule{hall}");
                            door.Add(new StateMachine { Controller = Waiting });
                            return door.Add(new Button());
                        }),
                ],
            }
        );
    }

    protected override void Created()
    {
        foreach (var (hall, (title, chosen)) in bonusSelectEvent.Index())
        {
            Buttons[hall].OnClick.To(this, c => c.Click(title));
            chosen.To(this, c => c.ButtonClick(hall));
        }

        var clock = PickClock.Build(Owner, AutomaticAfter);
        clock.OnOver.To(this, static c => c.RandButtomClick());
        OnCommon.To(clock, static c => c.Stop());
        clock.Begin();
    }

    public void Click(string title)
    {
        if (_isChosen || Array.Find(bonusSelectEvent, entry => entry.indexTitle == title).indexEvent is not { } chosen)
            return;
        _isChosen = true;
        chosen.Raise();
        OnCommon.Raise();
    }

    public void RandButtomClick() => RandomPress.Among(Buttons);

    void ButtonClick(int index)
    {
        foreach (var (hall, button) in Buttons.Index())
            button.Get<StateMachine>()!.Trigger(hall == index ? Select : NotSelected);
    }
}
