using Zelk.Sheets;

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
    /// <summary>How something that he does sounds.</summary>
    public readonly record struct Ondravel_PigAudioPlayer(Ondravel_Status status, AudioClip Audio);

    const string Look = "Ondravel_Character_Look_Animation",
        Bath = "Ondravel_Character_Bath_Animation",
        Up = "Ondravel_Character_Jump_Animation",
        PlayCoin = "Ondravel_Character_PlayCoin_Animation",
        Sing = "Ondravel_Character_Sing_Animation",
        Spray = "Ondravel_Acter_Spray_Animation",
        Score = "Ondravel_Acter_Score_Animation",
        Roll = "Ondravel_Character_Roll_Animation",
        Hammer = "Ondravel_Character_Hammer_Animation",
        HammerLoop = "Ondravel_Character_HammerLoop_Animation";

    /// <summary>The size of the whole pile.</summary>
    const int Largest = 4;

    /// <summary>Before he thinks of something else.</summary>
    const float IdleTime = 6.1f;

    static readonly Controller Living = Build();

    public required StateMachine _characterAnimator { get; init; }

    public required Image Character { get; init; }

    public required Image Money { get; init; }

    public required Burst Coins { get; init; }

    /// <summary>Around the pile.</summary>
    public required SceneObject Light { get; init; }

    public Ondravel_PigAudioPlayer[] AudioPlayers { get; init; } = [];

    /// <summary>How often he looks around, and how often he bathes, out of 100.</summary>
    public int LookProportion { get; set; }

    public int BathProportion
    {
        get => 100 - LookProportion;
        set => LookProportion = 100 - value;
    }

    /// <summary>With what is heard of what he does now; null for nothing.</summary>
    public readonly AudioClipEvent _OnAudio = new();

    /// <summary>His coins have left him.</summary>
    public readonly SceneEvent OnSprayed = new();

    /// <summary>The song for games that were won is over.</summary>
    public readonly SceneEvent OnSingStop = new();

    bool _IsSpecial,
        _IsFeature;

    int WildIndex;

    /// <summary>For an engine on this machine, which says nothing of his pile: so many coins make it larger.</summary>
    public int Interval { get; set; }

    public Ondravel_Status Ondra_Status
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            // He keeps the hammer in his trotters until he has used it.
            Character.Sprite = OndravelSymbols.Pig(value == Ondravel_Status.HammerLoop ? Ondravel_Status.Hammer : value);
            PlayAudio();
        }
    }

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

    /// <summary>How rich the pig is, as the server has said it of this spin.</summary>
    public int SpinStatus { get; set; } = 1;

    public static Ondravel_PigPlayer Build(SceneObject scene, params Ondravel_PigAudioPlayer[] sounds)
    {
        var place = scene.Child("Pig").At(-520, -178, 210, 190);
        var light = place.Glow("Light", 230, 170, Palette.Of(0xFFC83A), 46, -26);
        light.Active = false;
        var money = place.Child("Pile").At(46, 34).Child("Money").At(0, -60, 150, 110).Add(new Image { KeepsShape = true });
        var character = place.Child("Character").Fill();
        var player = place.Add(
            new Ondravel_PigPlayer
            {
                Character = character.Draw(OndravelSymbols.Pig(Ondravel_Status.Idle)),
                Money = money,
                Light = light,
                Coins = place.Child("Coins").At(0, 20).Add(new Burst(BurstStyles.Coins)),
                _characterAnimator = character.Add(new StateMachine { Controller = Living }),
                AudioPlayers = sounds,
                LookProportion = 60,
                Interval = OndravelSheet.WildsForSize,
                Status = 1,
            }
        );
        var told = character.Add(new Ondravel_EventInstruction { Pig = player });
        told.OnIdle.To(player, static (p, status) => p.SetIdle(status));
        told.OnSpray.To(player, static p => p.Coins.Emit(60));
        told.OnAudio.To(player, static p => p.PlayAudio());
        player.OnSprayed.To(player, static p => p.ScoreFinish());
        return player;
    }

    /// <summary>The reply to a spin, which tells of him.</summary>
    public Dictionary<string, object?> SpinData
    {
        get;
        set
        {
            field = value;
            ServerToRibbacle();
        }
    } = [];

    public void ServerToRibbacle()
    {
        if (SpinData.Map("spinData") is not { } spin)
            return;
        if (spin.Int("gameSpecial") is >= 0 and var pile)
            SpinStatus = pile + 1;
        else
            Debug.LogError("<color = red>[RibbacleActer]</color> SpinData gameSpecial = null");
    }

    public void ServerLastRollToRibbacle(Dictionary<string, object?> lastRoll)
    {
        if (lastRoll.Int("gameSpecial") is >= 0 and var pile)
            Keep(pile);
        else if (lastRoll.Count > 0) // else nobody has played yet
            Debug.LogError("<color = red>[RibbacleActer]</color> LastRollData gameSpecial = null");
    }

    /// <summary>Lies by a pile of that size, counted from 0.</summary>
    public void Keep(int pile) => Status = SpinStatus = pile + 1;

    /// <summary>His pile has grown, unless it is as large as can be.</summary>
    public void ActerUp()
    {
        if (SlotsMachine.Instance._BackendType != BackendType.Server)
            SpinStatus = Math.Max(Status, Math.Min(Status, Interval > 0 ? WildIndex / Interval : 0) + 1);
        if (Status == SpinStatus || Status >= Largest)
            return;
        Status = SpinStatus;
        _characterAnimator.Trigger("Up");
    }

    /// <summary>Perhaps he does something else from now on.</summary>
    /// <param name="status">"look" or "bath", as he does now.</param>
    public void SetIdle(string status)
    {
        var drawn = World.Chance.Range(0, 101);
        if (status == "look")
        {
            if (drawn >= LookProportion)
                _characterAnimator.Trigger("Bath");
        }
        else if (drawn <= LookProportion || _IsSpecial)
        {
            _IsSpecial &= drawn <= LookProportion;
            _characterAnimator.Trigger("Look");
        }
    }

    /// <summary>As soon as he is at leisure, he throws all his coins into the air.</summary>
    public void CharacterSpray() => Run(Spill());

    /// <summary>A coin has fallen onto his pile, which shines until <see cref="GetCoinFinish"/>.</summary>
    public void GetCoin()
    {
        WildIndex++;
        Run(Shine());
    }

    public void GetCoinFinish() => Light.Active = false;

    /// <summary>The pig lets coins run through his trotters.</summary>
    public void PlayMoney() => _characterAnimator.Trigger("PlayCoin");

    /// <summary>His pile is gone, and he is at leisure.</summary>
    public void ScoreFinish()
    {
        CharacterExit();
        Status = SpinStatus = 1;
        WildIndex = 0;
    }

    /// <summary>The pig leaps for the larger two jackpots, and rolls over for the others.</summary>
    public void CheckScoreAni(int key)
    {
        if (key is 1 or 2)
            CharacterScore();
        else if (key is 3 or 4)
            CharacterRoll();
    }

    public void CharacterScore() => _characterAnimator.Trigger("Score");

    public void CharacterRoll() => _characterAnimator.Trigger("Roll");

    /// <summary>The pig lifts the hammer, and waits with it until <see cref="CharacterExit"/>.</summary>
    public void PigHammer() => _characterAnimator.Trigger("Hammer");

    public void CharacterExit() => _characterAnimator.Trigger("Exit");

    /// <param name="type">0 for games that were won.</param>
    public void CharacterSing(int type)
    {
        _IsFeature = type == 0;
        _characterAnimator.Trigger("Sing");
    }

    public void SingStop()
    {
        if (_IsFeature)
            OnSingStop.Raise();
    }

    /// <summary>The pig comes out of his bath the next time that he thinks of it.</summary>
    public void IsSpecialOpen() => _IsSpecial |= Ondra_Status == Ondravel_Status.Bath;

    public void PlayAudio() => _OnAudio.Raise(Array.Find(AudioPlayers, entry => entry.status == Ondra_Status).Audio);

    IEnumerator<Wait> Spill()
    {
        if (Status == 0)
        {
            yield return Wait.Seconds(0.5);
            Money.Sprite = OndravelSymbols.Pile(Largest);
        }
        else if (Status < Largest)
            Status = Largest;

        yield return Wait.Until(() => Ondra_Status == Ondravel_Status.Idle);
        _characterAnimator.Trigger("Spray");
    }

    IEnumerator<Wait> Shine()
    {
        Light.Active = true;
        yield return Wait.For(Motions.Pulse(0.16f).Over(Money.Owner, 0.35));
        GetCoinFinish();
    }

    static Controller Build()
    {
        var controller = new Controller()
            .State(Look, Idle(Motions.Swing(4)), Tells)
            .State(Bath, Idle(Motions.Slide(0, 0, 0, -9, Eases.Hump)), Tells)
            .State(Up, new Clip(0.7f).Move(Motions.Bounce(26)).At<Ondravel_EventInstruction>(0, static told => told.CheckUpStatus()), Tells)
            .State(PlayCoin, new Clip(0.8f).Move(Motions.Swing(6)), Tells)
            .State(
                Sing,
                new Clip(2.4f)
                    .Move(Motions.Pulse(0.12f), 0, 1.2f)
                    .Move(Motions.Pulse(0.12f), 1.2f)
                    .At<Ondravel_EventInstruction>(2.35f, Sung),
                Tells
            )
            .State(
                Spray,
                new Clip(1.3f)
                    .Move(Motions.Shake(7, 10))
                    .At<Ondravel_EventInstruction>(0, static told => told.SprayCoin())
                    .At<Ondravel_EventInstruction>(0.6f, static told => told.SprayCoin())
                    .At<Ondravel_EventInstruction>(1.25f, Sprayed),
                Tells
            )
            .State(Score, AwayFromPile(Motions.Bounce(90)), Tells)
            .State(Roll, AwayFromPile(Motions.Spin(720, Eases.InOut)), Tells)
            .State(Hammer, new Clip(0.6f).Move(Motions.Swing(12)), Tells)
            .State(HammerLoop, new Clip(1.1f, loops: true).Move(Motions.Swing(7)), Tells);
        foreach (
            var (trigger, state) in (ReadOnlySpan<(string, string)>)
                [
                    ("Look", Look),
                    ("Bath", Bath),
                    ("Up", Up),
                    ("PlayCoin", PlayCoin),
                    ("Sing", Sing),
                    ("Spray", Spray),
                    ("Score", Score),
                    ("Roll", Roll),
                    ("Hammer", Hammer),
                    ("Exit", Look),
                ]
        )
            controller.On(trigger, to: state);
        foreach (var state in (string[])[Up, PlayCoin, Sing, Spray, Score, Roll])
            controller.AtEnd(state, Look);
        return controller.AtEnd(Hammer, HammerLoop);

        static Clip Idle(Motion motion) =>
            new Clip(IdleTime, loops: true)
                .Move(motion, IdleTime - 1.6f)
                .At<Ondravel_EventInstruction>(0, static told => told.RollAndJumpOpenAlpha())
                .At<Ondravel_EventInstruction>(IdleTime - 0.02f, static told => told.IdleRandonm());

        // He would jump and roll through his coins.
        static Clip AwayFromPile(Motion motion) =>
            new Clip(2.2f).Move(motion).At<Ondravel_EventInstruction>(0, static told => told.RollAndJumpCloseAlpha());

        static StateBehaviour Tells() => new Ondravel_PigAnimationState();

        static void Sung(Ondravel_EventInstruction told) => told.Pig.SingStop();

        static void Sprayed(Ondravel_EventInstruction told) => told.Pig.OnSprayed.Raise();
    }
}

