/// <summary>
/// Runs a timed sequence: a start effect, a series of values that climb towards an end value, then
/// a clean-up. Both PlayEffectGroup overloads feed the same PlayAll routine and differ only in the
/// event that carries the values. EffectType picks the group of names and delays, and is read when
/// the routine begins. Spawned effects hang under _EffectRoot, which must be set before a play.
/// </summary>
public sealed class EffectGroupType
{
    public string startEffectName = "";
    public string loopEffectName = "";
    public float startToLoopDuration;
    public float loopToLoopDuration;
    public float loopToStopDuration;
    public int loopCount;
}

/// <summary>A start, a number of repeats that count up to a value, and an end.</summary>
public sealed class DynamicEffectGroupPlayer : Component
{
    public SceneObject? _EffectRoot;
    public EffectGroupType[] _EffectGroup = [];
    public readonly StringEvent _Start = new();
    public readonly ObjectMoveEvent _floatLoopPlay = new();
    public readonly ObjectDoubleMoveEvent _DoubleLoopPlay = new();
    public readonly SceneEvent _Stop = new();

    public int EffectType { get; set; }

    public void PlayEffectGroup(SceneObject trans, double endValue) => Run(PlayAll(endValue, value => _DoubleLoopPlay.Raise(trans, value)));

    public void PlayEffectGroup(SceneObject trans, float endValue) =>
        Run(PlayAll(endValue, value => _floatLoopPlay.Raise(trans, (float)value)));

    public void GameObjectSpawn(string gameObjectName)
    {
        if (GameObjectPool.Instance.GetGameObject(gameObjectName, _EffectRoot!, _EffectRoot) is { } item)
            item.Active = true;
    }

    public void GameObjectDeSpwan()
    {
        // Walks a copy, because despawning a child can change the list of children.
        foreach (var child in _EffectRoot!.Children.ToArray())
            child.Despawn();
    }

    IEnumerator<Wait> PlayAll(double endValue, Action<double> report)
    {
        // Needs at least one group, since the upper bound would otherwise be -1.
        EffectType = Math.Clamp(EffectType, 0, _EffectGroup.Length - 1);
        var group = _EffectGroup[EffectType];
        _Start.Raise(group.loopEffectName);
        GameObjectSpawn(group.startEffectName);
        yield return Wait.Seconds(group.startToLoopDuration);
        for (var i = 1; i < group.loopCount; i++)
        {
            // The division is in whole numbers. With loopCount 4 and endValue 1000 the reports are
            // 950, 975 and 984, and the line after the loop sends 1000.
            report(endValue - 50 / i);
            yield return Wait.Seconds(group.loopToLoopDuration);
        }

        report(endValue);
        yield return Wait.Seconds(group.loopToStopDuration);
        GameObjectDeSpwan();
        _Stop.Raise();
    }
}
