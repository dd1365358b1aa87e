using SkiaSharp;

namespace SlotModule;

/// <summary>How a small reel keeps the player in suspense before it lies still.</summary>
public enum Tease
{
    None,

    /// <summary>The reel stops one cell too early, on something else, and then slips on.</summary>
    TooEarly,

    /// <summary>The reel is carried too far, towards something else, and falls back.</summary>
    TooFar,
}

/// <summary>
/// A reel beside the machine, or on top of it: pictures, digits or words run through its window, and it stops on those that it
/// must. It fills its object, whose height is shared by its rows.
/// </summary>
public partial class SmallReel : Component
{
    const float JerkTime = 0.13f,
        Jerk = 0.16f,
        SettleTime = 0.28f,
        Overshoot = 0.14f,
        Pull = 10,
        Suspense = 0.55f;

    /// <summary>What a number looks like.</summary>
    public Func<int, Sprite> Face { get; init; } = static _ => Look.Mystery;

    /// <summary>What a face looks like while it passes quickly.</summary>
    public Func<int, Sprite>? RollingFace { get; init; }

    /// <summary>The numbers from 0 on that pass by.</summary>
    public int Faces { get; init; } = 10;

    public int Rows { get; init; } = 1;

    /// <summary>How often each face passes, measured by the others; without it all pass alike.</summary>
    public int[] Weights { get; init; } = [];

    /// <summary>Cells a second.</summary>
    public float Pace = 16;

    /// <summary>How far it is carried with <see cref="Tease.TooFar"/>, in cells.</summary>
    public float Reach = 0.5f;

    /// <summary>The reel comes over others that turn, and is never seen standing among them.</summary>
    public bool TurnsAtOnce { get; init; }

    /// <summary>Sounds of what passes, which <see cref="PlayAudio"/> plays in turn.</summary>
    public AudioClip[] _audios { get; set; } = [];

    public AudioSource? audioSource { get; set; }

    /// <summary>The reel sets out, begins to turn freely, and ends that: with <see cref="_OrderIndex"/>.</summary>
    public readonly IntEvent _OnSpinStart = new(),
        _OnLoopStart = new(),
        _OnLoopStop = new();

    public readonly SceneEvent _OnSpinStop = new();

    /// <summary>With what enters the window.</summary>
    public readonly IntEvent _OnTurnSymbol = new();

    /// <summary>After <see cref="_OnSpinStop"/>, with <see cref="_OrderIndex"/>.</summary>
    public readonly IntEvent _OnFeatureEvent = new();

    /// <summary>The reel's place among its neighbours.</summary>
    public int _OrderIndex;

    public SmallReelState ReelState { get; init; } = new();

    readonly RoutineSlot _turn;
    SceneObject _column = null!;
    Image[] _cells = [];
    int[] _faces = [];
    int[]? _goal;
    int _decoy,
        _audioIndex,
        _next;
    Queue<int>? _landing;
    Tease _tease;
    bool _isOver,
        _isUp;

    public SmallReel() => _turn = new RoutineSlot(this);

    public bool IsSpin => _turn.IsRunning && !_isOver;

    /// <summary>What lies in the window, from its top to its foot.</summary>
    public int[] GetWindowSymbols() => _faces[1..^1];

    /// <summary>For a reel that turns through a strip: which that is, in which mode, and where it is read next.</summary>
    public int ReelIndex { get; set; }

    public int ReelMode { get; set; }

    public int ReelStartPos { get; set; }

    /// <summary>What lies above the window, and below it.</summary>
    public int TopSymbol
    {
        get => _faces[0];
        set => Lay(0, value);
    }

    /// <summary>The symbol above the window is the next one: nothing lies between the two.</summary>
    public int WindoiwTopSymbol
    {
        get => TopSymbol;
        set => TopSymbol = value;
    }

    public int BottonSymbol
    {
        get => _faces[^1];
        set => Lay(_faces.Length - 1, value);
    }

    /// <summary>The cells of the window.</summary>
    public int[] FrontSymbols
    {
        get => GetWindowSymbols();
        set => Lay(1, value);
    }

    /// <summary>What it is to stop on, for <see cref="StopSpin"/>.</summary>
    public int[] FinalSymbols { get; set; } = [];

