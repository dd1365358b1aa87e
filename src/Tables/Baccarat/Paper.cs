using SkiaSharp;

namespace BetGameModule;

/// <summary>
/// A card that lies face down and is peeled open: grabbed at a corner or an edge it bends back, and shows its marks
/// underneath before it turns over.
/// </summary>
public sealed partial class Paper : Visual, IFrame
{
    /// <summary>By how much a drag from there counts.</summary>
    public readonly record struct BaccaratPaperOpenInfo(string key, float open);

    const float FlatSpeed = 900,
        SmallRoll = 12;

    const double DoubleTap = 0.3;

    public static readonly Baccarat_PokerRankParameter Faces = new();

    static readonly string[] Codes = ["TT", "RU", "RR", "RD", "DD", "LD", "LL", "LU"],
        States = ["V0", "H0", "V1", "H1"];

    public readonly StringEvent _OnClick = new(),
        _OnOpen = new();

    /// <summary>The card lies open.</summary>
    public readonly SceneEvent _OnStop = new();

    /// <summary>How far the grabbed place goes when the hand moves by one.</summary>
    public float _openCheck = 1;

    /// <summary>How many times as fast as usual a card that was let go falls flat again.</summary>
    public float restoreSpeed = 1;

    public BaccaratPaperOpenInfo[] _openInfo = [.. Codes.Select(static code => new BaccaratPaperOpenInfo(code, 1))];

    readonly RoutineSlot _show;
    Vector2 originPoint,
        startPos,
        newCurPos;
    bool _isClick,
        _isOpen,
        isEffectStop,
        restoring;
    Sprite? _below;
    double _from;
    int _before;

    public Paper() => _show = new RoutineSlot(this);

    /// <summary>The card's place in its hand.</summary>
    public int CardIndex { get; init; }

    /// <summary>The player himself peels it. Else it shows what another one does.</summary>
    public bool Player { get; init; }

    /// <summary>It bends round a narrower roll.</summary>
    public bool Small { get; init; }

    /// <summary>Nothing more is shown of a card that lies open. Else it waits until the scene has done so.</summary>
    public bool _isEndEffect { get; init; }

    /// <summary>It can still be peeled.</summary>
    public bool Curl { get; private set; } = true;

    public bool Rotate { get; private set; }

    public bool MouseHasClick { get; private set; }

    public string PointName { get; private set; } = "";

    /// <summary>By quarter turns: "V0" and "V1" stand upright.</summary>
    public string RotateState { get; private set; } = "V0";

    public double TapRate { get; private set; }

    /// <summary>Seconds since the card could be peeled.</summary>
    public int ProcessTime
    {
        get => _before + (int)(Clock.Now - _from);
        set => (_before, _from) = (value, Clock.Now);
    }

    public Sprite? CardResult { get; private set; }

    /// <summary>Without the numbers in its corners, as it is seen while it is peeled.</summary>
    public Sprite? CardResultC { get; private set; }

    /// <summary>How fast a card opens that another player peels.</summary>
    public float Boost { get; set; } = 1;

    bool IsUpright => RotateState is "V0" or "V1";

    float Roll => Small ? SmallRoll : CardCurl.Widest;

    float W => Owner.Size.X;

    float H => Owner.Size.Y;

    /// <summary>Peelable again. What was told of it, and whether it was opened, is forgotten when it is next shown.</summary>
    public void Initialization(bool Rotate)
    {
        _show.Stop();
        Straighten();
        (Curl, MouseHasClick, restoring, Boost) = (true, false, false, 1);
        _below = CardResultC;
        Stand(Rotate ? "H0" : "V0");
        ProcessTime = 0;
        ShaderSetZero();
    }

    /// <param name="Value">The suit from 1 to 4, then the value.</param>
    public void CardChange(string Value)
    {
        if (Take(Value))
            _below = CardResultC;
    }

    /// <summary>False for what is no card: then all stays as it is.</summary>
    bool Take(string Value)
    {
        if (Value.Length < 2 || !int.TryParse(Value.AsSpan(1), out var value) || Faces.Find((Suit)(Value[0] - '1'), value) is not { } face)
            return false;
        (CardResult, CardResultC) = (Large(face._Sprite, Value), Large(face._NoPointSpr, $"{Value}C"));
        return true;
    }

