/// <summary>A way into a feature. It has a red dot when something waits there, and a note: the time left, a number, or what the player still lacks.</summary>
public sealed class Entrance : Component
{
    public required Button Button { get; init; }

    public required SceneObject Dot { get; init; }

    public required Label Note { get; init; }

    public bool HasNews
    {
        set => Dot.Active = value;
    }

    /// <summary>An entrance that is closed stays to be seen, and says why.</summary>
    public string Lacks
    {
        set
        {
            Button.Usable = value.Length == 0;
            Tell(value);
        }
    }

    public void Tell(string note)
    {
        Note.Text = note;
        Note.Owner.Parent!.Active = note.Length > 0;
    }
}
