/// <summary>
/// Covers the change from one scene to the next. The old scene closes it, and the new one opens it when it is ready to be
/// seen.
/// </summary>
public sealed class LoadingCurtain : Component, IFrame
{
    const float OpensIn = 0.22f;

    public required ShortCuter ShortCuter { get; init; }

    public required LoadingScreen Screen { get; init; }

    public required Group Group { get; init; }

    public required LoadingSpriteProxy Pictures { get; init; }

    public required LoadingTipProxy Tips { get; init; }

    /// <summary>The frame in which the scene was first drawn below.</summary>
    long _opens = long.MaxValue;

    /// <param name="isClosed">The scene is not to be seen before it says so.</param>
    public static LoadingCurtain Build(SceneObject scene, bool isClosed)
    {
        var canvas = scene.Child("LoadingCanvas").Fill();
        var panel = canvas.Child("LoadingPanel").Fill();
        var group = panel.Add(new Group { Layer = 80, Covers = isClosed });
        panel.Add(new Touchable());
        var loader = canvas.Add(new SceneLoad());
        var control = canvas.Add(new LoadingControl());
        var shortCuter = canvas.Add(new ShortCuter { _loadingControl = control });
        var screen = LoadingScreen.Build(panel);
        var pictures = canvas.Add(new LoadingSpriteProxy { _loadingControl = control });
        pictures._OnLoadingSpriteEvent.To(screen.Logo.Get<Image>()!, static (image, sprite) => image.Sprite = sprite);
        var tips = canvas.Add(new LoadingTipProxy { _loadingControl = control });
        tips._OnTipEvent.To(screen.Notice, static (label, tip) => label.Text = tip);
        var curtain = canvas.Add(new LoadingCurtain { ShortCuter = shortCuter, Screen = screen, Group = group, Pictures = pictures, Tips = tips });
        panel.Active = isClosed;
        shortCuter._AddressableLoadSceneEvent.To(curtain, static c => c.Close());
        shortCuter._AddressableLoadSceneEvent.To(loader, static (l, name) => l.StartSceneLoad(name));
        loader._OnLoadProgreass.To(curtain.Screen, static (s, share) => s.Progress = share);
        loader._OnFailed.To(shortCuter, static s => s.LoadFailed());
        return curtain;
    }

    protected override void Started()
    {
        if (Screen.Owner.Active) Screen.Progress = 1;
        Pictures.SetSprite();
    }

    public void Close()
    {
        _opens = long.MaxValue;
        (Group.Alpha, Group.Covers) = (1, true);
        Pictures.ShowLoadingSprite();
        Tips.changeTip();
        Screen.Owner.Active = true;
    }

    /// <summary>The scene's pictures are drawn once out of sight, so that it comes without a jerk.</summary>
    public void Open()
    {
        if (!Screen.Owner.Active) return;
        Group.Covers = false;
        _opens = Clock.Frame + 1;
    }

    public void EachFrame()
    {
        if (Clock.Frame <= _opens) return;
        Group.Alpha = Math.Max(0, Group.Alpha - (float)Clock.RealDelta / OpensIn);
        if (Group.Alpha > 0) return;
        _opens = long.MaxValue;
        Screen.Owner.Active = false;
    }
}