/// <summary>Tells the pig what he is seen doing.</summary>
public sealed class Ondravel_PigAnimationState : StateBehaviour
{
    const string Spray = "Ondravel_Acter_Spray_Animation";

    static readonly Dictionary<string, Ondravel_Status> Table = new()
    {
        [Spray] = Ondravel_Status.Spray,
        ["Ondravel_Character_Spray_Animation"] = Ondravel_Status.Spray,
        ["Ondravel_Acter_Score_Animation"] = Ondravel_Status.Jump,
        ["Ondravel_Character_Jump_Animation"] = Ondravel_Status.Jump,
        ["Ondravel_Acter_Roll_Animation"] = Ondravel_Status.Roll,
        ["Ondravel_Character_Roll_Animation"] = Ondravel_Status.Roll,
        ["Ondravel_Acter_Sing_Animation"] = Ondravel_Status.Sing,
        ["Ondravel_Character_Sing_Animation"] = Ondravel_Status.Sing,
        ["Ondravel_Acter_PlayCoin_Animation"] = Ondravel_Status.Play,
        ["Ondravel_Character_PlayCoin_Animation"] = Ondravel_Status.Play,
        ["Ondravel_Character_Hammer_Animation"] = Ondravel_Status.Hammer,
        ["Ondravel_Character_HammerEnd_Animation"] = Ondravel_Status.Hammer,
        ["Ondravel_Character_HammerLoop_Animation"] = Ondravel_Status.HammerLoop,
        ["Ondravel_Character_Bath_Animation"] = Ondravel_Status.Bath,
        ["Ondravel_Character_Look_Animation"] = Ondravel_Status.Idle,
    };