    /// <summary>Words or digits as the faces of a reel. Long ones are smaller.</summary>
    public static Func<int, Sprite> Words(Vector2 size, float height, string[] words, SKColor edge, params SKColor[] colors) =>
        number =>
            Look.Get($"reel word {words[number]} {size} {height} {edge} {string.Join(' ', colors)}", () =>
                new Sprite(size.X, size.Y, canvas =>
                {
                    var fitting = Brushes.SizeWithin(size.X, words[number], height);
                    canvas.LargeText(words[number], size.X / 2, size.Y / 2 + fitting * 0.36f, fitting, edge, colors);
                })
            );

    protected override void Created()
    {
        var cell = new Vector2(Owner.Size.X, Owner.Size.Y / Rows);
        if (Owner.Get<Group>() is null)
            Owner.Add(new Group { Clips = true, Rounding = 8 });
        _column = Owner.Child("Column").Fill();
        _cells =
        [
            .. Enumerable
                .Range(0, Rows + 2)
                .Select(row =>
                    _column.Child("Cell").At(0, ((Rows + 1) / 2f - row) * cell.Y, cell.X, cell.Y).Add(new Image { KeepsShape = true })
                ),
        ];
        _faces = new int[Rows + 2];
        Initialize(new int[Rows]);
    }

    /// <summary>Lies still, and shows this.</summary>
    public void Initialize(params int[] window)
    {
        _turn.Stop();
        (FrontSymbols, WindoiwTopSymbol, BottonSymbol) = (window, Other(window[0]), Other(window[^1]));
        Slide(0);
    }

    void Lay(int from, params int[] faces)
    {
        faces.CopyTo(_faces, from);
        SymbolRolling(false);
    }

    public void StartSpin() => Start(up: false);

    /// <summary>Lets it run out on <see cref="FinalSymbols"/>.</summary>
    public virtual void StopSpin() => StopAt(FinalSymbols);

    void Start(bool up)
    {
        if (IsSpin)
            return;
        (_isOver, _isUp, _goal, _landing, _tease, _audioIndex) = (false, up, null, null, Tease.None, 0);
        _turn.Replace(Turn());
    }

    /// <summary>Lets it run out on these, from the top of the window to its foot.</summary>
    public void StopAt(params int[] window) => StopAt(window, Tease.None, 0);

    /// <param name="decoy">What it nearly stops on.</param>
    public void StopAt(int face, Tease tease, int decoy) => StopAt([face], tease, decoy);

    void StopAt(int[] window, Tease tease, int decoy)
    {
        if (IsSpin)
            (_goal, _tease, _decoy) = (window, tease, decoy);
        else
            Initialize(window);
    }

    public virtual void PlayAudio()
    {
        if (_audios.Length > 0)
            audioSource?.PlayOnce(_audios[_audioIndex++ % _audios.Length]);
    }

    /// <summary>Moves all by one cell. What would come in is what is seen at that end.</summary>
    public void ReelMove(bool up)
    {
        _faces = up ? [.. _faces[1..], _faces[1]] : [_faces[^2], .. _faces[..^1]];
        SymbolRolling(false);
    }

    /// <summary>The next that passes, by <see cref="Weights"/>; hardly ever the same twice in a row.</summary>
    public int GetNextRoll()
    {
        var roll = getRandRank();
        return roll == _next ? getRandRank() : _next = roll;
    }

    public int getRandRank()
    {
        var draw = World.Chance.Range(0, Weights.Sum());
        var face = 0;
        for (var sum = Weights[0]; sum <= draw; sum += Weights[face])
            face++;
        return face % Faces;
    }

    /// <summary>The reel goes from one state into the next, and tells so.</summary>
    public virtual void _InternalOnSpinStart() => _OnSpinStart.Raise(_OrderIndex);

    public virtual void _InternalOnLoopStart() => _OnLoopStart.Raise(_OrderIndex);

    public virtual void _InternalOnLoopStop() => _OnLoopStop.Raise(_OrderIndex);

    /// <summary>The reel turns freely no more: what it must stop on comes in next.</summary>
    public void _OnSpinLoopStopResult()
    {
        if (_goal is not null)
            _landing = new(_isUp ? [.. _goal, Other(_goal[^1])] : Landing(_goal));
    }

