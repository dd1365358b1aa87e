/// <summary>The fire around the machine: each torch feeds it, and it climbs the bamboo in three levels.</summary>
public sealed class FireFrame : Component
{
    /// <summary>From so many torches on burns each of the levels.</summary>
    public int[] _FireCount = [3, 6, 9];

    /// <summary>So many torches at once, for whoever sets the fire by hand.</summary>
    public int _FireUp = 3;

    /// <summary>The server alone says how high it burns.</summary>
    public bool IsGetServerValue { get; set; }

    /// <summary>The foot, the sides, and the whole frame.</summary>
    public required SceneObject FrameA { get; init; }

    public required SceneObject FrameB { get; init; }

    public required SceneObject FrameC { get; init; }

    /// <summary>One for each torch; it glows when that has come.</summary>
    public required Image[] Coals { get; init; }

    /// <summary>How many torches the fire has had.</summary>
    public int FireValue { get; private set; }

    /// <summary>Where the next spark belongs.</summary>
    public SceneObject Goal => Coals[Math.Min(FireValue, Coals.Length - 1)].Owner;

    public void FrameLevelUp() => SetValue(Math.Min(FireValue + 1, _FireCount[2]));

    public void FrameLevelMax() => SetValue(_FireCount[2]);

    public void FrameLevelZero() => SetValue(0);

    /// <summary>The fire rises by hand, and higher than torches bring it.</summary>
    public void SettingFrameLevelUp() => SetValue(FireValue + _FireUp);

    public void SettingFrameLevelMax() => FrameLevelMax();

    public void SettingFrameLevelZero() => FrameLevelZero();

    /// <summary>What the highest level moves by.</summary>
    public StateMachine[] FireFrameC => [.. FrameC.FindAll<StateMachine>(hiddenToo: true)];

    /// <summary>As high as one of the levels needs it; 0 puts it out, and what is no level changes nothing.</summary>
    public void SetFrameLevel(int level)
    {
        if (level >= 0 && level <= _FireCount.Length)
            Burn(level == 0 ? 0 : _FireCount[level - 1]);
    }

    /// <summary>As it stands at the chosen bet; nothing where nobody has fed it yet.</summary>
    public void ReconnectSetFireFrame(Dictionary<string, object?>? fire)
    {
        if (fire?.ContainsKey("torches") is true)
            Burn(fire.Whole("torches"));
        else
            SetFrameLevel(fire?.ContainsKey("gameSpecial") is true ? fire.Int("gameSpecial") : 0);
    }

    /// <summary>As high as a spin's reply has it.</summary>
    public void SpinDataSetFireFrame(Dictionary<string, object?> reply) => ReconnectSetFireFrame(reply.Map("spinData"));

    /// <summary>Shows as much fire as it has had torches.</summary>
    public void FireValueChange()
    {
        foreach (var (frame, count) in ((SceneObject[])[FrameA, FrameB, FrameC]).Zip(_FireCount))
        {
            var burns = FireValue >= count;
            if (burns && !frame.Active)
                Run(Motions.Fade(0, 1).Over(frame, 0.5));
            frame.Active = burns;
        }

        for (var i = 0; i < Coals.Length; i++)
            Coals[i].Alpha = i < FireValue ? 1 : 0.16f;
    }

    /// <summary>Lets developers see it burn without a single torch. The next spin shows it as it is.</summary>
    public void FillTests(SceneObject page)
    {
        page.Button("More fire", Tone.Indigo, 0, 80, 300, 52, 18).OnClick.To(this, static f => f.SettingFrameLevelUp());
        page.Button("All of it", Tone.Indigo, 0, 18, 300, 52, 18).OnClick.To(this, static f => f.SettingFrameLevelMax());
        page.Button("Put it out", Tone.Indigo, 0, -44, 300, 52, 18).OnClick.To(this, static f => f.SettingFrameLevelZero());
    }

    protected override void Created() => Burn(0);

    void SetValue(int value)
    {
        if (!IsGetServerValue)
            Burn(value);
    }

    void Burn(int value)
    {
        FireValue = value;
        FireValueChange();
    }
}
