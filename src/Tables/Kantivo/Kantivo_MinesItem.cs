namespace BetGameModule;

/// <summary>A suitcase. Once it is open, one sees what was in it.</summary>
public sealed class Kantivo_MinesItem : Component
{
    const float Arc = 60;

    const double FlyTime = 0.55;

    public readonly IntEvent _OnOpenTypeEvent = new(),
        _OnInitTypeEvent = new();

    int _type,
        _index;

    /// <summary>What is in it.</summary>
    public required Image Picture { get; init; }

    /// <summary>The suitcase itself, as long as it is closed.</summary>
    public required SceneObject Gate { get; init; }

    /// <summary>Shines as long as it is not known what is in it.</summary>
    public required SceneObject Chosen { get; init; }

    public required Label _numberText { get; init; }

    /// <summary>Where gold and presents are counted.</summary>
    public required SceneObject _moneyBagEffectRoot { get; init; }

    public required SceneObject _bonusEffectRoot { get; init; }

    /// <summary>What flies there.</summary>
    public required Pool Finds { get; init; }

    public int X { get; set; }

    public int Y { get; set; }

    public bool IsClosed => _type == 0;

    public int Index => _index;

    static Kantivo_MinesweeperMachine Machine => Kantivo_MinesweeperMachine.Instance;

    static int Present => Machine.Manager.Map.BonusObj;

    public void InitData(int x, int y, int value, int index)
    {
        (X, Y, _type, _index) = (x, y, value, index);
        _OnInitTypeEvent.Raise(value);
        Gate.Active = true;
        if (value > 0)
            DespawnGate();
        Show();
    }

    /// <summary>It trembles while one waits for what is in it.</summary>
    public void SetBomb() => Run(Motions.Shake(5, 10).Over(Gate, 0.5));

    public void Open(int value)
    {
        var opens = value > 0 && IsClosed;
        if (opens)
            _type = value;
        Show();
        if (!opens)
            return;
        DespawnGate();
        Run(Motions.Pop(0.5f).Over(Picture.Owner, 0.25));
        _OnOpenTypeEvent.Raise(value);
    }

    public void DespawnGate() => Gate.Active = false;

    public void MoneyBagEffect() => Run(Fly("💰", _moneyBagEffectRoot, Machine.AddMoneyBag));

    public void BonusEffect() => Run(Fly(KantivoLook.PresentOf(Present), _bonusEffectRoot, Machine.AddBonus));

    IEnumerator<Wait> Fly(string what, SceneObject to, Action count)
    {
        var find = Finds.Spawn();
        find.Get<Image>()!.Sprite = Look.Emoji(what, 56);
        find.Position = Owner.Position;
        yield return Wait.For(Motions.Fly(to, Arc).Over(find, FlyTime));
        find.Despawn();
        count();
        Run(Motions.Pop(1.4f).Over(to, 0.25));
    }

    void Show()
    {
        Picture.Sprite = IsClosed ? null : KantivoLook.Cell(_type, Present);
        _numberText.Text = _type is >= 1 and <= 8 ? $"{_type}" : "";
    }
}

/// <summary>A button of the bet list. Each bet has a map of its own.</summary>
public sealed class Kantivo_BetItem : Component
{
    public readonly IntEvent _OnBet = new(),
        _OnType = new();

    public required int _index { get; init; }

    public BetData betData { get; private set; }

    public void ShowBet()
    {
        betData = Kantivo_MinesweeperMachine.Instance.Bets.ElementAtOrDefault(_index);
        _OnBet.Raise((int)betData.Bet);
    }

    public void Click()
    {
        if (Kantivo_MinesweeperMachine.Instance.IsPlay)
            return;
        PlayerProxy.Instance.ChildBetLevel = _index;
        _OnType.Raise(betData.Size);
    }
}
