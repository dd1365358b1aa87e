/// <summary>What flies from where it was won to who has won it, and nets.</summary>
static class FishEffects
{
    /// <summary>
    /// The net grows in 0.18 s and starts to fade at 0.24 s. The despawn mark stands just inside
    /// the clip, at 0.41 of 0.42, as the end marks of the other one-shot clips do.
    /// </summary>
    static readonly Controller Closing = new Controller().State(
        "Play",
        new Clip(0.42f)
            .Move(Motions.Scale(0.25f, 1, Eases.Back), length: 0.18f)
            .Move(Motions.Fade(1, 0), 0.24f)
            .At(0.41f, static net => net.Despawn())
    );

    /// <summary>
    /// Rolling is derived from this style, so a change here reaches the pearls too, except for
    /// sprite and flips. Static fields are set in the order they are written, so this one must stay
    /// above Rolling.
    /// </summary>
    static readonly BurstStyle Flying = BurstStyles.Coins with { Life = 1.25f, Speed = 330, Gravity = -420, Size = 40, Spread = 180 };

    /// <summary>The fish of the hunts pay with something that looks like pearls.</summary>
    static readonly BurstStyle Rolling = Flying with { Sprite = FishLook.Pearl, Flips = false };

    /// <summary>How many coins a fish of each size has.</summary>
    static readonly int[] Counts = [4, 8, 16, 44];

    /// <summary>
    /// One plan for each entry of Counts, with the size as index, so Counts must stay above this
    /// field. The reward is finished at 1.1 s, well before the item goes at 1.59 s.
    /// </summary>
    static readonly Controller[] Paying =
    [
        .. Counts.Select(
            static (count, size) =>
                new Controller()
                    .Parameter("FishType")
                    .State(
                        "Play",
                        new Clip(1.6f)
                            .Move("Amount", Motions.Pop(0.2f), length: 0.25f)
                            .Move("Amount", Motions.Slide(0, 0, 0, 34), 0.2f, 0.8f)
                            .Move("Amount", Motions.Fade(1, 0), 1, 0.4f)
                            .At<Burst>(0, coins => Spill(coins, count))
                            .At<RewardControl>(1.1f, static reward => reward.FinishGet())
                            .At(1.59f, static item => item.Despawn())
                    )
        ),
    ];

    /// <summary>
    /// It loops and has no despawn mark: Carry ends the item when its move stops.
    /// </summary>
    static readonly Controller Carried = new Controller().State(
        "Fly",
        new Clip(0.8f, loops: true).Move("Picture", Motions.Pulse(0.25f)).At<Burst>(0, static trail => trail.Stream(60))
    );

    /// <summary>What a fish loses springs toward the middle of the sea first, wherever that is from there.</summary>
    static readonly Controller Tossed = Toss();

    /// <summary>
    /// Builds one state per quadrant, and the parameter "Quadrant" chooses among them. Each clip is
    /// 1.2 s long, a little more than the 1.15 s that Found allows for the way.
    /// </summary>
    static Controller Toss()
    {
        var plan = new Controller().Parameter("Quadrant");
        for (var quadrant = 1; quadrant <= 4; quadrant++)
        {
            // The offset points away from the quadrant's own corner: 1 gives (-80, -50), 2 gives
            // (80, -50), 3 gives (80, 50) and 4 gives (-80, 50). The sign of x also sets the
            // direction of the spin.
            var (x, y) = (quadrant is 1 or 4 ? -80 : 80, quadrant is 1 or 2 ? -50 : 50);
            plan.State(
                $"From {quadrant}",
                new Clip(1.2f)
                    .Move("Picture", Motions.Slide(0, 0, x, y, Eases.Hump), length: 0.8f)
                    .Move("Picture", Motions.Spin(x > 0 ? -360 : 360), length: 0.8f)
                    .Move("Amount", Motions.Pop(0.2f), length: 0.25f)
                    .At<Burst>(0, static trail => trail.Stream(60))
            );
        }

        // A second loop, so that all four states exist before a transition names one of them.
        for (var quadrant = 1; quadrant <= 4; quadrant++)
            plan.When("Quadrant", Compare.Equal, quadrant, to: $"From {quadrant}");
        return plan;
    }