    /// <summary>From now on its numbers are seen, too.</summary>
    public void Set() => _below = CardResult;

    /// <summary>Nobody peels it any more.</summary>
    public void Restoring() => Curl = false;

    /// <summary>The first touch is told to the others.</summary>
    public void FirstClick()
    {
        if (_isClick)
            return;
        _isClick = true;
        if (PointName.Length == 0)
            PointName = "LU";
        _OnClick.Raise(Told(isOpen: false));
    }

    public string OpenCard() => Told(isOpen: true);

    /// <param name="Mode">1 turns the card over for the player.</param>
    public void OpenCard(int Mode)
    {
        if (_isOpen || !Owner.ActiveInTree)
            return;
        (MouseHasClick, Curl, _isOpen, restoring) = (false, false, true, false);
        Set();
        ShaderSetZero();
        Straighten();
        _show.Replace(Open(Mode));
    }

    public void CardRotate()
    {
        if (Rotate)
            return;
        Rotate = true;
        _show.Replace(Turn());
    }

    public void ShaderSetZero() => originPoint = newCurPos = Vector2.Zero;

    /// <summary>Bends as another player does it, and then opens.</summary>
    /// <param name="direction">The place among the corners and edges, clockwise from the top.</param>
    public void Follow(int direction)
    {
        if (_isOpen)
            return;
        PointName = Codes.ElementAtOrDefault(direction) ?? "RD";
        Straighten();
        _show.Replace(Bend());
    }

    public void Press(Vector2 point)
    {
        if (!Player || !Curl || Rotate)
            return;
        var at = Local(point);
        if (CodeAt(at.X / W + 0.5f, at.Y / H + 0.5f) is not { Length: > 0 } code)
            return;
        updatePins();
        // Also one that still falls back.
        (PointName, originPoint, startPos, newCurPos) = (code, OriginOf(code, at), at, at);
        (MouseHasClick, restoring) = (true, false);
        FirstClick();
    }

    /// <summary>Two taps on its middle turn the card by a quarter.</summary>
    public void Release()
    {
        if (MouseHasClick)
        {
            (MouseHasClick, restoring) = (false, true);
            LetGo();
            return;
        }

        if (!Player || !Curl)
            return;
        if (Clock.Real - TapRate < DoubleTap)
            CardRotate();
        else
            TapRate = Clock.Real;
    }

    public void EachFrame()
    {
        if (restoring)
            Restore();
        if (!MouseHasClick)
            return;
        CurPosLock(startPos + (Local(World.Input.Pointer) - startPos) * _openCheck);
        OpenCardCheck();
    }

    /// <summary>
    /// At which corner or edge a point lies, given as shares of the card from its lower left. The middle is none.
    /// </summary>
    public static string CodeAt(float x, float y) =>
        (Third(x), Third(y)) switch
        {
            (1, 2) => "TT",
            (1, 0) => "DD",
            (0, 1) => "LL",
            (2, 1) => "RR",
            (0, 2) => "LU",
            (0, 0) => "LD",
            (2, 2) => "RU",
            (2, 0) => "RD",
            _ => "",
        };

    /// <summary>How far a card that is held at an edge may go sideways before it opens, in tenths of its side.</summary>
    /// <param name="Value">1 to the left or down, 2 to the right or up; nothing else opens it.</param>
    public static float MultiSet(float P, bool isLarge, int Value) =>
        (P, Value) switch
        {
            (_, not (1 or 2)) => 365,
            (< 0.3f, 1) or (> 0.7f, 2) => isLarge ? 4.5f : 2,
            (< 0.3f, 2) or (> 0.7f, 1) => isLarge ? 7.5f : 5.5f,
            _ => isLarge ? 6 : 3,
        };

