public sealed class DynamicLinkData
{
    public string pic = "";
}

public class DynamicLinkDataEvent : SceneEvent<DynamicLinkData>;

/// <summary>Tells the server of the links with which the game was opened. Some bring a gift.</summary>
public sealed class DynamicLinkProxy : MonoSingleton<DynamicLinkProxy>
{
    public required RpcRequester _RpcRequester { get; init; }

    public readonly DynamicLinkDataEvent _OnPassPicUrlEvent = new();

    public static void Build(ScenePlaces places)
    {
        if (places.Board is null)
            return;
        var proxy = places.Scene.Child("Links").Add(new DynamicLinkProxy { _RpcRequester = places.Managers.Requester });
        var gift = DynamicLinkLayOutCtrl.Build(places.Scene);
        proxy._OnPassPicUrlEvent.To(gift, static (g, data) => g.Init(data));
        proxy._OnPassPicUrlEvent.To(gift.Turn, static (turn, _) => turn.Take());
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
            CollectAPISend(id);
    }

    /// <summary>Asks for the picture that a link shows.</summary>
    public void CollectAPISend(string eventName)
    {
        FirebaseDynamicLinkProxy.Instance?.DynamicLinkEventRemove(eventName);
        new Ask(_RpcRequester, "/api/dynamicLink/detail") { Refusing = Refusing.NotAtAll }.Send(new() { ["key"] = eventName }, reply =>
        {
            if (reply.Map("data") is { } data && data.Has("pic"))
                _OnPassPicUrlEvent.Raise(new DynamicLinkData { pic = data.Text("pic") });
        });
    }
}

/// <summary>Shows what a link has brought, when no other window is open.</summary>
public sealed class DynamicLinkLayOutCtrl : Component
{
    /// <summary>Drawn here; all others come from an address.</summary>
    const string Chest = "chest";

    public required Dialog Dialog { get; init; }

    public DialogInTurn Turn { get; private set; } = null!;

    /// <summary>Another gift has come, and then with its picture.</summary>
    public readonly SceneEvent _OnInitEvent = new();

    public readonly StringEvent _OnPassPicUrlEvent = new();

    /// <summary>Whether it is to be seen.</summary>
    public readonly BoolEvent _OnLayOutSwitchEvent = new();

    public static DynamicLinkLayOutCtrl Build(SceneObject scene)
    {
        var pic = Chest;
        Action show = static () => { };
        var dialog = Dialog.Build(scene, "link.title", 520, 420, d =>
        {
            d.AddClose();
            var chest = d.Panel.Child("Chest").At(0, 10, 230, 200).Draw(Look.Chest(2, isOpen: true));
            var picture = d.Panel.Child("Picture").At(0, 14, 380, 214).Add(new Image());
            var poster = NewsLook.Show(picture, () => picture.Owner.Size);
            show = () =>
            {
                (chest.Owner.Active, picture.Owner.Active) = (pic == Chest, pic != Chest);
                if (picture.Owner.Active)
                    poster(pic);
            };
            d.OnOpen.To(show);
            d.Panel.Child("Text").At(0, -140, 440, 50).Write("", Styles.Reading.Sized(19)).Speak("link.text");
        });
        var gift = dialog.Owner.Add(new DynamicLinkLayOutCtrl { Dialog = dialog });
        gift._OnPassPicUrlEvent.To(address =>
        {
            pic = address;
            // The next gift may come while the last one is looked at.
            if (dialog.Owner.Active)
                show();
        });
        gift._OnLayOutSwitchEvent.To(dialog, static (d, isShown) =>
        {
            if (isShown)
                d.Open();
            else
                d.Close();
        });
        gift.Turn = DialogInTurn.Build(dialog, gift.Show);
        return gift;
    }

    public void Init(DynamicLinkData data)
    {
        _OnInitEvent.Raise();
        _OnPassPicUrlEvent.Raise(data.pic);
    }

    public void Show() => LayOutSwitch(true);

    public void Close() => LayOutSwitch(false);

    public void LayOutSwitch(bool isShown) => _OnLayOutSwitchEvent.Raise(isShown);
}