    /// <summary>
    /// At 0.9 s three things meet: the shaking ends, the open chest appears over the closed one,
    /// and the coins burst out. Move these times together.
    /// </summary>
    static readonly Controller Opening = new Controller().State(
        "Play",
        new Clip(3)
            .Move("Chest", Motions.Pop(0.2f), length: 0.4f)
            .Move("Chest", Motions.Shake(8, 10), 0.4f, 0.5f)
            .Move("Open", Motions.Fade(0, 1), 0.9f, 0.05f)
            .Move("Open", Motions.Pop(0.8f), 0.9f, 0.3f)
            .Move("Amount", Motions.Pop(0), 1, 0.3f)
            .Move(Motions.Fade(1, 0), 2.6f, 0.4f)
            .At<Burst>(0.9f, static coins => coins.Emit(60))
            .At<RewardControl>(2.2f, static reward => reward.FinishGet())
            .At(2.99f, static item => item.Despawn())
    );

    /// <summary>
    /// Jackpot counts the sum up in 2.4 s, so the coins stop and the amount pulses at 2.6 s, just
    /// after it. A longer count needs later marks here.
    /// </summary>
    static readonly Controller Winning = new Controller().State(
        "Play",
        new Clip(4.6f)
            .Move("Light", Motions.Spin(60))
            .Move("Word", Motions.Pop(0), length: 0.5f)
            .Move("Word", Motions.Pulse(0.1f), 0.9f, 0.7f)
            .Move("Amount", Motions.Pulse(0.16f), 2.6f, 0.6f)
            .Move(Motions.Fade(1, 0), 4.1f, 0.5f)
            .At<Burst>(0.2f, static coins => coins.Stream(34))
            .At<Burst>(2.6f, static coins => coins.Stream(0))
            .At<RewardControl>(3.6f, static reward => reward.FinishGet())
            .At(4.59f, static item => item.Despawn())
    );

    /// <summary>
    /// Registers a builder for each effect under the name it is asked for by. The builders capture
    /// parts, so they all report to the same rewards, sounds and machine.
    /// </summary>
    public static Recipe Of(FishParts parts) =>
        root =>
        {
            // The result of Count is not wanted. It walks the sequence, and without that a lazy
            // sequence would never run the selector and no net would be registered.
            FishBook
                .EachCannon((seat, level) => Effects.Add(root, FishBook.NetOf(seat, level), item =>
                        {
                            item.Draw(FishLook.Net(seat, level));
                            item.Add(new StateMachine { Controller = Closing });
                            item.Add(new AnimationEffect());
                        }))
                .Count();
            for (var size = 0; size < Counts.Length; size++)
            {
                // A for loop has one variable for all its closures. Without this copy, a builder
                // that runs after the loop would see 4 and reach past the end of Paying.
                var s = size;
                Effects.Add(root, FishBook.Coins[s], item => Coins(item, s, parts));
            }

            // Size 1 means 8 coins and the plan, sound and letters that go with it. The activity's
            // coins below take size 2, which means 16.
            Effects.Add(root, FishBook.Stage, item => Coins(item, 1, parts));
            Effects.Add(root, "Win_Coin_Activity", item =>
            {
                Coins(item, 2, parts);
                // It comes out of the pearls' chest, which would hide it.
                item.Add(new Group { Layer = 10, Touchable = false });
            });
            foreach (var weapon in FishWeapons.All)
                Effects.Add(root, FishBook.Win + weapon.Spec, item =>
                    Carry(item, FishLook.Icon(weapon), 1, parts).To(() => parts.Sounds.Play(FishSounds.Weapon))
                );
            Effects.Add(root, FishBook.Pearl, item => Pearls(item, parts));
            Effects.Add(root, FishBook.Nugget, item => Found(item, FishLook.Nugget, parts));
            Effects.Add(root, FishBook.Starfish, item => Found(item, FishLook.Starfish, parts));
            Effects.Add(root, FishBook.Win + FishSheet.Treasure, item => Treasure(item, parts));
            Effects.Add(root, FishBook.Jackpot, item => Jackpot(item, parts));
        };