    public override void Draw(SKCanvas canvas, float alpha)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(255 * alpha)) };
        var lifted = Held(newCurPos);
        if (lifted == originPoint)
        {
            Card(canvas, _isOpen ? _below : Back, paint, isMirrored: false);
            return;
        }

        CardCurl.Draw(
            canvas,
            new Vector2(originPoint.X, -originPoint.Y),
            new Vector2(lifted.X, -lifted.Y),
            isBelow => Card(canvas, isBelow ? _below : Back, paint, isBelow),
            dark =>
            {
                using var shade = new SKPaint { IsAntialias = true, Color = SKColors.Black.WithAlpha((byte)(255 * dark * alpha)) };
                canvas.DrawRoundRect(SKRect.Create(-W / 2, -H / 2, W, H), 14, 14, shade);
            },
            Roll
        );
    }

    /// <summary>Its first touch and its opening are told once for each time that it is laid out.</summary>
    protected override void Shown() => (_isClick, _isOpen, PointName) = (false, false, "");

    static Sprite Back => Large(Cards.Back, "back");

    static Sprite Large(Sprite card, string name) => Look.Get($"large card {name}", () => card.Scaled(2));

    static int Third(float share) =>
        share switch
        {
            > 0 and < 0.2f => 0,
            > 0.2f and < 0.8f => 1,
            > 0.8f and < 1 => 2,
            _ => -9,
        };

    /// <summary>From below a card is seen the other way round.</summary>
    void Card(SKCanvas canvas, Sprite? sprite, SKPaint paint, bool isMirrored)
    {
        if (sprite is null)
            return;
        canvas.Save();
        if (isMirrored)
            canvas.Scale(-1, 1);
        canvas.RotateDegrees(Array.IndexOf(States, RotateState) * 90);
        var (wide, high) = IsUpright ? (W, H) : (H, W);
        sprite.Draw(canvas, SKRect.Create(wide / -2, high / -2, wide, high), paint);
        canvas.Restore();
    }

    Vector2 Local(Vector2 point)
    {
        var at = Owner.ToLocal(new Vector3(point, 0));
        return new Vector2(at.X, at.Y);
    }

    /// <summary>An edge bends from a little beyond it.</summary>
    Vector2 OriginOf(string code, Vector2 at) =>
        code switch
        {
            "TT" => new(at.X, H * 0.6f),
            "DD" => new(at.X, H * -0.6f),
            "LL" => new(W * -0.6f, at.Y),
            "RR" => new(W * 0.6f, at.Y),
            _ => new(code[0] == 'L' ? W / -2 : W / 2, code[1] == 'U' ? H / 2 : H / -2),
        };

    /// <summary>The fold follows the pointer, but never leaves the card outwards.</summary>
    public void CurPosLock(Vector2 to)
    {
        var (x, y) = (W * 0.2f, H * 0.2f);
        var isLocked = PointName switch
        {
            "TT" => to.Y >= H / 2,
            "DD" => to.Y <= H / -2,
            "LL" => to.X <= W / -2,
            "RR" => to.X >= W / 2,
            "RU" => to.X > originPoint.X - x && to.Y > originPoint.Y - y && !(to.X < originPoint.X && to.Y < originPoint.Y),
            "LU" => to.X < originPoint.X + x && to.Y > originPoint.Y - y && !(to.X > originPoint.X && to.Y < originPoint.Y),
            "RD" => to.X > originPoint.X - x && to.Y < originPoint.Y + y && !(to.X < originPoint.X && to.Y > originPoint.Y),
            "LD" => to.X < originPoint.X + x && to.Y < originPoint.Y + y && !(to.X > originPoint.X && to.Y > originPoint.Y),
            _ => false,
        };
        if (!isLocked)
            newCurPos = to;
    }

    /// <summary>Opens the card when it has been taken far enough.</summary>
    public void OpenCardCheck()
    {
        if (IsFarEnough())
            OpenCard(0);
    }

    bool IsFarEnough()
    {
        var c = newCurPos * Array.Find(_openInfo, info => info.key == PointName).open;
        var (o, tenth, up) = (originPoint, new Vector2(W, H) / 10, IsUpright);
        var (side, top) = (up ? 3 : 1.2f, up ? 1.2f : 3);
        return PointName switch
        {
            "TT" => c.Y < H * -0.25f || IsAside(c.X, o.X, tenth.X, o.X / W + 0.5f, up),
            "DD" => c.Y > H * 0.25f || IsAside(c.X, o.X, tenth.X, o.X / W + 0.5f, up),
            "LL" => c.X > W * 0.25f || IsAside(c.Y, o.Y, tenth.Y, o.Y / H + 0.5f, !up),
            "RR" => c.X < W * -0.3f || IsAside(c.Y, o.Y, tenth.Y, o.Y / H + 0.5f, !up),
            "LU" => c.X > W * 0.25f || c.Y < H * -0.25f || c.X < o.X - side * tenth.X || c.Y > o.Y + top * tenth.Y,
            "RU" => c.X < W * -0.3f || c.Y < H * -0.25f || c.X > o.X + side * tenth.X || c.Y > o.Y + top * tenth.Y,
            "RD" => c.X < W * -0.3f || c.Y > H * 0.25f || c.X > o.X + side * tenth.X || c.Y < o.Y - top * tenth.Y,
            "LD" => c.X > W * 0.25f
                || c.Y > H * 0.25f
                || (c.Y > o.Y + 2 * tenth.Y && c.X < o.X - side * tenth.X)
                || (c.X > o.X + 2 * tenth.X && c.Y < o.Y - top * tenth.Y),
            _ => false,
        };

        static bool IsAside(float at, float from, float tenth, float share, bool isLarge) =>
            at < from - MultiSet(share, isLarge, 1) * tenth || at > from + MultiSet(share, isLarge, 2) * tenth;
    }

    void Restore()
    {
        var (way, step) = (originPoint - newCurPos, (float)Clock.Delta * restoreSpeed * FlatSpeed);
        if (way.Length() > step)
        {
            newCurPos += Vector2.Normalize(way) * step;
            return;
        }

        restoring = false;
        ShaderSetZero();
    }

    string Told(bool isOpen) =>
        JsonText.Write(
            new Dictionary<string, object?>
            {
                ["dragPoint"] = $"{PointName}{CardIndex}",
                ["open"] = isOpen,
                ["percentX"] = 0,
                ["percentZ"] = 0,
                ["originX"] = 0,
                ["originZ"] = 0,
                ["rotate"] = !IsUpright,
                ["processTime"] = ProcessTime,
            }
        );

    IEnumerator<Wait> Open(int mode)
    {
        if (mode == 1)
        {
            _isOpen = false;
            yield return Wait.For(Motions.Over(0.13, share => Owner.LocalScale = new Vector3(1 - share, 1, 1)));
            _isOpen = true;
        }

        yield return Wait.For(Motions.Over(0.13, share => Owner.LocalScale = new Vector3(mode == 1 ? share : 0.92f + 0.08f * share, 1, 1)));
        var told = OpenCard();
        if (!IsUpright)
            yield return Wait.For(Turn());
        _OnOpen.Raise(told);
        isEffectStop = _isEndEffect;
        yield return Wait.NextUntil(() => isEffectStop);
        _OnStop.Raise();
    }

    /// <summary>What comes may cut a turn short, and a card would lie askew from then on.</summary>
    void Straighten() => (Owner.Angle, Rotate) = (0, false);

    IEnumerator<Wait> Turn()
    {
        var state = States[(Array.IndexOf(States, RotateState) + 1) % States.Length];
        yield return Wait.For(Motions.Over(0.15, share => Owner.Angle = -90 * share));
        (Owner.Angle, Rotate) = (0, false);
        Stand(state);
    }

    /// <summary>A card that lies across is as wide as it was high, also under the hand.</summary>
    void Stand(string state)
    {
        var wasUpright = IsUpright;
        RotateState = state;
        if (IsUpright != wasUpright)
            Owner.Size = new Vector2(H, W);
    }

    IEnumerator<Wait> Bend()
    {
        originPoint = OriginOf(PointName, Vector2.Zero);
        for (var share = 0f; share < 1; share += (float)Clock.Delta / 2.2f * Boost)
        {
            // A hand that hesitates.
            newCurPos = originPoint * (1 - share * 0.95f) + new Vector2(MathF.Sin(share * 17) * 3, 0);
            yield return Wait.Frame;
        }

        OpenCard(0);
    }
}
