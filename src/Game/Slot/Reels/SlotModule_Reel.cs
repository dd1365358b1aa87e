namespace SlotModule;

/// <summary>
/// A reel. Its column holds the window and a cell above and below; it slides down, and with every whole cell each symbol
/// takes over from the one above it. To stop, the result enters from the top and comes to rest in the window.
/// </summary>
public sealed class SlotModule_Reel : Component, IFrame
{
    enum Phase { Rest, Starting, Turning, Stopping, Settling }

    /// <summary>Cells a second at a boost of one.</summary>
    const float Pace = 7;

    const float JerkTime = 0.13f, Jerk = 0.16f, SettleTime = 0.26f, Overshoot = 0.13f, Pull = 12;

    /// <summary>Carries the symbols; it is what slides.</summary>
    public required SceneObject Column { get; init; }

    /// <summary>From above the window to below it.</summary>
    public required SlotModule_Symbol[] Symbols { get; init; }

    /// <summary>What passes by while the reel turns.</summary>
    public required SlotModule_SymbolAndAttachementRank[] Strip { get => _strip; init => _strip = value; }

    public required int OrderIndex { get; init; }

    public required float CellHeight { get; init; }

    public readonly IntEvent _OnSpinStart = new();

    /// <summary>The reel begins to turn freely, and ends it.</summary>
    public readonly IntEvent _OnLoopStart = new(), _OnLoopStop = new();

    /// <summary>The reel was told to stop.</summary>
    public readonly IntEvent _StopSpinEvent = new();

    /// <summary>It lies still, with its result in the window.</summary>
    public readonly IntEvent _OnSpinStop = new();

    SlotModule_SymbolAndAttachementRank[] _strip = [];
    Phase _phase;
    float _slide, _speed, _time;
    int _place, _entered;

    public bool IsSpin => _phase != Phase.Rest;

    /// <summary>Turning freely, and ready to be stopped.</summary>
    public bool IsKeep => _phase == Phase.Turning;

    public float Boost { get; set; } = 4;

    /// <summary>The result from the cell above the window to the one below it.</summary>
    public SlotModule_SymbolAndAttachementRank[] FinalSymbols { get; } = new SlotModule_SymbolAndAttachementRank[16];

    int Rows => Symbols.Length - 2;

    public SlotModule_Symbol FrontSymbol(int row) => Symbols[row + 1];

    /// <summary>From the top of the window to its foot.</summary>
    public ArraySegment<SlotModule_Symbol> GetWindowSymbols() => new(Symbols, 1, Rows);

    /// <summary>Shows a column at rest; an empty one is taken from the strip.</summary>
    public void Initialize(ReadOnlySpan<SlotModule_SymbolAndAttachementRank> ranks)
    {
        _place = World.Chance.Range(0, Strip.Length);
        for (var i = 0; i < Symbols.Length; i++)
            Symbols[i].SymbolAndAttachementRank = i > 0 && i <= ranks.Length ? ranks[i - 1] : Strip[(_place + i) % Strip.Length];
    }

    /// <summary>From now on these pass by, the last one first; also on a reel that turns already.</summary>
    public void PrepareSpinRanks(SlotModule_SymbolAndAttachementRank[] ranks)
    {
        if (ranks.Length > 0) (_strip, _place) = (ranks, 0);
    }

    public void StartSpin()
    {
        if (IsSpin) return;
        (_phase, _time, _slide, _speed) = (Phase.Starting, 0, 0, 0);
        foreach (var symbol in Symbols) symbol.Roll = true;
        _OnSpinStart.Raise(OrderIndex);
    }

    public void StopSpin()
    {
        if (_phase is not (Phase.Turning or Phase.Starting)) return;
        if (IsKeep) _OnLoopStop.Raise(OrderIndex);
        (_phase, _entered) = (Phase.Stopping, 0);
        _StopSpinEvent.Raise(OrderIndex);
    }

    public void EachFrame()
    {
        if (_phase == Phase.Rest) return;
        var seconds = (float)Clock.Delta;
        _time += seconds;
        switch (_phase)
        {
            case Phase.Starting:
                // Drawn back a little before it lets go.
                if (_time < JerkTime) _slide = -Jerk * MathF.Sin(MathF.PI * _time / JerkTime);
                else Loop();
                break;
            case Phase.Settling:
                if (_time < SettleTime) _slide = Overshoot * MathF.Sin(MathF.PI * _time / SettleTime) * (1 - _time / SettleTime);
                else Rest();
                break;
            default:
                Turn(seconds);
                break;
        }

        Column.LocalPosition = new Vector3(0, -_slide * CellHeight, 0);
    }

    void Loop()
    {
        (_phase, _slide) = (Phase.Turning, 0);
        _OnLoopStart.Raise(OrderIndex);
    }

    void Turn(float seconds)
    {
        _speed += (Pace * Boost - _speed) * Math.Min(1, seconds * Pull);
        _slide += _speed * seconds;
        while (_slide >= 1 && _phase != Phase.Settling)
        {
            _slide -= 1;
            TurnSymbol();
        }
    }

    void TurnSymbol()
    {
        var isLanding = _phase == Phase.Stopping;
        if (isLanding) for (var i = 0; i < Symbols.Length; i++) Symbols[i].Roll = false;
        for (var i = Symbols.Length - 1; i > 0; i--) Symbols[i].SymbolAndAttachementRank = Symbols[i - 1].SymbolAndAttachementRank;
        if (!isLanding)
        {
            _place = _place > 0 ? _place - 1 : Strip.Length - 1;
            Symbols[0].SymbolAndAttachementRank = Strip[_place];
            return;
        }

        Symbols[0].SymbolAndAttachementRank = FinalSymbols[Rows + 1 - _entered];
        if (++_entered < Symbols.Length) return;
        (_phase, _time, _slide) = (Phase.Settling, 0, 0);
        _OnSpinStop.Raise(OrderIndex);
    }

    void Rest() => (_phase, _slide) = (Phase.Rest, 0);
}
