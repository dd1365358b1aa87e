/// <summary>Switches music and sounds, and shows how they stand.</summary>
public sealed class SoundSwitch : Component
{
    public required Image Sounding { get; init; }

    public required SceneObject Silent { get; init; }

    public static void Build(ScenePlaces places)
    {
        var sound = places.Top.Owner.IconButton("🔊", 0, 0, 34);
        var off = sound.Owner.Child("Off").Fill();
        off.Draw(Look.Emoji("🔇", 34));
        var switched = places.Header.Add(new SoundSwitch { Sounding = sound.Owner.Get<Image>()!, Silent = off });
        sound.OnClick.To(switched, static s => s.Switch());
    }

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    protected override void Started() => Show();

    public void Switch()
    {
        Shared.IsMusic = Shared.IsSound = Shared.IsSound == 1 ? 0 : 1;
        Show();
    }

    void Show()
    {
        Silent.Active = Shared.IsSound != 1;
        Sounding.Enabled = Shared.IsSound == 1;
    }
}
