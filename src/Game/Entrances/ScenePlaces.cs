/// <summary>What a feature finds in a scene: where it may hang its entrance, and whom it can ask.</summary>
public sealed record ScenePlaces
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required SceneObject Header { get; init; }

    public required MeLightProxy Lights { get; init; }

    /// <summary>In the header, beside the player's money.</summary>
    public required Entrances Top { get; init; }

    /// <summary>Lets the features in, and asks for their red dots once the scene has begun.</summary>
    public static void Open(SceneObject scene, SceneObject header, Managers managers, Entrances top, params Action<ScenePlaces>[] features)
    {
        var lights = scene.Child("Lights").Add(new MeLightProxy { _RpcRequester = managers.Requester });
        var places = new ScenePlaces { Scene = scene, Managers = managers, Header = header, Lights = lights, Top = top };
        foreach (var feature in features) feature(places);
        managers.Starter.OnStart.To(lights, static l => l.getLight());
    }
}
