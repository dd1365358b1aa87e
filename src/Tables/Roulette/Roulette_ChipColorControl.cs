namespace BetGameModule;

/// <summary>At roulette everybody plays with chips of his own colour.</summary>
public sealed class Roulette_ChipColorControl : Component
{
    /// <summary>The chips to choose from.</summary>
    public required SceneObject _SelfCoinGroup { get; init; }

    public required PlayerTips _SelfTipsCoins { get; init; }

    public void SetCoinColor(int selfIndex)
    {
        var color = TableLook.ColorOf(selfIndex);
        var images = _SelfCoinGroup.FindAll<Image>(hiddenToo: true);
        foreach (var light in images.Where(static image => image.IsLight))
            light.Color = color;
        foreach (var (kind, chip) in images.Where(static image => !image.IsLight).Index())
            chip.Sprite = Chips.Top(kind, color);
        _SelfTipsCoins.Mark = Chips.Mark(color);
    }
}
