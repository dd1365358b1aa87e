namespace SlotModule;

/// <summary>Something leaves a place, flies to another with a trail behind it, and is told when it has arrived.</summary>
static class Flight
{
    /// <param name="picture">What flies; each flight may have one of its own, or words.</param>
    public static void Add(SceneObject pool, string name, Sprite picture, BurstStyle? trail = null) =>
        Add<AnimationEffect>(pool, name, picture, trail);

    /// <summary>For flights that a title knows by a name of their own.</summary>
    /// <param name="prepare">Sets what only these know.</param>
    public static void Add<T>(SceneObject pool, string name, Sprite picture, BurstStyle? trail = null, Action<T>? prepare = null)
        where T : AnimationEffect, new() => Effects.Add(pool, name, item =>
        {
            item.Size = picture.Size;
            item.Child("Trail").At(0, 0).Add(new Burst(trail ?? BurstStyles.Trail)).Stream(50);
            var thing = item.Child("Thing").Fill();
            item.Add(new SymbolPicture { Image = thing.Draw(picture) });
            thing.Child("Words").Fill().Write("", Styles.Title.Sized(picture.Size.Y * 0.55f));
            var flight = new T();
            prepare?.Invoke(flight);
            item.PlayOnce(flight, Effects.Once(new Clip(30).Move("Thing", Motions.Pop(0.3f), length: 0.25f)));
        });

    /// <summary>Steps for a routine.</summary>
    /// <param name="root">Lies above all that it flies over.</param>
    /// <param name="arc">How high it rises on its way.</param>
    /// <param name="rest">So long it is seen before it leaves.</param>
    public static IEnumerator<Wait> Play(
        string name,
        SceneObject from,
        SceneObject to,
        SceneObject root,
        float seconds = 0.6f,
        float arc = 60,
        float rest = 0,
        Sprite? picture = null,
        string words = ""
    )
    {
        var effect = EffectPool.Instance.GetEffect(name, from, root);
        if (picture is not null)
            effect.Get<SymbolPicture>()!.Show(picture);
        effect.Owner.Find<Label>()!.Text = words;
        effect.Play();
        if (rest > 0)
            yield return Wait.Seconds(rest);
        yield return Wait.For(Motions.Fly(to, arc).Over(effect.Owner, seconds));
        effect.Despawn();
    }
}
