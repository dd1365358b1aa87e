/// <summary>What the cats do while they wait, throw and cheer.</summary>
static class CatMoods
{
    /// <summary>
    /// The clips of both cats move their parts by these names, so a part must be called the same on
    /// either cat.
    /// </summary>
    const string Head = "Head",
        Left = "Left paw",
        Right = "Right paw";

    /// <summary>
    /// Each call makes a new behaviour, so states that are given the same function need not share
    /// one object. Both fields must stay above the controllers: static fields are set in the order
    /// they are written, and a controller built earlier would be handed null.
    /// </summary>
    static readonly Func<StateBehaviour> One = static () => new WQMan1State(),
        Other = static () => new WQMan23State();

    /// <summary>
    /// Start leads through NewGame and Shake to Stand, which takes 0.3 and 2 seconds, and the two
    /// waits begin and end at Stand. FaFaFa and Shine both run out into Disclose, unless WQFaFaFa
    /// sends the first on to Shine. Disclose and Open have no end of their own and last until a
    /// trigger comes. So does the time after a win or a loss: from ResultWaitStart the two result
    /// waits follow each other by trigger only, and ResultWaitEnd has to be raised to bring the cat
    /// back to Stand.
    /// </summary>
    public static readonly Controller Dealer = new Controller()
        .State("WQMan1Stand", new Clip(0.05f), One)
        .State("WQMan1NewGame", Nod(0.3f), One)
        .State(
            "WQMan1Shake",
            new Clip(2)
                .Move(Left, Paw(-150), length: 0.25f)
                .Move(Right, Paw(150), length: 0.25f)
                .Move(Motions.Shake(7, 15))
                .Move(Head, Motions.Swing(6)),
            One
        )
        .State("WQMan1Wait1", Nod(1.6f), One)
        .State("WQMan1Wait2", new Clip(2).Move(Right, Beckon(150)).Move(Head, Motions.Swing(4)), One)
        .State(
            "WQMan1Disclose",
            new Clip(0.8f).Move(Left, Paw(-160), length: 0.3f).Move(Right, Paw(160), length: 0.3f).Move(Motions.Slide(0, 0, 0, 10)),
            One
        )
        .State("WQMan1Shine", new Clip(1.4f).Move(Left, Beckon(-170)).Move(Right, Beckon(170)).Move(Jump(26)), One)
        .State("WQMan1FaFaFa", new Clip(0.9f).Move(Left, Beckon(-150)).Move(Right, Beckon(150)), One)
        .State("WQMan1Open", new Clip(1.2f).Move(Head, Motions.Pulse(0.1f)).Move(Right, Beckon(120)), One)
        .State("WQMan1Win1", new Clip(1.6f).Move(Jump(34)).Move(Left, Beckon(-170)).Move(Right, Beckon(170)), One)
        .State("WQMan1Win2", new Clip(1.6f).Move(Motions.Swing(9)).Move(Right, Beckon(170)), One)
        .State("WQMan1Lose1", new Clip(1.6f).Move(Head, Motions.Swing(12)), One)
        .State("WQMan1Lose2", new Clip(1.6f).Move(Head, Motions.Slide(0, 0, 0, -14)).Move(Left, Paw(-60)).Move(Right, Paw(60)), One)
        .State("WQMan1ResultWaitStart", new Clip(0.3f), One)
        .State("WQMan1ResultWait1", Nod(1.6f), One)
        .State("WQMan1ResultWait2", new Clip(1.8f).Move(Head, Motions.Swing(5)), One)
        .State("WQMan1ResultWaitEnd", new Clip(0.3f), One)
        .On("Start", to: "WQMan1NewGame")
        .On("Disclose", to: "WQMan1Disclose")
        .On("Shine", to: "WQMan1Shine")
        .On("FaFaFaOpen", to: "WQMan1FaFaFa")
        .On("Win1", to: "WQMan1Win1")
        .On("Win2", to: "WQMan1Win2")
        .On("Lose1", to: "WQMan1Lose1")
        .On("Lose2", to: "WQMan1Lose2")
        .On("ResultWaitEnd", to: "WQMan1ResultWaitEnd")
        .AtEnd("WQMan1NewGame", "WQMan1Shake")
        .AtEnd("WQMan1Shake", "WQMan1Stand")
        .On("Wait1", from: "WQMan1Stand", to: "WQMan1Wait1")
        .On("Wait2", from: "WQMan1Stand", to: "WQMan1Wait2")
        .AtEnd("WQMan1Wait1", "WQMan1Stand")
        .AtEnd("WQMan1Wait2", "WQMan1Stand")
        .On("WQFaFaFa", from: "WQMan1FaFaFa", to: "WQMan1Shine")
        .AtEnd("WQMan1FaFaFa", "WQMan1Disclose")
        .AtEnd("WQMan1Shine", "WQMan1Disclose")
        .On("Open", from: "WQMan1Disclose", to: "WQMan1Open", after: 1)
        .AtEnd("WQMan1Win1", "WQMan1ResultWaitStart")
        .AtEnd("WQMan1Win2", "WQMan1ResultWaitStart")
        .AtEnd("WQMan1Lose1", "WQMan1ResultWaitStart")
        .AtEnd("WQMan1Lose2", "WQMan1ResultWaitStart")
        .On("ResultWait1", from: "WQMan1ResultWaitStart", to: "WQMan1ResultWait1")
        .On("ResultWait2", from: "WQMan1ResultWaitStart", to: "WQMan1ResultWait2")
        .On("ResultWait1", from: "WQMan1ResultWait1", to: "WQMan1ResultWait1", after: 1)
        .On("ResultWait2", from: "WQMan1ResultWait1", to: "WQMan1ResultWait2", after: 1)
        .On("ResultWait1", from: "WQMan1ResultWait2", to: "WQMan1ResultWait1", after: 1)
        .On("ResultWait2", from: "WQMan1ResultWait2", to: "WQMan1ResultWait2", after: 1)
        .AtEnd("WQMan1ResultWaitEnd", "WQMan1Stand");

