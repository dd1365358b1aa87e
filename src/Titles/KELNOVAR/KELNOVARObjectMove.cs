using SlotModule;

/// <summary>What the bell does when it is told of another round, or of one less; and the ball that flies to it.</summary>
public sealed class KELNOVARScatterCountEvent : Component
{
    public Label? Text { get; init; }

    public AudioSource? AudioSource { get; init; }

    /// <summary>The bell may be heard.</summary>
    public bool PlayAudioBool { get; set; } = true;

    public KELNOVARFreeGameAddPlayer? FreeGameAddPlayer { get; set; }

    /// <summary>A bell that counts none is not seen.</summary>
    public void CheckZero()
    {
        if (KELNOVARStore.HitTimes == 0)
            Owner.Active = false;
    }

    public void Change() => Text?.Text = $"×{KELNOVARStore.HitTimes}";

    /// <summary>What has flown here has arrived.</summary>
    public void Spawn() => FreeGameAddPlayer?.FlyStopEvent();

    public void PlayAudio()
    {
        if (PlayAudioBool)
            AudioSource?.Play();
    }

    public void PlayAudioBoolSet(bool Value) => PlayAudioBool = Value;
}

/// <summary>Glides in a straight line from one place to another, from the moment on that it is switched on.</summary>
public sealed class KELNOVARObjectMove : Component, IFrame
{
    public bool _immediatelyStart = true;

    public float _spendTime = 1;

    /// <summary>Where they are, counts when it is switched on; without them the places do.</summary>
    public SceneObject? _startPosObj,
        _endPosObj;

    public Vector3 _startPos,
        _endPos;

    double startTime;
    bool _startMove;

    protected override void Shown()
    {
        (_startPos, _endPos) = (_startPosObj?.Position ?? _startPos, _endPosObj?.Position ?? _endPos);
        (startTime, _startMove) = (Clock.Now, _immediatelyStart);
        Owner.Position = _startPos;
    }

    /// <summary>Late, it goes on from where it would be by now.</summary>
    public void StartMove() => _startMove = true;

    /// <summary>Sets where the way begins and ends; what isn't given stays.</summary>
    public void SetStartEnd(SceneObject? startObj, SceneObject? endObj) =>
        (_startPos, _endPos) = (startObj?.Position ?? _startPos, endObj?.Position ?? _endPos);

    public void SetStartEnd(float startPos_x, float startPos_y, float startPos_z, float endPos_x, float endPos_y, float endPos_z) =>
        (_startPos, _endPos) = (new(startPos_x, startPos_y, startPos_z), new(endPos_x, endPos_y, endPos_z));

    public void EachFrame()
    {
        if (_startMove)
            Owner.Position = Vector3.Lerp(_startPos, _endPos, Math.Clamp((float)(Clock.Now - startTime) / _spendTime, 0, 1));
    }
}

/// <summary>Written on a punching bag: what the blows of a win have paid so far.</summary>
public sealed class KELNOVARDoubleCounter : DoubleCounter
{
    public static KELNOVARDoubleCounter Build(SceneObject gym)
    {
        var amount = gym.Child("Bag").At(-545, -50, 88, 40).Write("", Styles.Golden.Sized(29));
        var counter = amount.Owner.Add(new KELNOVARDoubleCounter { Duration = 0.25f });
        counter._OnValue.To(amount, static (label, value) => label.Text = value >= 1 ? ShortAmount.Of(Math.Floor(value)) : "");
        counter._OnPlayValue.To(amount, static (label, _) => label.Run(Motions.Pulse(0.35f).Over(label.Owner, 0.25)));
        return counter;
    }

    /// <summary>All at once: the blows are heard, and the bag only counts.</summary>
    public void PlaySound(double destination) => Play(destination);
}

/// <summary>Shows what goes along with something that flies, as long as it does.</summary>
public sealed class ObjectMoveFlag : Component
{
    public required KELNOVARObjectMove KELNOVARObjectMove { get; init; }

    public required SceneObject Object { get; init; }

    public void StartMove()
    {
        Object.Active = true;
        KELNOVARObjectMove.StartMove();
    }

    public void StopMove() => Object.Active = false;
}
