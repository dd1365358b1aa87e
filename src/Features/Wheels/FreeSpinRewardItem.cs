/// <summary>One field of the wheel of vouchers.</summary>
public sealed class FreeSpinRewardItem : Component
{
    /// <summary>
    /// The place last given to Show; it stays 0 until then.
    /// </summary>
    public int index { get; private set; }

    public required Image GameImage { get; init; }

    public required Label Count { get; init; }

    public static void BuildSpins(SceneObject item) => Add(item, item.Child("Game").At(0, 6, 60, 60).Add(new Image()));

    public static void BuildChips(SceneObject item) => Add(item, item.Child("Coin").At(0, 6, 52, 52).Draw(Look.Coin));

    /// <summary>
    /// Can be called again on the same field. A null game leaves the picture as it is, so a field
    /// from BuildChips keeps its coin.
    /// </summary>
    public void Show(int place, FreeSpinLittleMarryProxy.FreeSpinRewardInfo reward, Sprite? game)
    {
        index = place;
        if (game is not null)
            GameImage.Sprite = game;
        // Five free spins read "×5". Chips in whole thousands are shortened, 20000 to "20k", and
        // others are written out with the culture's group separators, 1500 as "1,500" in English.
        Count.Text =
            reward.type != FreeSpinLittleMarryProxy.Chips ? $"×{reward.value}"
            : reward.value % 1000 == 0 ? LuckyWheelRequest.SetPrize([$"{reward.value}"])[0]
            : $"{reward.value:N0}";
    }

    static void Add(SceneObject item, Image picture) =>
        item.Add(
            new FreeSpinRewardItem
            {
                GameImage = picture,
                Count = item.Child("Count").At(0, -38, 70, 30).Write("", Styles.Text.Sized(23) with { Outline = 3 }),
            }
        );
}
