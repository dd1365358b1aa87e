using SkiaSharp;

namespace SlotModule;

/// <summary>How a small reel keeps the player in suspense before it lies still.</summary>
public enum Tease
{
    None,

    /// <summary>It stops one cell too early, on something else, and then slips on.</summary>
    TooEarly,

    /// <summary>It is carried too far, towards something else, and falls back.</summary>
    TooFar,
}

/// <summary>
/// A reel beside the machine, or on top of it: pictures, digits or words run through its window, and it stops on those that it
/// must. It fills its object, whose height is shared by its rows.
/// </summary>
public class SmallReel : Component
{
    const float JerkTime = 0.13f,
        Jerk = 0.16f,
        SettleTime = 0.28f,
        Overshoot = 0.14f,
        Pull = 10,
        Suspense = 0.55f;

    /// <summary>What a number looks like.</summary>
    public Func<int, Sprite> Face { get; init; } = static _ => Look.Mystery;

    /// <summary>The same, while it passes quickly.</summary>
    public Func<int, Sprite>? RollingFace { get; init; }

    /// <summary>The numbers from 0 on that pass by.</summary>
    public int Faces { get; init; } = 10;

    public int Rows { get; init; } = 1;

    /// <summary>Cells a second.</summary>
    public float Pace = 16;

    /// <summary>How far it is carried with <see cref="Tease.TooFar"/>, in cells.</summary>
    public float Reach = 0.5f;

    /// <summary>It comes over reels that turn, and is never seen standing among them.</summary>
    public bool TurnsAtOnce { get; init; }

    /// <summary>Sounds of what passes, which <see cref="PlayAudio"/> plays in turn.</summary>
    public AudioClip[] _audios { get; set; } = [];

    public AudioSource? audioSource { get; set; }

    public readonly SceneEvent _OnSpinStart = new(),
        _OnSpinStop = new();

    /// <summary>With what enters above the window.</summary>
    public readonly IntEvent _OnTurnSymbol = new();

    readonly RoutineSlot _turn;
    SceneObject _column = null!;
    Image[] _cells = [];
    int[] _faces = [];
    int[]? _goal;
    int _decoy,
        _audioIndex;
    Tease _tease;
    bool _isOver;

    public SmallReel() => _turn = new RoutineSlot(this);

    public bool IsSpin => _turn.IsRunning && !_isOver;

    /// <summary>What lies in the window, from its top to its foot.</summary>
    public int[] Window => _faces[1..^1];

    /// <summary>Words or digits as the faces of a reel.</summary>
    public static Func<int, Sprite> Words(Vector2 size, float height, string[] words, SKColor edge, params SKColor[] colors) =>
        number =>
            Look.Get($"reel word {words[number]} {size} {height} {edge} {string.Join(' ', colors)}", () =>
                new Sprite(size.X, size.Y, canvas =>
                    canvas.LargeText(words[number], size.X / 2, size.Y / 2 + height * 0.36f, height, edge, colors)
                )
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
        Show(new int[Rows]);
    }

    /// <summary>Lies still, and shows this.</summary>
    public void Show(params int[] window)
    {
        _turn.Stop();
        window.CopyTo(_faces, 1);
        (_faces[0], _faces[^1]) = (Other(window[0]), Other(window[^1]));
        Slide(0);
        Paint(false);
    }

    public void StartSpin()
    {
        if (IsSpin)
            return;
        (_isOver, _goal, _tease, _audioIndex) = (false, null, Tease.None, 0);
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
            Show(window);
    }

    public void PlayAudio()
    {
        if (_audios.Length > 0)
            audioSource?.PlayOnce(_audios[_audioIndex++ % _audios.Length]);
    }

    /// <summary>Moves all by one cell. What would come in is what is seen at that end.</summary>
    public void ReelMove(bool up)
    {
        _faces = up ? [.. _faces[1..], _faces[1]] : [_faces[^2], .. _faces[..^1]];
        Paint(false);
    }

    /// <summary>A cell has passed, and another one comes.</summary>
    protected virtual void Pass() => TurnSymbol();

    public virtual void TurnSymbol() => Enter(Other(_faces[0]));

    protected void Enter(int face)
    {
        Array.Copy(_faces, 0, _faces, 1, _faces.Length - 1);
        _faces[0] = face;
        Paint(true);
        _OnTurnSymbol.Raise(face);
    }

    IEnumerator<Wait> Turn()
    {
        _OnSpinStart.Raise();
        for (var time = TurnsAtOnce ? JerkTime : 0; time < JerkTime; time += (float)Clock.Delta)
        {
            Slide(-Jerk * MathF.Sin(MathF.PI * time / JerkTime));
            yield return Wait.Frame;
        }

        Queue<int>? landing = null;
        for (float speed = TurnsAtOnce ? Pace : 0, slide = 0; landing is not { Count: 0 }; )
        {
            speed += (Pace - speed) * Math.Min(1, (float)Clock.Delta * Pull);
            for (slide += speed * (float)Clock.Delta; slide >= 1 && landing is not { Count: 0 }; slide--)
            {
                if (landing is null && _goal is not null)
                    landing = new(Landing(_goal));
                if (landing is null)
                    Pass();
                else
                    Enter(landing.Dequeue());
            }

            Slide(slide);
            yield return Wait.Frame;
        }

        Paint(false);
        if (_tease != Tease.None)
            yield return Wait.For(Waver());
        yield return Wait.For(Motions.Over(SettleTime, share => Slide(Overshoot * MathF.Sin(MathF.PI * share) * (1 - share))));
        _isOver = true;
        _OnSpinStop.Raise();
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
        Paint(false);
    }

    /// <summary>Nothing passes twice in a row.</summary>
    int Other(int face) => Faces < 2 ? 0 : (face + World.Chance.Range(1, Faces)) % Faces;

    /// <summary>Moves what is seen so many cells down.</summary>
    protected void Slide(float cells) => _column.LocalPosition = new Vector3(0, -cells * Owner.Size.Y / Rows, 0);

    void Paint(bool isRolling)
    {
        for (var i = 0; i < _cells.Length; i++)
            _cells[i].Sprite = (isRolling && RollingFace is { } rolling ? rolling : Face)(_faces[i]);
    }
}
