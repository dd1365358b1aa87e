/// <summary>Lets a handful of coins fly from a prize to the player's chips, above whatever window is open.</summary>
public sealed class CoinFlight : Component
{
    const int Coins = 9,
        AboveWindows = 95;

    public required SceneObject Purse { get; init; }

    public static CoinFlight Build(SceneObject scene, HeaderDoors header)
    {
        var item = scene.Child("Flying coins").Fill();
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
        Run(Follow(from.Position));
    }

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

            yield return Wait.Seconds(0.07);
        }
    }
}
