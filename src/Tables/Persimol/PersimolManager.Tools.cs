/// <summary>What developers can force at the table. Nobody else sees any of it.</summary>
public sealed partial class PersimolManager
{
    /// <summary>A bet that a developer lets another player make.</summary>
    const int TestBet = 100;

    /// <summary>To the server, with the dice that are wanted.</summary>
    public readonly DictionaryEvent _OnInputData = new();

    /// <summary>The forced dice are used.</summary>
    public bool BackDoorCheck { get; set; }

    /// <summary>What is shown at the end of a round that was drawn here.</summary>
    public bool BackDoorJPGameCheck { get; set; }

    public bool BackDoorBigWinCheck { get; set; }

    public int WQMulti { get; set; } = 1;

    public int WQCount { get; set; } = 1;

    /// <summary>Holds the fields for the forced dice.</summary>
    public SceneObject? InputGroup
    {
        get;
        set => BackDoorInput = [.. (field = value)?.FindAll<TextField>(hiddenToo: true) ?? []];
    }

    /// <summary>A field for each die of nine throws.</summary>
    public TextField[] BackDoorInput { get; private set; } = [];

    /// <summary>The server and the table on which players made for tests may bet. None unless a developer sets it.</summary>
    public string TestServer { get; set; } = "";

    public string TestTable { get; set; } = "";

    public void BackDoorTriggerEnable(bool value) => BackDoorCheck = value;

    public void BackDoorCase(int button, int count = 1)
    {
        switch (button)
        {
            case >= 0 and < PersimolData.Seats:
                BetManager.OneIn(button);
                break;
            case 6 or 7 or 8:
                WQMulti = button - 5;
                break;
            case 9 or 10:
                Clock.Scale = button - 9;
                break;
            case 11:
                Fill(BackDoorInput.Length, static () => 0);
                break;
            case 12:
                WQCount = count;
                Fill(count * PersimolData.Dice, static () => World.Chance.Range(1, 7));
                break;
            case 13:
                BetManager.AllIn();
                break;
        }
    }

    /// <summary>Lets the server throw these dice in the next round.</summary>
    public void ServerBackDoor() =>
        _OnInputData.Raise(
            new()
            {
                ["diceResult"] = ForcedDice(),
                ["diceMulti"] = WQMulti,
                ["resultCount"] = WQCount,
            }
        );

    /// <summary>Bets for one of the players made for tests, each on a place of his own.</summary>
    public void GameBet(int seat)
    {
        if (seat is < 2 or > PersimolData.Seats || TestServer.Length == 0)
            return;
        World.Http.Send(
            new HttpRequest($"{TestServer}/api/game/bet?tableId={Uri.EscapeDataString(TestTable)}&playerId=player{seat:00}")
            {
                Method = "POST",
                Form = new Dictionary<string, string> { ["loc"] = $"{seat - 1}", ["bet"] = $"{TestBet}" },
            },
            static transfer => World.Log.Info($"A test bet was answered with {transfer.Status}")
        );
    }

    public List<object?> ForcedDice() =>
        [
            .. BackDoorInput
                .Select(static field => int.TryParse(field.Text, out var pips) ? pips : 0)
                .Chunk(PersimolData.Dice)
                .Select(static dice => (object?)dice.Select(static pips => (object?)pips).ToList()),
        ];

    void Fill(int count, Func<int> pips)
    {
        foreach (var field in BackDoorInput.Take(count))
            field.Text = $"{pips()}";
    }
}
