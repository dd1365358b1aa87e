/// <summary>
/// Nobody waits without an end. What keeps the player's hands off for longer than anything takes that still comes, lets him start
/// anew: then the server says where he was, and he goes on there.
/// </summary>
public sealed class WayOut : Component, IFrame
{
    /// <summary>In seconds.</summary>
    public const double Patience = 25;

    double _since;

    public required SceneObject Way { get; init; }

    /// <param name="item">What is shown as long as the player has to wait.</param>
    /// <param name="foot">Where the way out stands on it.</param>
    public static SceneObject Build(SceneObject item, SceneObject foot, float y)
    {
        var way = foot.Child("Way out").At(0, y, 700, 100);
        way.Child("Words").At(0, 30, 700, 30).Write("", Styles.Text.Sized(20)).Speak("wait.long");
        way.Button("settings.restart", Tone.Violet, 0, -18, 220, 54).OnClick.To(static () => CallerProxy.Instance.Analysis("/"));
        way.Active = false;
        item.Add(new WayOut { Way = way });
        return way;
    }

    protected override void Shown() => (_since, Way.Active) = (Clock.Real, false);

    public void EachFrame()
    {
        if (Way.Active || Clock.Real - _since < Patience)
            return;
        // One is enough where two things keep him waiting.
        if (World.Scenes.FindAll<WayOut>().Exists(static other => other.Way.ActiveInTree))
            return;
        Way.Active = true;
        if (World.Scenes.FindAll<ClientReturnProxy>() is [var report, ..])
            report.rpcClientReturn(new() { ["waitsIn"] = World.Scenes.ActiveName, ["for"] = Owner.Path });
    }
}
