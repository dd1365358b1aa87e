// Several effects on one object, each led by states of its own. The names are those that the states send.

public sealed class AnimationEffect2 : MachineEffect
{
    public void BeginSecond() => TellBegin();

    public void EndSecond() => TellEnd();
}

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

public sealed class AnimationEffect16 : MachineEffect
{
    public void BeginSixteenth() => TellBegin();

    public void EndSixteenth() => TellEnd();
}