    Ondravel_PigPlayer? ondravel_PigPlayer;

    public override void Enter(StateMachine machine, StateInfo state)
    {
        ondravel_PigPlayer ??= machine.Owner.FindUp<Ondravel_PigPlayer>();
        if (Table.TryGetValue(state.Name, out var status))
            ondravel_PigPlayer?.Ondra_Status = status;
    }

    public override void Exit(StateMachine machine, StateInfo state)
    {
        if (state.Name == Spray)
            ondravel_PigPlayer?.Ondra_Status = Ondravel_Status.SprayFin;
    }
}

/// <summary>What the pig's movements call.</summary>
public sealed class Ondravel_EventInstruction : Component
{
    public required Ondravel_PigPlayer Pig { get; init; }

    /// <summary>The pig has done the same for a while: with "look" or "bath".</summary>
    public readonly StringEvent OnIdle = new();

    /// <summary>Coins leave him; he is to be heard.</summary>
    public readonly SceneEvent OnSpray = new(),
        OnAudio = new();

    public void IdleRandonm() => OnIdle.Raise(Pig.Ondra_Status == Ondravel_Status.Idle ? "look" : "bath");

    /// <summary>Too few coins are not seen behind the pig.</summary>
    public void CheckStatus() => Pig.Money.Alpha = Pig.Status < 2 ? 0 : 1;

    public void RollAndJumpCloseAlpha() => Pig.Money.Alpha = 0;

    public void RollAndJumpOpenAlpha() => Pig.Money.Alpha = 1;

    /// <summary>Each size of the pig's pile lies at its own height.</summary>
    public void CheckUpStatus()
    {
        if (Pig.Status is 2 or 3 or 4)
            Pig.Money.Owner.AnchoredPosition = new Vector2(
                0,
                Pig.Status switch
                {
                    2 => -64,
                    3 => -54,
                    _ => -60,
                }
            );
    }

    public void SprayCoin() => OnSpray.Raise();

    public void PlayAudio() => OnAudio.Raise();
}
