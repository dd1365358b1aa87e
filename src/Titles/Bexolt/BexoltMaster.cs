namespace SlotModule;

/// <summary>The goat master on his post. He has many moods while nobody needs him, and comes when he is called.</summary>
public sealed class BexoltAnimationPlayer : Component
{
    public const string Breathe = "Breathe", Punch = "Punch", Cheer = "Cheer";

    static readonly string[] Moods = [Breathe, "kick", "Lookdown", "Lookup", "Nod", Punch, "Scratching"];

    public required Character Master { get; init; }

    public static BexoltAnimationPlayer Build(SceneObject backdrop)
    {
        var item = backdrop.Child("Master").At(-544, 6, 180, 240);
        item.Child("Art").Fill().Draw(BexoltYard.Master);
        item.Child("Fist").At(20, 20, 76, 76).Draw(BexoltYard.Fist).Alpha = 0;
        var master = Character.Build(item, new Clip(3, loops: true).Move("Art", Motions.Slide(0, 0, 0, 4, Eases.Hump)),
            (Breathe, new Clip(2.2f).Move("Art", Motions.Pulse(0.09f))),
            ("kick", new Clip(0.9f).Move("Art", Motions.Swing(-22)).Move("Art", Motions.Slide(0, 0, 0, 34, Eases.Hump))),
            ("Lookdown", new Clip(1.6f).Move("Art", Motions.Slide(0, 0, 10, -9, Eases.Hump))),
            ("Lookup", new Clip(1.6f).Move("Art", Motions.Slide(0, 0, -6, 12, Eases.Hump))),
            ("Nod", new Clip(1.1f).Move("Art", Motions.Slide(0, 0, 0, -8, Eases.Hump), length: 0.5f).Move("Art", Motions.Slide(0, 0, 0, -8, Eases.Hump), 0.55f, 0.5f)),
            (Punch, new Clip(0.7f).Move("Art", Motions.Swing(8)).Move("Fist", Motions.Fade(0, 1), length: 0.08f)
                .Move("Fist", Motions.Slide(0, 0, 90, 10, Eases.Hump), 0.05f, 0.45f).Move("Fist", Motions.Fade(1, 0), 0.5f, 0.15f)),
            ("Scratching", new Clip(1.2f).Move("Art", Motions.Shake(4))),
            (Cheer, new Clip(1.4f).Move("Art", Motions.Slide(0, 0, 0, 70, Eases.Hump), length: 0.65f).Move("Art", Motions.Slide(0, 0, 0, 46, Eases.Hump), 0.7f, 0.6f)));
        (master.Idles, master.IdleEvery) = (Moods, 5);
        return item.Add(new BexoltAnimationPlayer { Master = master });
    }

    /// <summary>He is needed over the reels, and leaves his post.</summary>
    public void BexoltPause() => Owner.FindObject("Art")!.Active = false;

    public void BexoltResume() => Owner.FindObject("Art")!.Active = true;
}

/// <summary>He leaps from his post over one column after the other, and back again.</summary>
public sealed class BexoltHighPressurelegMove : Component
{
    const double LeapTime = 0.45;

    readonly RoutineSlot _move;

    public BexoltHighPressurelegMove() => _move = new RoutineSlot(this);

    /// <summary>Where he stands when nobody needs him.</summary>
    public required SceneObject Home { get; init; }

    public readonly SceneEvent _OnStart = new(), _OnStop = new();

    public void Begin()
    {
        (Owner.Position, Owner.Active) = (Home.Position, true);
        _OnStart.Raise();
    }

    public void BexotlMove(int column) => _move.Replace(Leap(SlotsMachine.Instance.ReelsOf(column)[1].Owner));

    public void GoHome() => _move.Replace(Return());

    IEnumerator<Wait> Leap(SceneObject goal)
    {
        var from = Owner.Position;
        yield return Wait.For(Motions.Over(LeapTime, share =>
        {
            Owner.Position = Vector3.Lerp(from, goal.Position, share) + new Vector3(0, 170 * MathF.Sin(MathF.PI * share), 0);
            Owner.Angle = -360 * share;
        }));
        Owner.Angle = 0;
    }

    IEnumerator<Wait> Return()
    {
        yield return Wait.For(Leap(Home));
        Owner.Active = false;
        _OnStop.Raise();
    }
}

/// <summary>A sound for each of his arts, from 1, and once more two seconds later.</summary>
public sealed class BexoltPlayEffectAudio : PlayEffectAudio;

/// <summary>Another sound with each spin.</summary>
public sealed class BexoltSpinAudioPlayer : SpinAudioPlayer;
