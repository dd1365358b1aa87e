/// <summary>The panels that only developers see.</summary>
public static class DeveloperTools
{
    sealed class Switch
    {
        public bool IsOn;
    }

    /// <summary>The program was started with its tools.</summary>
    public static bool AreOn
    {
        get => World.Current.Of<Switch>().IsOn;
        set => World.Current.Of<Switch>().IsOn = value;
    }
}
