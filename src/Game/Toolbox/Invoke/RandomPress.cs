/// <summary>Leaves a choice to chance, for a player who does not choose.</summary>
public static class RandomPress
{
    /// <summary>Presses one of the buttons that can be pressed.</summary>
    /// <param name="choices">Each with its button on the same object, or below it.</param>
    public static void Among(IEnumerable<Component> choices)
    {
        Button[] open =
        [
            .. choices
                .Select(static choice => choice.Owner.Find<Button>())
                .OfType<Button>()
                .Where(static b => b is { Usable: true, Enabled: true }),
        ];
        if (open.Length > 0)
            Component.World.Chance.Pick(open).Click();
    }
}
