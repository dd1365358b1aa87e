/// <summary>
/// Lays the dice of a throw as they were drawn. Whoever sees the throw itself sees them fly there; whoever comes late
/// finds them lying anywhere in their areas.
/// </summary>
public sealed class PersimolDiceRandom : Component
{
    /// <summary>Where each die may lie, in widths of a die from the middle of the table.</summary>
    public record DiceInformation
    {
        public float Dice1XMin,
            Dice1XMax,
            Dice1ZMin,
            Dice1ZMax,
            Dice2XMin,
            Dice2XMax,
            Dice2ZMin,
            Dice2ZMax,
            Dice3XMin,
            Dice3XMax,
            Dice3ZMin,
            Dice3ZMax;

        public bool Has(int die, Vector3 place) =>
            Of(die) is var (left, right, far, near) && place.X >= left && place.X <= right && place.Z >= far && place.Z <= near;

        public Vector3 Any(int die, Chance chance) =>
            Of(die) is var (left, right, far, near) ? new(chance.Range(left, right), 0, chance.Range(far, near)) : default;

        (float Left, float Right, float Far, float Near) Of(int die) =>
            die switch
            {
                0 => (Dice1XMin, Dice1XMax, Dice1ZMin, Dice1ZMax),
                1 => (Dice2XMin, Dice2XMax, Dice2ZMin, Dice2ZMax),
                _ => (Dice3XMin, Dice3XMax, Dice3ZMin, Dice3ZMax),
            };
    }

    /// <summary>With how much force something has knocked.</summary>
    public readonly FloatEvent OnKnock = new();

    readonly RoutineSlot _throw;
    Task<DiceFilm?[]>? _films;

    /// <summary>The throw that has been seen flying.</summary>
    int _thrown;

    public PersimolDiceRandom() => _throw = new RoutineSlot(this);

    /// <summary>The dice of this throw.</summary>
    public SceneObject[] Dice3D { get; } = new SceneObject[PersimolData.Dice];

    /// <summary>Plain, red and golden ones.</summary>
    public required SceneObject[] DiceGroup { get; init; }

    public required DiceInformation DiceRandomValue { get; init; }

    public PersimolData WQResult { get; private set; } = new();

    /// <summary>Takes a round, and throws its dice beside the game before they are needed.</summary>
    public void ResultGet(PersimolData record)
    {
        _throw.Stop();
        (WQResult, _thrown) = (record, 0);
        var (chance, areas) = (new Random(World.Chance.Range(0, int.MaxValue)), DiceRandomValue);
        DicePose[] lie = [.. SetOf(record.Multi).Children.Select(static die => new DicePose(die.LocalPosition, die.LocalRotation))];
        int[][] throws = [.. Enumerable.Range(0, record.ResultCount).Select(record.FacesOf)];
        // Each throw begins where the last one has left the dice.
        _films = Task.Run(() => Array.ConvertAll(throws, pips =>
            {
                var film = DiceThrow.Make(chance, lie, pips, areas);
                lie = film?.Frames[^1] ?? lie;
                return film;
            }));
        ShowSet();
    }

    /// <summary>Throws the dice, counted from 1, so that they lie in so many seconds.</summary>
    public void Throw(int number, double seconds)
    {
        if (FilmOf(number) is not { } film)
            return;
        ShowSet();
        _throw.Replace(Fly(number, film, Math.Max(0, seconds - film.Length)));
    }

    /// <summary>Lays the dice of a throw, counted from 1.</summary>
    public void ResultSet(int number)
    {
        if (WQResult.ResultCount < 1)
            return;
        _throw.Stop();
        ShowSet();
        number = Math.Clamp(number, 1, WQResult.ResultCount);
        if (_thrown == number)
            Put(FilmOf(number)!, double.MaxValue);
        else
            DiceTransformRandomSet(Dice3D, WQResult.FacesOf(number - 1));
    }

    public void Initialize()
    {
        foreach (var group in DiceGroup)
            group.Active = false;
    }

    public void DiceTransformRandomSet(SceneObject[] dice, int[] faces) => Lay(dice, faces, DiceRandomValue);

    /// <param name="faces">Pips; a die without any stays turned as it is.</param>
    public static void Lay(SceneObject[] dice, int[] faces, DiceInformation areas)
    {
        for (var i = 0; i < dice.Length; i++)
            if (faces[i] is >= 1 and <= 6)
                dice[i].LocalRotation = DiceFaces.Turn(faces[i], World.Chance.Range(0, 361));
        for (var i = dice.Length - 1; i >= 0; i--)
            dice[i].LocalPosition = areas.Any(i, World.Chance);
        for (var i = 0; i < dice.Length - 1; i++)
            dice[i].Get<CollisionSimulation>()?.StartMove();
    }

    SceneObject SetOf(int multi) => DiceGroup[Math.Clamp(multi, 1, DiceGroup.Length) - 1];

    void ShowSet()
    {
        Initialize();
        var set = SetOf(WQResult.Multi);
        for (var i = 0; i < Dice3D.Length; i++)
            Dice3D[i] = set.Children[i];
        set.Active = true;
    }

    /// <summary>It has long been made when it is wanted.</summary>
    DiceFilm? FilmOf(int number) => _films?.GetAwaiter().GetResult().ElementAtOrDefault(number - 1);

    void Put(DiceFilm film, double time)
    {
        for (var i = 0; i < Dice3D.Length; i++)
            (Dice3D[i].LocalPosition, Dice3D[i].LocalRotation) = film.At(i, time);
    }

    IEnumerator<Wait> Fly(int number, DiceFilm film, double delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        _thrown = number;
        var (start, knocks) = (Clock.Now, 0);
        for (var time = 0.0; time < film.Length; time = Clock.Now - start)
        {
            Put(film, time);
            for (; knocks < film.Knocks.Length && film.Knocks[knocks].At <= time; knocks++)
                OnKnock.Raise(film.Knocks[knocks].Force);
            yield return Wait.Frame;
        }

        Put(film, film.Length);
    }
}
