/// <summary>Steps for routines that wait for what the scene's effects show.</summary>
public static class EffectSteps
{
    /// <summary>Plays an effect there, and goes on when it has ended.</summary>
    /// <param name="text">What it says, if that is not its own matter.</param>
    public static IEnumerator<Wait> Play(string name, SceneObject root, string text = "")
    {
        var isOver = false;
        var effect = EffectPool.Instance.GetEffect(name, root, root);
        if (text.Length > 0)
            effect.Owner.Find<Label>(hiddenToo: true)?.Text = text;
        effect.OnStop.Add(() => isOver = true);
        effect.Play();
        yield return Wait.Until(() => isOver);
    }
}
