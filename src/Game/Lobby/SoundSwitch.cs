/// <summary>Switches music and sounds, and shows how they stand.</summary>
public sealed class SoundSwitch : Component
{
    public required Image Sounding { get; init; }

    public required SceneObject Silent { get; init; }

    static SharedInformationProxy Shared => SharedInformationProxy.Instance;

    protected override void Started() => Show();

    public void Switch()
    {
        // The sound alone decides and the music follows: with sound 1 and music 0, both become 0.
        // A sound value other than 1 turns both on.
        Shared.IsMusic = Shared.IsSound = Shared.IsSound == 1 ? 0 : 1;
        Show();
    }

    void Show()
    {
        Silent.Active = Shared.IsSound != 1;
        Sounding.Enabled = Shared.IsSound == 1;
    }
}
