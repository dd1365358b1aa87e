using Zelk.Sheets;

namespace SlotModule;

/// <summary>Says what is at stake before the player chooses: his bet, and what the spin has won by then.</summary>
public sealed class Sandevo_BonusSelectLayoutInit : Component
{
    /// <summary>From now on the player is waited for.</summary>
    public readonly SceneEvent _OnTimer = new();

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

    /// <summary>Shows what a bonus game has brought by then.</summary>
    public void Init(SlotModule_BonusResponse response) => Tell(response.TotalScore);

    void Tell(double more)
    {
        _OnTimer.Raise();
        _OnBet.Raise(GameProxy.Instance.FreeGameBet);
        _OnTotalWin.Raise(GameProxy.Instance.FeatureGameWin + more);
    }
}

/// <summary>Leads through the door that the player has taken.</summary>
public sealed class Sandevo_BonusSelectGame : Component
{
    /// <summary>The hall behind it, counted from that of the bonus game.</summary>
    public int BonusID { get; set; }

    /// <summary>With the hall's scene.</summary>
    public readonly StringEvent _GoToFeatureScene = new();

    /// <summary>What the spin has won is the chosen game from now on.</summary>
    public void GoToScene()
    {
        if (ChosenBonus.FindScene(BonusID) is { } scene)
            _GoToFeatureScene.Raise(scene);
    }

    /// <summary>The door that the player takes opens, and the others close.</summary>
    public static void ButtonClick(int index)
    {
        foreach (var (hall, door) in Sandevo_BonusGameSelectController.Instance.bonusSelectEffects.Index())
            door.Get<StateMachine>()!
                .Trigger(hall == index ? Sandevo_BonusGameSelectController.Select : Sandevo_BonusGameSelectController.NotSelected);
    }

    /// <summary>Whoever takes none is led through one by chance.</summary>
    public static void RandButtomClick() => RandomPress.Among(Sandevo_BonusGameSelectController.Instance.bonusSelectEffects);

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

/// <summary>The doors to the halls of mirrors. The player takes one of them.</summary>
public sealed class Sandevo_BonusGameSelectController : BonusSelect<Sandevo_BonusGameSelectController>
{
    public const string Select = "Select",
        NotSelected = "NotSelected";

    /// <summary>So long a door opens.</summary>
    public const float Opening = 1.3f;

    /// <summary>From one door to the next.</summary>
    public const float Width = 480;

    static readonly Controller Waiting = new Controller()
        .State("Idle", new Clip(3, loops: true).Move("Mirror", Motions.Swing(2)))
        .State(
            Select,
            new Clip(Opening).Move(Motions.Scale(1, 1.1f, Eases.Back), length: 0.35f).Move("Light", Motions.Fade(0.3f, 1), length: 0.5f)
        )
        .State(NotSelected, new Clip(0.4f).Move(Motions.Fade(1, 0.35f)).Move(Motions.Scale(1, 0.88f)))
        .On(Select, to: Select)
        .On(NotSelected, to: NotSelected);

    /// <summary>One for each door.</summary>
    public required string[] _buttonEffectName { get; init; }

    protected override string[] Names => _buttonEffectName;

    public static Sandevo_BonusGameSelectController Build(SceneObject scene, int halls)
    {
        string[] doors = [.. Enumerable.Range(0, halls).Select(static hall => $"Sandevo door {hall}")];
        Effects.Build(scene, SlotTheme.Cell, root =>
        {
            foreach (var (hall, door) in doors.Index())
                Effects.Add(root, door, item => Hang(item, hall));
        });
        var row = scene.Child("Doors").At(0, -22, 1100, 470);
        return row.Add(
            new Sandevo_BonusGameSelectController
            {
                _buttonEffectName = doors,
                _effectRoot = row,
                bonusSelectEvent = [.. doors.Select(static (_, hall) => new BonusSelectEvent($"sandevo.hall{hall}", new()))],
            }
        );
    }

    static void Hang(SceneObject door, int hall)
    {
        door.Size = new Vector2(430, 460);
        door.Child("Ground").Fill().Draw(SandevoHall.Door);
        door.Glow("Light", 420, 420, SandevoSymbols.Ice.WithAlpha(150));
        door.Child("Mirror").At(0, 50, 270, 270).Draw(SandevoHall.Face(hall == 0 ? SandevoSheet.Queen : SandevoSheet.Princess));
        var name = door.Child("Name").At(0, -116, 390, 54).Write("", Styles.Golden.Sized(36));
        door.Child("Rule").At(0, -176, 380, 70).Write("", Styles.Reading.Sized(20)).Speak($"sandevo.rule{hall}");
        door.Add(new EventProcessor())._onString.To(name, static (label, title) => label.Speak(title));
        door.Add(new Button());
        door.PlayOnce(new AnimationEffect(), Waiting);
    }
}
