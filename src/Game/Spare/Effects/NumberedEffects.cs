// Several effects on one object, each led by states of its own. The names are those that the states send.

public sealed class AnimationEffect2 : MachineEffect
{
    /// <summary>
    /// The ending of the name must match the text that EffectState2 hands to its base, here
    /// "Second", so rename both together or neither.
    /// </summary>
    public void BeginSecond() => TellBegin();

    public void EndSecond() => TellEnd();
}

/// <summary>
/// Differs from its neighbours only in its method names; the work is done by the inherited
/// TellBegin and TellEnd. Separate names let states address one of several effects on the same
/// object.
/// </summary>
public sealed class AnimationEffect3 : MachineEffect
{
    public void BeginThird() => TellBegin();

    public void EndThird() => TellEnd();
}

public sealed class AnimationEffect4 : MachineEffect
{
    public void BeginFourth() => TellBegin();

    public void EndFourth() => TellEnd();
}

public sealed class AnimationEffect5 : MachineEffect
{
    public void BeginFifth() => TellBegin();

    public void EndFifth() => TellEnd();
}

/// <summary>
/// The number in the class name goes with the ordinal in its methods: 6 with Sixth, and likewise
/// EffectState6.
/// </summary>
public sealed class AnimationEffect6 : MachineEffect
{
    public void BeginSixth() => TellBegin();

    public void EndSixth() => TellEnd();
}

public sealed class AnimationEffect7 : MachineEffect
{
    public void BeginSeventh() => TellBegin();

    public void EndSeventh() => TellEnd();
}

public sealed class AnimationEffect8 : MachineEffect
{
    public void BeginEighth() => TellBegin();

    public void EndEighth() => TellEnd();
}

public sealed class AnimationEffect9 : MachineEffect
{
    /// <summary>
    /// Spelled "Nineth" here and in EffectState9. Correcting only one of them would part the state
    /// from its effect.
    /// </summary>
    public void BeginNineth() => TellBegin();

    public void EndNineth() => TellEnd();
}

public sealed class AnimationEffect10 : MachineEffect
{
    public void BeginTenth() => TellBegin();

    public void EndTenth() => TellEnd();
}

public sealed class AnimationEffect11 : MachineEffect
{
    public void BeginEleventh() => TellBegin();

    public void EndEleventh() => TellEnd();
}

public sealed class AnimationEffect12 : MachineEffect
{
    /// <summary>
    /// "Twelveth" is likewise the spelling that EffectState12 uses, so it has to stay the same on
    /// both sides.
    /// </summary>
    public void BeginTwelveth() => TellBegin();

    public void EndTwelveth() => TellEnd();
}

public sealed class AnimationEffect13 : MachineEffect
{
    public void BeginThirteenth() => TellBegin();

    public void EndThirteenth() => TellEnd();
}

public sealed class AnimationEffect14 : MachineEffect
{
    public void BeginFourteenth() => TellBegin();

    public void EndFourteenth() => TellEnd();
}

public sealed class AnimationEffect15 : MachineEffect
{
    public void BeginFifteenth() => TellBegin();

    public void EndFifteenth() => TellEnd();
}

/// <summary>
/// Another effect of this kind needs a pair: a class with its own Begin and End methods, and a
/// state that passes the same ordinal.
/// </summary>
public sealed class AnimationEffect16 : MachineEffect
{
    public void BeginSixteenth() => TellBegin();

    public void EndSixteenth() => TellEnd();
}

/// <summary>
/// Holds no logic of its own; the text given to the base is all that tells this state from the
/// others.
/// </summary>
public sealed class EffectState2() : EffectState("Second");

public sealed class EffectState3() : EffectState("Third");

public sealed class EffectState4() : EffectState("Fourth");

public sealed class EffectState5() : EffectState("Fifth");

public sealed class EffectState6() : EffectState("Sixth");

public sealed class EffectState7() : EffectState("Seventh");

public sealed class EffectState8() : EffectState("Eighth");

/// <summary>
/// Must keep the spelling of BeginNineth and EndNineth.
/// </summary>
public sealed class EffectState9() : EffectState("Nineth");

public sealed class EffectState10() : EffectState("Tenth");

public sealed class EffectState11() : EffectState("Eleventh");

/// <summary>
/// Must keep the spelling of BeginTwelveth and EndTwelveth.
/// </summary>
public sealed class EffectState12() : EffectState("Twelveth");

public sealed class EffectState13() : EffectState("Thirteenth");

public sealed class EffectState14() : EffectState("Fourteenth");

public sealed class EffectState15() : EffectState("Fifteenth");

public sealed class EffectState16() : EffectState("Sixteenth");
