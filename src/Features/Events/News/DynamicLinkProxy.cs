public sealed class DynamicLinkData
{
    public string pic = "";
}

public class DynamicLinkDataEvent : SceneEvent<DynamicLinkData>;

/// <summary>Tells the server of the links with which the game was opened. Some bring a gift.</summary>
public sealed class DynamicLinkProxy : MonoSingleton<DynamicLinkProxy>
{
    /// <summary>Drawn here; all others come from an address.</summary>
    const string Chest = "chest";

    public required RpcRequester _RpcRequester { get; init; }

    public string Picture { get; private set; } = Chest;

    public readonly DynamicLinkDataEvent _OnPassPicUrlEvent = new();

    public static void Build(ScenePlaces places)
    {
        if (places.Board is null)
            return;
        var proxy = places.Scene.Child("Links").Add(new DynamicLinkProxy { _RpcRequester = places.Managers.Requester });
        var dialog = Dialog.Build(places.Scene, "link.title", 520, 420, d =>
        {
            d.AddClose();
            var chest = d.Panel.Child("Chest").At(0, 10, 230, 200).Draw(Look.Chest(2, isOpen: true));
            var picture = d.Panel.Child("Picture").At(0, 14, 380, 214).Add(new Image());
            var show = NewsLook.Show(picture, () => picture.Owner.Size);
            d.OnOpen.To(() =>
            {
                (chest.Owner.Active, picture.Owner.Active) = (proxy.Picture == Chest, proxy.Picture != Chest);
                if (picture.Owner.Active)
                    show(proxy.Picture);
            });
            d.Panel.Child("Text").At(0, -140, 440, 50).Write("", Styles.Reading.Sized(19)).Speak("link.text");
        });
        var turn = DialogInTurn.Build(dialog, dialog.Open);
        proxy._OnPassPicUrlEvent.To(data =>
        {
            proxy.Picture = data.pic;
            turn.Take();
        });
        places.Managers.Starter.OnStart.To(proxy, static p => p.CheckPendingEventAndSend());
        FirebaseDynamicLinkProxy.Instance?.OnLink.To(proxy, static p => p.CheckPendingEventAndSend());
    }

    /// <summary>Each id is told once, whatever comes of it.</summary>
    public void CheckPendingEventAndSend()
    {
        if (!FirebaseDynamicLinkProxy.IsExist())
            return;
        var links = FirebaseDynamicLinkProxy.Instance;
        foreach (var id in links.dynamicLinkEventList.ToArray())
        {
            links.DynamicLinkEventRemove(id);
            CollectAPISend(id);
        }
    }

    /// <summary>Asks for the picture that a link shows.</summary>
    void CollectAPISend(string eventName) =>
        new Ask(_RpcRequester, "/api/dynamicLink/detail") { Refusing = Refusing.NotAtAll }.Send(new() { ["key"] = eventName }, reply =>
        {
            if (reply.Map("data") is { } data && data.Has("pic"))
                _OnPassPicUrlEvent.Raise(new DynamicLinkData { pic = data.Text("pic") });
        });
}
