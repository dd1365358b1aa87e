/// <summary>A place that is decorated while there is a festival.</summary>
public sealed class FestivalObjectCtrl : Component
{
    public string _imageId = "";

    /// <summary>With the name of the decoration.</summary>
    public readonly StringEvent _OnFestivalDownloadEvent = new();

    public bool IsDownload { get; set; }

    public void Festivaldownload(string festival)
    {
        if (festival.Length == 0 || IsDownload)
            return;
        IsDownload = true;
        _OnFestivalDownloadEvent.Raise($"{festival}_{_imageId}");
    }

    /// <summary>For developers: one decoration for all places, whatever the season.</summary>
    public void TestFestivaldownload() => _OnFestivalDownloadEvent.Raise("HappyNewYears_TestPrefab");
}

/// <summary>Has all places of a scene decorated when it begins. One does so for all scenes.</summary>
public sealed class FestivalProxy : MonoSingletonDontDestroyOnLoad<FestivalProxy>
{
    /// <summary>Garlands in lobby and halls, from edge to edge below the header.</summary>
    public static void Build(ScenePlaces places)
    {
        places.Scene.Child("Festival").Add(new FestivalProxy());
        if (places.Shelf is not null)
            return;
        foreach (var (id, edge) in ((string, float)[])[("left", 0), ("right", 1)])
        {
            var item = places.Scene.Child($"Festival {id}").Corner(edge, 1);
            (item.AnchoredPosition, item.Size) = (new Vector2(0, -PlayerHeader.Height + 4), FestivalLook.Size);
            item.Add(new Group { Touchable = false });
            // Right above the backdrop: whatever is read or pressed stands before it.
            item.SiblingIndex = 1;
            var (loader, creator) = (item.Add(new AddressableObject()), item.Add(new GameObjectCreator()));
            loader._OnObjectEvent.To(creator, static (c, template) => c.CreatorObject(template));
            item.Add(new FestivalObjectCtrl { _imageId = id })
                ._OnFestivalDownloadEvent.To(loader, static (l, name) => l.DownloadObject(name));
        }
    }

    protected override void Sceneloaded(Scene scene, LoadMode mode)
    {
        base.Sceneloaded(scene, mode);
        Initialize();
    }

    public void Initialize()
    {
        if (SharedInformationProxy.Instance.Festival.Length > 0)
            FindFestivalCtrl();
    }

    public void FindFestivalCtrl()
    {
        foreach (var place in World.Scenes.FindAll<FestivalObjectCtrl>())
            place.Festivaldownload(SharedInformationProxy.Instance.Festival);
    }

    public void TestInitialize()
    {
        foreach (var place in World.Scenes.FindAll<FestivalObjectCtrl>().Where(static place => place.Owner.ActiveInTree))
            place.TestFestivaldownload();
    }
}
