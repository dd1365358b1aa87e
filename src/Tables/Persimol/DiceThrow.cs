using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;
using DiceInformation = PersimolDiceRandom.DiceInformation;
using World = Jitter2.World;

/// <summary>
/// Throws dice under the dome before anybody sees them: the table jolts, they fly up, knock against the glass and each
/// other, and fall. Only then the pips are turned within the dice so that the wanted ones lie on top.
/// </summary>
public static class DiceThrow
{
    /// <summary>Of the round table under the dome, and where the glass bends inwards.</summary>
    public const float Radius = 2.95f,
        Shoulder = 2.1f;

    /// <summary>A throw that has not come to rest by then is thrown again.</summary>
    public const double Longest = 2.3;

    /// <summary>The force with which the plate knocks; dice never do so hard.</summary>
    public const float Jolt = 40;

    const float Gravity = 55,
        Beat = 0.52f,
        Apart = 1.45f;

    const int Steps = 2,
        Tries = 80;

    /// <summary>From the left to the right, as they are read.</summary>
    public static readonly DiceInformation2 Areas = new()
    {
        Dice1XMin = -2.5f,
        Dice1XMax = -0.8f,
        Dice1ZMin = -1.6f,
        Dice1ZMax = 1.9f,
        Dice2XMin = -0.8f,
        Dice2XMax = 0.8f,
        Dice2ZMin = -1.9f,
        Dice2ZMax = 2.3f,
        Dice3XMin = 0.8f,
        Dice3XMax = 2.5f,
        Dice3ZMin = -1.6f,
        Dice3ZMax = 1.9f,
    };

    /// <summary>Three dice that nobody has thrown yet.</summary>
    public static DicePose[] Lying =>
        [
            new(new(-1.6f, 0, 0.3f), DiceFaces.Turn(3, 24)),
            new(new(0.1f, 0, -0.5f), DiceFaces.Turn(1, -38)),
            new(new(1.5f, 0, 0.6f), DiceFaces.Turn(6, 70)),
        ];

    /// <summary>Null when no throw would end as it must.</summary>
    /// <param name="from">How the dice lie before.</param>
    /// <param name="areas">Each die ends in its own.</param>
    public static DiceFilm? Make(Random chance, DicePose[] from, int[] pips, DiceInformation areas)
    {
        for (var tries = 0; tries < Tries; tries++)
        {
            var film = Simulate(chance, from);
            if (film is not null && Sort(film.Frames[^1], areas) is { } order)
                return Show(film, order, pips);
        }

        return null;
    }

    static DiceFilm? Simulate(Random chance, DicePose[] from)
    {
        using var world = new World { Gravity = new JVector(0, -Gravity, 0), AllowDeactivation = false };
        BuildDome(world);
        RigidBody[] dice = [.. from.Select(pose => Put(world, pose))];
        foreach (var die in dice)
            Kick(die, 19);

        List<DicePose[]> frames = [];
        List<(double, float)> knocks = [(0, Jolt)];
        var (speeds, still, isBeaten) = (new JVector[dice.Length], 0, false);
        for (var frame = 0; still < 5; frame++)
        {
            if (frame > Longest * DiceFilm.Rate)
                return null;
            if (!isBeaten && frame >= Beat * DiceFilm.Rate)
            {
                isBeaten = true;
                knocks.Add(((double)frame / DiceFilm.Rate, Jolt));
                foreach (var die in dice)
                    if (die.Position.Y < 1.2f)
                        Kick(die, 11);
            }

            frames.Add([
                .. dice.Select(static die => new DicePose(
                    new(die.Position.X, die.Position.Y - 0.5f, die.Position.Z),
                    new(die.Orientation.X, die.Orientation.Y, die.Orientation.Z, die.Orientation.W)
                )),
            ]);
            var moves = false;
            for (var i = 0; i < dice.Length; i++)
            {
                var knock = (float)(dice[i].Velocity - speeds[i]).Length() - Gravity / DiceFilm.Rate;
                if (frame > 1 && knock > 2.5f)
                    knocks.Add(((double)frame / DiceFilm.Rate, Math.Min(knock, Jolt - 1)));
                speeds[i] = dice[i].Velocity;
                moves |= dice[i].Velocity.Length() > 0.14f || dice[i].AngularVelocity.Length() > 0.18f;
            }

            still = moves ? 0 : still + 1;
            for (var step = 0; step < Steps; step++)
                world.Step(1f / DiceFilm.Rate / Steps, false);
        }

        return Array.TrueForAll(frames[^1], LiesFlat) ? new([.. frames], [.. knocks]) : null;

        void Kick(RigidBody die, float speed)
        {
            die.Velocity = new JVector(Any(5), speed * (0.85f + 0.15f * chance.NextSingle()), Any(5));
            die.AngularVelocity = new JVector(Any(19), Any(10), Any(19));
        }

        float Any(float most) => (chance.NextSingle() * 2 - 1) * most;
    }

