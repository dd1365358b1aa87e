/// <summary>Something that a player gets.</summary>
public readonly record struct Reward(string Emoji, double Amount)
{
    /// <summary>Where no emoji will do.</summary>
    public Sprite? Picture { get; init; }

    /// <summary>The amounts that nearly every reward is made of, by the names under which servers send them.</summary>
    public static IEnumerable<Reward> Read(Dictionary<string, object?>? reply) =>
        reply is null
            ? []
            : from kind in ((string Key, string Emoji)[])[("chip", "🪙"), ("gold", "🥇"), ("diamond", "💎"), ("freeSpin", "🎫")]
            let amount = reply.Number(kind.Key)
            where amount > 0
            select new Reward(kind.Emoji, amount);

    /// <param name="level">From 1 on, as servers count them; below it there is none.</param>
    public static IEnumerable<Reward> Chest(int level) => level < 1 ? [] : [new("", 1) { Picture = Look.Chest(level - 1, isOpen: false) }];
}

/// <summary>Shows what a player gets, side by side; nothing for nothing.</summary>
public sealed class RewardStrip : Component
{
    const float Gap = 14;

    Pool? _pool;

    public static RewardStrip Build(SceneObject parent, float x, float y, float width, float size = 48)
    {
        var item = parent.Child("Rewards").At(x, y, width, size);
        item.Add(new RowLayout { Spacing = new(Gap, 0) });
        var strip = item.Add(new RewardStrip());
        strip._pool = parent
            .Child("Reward")
            .Add(
                new Pool
                {
                    Template = "Reward",
                    Build = one =>
                    {
                        one.Size = new Vector2(0, size);
                        one.Add(
                            new RowLayout
                            {
                                FitsWidth = true,
                                Left = 10,
                                Right = 14,
                                Spacing = new(6, 0),
                            }
                        );
                        one.Draw(Look.Pill);
                        one.Child("Picture").At(0, 0, size * 0.8f, size * 0.8f).Add(new Image());
                        one.Child("Amount")
                            .At(0, 0, 0, size)
                            .Write("", Styles.Text.Sized(size * 0.44f).Colored(Palette.PaleGold))
                            .Owner.Add(new Fitter { Width = true });
                    },
                }
            );
        return strip;
    }

    public void Show(IEnumerable<Reward> rewards)
    {
        foreach (var old in Owner.Children.ToArray())
            old.Despawn();
        foreach (var reward in rewards)
        {
            var one = _pool!.Spawn(Owner);
            one.Children[0].Get<Image>()!.Sprite = reward.Picture ?? Look.Emoji(reward.Emoji, 40);
            one.Children[1].Get<Label>()!.Text = $"{reward.Amount:N0}";
        }

        // What there is no room for at full size stands smaller.
        Owner.Arrange();
        var wide = Owner.Children.Sum(static one => one.Size.X + Gap) - Gap;
        Owner.LocalScale = new Vector3(Math.Min(1, Owner.Size.X / Math.Max(1, wide)));
    }
}
