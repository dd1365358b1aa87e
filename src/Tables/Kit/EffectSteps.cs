/// <summary>Steps for routines that wait for what the scene's effects show.</summary>
public static class EffectSteps
{
    /// <summary>Plays an effect there, and goes on when it has ended.</summary>
    public static IEnumerator<Wait> Play(string name, SceneObject root)
    {
        var isOver = false;
        var effect = EffectPool.Instance.GetEffect(name, root, root);
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver);
    }
}
