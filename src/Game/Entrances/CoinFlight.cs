/// <summary>Lets a handful of coins fly from a prize to the player's chips, above whatever window is open.</summary>
public sealed class CoinFlight : Component
{
    const int Coins = 9,
        AboveWindows = 95;

    public required SceneObject Purse { get; init; }

    public static CoinFlight Build(SceneObject scene, HeaderDoors header)
    {
        var item = scene.Child("Flying coins").Fill();
        // The item fills the scene and lies above the windows, so it must not take touches meant
        // for them.
        item.Add(new Group { Layer = AboveWindows, Touchable = false });
        item.Add(new AudioSource { Group = HouseSounds.SoundGroup, FollowsKey = true });
        return item.Add(new CoinFlight { Purse = header.Chips.Owner.Parent! });
    }

    public void Fly(SceneObject from, double amount)
    {
        Get<AudioSource>()!.PlayOnce(HouseSounds.Coins);
        EffectPool.Instance.GetEffect(Effects.CoinBurst, from, Owner).Play();
        if (EffectPool.Instance.GetEffect(Effects.PopText, from, Owner) is DynamicEffect text)
            text.Play(amount);
        // Hands over the position, not the object: the coins keep starting from there even if the
        // prize moves or goes away meanwhile.
        Run(Follow(from.Position));
    }

    /// <summary>More than a handful are not told apart.</summary>
    public void FlyTickets(SceneObject from, SceneObject to, int count)
    {
        // A count of zero or less sends none. Five start at 0, 0.1, 0.2, 0.3 and 0.4 seconds.
        for (var ticket = 0; ticket < Math.Min(count, 5); ticket++)
            Run(Fly("🎟️", from.Position, to, ticket * 0.1));
    }

    IEnumerator<Wait> Fly(string emoji, Vector3 from, SceneObject to, double after)
    {
        yield return Wait.Seconds(after);
        var item = Owner.Emoji(emoji, 0, 0, 46);
        item.Position = from;
        yield return Wait.For(Run(Motions.Fly(to, 120).Over(item, 0.8)));
        item.Destroy();
    }

    /// <summary>
    /// Starts a coin each 0.07 seconds: the ninth leaves after 8 × 0.07 = 0.56 seconds and, with
    /// 0.7 of flight, arrives at about 1.26.
    /// </summary>
    IEnumerator<Wait> Follow(Vector3 from)
    {
        for (var coin = 0; coin < Coins; coin++)
        {
            if (EffectPool.Instance.GetEffect3D(Effects.CoinFlight, from, Quaternion.Identity, Owner) is DynamicEffect flying)
            {
                flying.spendTime = 0.7f;
                flying.SetEndPosition(Purse);
                flying.PlayMove();
            }

            // Waits even when the pool gave no fitting effect, so the rhythm holds.
            yield return Wait.Seconds(0.07);
        }
    }
}
