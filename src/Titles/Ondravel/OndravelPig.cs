using SkiaSharp;

namespace SlotModule;

public enum Ondravel_Status
{
    Idle,
    Bath,
    Play,
    Sing,
    Spray,
    Jump,
    Roll,
    SprayFin,
    Hammer,
    HammerLoop,
}

/// <summary>
/// The pig in his tub beside the machine: he looks around or bathes, his pile of coins grows, and when there is
/// something to win he is in the middle of it.
/// </summary>
public sealed class Ondravel_PigPlayer : Component
{
    const double IdleTime = 4.5;

    readonly RoutineSlot _move;

    public Ondravel_PigPlayer() => _move = new RoutineSlot(this);

    public required Image Character { get; init; }

    public required Image Money { get; init; }

    public required Burst Coins { get; init; }

    /// <summary>How often he looks around and doesn't bathe, out of 100.</summary>
    public int LookProportion = 60;

    /// <summary>With the new one.</summary>
    public readonly SceneEvent<Ondravel_Status> _OnAudio = new();

    public Ondravel_Status Ondra_Status { get; private set; }

    /// <summary>The size of his pile, from 1 to 4.</summary>
    public int Status
    {
        get;
        set
        {
            field = value;
            Money.Sprite = OndravelSymbols.Pile(value);
        }
    }

    /// <summary>The same as the server has said it of this spin.</summary>
    public int SpinStatus { get; private set; } = 1;

    public static Ondravel_PigPlayer Build(SceneObject scene)
    {
        var place = scene.Child("Pig").At(-520, -178, 210, 190);
        var money = place.Child("Money").At(46, -26, 150, 110).Add(new Image { KeepsShape = true });
        var character = place.Child("Character").Fill().Draw(OndravelSymbols.Pig(Ondravel_Status.Idle));
        return place.Add(
            new Ondravel_PigPlayer
            {
                Character = character,
                Money = money,
                Coins = place.Child("Coins").At(0, 20).Add(new Burst(BurstStyles.Coins)),
                Status = 1,
            }
        );
    }

    public void ServerToRibbacle(SlotModule_SlotsResponse response) => SpinStatus = Math.Max(0, response.sp.Int("gameSpecial", 0)) + 1;

    public void ServerLastRollToRibbacle(Dictionary<string, object?> lastRoll) => Keep(Math.Max(0, Sp.Of(lastRoll).Int("gameSpecial", 0)));

    /// <summary>Lies by a pile of that size, counted from 0.</summary>
    public void Keep(int pile) => Status = SpinStatus = pile + 1;

    /// <summary>His pile has grown, or is gone.</summary>
    public void ActerUp()
    {
        if (Status == SpinStatus)
            return;
        var grows = Status < SpinStatus;
        Status = SpinStatus;
        if (grows)
            Do(Ondravel_Status.Jump, Motions.Bounce(26), 0.7);
    }

    public void SetIdle(string status)
    {
        var looks = World.Chance.Range(0, 101) < LookProportion;
        if (status == "look" != looks)
            Show(looks ? Ondravel_Status.Idle : Ondravel_Status.Bath);
    }

    /// <summary>He throws all his coins into the air.</summary>
    public IEnumerator<Wait> CharacterSpray()
    {
        Status = 4;
        Do(Ondravel_Status.Spray, Motions.Shake(7, 10), 1.3);
        Coins.Emit(60);
        yield return Wait.Seconds(0.6);
        Coins.Emit(60);
        yield return Wait.Seconds(0.7);
        Status = SpinStatus = 1;
    }

    /// <summary>A coin has fallen onto his pile.</summary>
    public void GetCoin() => Run(Motions.Pulse(0.16f).Over(Money.Owner, 0.25));

    /// <summary>He leaps for the larger two jackpots, and rolls over for the others.</summary>
    public void CheckScoreAni(int key)
    {
        if (key is 1 or 2)
            CharacterScore();
        else
            CharacterRoll();
    }

    public void CharacterScore() => Do(Ondravel_Status.Jump, Motions.Bounce(90), 2.2);

    public void CharacterRoll() => Do(Ondravel_Status.Roll, Motions.Spin(720, Eases.InOut), 2.2);

    public void PigHammer() => Do(Ondravel_Status.Hammer, Motions.Swing(12), 1.6);

    public void CharacterSing() => Do(Ondravel_Status.Sing, Motions.Pulse(0.12f), 2.4);

    protected override void Started() => Run(Live());

    void Do(Ondravel_Status status, Motion motion, double seconds) => _move.Replace(Act(status, motion, seconds));

    IEnumerator<Wait> Act(Ondravel_Status status, Motion motion, double seconds)
    {
        Show(status);
        yield return Wait.For(motion.Over(Character.Owner, seconds));
        Show(Ondravel_Status.Idle);
    }

    IEnumerator<Wait> Live()
    {
        while (true)
        {
            yield return Wait.Seconds(IdleTime);
            if (_move.IsRunning)
                continue;
            SetIdle(Ondra_Status == Ondravel_Status.Idle ? "look" : "bath");
            yield return Wait.For(
                (Ondra_Status == Ondravel_Status.Bath ? Motions.Slide(0, 0, 0, -9, Eases.Hump) : Motions.Swing(4)).Over(
                    Character.Owner,
                    1.6
                )
            );
        }
    }

    void Show(Ondravel_Status status)
    {
        if (status == Ondra_Status)
            return;
        Ondra_Status = status;
        Character.Sprite = OndravelSymbols.Pig(status);
        _OnAudio.Raise(status);
    }
}