    /// <summary>
    /// No state holds this cat for good, unlike the dealer: whatever was triggered ends in Stand.
    /// Stand itself runs out after 0.05 seconds into Wait1, which ends in Stand again, so the cat
    /// keeps nodding without any trigger. Wait2 needs its trigger and is entered from Stand alone.
    /// </summary>
    public static readonly Controller Companion = new Controller()
        .State("Stand", new Clip(0.05f), static () => new WQMan23State())
        .State("Wait1", Nod(1.9f), Other)
        .State("Wait2", new Clip(2.2f).Move(Left, Beckon(-140)), Other)
        .State("Shock", new Clip(1.2f).Move(Jump(20)).Move(Left, Paw(-150), length: 0.2f).Move(Right, Paw(150), length: 0.2f), Other)
        .State("CheerStart", new Clip(1).Move(Motions.Swing(7)).Move(Left, Beckon(-150)).Move(Right, Beckon(150)), Other)
        .State("Win", new Clip(1.6f).Move(Jump(30)).Move(Left, Beckon(-170)).Move(Right, Beckon(170)), Other)
        .State("Lose", new Clip(1.6f).Move(Head, Motions.Swing(10)), Other)
        .On("Start", to: "Stand")
        .On("Shock", to: "Shock")
        .On("WQFaFaFa", to: "CheerStart")
        .On("Win", to: "Win")
        .On("Lose", to: "Lose")
        .On("Wait1", from: "Stand", to: "Wait1")
        .On("Wait2", from: "Stand", to: "Wait2")
        .AtEnd("Stand", "Wait1")
        .AtEnd("Wait1", "Stand")
        .AtEnd("Wait2", "Stand")
        .AtEnd("Shock", "Stand")
        .AtEnd("CheerStart", "Stand")
        .AtEnd("Win", "Stand")
        .AtEnd("Lose", "Stand");

    /// <summary>
    /// With Hump the head is lowest on the way and back in place at the end, so a nod can follow a
    /// nod without a jerk.
    /// </summary>
    static Clip Nod(float seconds) => new Clip(seconds).Move(Head, Motions.Slide(0, 0, 0, -5, Eases.Hump));

    /// <summary>Lifts a paw and keeps it there.</summary>
    static Motion Paw(float degrees) => (pose, share) => pose.Turn(-degrees * Eases.Out(share));

    /// <summary>Lifts it, waves twice, and lets it sink.</summary>
    static Motion Beckon(float degrees) =>
        (pose, share) =>
            pose.Turn(-degrees * Math.Min(1, Eases.Hump(share) * 2) + 18 * MathF.Sin(share * 6 * MathF.PI) * Eases.Hump(share));

    /// <summary>
    /// Three hops, each lower than the last, as the sine passes zero at every third of the clip and
    /// the last factor falls from 1 to 0.5. A height of 30 gives about 27.5, 22.5 and 17.5 in the
    /// middle of the hops. At share 1 the cat is back on the ground, ready for the next state.
    /// </summary>
    static Motion Jump(float height) =>
        (pose, share) => pose.Move(0, height * MathF.Abs(MathF.Sin(share * 3 * MathF.PI)) * (1 - share * 0.5f));
}
