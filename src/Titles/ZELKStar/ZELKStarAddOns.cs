using SlotModule;

public sealed class ZELKStarPayResultPlayer : ZELKPayResultPlayer;

public sealed class ZELKStarPayResultSpecialPlayer : ZELKPayResultSpecialPlayer
{
    /// <param name="line">Among those that the shown game has paid.</param>
    public void Play(int line) => Play(GameProxy.Instance.ShownResponse!.LinePayResults[line].Rank);
}

/// <summary>Lamps that go out together and come on one by one.</summary>
public sealed class AttachAlphaController : Component
{
    int _index;

    public required Image[] _attachSymbols { get; init; }

    public void DisappearAttach()
    {
        _index = 0;
        foreach (var lamp in _attachSymbols)
            lamp.Alpha = 0;
    }

    public void ShowAttach()
    {
        if (_index < _attachSymbols.Length)
            _attachSymbols[_index++].Alpha = 1;
    }
}

/// <summary>Lets something pass somewhere in the sky, again and again.</summary>
public sealed class SimpleDelayedPooling : Component
{
    public required string Prefab { get; init; }

    public required SceneObject Sky { get; init; }

    public float Every = 2.6f;

    /// <summary>So long each effect can be seen.</summary>
    public float DespawnDelay = 1;

    public void SpawnPrefab()
    {
        var effect = EffectPool.Instance.GetEffect(Prefab, Sky, Sky);
        effect.Owner.AnchoredPosition = new(World.Chance.Range(-620f, 620f), World.Chance.Range(40f, 330f));
        effect.Play();
        effect.Owner.Despawn(DespawnDelay);
    }

    protected override void Started() => Run(Scatter());

    IEnumerator<Wait> Scatter()
    {
        while (true)
        {
            yield return Wait.Seconds(Every * World.Chance.Range(0.5f, 1.5f));
            SpawnPrefab();
        }
    }
}