    /// <summary>
    /// Builds a payout whose size, 0 to 3, is the index into Paying and the catch sounds and also
    /// sets the letters: 28 + 3 * 9 = 55 for the largest. Coins and pearls both get a burst,
    /// because only the fish type, known when it plays, decides between them.
    /// </summary>
    static void Coins(SceneObject item, int size, FishParts parts)
    {
        item.Add(new Burst(Flying, 60));
        item.Child("Pearls").Add(new Burst(Rolling, 60));
        var amount = item.Child("Amount").At(0, 26, 400, 80).Write("", Styles.Title.Sized(28 + size * 9));
        var reward = Reward(item, 0, parts);
        // A value of zero or less leaves the label empty.
        reward._OnGoldDouble.To(amount, static (label, value) => label.Text = value > 0 ? $"+{value:N0}" : "");
        reward._OnGoldDouble.To(_ => Cheer(reward, FishSounds.Catches[size], parts));
        // Reward leaves the animator null. It is filled in here because Spill reads "FishType"
        // from this same state machine.
        reward._animator = item.Add(new StateMachine { Controller = Paying[size] });
        reward._OnDropTypeByFishType.To(reward, static (r, type) => r.SetNormalDropTypeByFishType(type));
        item.Add(new AnimationEffect());
    }

    /// <summary>
    /// Runs at the clip's mark 0 and sends out pearls for fish type 2 and coins for any other. A
    /// type that is set after that mark no longer changes the choice.
    /// </summary>
    static void Spill(Burst coins, int count)
    {
        var pearls = coins.Owner.FindObject("Pearls")!.Get<Burst>()!;
        // The pearls sit on a child with a burst of their own, so they need the goal of the item's
        // burst to fly to the same place.
        pearls.Goal = coins.Goal;
        (coins.Get<StateMachine>()!.GetInt("FishType") == 2 ? pearls : coins).Emit(count);
    }

    /// <returns>Raised when it begins its way.</returns>
    static SceneEvent Carry(SceneObject item, Sprite picture, int end, FishParts parts)
    {
        // The plain way, 0.9 s with a pulsing picture. Who needs the reward itself calls the
        // longer overload, as Found does.
        Carry(item, picture, end, parts, Carried, 0.9f);
        return item.Add(new AnimationEnableEvent())._OnEnableEvent;
    }

    static void Pearls(SceneObject item, FishParts parts)
    {
        // Must come first, since it adds the RewardControl that the label below listens to.
        Carry(item, FishLook.Pearl, 0, parts);
        var count = item.Child("Count").At(46, -20, 60, 34).Write("", Styles.Text.Sized(22));
        // One speaks for itself.
        item.Get<RewardControl>()!._OnText.To(count, static (label, text) => label.Text = text == "x1" ? "" : text);
    }

    /// <summary>Says what it is worth on its way.</summary>
    static void Found(SceneObject item, Sprite picture, FishParts parts)
    {
        var reward = Carry(item, picture, 0, parts, Tossed, 1.15f);
        var amount = item.Child("Amount").At(0, 52, 260, 50).Write("", Styles.Title.Sized(30));
        reward._OnGoldDouble.To(amount, static (label, value) => label.Text = value > 0 ? $"+{value:N0}" : "");
        reward._OnGoldDouble.To(_ => Cheer(reward, FishSounds.Catches[0], parts));
    }

    /// <summary>
    /// The base of everything that is carried: trail, picture, state machine, reward and the move.
    /// The given way only animates, and the end of the move pays and removes the item. The end is
    /// passed on as the reward's root position index: 1 for weapons, 0 for the rest.
    /// </summary>
    static RewardControl Carry(SceneObject item, Sprite picture, int end, FishParts parts, Controller way, float seconds)
    {
        item.At(0, 0, 80, 80).Add(new Burst(BurstStyles.Trail));
        item.Child("Picture").Fill().Draw(picture);
        item.Add(new StateMachine { Controller = way });
        var reward = Reward(item, end, parts);
        item.Add(new DynamicEffect { spendTime = seconds })
            ._OnMoveStop.To(reward, static r =>
            {
                // Finish before despawning: FinishGet raises the events that Reward forwards, and
                // it needs the item still in place.
                r.FinishGet();
                r.Owner.Despawn();
            });
        return reward;
    }

