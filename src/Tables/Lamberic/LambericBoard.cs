namespace BetGameModule;

/// <summary>The board in the middle: the sign under the light, what a play has won, and whether it is staked again.</summary>
public sealed class LambericBoard : Component
{
    const int Trams = 12;

    readonly RoutineSlot _leaves;
    double _won;

    public LambericBoard() => _leaves = new RoutineSlot(this);

    /// <summary>What has come was seen.</summary>
    public readonly SceneEvent OnSeen = new();

    /// <summary>A leaf has fallen.</summary>
    public readonly SceneEvent OnLeaf = new();

    public required LampPreview Preview { get; init; }

    public required Label Words { get; init; }

    /// <summary>The question, with the buttons that answer it.</summary>
    public required SceneObject Guess { get; init; }

    public required Label Question { get; init; }

    public required Label Number { get; init; }

    public required Button[] Answers { get; init; }

    public static LambericBoard Build(SceneObject street)
    {
        var item = street.Child("Board").At(0, 0);
        item.Draw(LambericLook.Board);
        var guess = item.Child("Guess").Fill();
        var leaf = guess.Child("Leaf").At(0, 8);
        leaf.Draw(LambericLook.Leaf);
        var board = item.Add(
            new LambericBoard
            {
                Preview = LampPreview.Build(item, 8, 2, 132),
                Words = item.Child("Words").At(0, 0, 760, 110).Write("", Styles.Title.Sized(58)),
                Guess = guess,
                Question = guess.Child("Question").At(0, 62, 780, 30).Write("", Styles.Golden.Sized(22)),
                Number = leaf.Child("Number").Fill(6, 2, 6, 2).Write("", Styles.Title.Sized(50)),
                Answers =
                [
                    guess.Button("lamps.small", Tone.Blue, -230, 8, 270, 66, 26),
                    guess.Button("lamps.big", Tone.Red, 230, 8, 270, 66, 26),
                    guess.Button("lamps.take", Tone.Gold, 0, -52, 300, 36, 18),
                ],
            }
        );
        // Whoever goes on takes what is his.
        board.Answers[^1].Key = Key.Space;
        guess.Active = false;
        board.Words.Owner.Add(new LambericScorePlayer());
        return board;
    }

    /// <summary>The light is there. While something is written, it stays.</summary>
    public void Show(Sprite sign, int pays, float nearness)
    {
        if (Words.Text.Length == 0)
            Preview.Show(sign, pays, nearness);
    }

    public void Say(string words)
    {
        _won = 0;
        Words.Text = words;
        if (words.Length == 0)
            return;
        Preview.Clear();
        Run(Motions.Pop(0.2f).Over(Words.Owner, 0.4));
    }

    /// <summary>A further lamp has paid. The first one's share stands beside its sign.</summary>
    public void Add(double share)
    {
        _won += share;
        if (!Preview.IsClear)
            return;
        Words.Text = _won.ToString("N0");
        Run(Motions.Pulse(0.25f).Over(Words.Owner, 0.3));
    }

    public void Ask(double win)
    {
        Preview.Clear();
        (Words.Text, Guess.Active) = ("", true);
        (Question.Text, Number.Text) = (Wording.Format("lamps.double", win.ToString("N0")), "?");
        foreach (var answer in Answers)
            (answer.Usable, answer.Enabled) = (true, true);
    }

    /// <summary>It stays bright until it is known what has come.</summary>
    public void Answered(int chosen)
    {
        foreach (var (place, answer) in Answers.Index())
            (answer.Usable, answer.Enabled) = (place == chosen, false);
    }

    /// <summary>Numbers fall until it is known which tram comes.</summary>
    public void Rattle() => _leaves.Replace(Fall(() => World.Chance.Range(1, Trams + 1)));

    public void Reveal(bool isBig) => _leaves.Replace(Stand(World.Chance.Range(1, Trams / 2 + 1) + (isBig ? Trams / 2 : 0)));

    public void Close()
    {
        _leaves.Stop();
        Guess.Active = false;
    }

    IEnumerator<Wait> Fall(Func<int> next)
    {
        while (true)
        {
            Number.Text = $"{next()}";
            OnLeaf.Raise();
            yield return Wait.Seconds(0.07);
        }
    }

    IEnumerator<Wait> Stand(int number)
    {
        Number.Text = $"{number}";
        yield return Wait.For(Motions.Pulse(0.5f).Over(Number.Owner.Parent!, 0.5));
        yield return Wait.Seconds(0.4);
        OnSeen.Raise();
    }
}

/// <summary>Marks where it is written what a play has won. The board itself counts that.</summary>
public sealed class LambericScorePlayer : Component;
