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
        foreach (var light in _SelfCoinGroup.FindAll<Image>(hiddenToo: true))
            if (light.IsLight)
                light.Color = color;
        _SelfTipsCoins.Mark = Chips.Mark(color);
    }
}