    /// <summary>
    /// The closed and the open chest have the same place and size, and Opening fades the open one
    /// in on top. The names of the children must match those in that clip.
    /// </summary>
    static void Treasure(SceneObject item, FishParts parts)
    {
        item.Add(new Burst(Flying, 80));
        item.Glow("Light", 560, 560, Palette.Of(0xFFD06A));
        item.Child("Chest").At(0, 0, 252, 216).Draw(FishLook.Chest(isOpen: false));
        item.Child("Open").At(0, 0, 252, 216).Draw(FishLook.Chest(isOpen: true));
        var amount = item.Child("Amount").At(0, 150, 600, 110).Write("", Styles.Title.Sized(76));
        var reward = Reward(item, 0, parts);
        reward._OnGoldDouble.To(amount, static (label, value) => label.Text = $"+{value:N0}");
        var times = item.Child("Times").At(0, 84, 300, 50).Write("", Styles.Text.Sized(30).Colored(Palette.PaleGold));
        // Without a multiplier the line stays empty, while the sum above is written even when it
        // is zero.
        reward._OWinBet.To(times, static (label, multi) => label.Text = multi > 0 ? $"×{multi:N0}" : "");
        reward._OnGoldDouble.To(_ => Cheer(reward, FishSounds.Catches[3], parts));
        item.Add(new StateMachine { Controller = Opening });
        item.Add(new AnimationEffect());
    }

    /// <summary>A boss has carried it, and all at the machine see who has it now.</summary>
    static void Jackpot(SceneObject item, FishParts parts)
    {
        item.Add(new Burst(Flying, 120));
        item.Glow("Light", 760, 760, Palette.Of(0xFFD06A));
        var plate = item.Child("Plate").At(0, -34, 620, 130);
        plate.Draw(Look.JackpotPlate(Tone.Red));
        item.Child("Word").At(0, 92, 900, 130).Write("", Styles.Title.Sized(88)).Speak("fish.jackpotWon");
        var amount = item.Child("Amount").At(0, -18, 600, 90).Write("", Styles.Golden.Sized(72));
        var who = item.Child("Who").At(0, -74, 580, 34).Write("", Styles.Text.Sized(24));
        var count = item.Add(
            new DestinationScorePlayer
            {
                texts = [amount],
                InitialScoreDouble = 0,
                DesticationScoreDouble = 0,
                Duration = 2.4f,
            }
        );
        var reward = Reward(item, 0, parts);
        // Sets the start and the goal before the next handler plays the count, so the two must
        // stay in this order.
        reward._OnGoldDouble.To(count, static (c, value) => (c.value, c.DesticationScoreDouble) = (0, value));
        reward._OnGoldDouble.To(count, static (c, value) => c.Play(value));
        // No seat, or a seat without play info or name, gives an empty line.
        reward._OnGoldDouble.To(who, (label, _) =>
            label.Text = reward.Seat is { } seat ? parts.Machine.GetPlayInfoByIndex(seat)?.nickName ?? "" : ""
        );
        // Played directly and not through Cheer, so a jackpot is equally loud whoever wins it. It
        // sounds again when the count ends.
        reward._OnGoldDouble.To(_ => parts.Sounds.Play(FishSounds.Catches[3]));
        count.OnEnd.To(() => parts.Sounds.Play(FishSounds.Catches[3]));
        item.Add(new StateMachine { Controller = Winning });
        item.Add(new AnimationEffect());
    }

    /// <summary>What others catch is heard from afar.</summary>
    static void Cheer(RewardControl reward, AudioClip clip, FishParts parts)
    {
        // A reward without a seat counts as the player's own: full volume, and no shift to a side.
        // For a seat, the shift is its place as a share of half the width, so halfway to the right
        // edge gives 0.5.
        var isOwn = reward.Seat is not { } seat || seat == parts.Machine.OwnerFortIndex;
        parts.Sounds.PlayAnew(clip, isOwn ? 1 : 0.3f, reward.Seat is { } other ? FishSheet.Forts[other].Place.X / FishSheet.Half.X : 0);
    }

    /// <summary>
    /// Every paying effect gets its reward here, so whatever calls FinishGet, a clip mark or the
    /// end of a move, reaches parts.Rewards through these two events.
    /// </summary>
    static RewardControl Reward(SceneObject item, int end, FishParts parts)
    {
        var reward = item.Add(new RewardControl { RewardRootPositionIndex = end, _animator = null });
        reward._OnFinishGetNormal.To(parts.Rewards._OnFinishGetNormal.Raise);
        reward._OnFinishGetSpecial.To(parts.Rewards._OnFinishGetSpecial.Raise);
        return reward;
    }
}