    /// <summary>The result lies in the window, whatever has passed before.</summary>
    public void _OnSpinStopResult()
    {
        if (_goal is not null)
            FrontSymbols = _goal;
    }

    public virtual void _InteranlOnSpinStop()
    {
        _OnSpinStop.Raise();
        _OnFeatureEvent.Raise(_OrderIndex);
    }

    /// <summary>A cell has passed, and another one comes.</summary>
    protected virtual void Pass() => ReelState.Update(this);

    public virtual void TurnSymbol() => Enter(Weights.Length > 0 ? GetNextRoll() : Other(_isUp ? _faces[^1] : _faces[0]));

    protected void Enter(int face)
    {
        var (from, to) = _isUp ? (1, 0) : (0, 1);
        Array.Copy(_faces, from, _faces, to, _faces.Length - 1);
        _faces[_isUp ? ^1 : 0] = face;
        SymbolRolling(true);
        _OnTurnSymbol.Raise(face);
    }

    IEnumerator<Wait> Turn()
    {
        ReelState.Enter(this, SmallReelState.StartSpin);
        var way = _isUp ? -1 : 1;
        for (var time = TurnsAtOnce ? JerkTime : 0; time < JerkTime; time += (float)Clock.Delta)
        {
            Slide(-way * Jerk * MathF.Sin(MathF.PI * time / JerkTime));
            yield return Wait.Frame;
        }

        ReelState.Enter(this, SmallReelState.KeepSpin);
        for (float speed = TurnsAtOnce ? Pace : 0, slide = 0; _landing is not { Count: 0 }; )
        {
            speed += (Pace - speed) * Math.Min(1, (float)Clock.Delta * Pull);
            for (slide += speed * (float)Clock.Delta; slide >= 1 && _landing is not { Count: 0 }; slide--)
            {
                if (_landing is null && _goal is not null)
                {
                    _OnSpinLoopStopResult();
                    ReelState.Exit(this, SmallReelState.KeepSpin);
                }

                if (_landing is null)
                    Pass();
                else
                    Enter(_landing.Dequeue());
            }

            Slide(way * slide);
            yield return Wait.Frame;
        }

        SymbolRolling(false);
        if (_tease != Tease.None && !_isUp)
            yield return Wait.For(Waver());
        yield return Wait.For(Motions.Over(SettleTime, share => Slide(way * Overshoot * MathF.Sin(MathF.PI * share) * (1 - share))));
        _isOver = true;
        ReelState.Exit(this, SmallReelState.StopSpin);
    }

    /// <summary>What enters before it lies still: the window from its foot, and what is then above it.</summary>
    IEnumerable<int> Landing(int[] window) =>
        _tease switch
        {
            Tease.TooEarly => [_decoy, .. window.Reverse()],
            Tease.TooFar => [.. window.Reverse(), _decoy],
            _ => [.. window.Reverse(), Other(window[0])],
        };

    IEnumerator<Wait> Waver()
    {
        if (_tease == Tease.TooFar)
        {
            yield return Wait.For(Motions.Over(Suspense, share => Slide(Reach * MathF.Sin(MathF.PI / 2 * share))));
            yield return Wait.For(Motions.Over(SettleTime, share => Slide(Reach * (1 - share * share))));
            yield break;
        }

        yield return Wait.For(Motions.Over(Suspense, share => Slide(0.1f * MathF.Sin(MathF.Tau * 2 * share) * (1 - share))));
        yield return Wait.For(Motions.Over(SettleTime, share => Slide(share * share)));
        Enter(Other(_faces[0]));
        SymbolRolling(false);
    }

    /// <summary>Nothing passes twice in a row.</summary>
    int Other(int face) => Faces < 2 ? 0 : (face + World.Chance.Range(1, Faces)) % Faces;

    /// <summary>Moves what is seen so many cells down.</summary>
    protected void Slide(float cells) => _column.LocalPosition = new Vector3(0, -cells * Owner.Size.Y / Rows, 0);

    /// <summary>All symbols are blurred, or clear again.</summary>
    public void SymbolRolling(bool isRolling)
    {
        for (var i = 0; i < _cells.Length; i++)
            _cells[i].Sprite = (isRolling && RollingFace is { } rolling ? rolling : Face)(_faces[i]);
    }
}
