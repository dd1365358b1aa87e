namespace SlotModule;

/// <summary>The street in its colours, as far as the free games have been played.</summary>
sealed class VompeColours : Component, IFrame
{
    /// <summary>Of the street in a second.</summary>
    const float Pace = 0.12f;

    Image? _street;

    public void EachFrame()
    {
        var game = GameProxy.Instance;
        if (game.FreeGameTotalCount == 0)
            return;
        var done = 1 - (float)game.FreeGameCurrentCount / game.FreeGameTotalCount;
        _street!.FillAmount = Math.Min(done, _street.FillAmount + Pace * (float)Clock.Delta);
    }

    protected override void Created()
    {
        _street = Owner.Draw(VompeStreet.Picture(isPainted: true));
        (_street.Fill, _street.FillAmount) = (FillKind.FromLeft, 0);
    }
}