    static RigidBody Put(World world, DicePose pose)
    {
        var die = world.CreateRigidBody();
        die.AddShape(new BoxShape(1));
        (die.Friction, die.Restitution, die.Damping) = (0.4f, 0.42f, (0.0008f, 0.002f));
        die.Position = new JVector(pose.Place.X, Math.Max(0, pose.Place.Y) + 0.51f, pose.Place.Z);
        die.Orientation = new JQuaternion(pose.Turn.X, pose.Turn.Y, pose.Turn.Z, pose.Turn.W);
        return die;
    }

    /// <summary>A floor, eight panes that stand, eight that lean inwards, and the top.</summary>
    static void BuildDome(World world)
    {
        Wall(new JVector(20, 2, 20), new JVector(0, -1, 0), JQuaternion.Identity, 0.5f, 0.45f);
        Wall(new JVector(8, 2, 8), new JVector(0, Shoulder + 3, 0), JQuaternion.Identity, 0.1f, 0.4f);
        for (var i = 0; i < 8; i++)
        {
            var around = i * MathF.PI / 4;
            var (sin, cos) = MathF.SinCos(around);
            Wall(
                new JVector(4, 8, 1),
                new JVector(sin * (Radius + 0.5f), 2, cos * (Radius + 0.5f)),
                JQuaternion.CreateRotationY(around),
                0.2f,
                0.6f
            );
            var lean = Radius - 0.9f + 0.36f;
            Wall(
                new JVector(4, 4, 1),
                new JVector(sin * lean, Shoulder + 1.26f, cos * lean),
                JQuaternion.CreateRotationY(around) * JQuaternion.CreateRotationX(-MathF.PI / 4),
                0.2f,
                0.6f
            );
        }

        void Wall(JVector size, JVector place, JQuaternion turn, float friction, float bounce)
        {
            var wall = world.CreateRigidBody();
            wall.AddShape(new BoxShape(size));
            (wall.Position, wall.Orientation, wall.MotionType) = (place, turn, MotionType.Static);
            (wall.Friction, wall.Restitution) = (friction, bounce);
        }
    }

    static bool LiesFlat(DicePose die) =>
        MathF.Abs(die.Place.Y) < 0.05f && Vector3.Transform(DiceFaces.Sides[DiceFaces.Top(die.Turn) - 1], die.Turn).Y > 0.999f;

    /// <summary>Which die lies in the area of which; null where one is in none, or two lie too near.</summary>
    static int[]? Sort(DicePose[] end, DiceInformation areas)
    {
        var order = Enumerable.Range(0, end.Length).Select(area => Array.FindIndex(end, die => areas.Has(area, die.Place))).ToArray();
        if (order.Contains(-1) || order.Distinct().Count() < order.Length)
            return null;
        for (var one = 0; one < end.Length; one++)
        for (var other = 0; other < one; other++)
            if (Vector3.Distance(end[one].Place, end[other].Place) < Apart)
                return null;
        return order;
    }

    /// <summary>
    /// Turns the pips while the dice whirl, when nobody can see it, and lets them end on whole degrees.
    /// </summary>
    static DiceFilm Show(DiceFilm film, int[] order, int[] pips)
    {
        const double TurnsFrom = 0.06,
            TurnsTo = 0.46,
            Settles = 0.25;
        var frames = Array.ConvertAll(film.Frames, _ => new DicePose[order.Length]);
        for (var die = 0; die < order.Length; die++)
        {
            var last = film.Frames[^1][order[die]];
            var (end, inner) = Label(last.Turn, pips[die]);
            for (var frame = 0; frame < frames.Length; frame++)
            {
                var (place, turn) = film.Frames[frame][order[die]];
                var time = (double)frame / DiceFilm.Rate;
                turn *= Quaternion.Slerp(Quaternion.Identity, inner, Share(time, TurnsFrom, TurnsTo));
                turn = Quaternion.Slerp(turn, end, Share(time, film.Length - Settles, film.Length));
                frames[frame][die] = new(place, turn);
            }

            frames[^1][die] = new(last.Place with { Y = 0 }, end);
        }

        return film with
        {
            Frames = frames,
        };

        static float Share(double time, double from, double to) => (float)Math.Clamp((time - from) / (to - from), 0, 1);
    }

    /// <summary>The turn in which a die must end, and how its pips have to be turned for it.</summary>
    static (Quaternion End, Quaternion Inner) Label(Quaternion lies, int pips)
    {
        // A die looks the same after each quarter turn: the one that turns the pips least is the least seen.
        var (best, inner) = (Quaternion.Identity, Quaternion.Identity);
        var most = -1f;
        var flat = Around(lies * Quaternion.Inverse(DiceFaces.Turn(DiceFaces.Top(lies), 0)));
        for (var quarter = 0; quarter < 4; quarter++)
        {
            var end = DiceFaces.Turn(pips, MathF.Round(flat) + quarter * 90);
            var turn = Quaternion.Normalize(Quaternion.Inverse(lies) * end);
            if (MathF.Abs(turn.W) <= most)
                continue;
            (best, inner, most) = (end, turn, MathF.Abs(turn.W));
        }

        return (best, inner);

        static float Around(Quaternion turn) => 2 * MathF.Atan2(turn.Y, turn.W) * 180 / MathF.PI;
    }
}
