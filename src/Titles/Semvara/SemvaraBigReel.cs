/*
 * Lays one huge symbol over three or four reels, hides it behind a two-leaved door and carries it
 * off when the next spin starts. Semvara_BigRankParameter.Of registers the win effects and builds
 * a picture set for each rank; Semvara_BigReelPlayer.Build then creates block, door and state
 * machine and links player and block both ways. Setting Rank on the block chooses pictures and
 * effect names and lays the symbol, or makes it vanish. Fall closes the door over the reels and
 * Open folds it away, while StartSpin is called once for each reel that starts.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// Build treats ThreexFour as four reels wide and any other value as three.
/// </summary>
public enum BigReelType
{
    ThreexThree,
    ThreexFour,
}

/// <summary>What a huge symbol looks like over three reels and over four, and what it plays when it has won.</summary>
/// <param name="Sprite3x4_L">Lies at the left edge of four reels.</param>
public sealed record Semvara_BigSymbolIdentity(
    SlotModule_SymbolRank Rank,
    Sprite Sprite3x3,
    Sprite Sprite3x4,
    Sprite? Sprite3x4_L,
    Sprite? Sprite3x4_R,
    string Win3x3EffectName,
    string Win3x4EffectName
)
{
    /// <summary>
    /// Declared by hand to have an ordinary setter; the property that a positional record makes by
    /// itself can be set during initialisation only. The same goes for the three below.
    /// </summary>
    public Sprite Sprite3x3 { get; set; } = Sprite3x3;

    public Sprite Sprite3x4 { get; set; } = Sprite3x4;

    public Sprite? Sprite3x4_L { get; set; } = Sprite3x4_L;

    public Sprite? Sprite3x4_R { get; set; } = Sprite3x4_R;
}

/// <summary>All huge symbols of the calendar.</summary>
public sealed record Semvara_BigRankParameter(Semvara_BigSymbolIdentity[] BigSymbolIdentities)
{
    const string Three = "SemvaraBig3",
        Four = "SemvaraBig4";

    /// <summary>Each large symbol hangs in a wreath; over four reels it has company.</summary>
    public static Semvara_BigRankParameter Of(SlotParts parts)
    {
        // The identities below carry just the names of these effects, so the pool has to know
        // both.
        Add(parts.EffectPool, Three, 1);
        Add(parts.EffectPool, Four, 2);
        // Zip pairs ranks and symbols by position, so the filter must come after it; filtering the
        // symbols first would give them the wrong ranks. Symbols that are neither plain nor wild
        // get no identity, and the Rank setter makes the block vanish for those.
        return new([
            .. RandEngineProxy
                .ServerSymbolRank(parts.Sheet)
                .Zip(parts.Sheet.Symbols)
                .Where(static symbol => symbol.Second.Kind is SymbolKind.Plain or SymbolKind.Wild)
                .Select(symbol => new Semvara_BigSymbolIdentity(
                    symbol.First,
                    Wreath(parts.Theme, symbol.Second.Letter, 0.88f),
                    Wreath(parts.Theme, symbol.Second.Letter, 0.96f),
                    Twig(false),
                    Twig(true),
                    Three,
                    Four
                )),
        ]);
    }

    /// <summary>The large symbol steps forward out of the wreath, among stars.</summary>
    static void Add(SceneObject pool, string name, int turns) => Effects.Add(pool, name, item =>
        {
            item.Child("Ground").Fill().Draw(Look.WinTile);
            var rays = item.Child("Rays").At(0, 0).Draw(Look.Sunburst);
            (rays.IsLight, rays.Alpha) = (true, 0.6f);
            item.Add(new SymbolPicture { Image = item.Child("Symbol").Fill(14, 14, 14, 14).Add(new Image { KeepsShape = true }) });
            item.Child("Sparks").At(0, 0).Add(new Burst(BurstStyles.Sparks with { Speed = 520 }));
            // One turn makes 2.3 s, two make 3.6 s. The last fade starts 0.2 s before the end in
            // both cases, so a changed length must change its start too.
            var clip = new Clip(1.3f * turns + 1)
                .Move("Rays", Motions.Spin(60 * turns))
                .Move("Symbol", Motions.Pop(0.5f), 0, 0.4f)
                .Move(Motions.Fade(1, 0), 1.3f * turns + 0.8f, 0.2f);
            // Each turn is 1.3 s later than the one before: the first swings at 0.5 and pulses at
            // 1.1, the second at 1.8 and 2.4. The result of the chain is dropped, so this relies
            // on Move and At changing the clip itself.
            for (var turn = 0; turn < turns; turn++)
                clip.Move("Symbol", Motions.Swing(6), 0.5f + turn * 1.3f, 0.6f)
                    .Move("Symbol", Motions.Pulse(0.1f), 1.1f + turn * 1.3f, 0.6f)
                    .At(0.2f + turn * 1.3f, ReelEffect.Burst);
            item.PlayOnce(new AnimationEffect(), Effects.Once(clip));
        });

    static Sprite Wreath(SlotTheme theme, char letter, float share) =>
        Look.Get($"Semvara wreath {letter} {share}", () => new Sprite(400, 400, canvas =>
            {
                SemvaraFir.Wreath(canvas, 200, 200, 154, 58);
                // For a share of 0.88 the side is 264, and the symbol reaches from 68 to 332 in
                // the 400 wide picture. It goes over the wreath and under the bow.
                var side = 300 * share;
                using var paint = new SKPaint();
                theme.Symbol(letter).Scaled(2).Draw(canvas, SKRect.Create(200 - side / 2, 200 - side / 2, side, side), paint);
                SemvaraFir.Bow(canvas, 200, 346, 0.74f);
            }));

    static Sprite Twig(bool isRight) => Look.Get($"Semvara twig {isRight}", () => new Sprite(130, 400, canvas =>
            {
                if (isRight)
                {
                    // Together with the negative scale this maps x to 130 - x, so the branch at 46
                    // comes to lie at 84 and the picture stays within its width.
                    canvas.Translate(130, 0);
                    canvas.Scale(-1, 1);
                }

                SemvaraFir.Branch(
                    canvas,
                    "M46 44 C62 130 62 270 46 356",
                    42,
                    [(82, 112, 40, 0xE83A48), (92, 216, 40, 0xFFC83A), (80, 318, 40, 0x4AA8E8)]
                );
            }));
}

/// <summary>The huge symbol itself.</summary>
public sealed class Semvara_BigSymbol : BigBlock
{
    SlotModule_SymbolRank _Rank;

    /// <summary>Knows what its symbols look like.</summary>
    public Semvara_BigReelPlayer? BigReelPlayer { get; set; }

    /// <summary>At the edges of four reels.</summary>
    public Image? _Image_L { get; set; }

    public Image? _Image_R { get; set; }

    public string _Win3x3EffectName { get; set; } = "";

    public string _Win3x4EffectName { get; set; } = "";

    /// <summary>This symbol lies there at once; without one, or with one that is never so large, nothing does.</summary>
    public SlotModule_SymbolRank Rank
    {
        get => _Rank;
        set
        {
            _Rank = value;
            // Before Build has linked the player, the list is empty and so no identity is found
            // for any rank.
            var identity = Array.Find(BigReelPlayer?.bigRankParameter.BigSymbolIdentities ?? [], entry => entry.Rank == value);
            (_Win3x3EffectName, _Win3x4EffectName) = (identity?.Win3x3EffectName ?? "", identity?.Win3x4EffectName ?? "");
            if (identity is null)
            {
                Vanish();
                return;
            }

            // The side pictures appear as a pair or not at all. A block over three reels has no
            // such images and skips them below.
            var hasCompany = identity is { Sprite3x4_L: not null, Sprite3x4_R: not null };
            foreach (
                var (part, sprite) in (ReadOnlySpan<(Image?, Sprite?)>)[(_Image_L, identity.Sprite3x4_L), (_Image_R, identity.Sprite3x4_R)]
            )
                if (part is not null)
                    (part.Enabled, part.Sprite) = (hasCompany, sprite);
            // An identity was found, so the player can't be null here. The size is set before the
            // symbol is laid.
            Owner.Size = BigReelPlayer!.bigSymbolSize;
            Lay(value);
        }
    }

    /// <summary>
    /// An empty name, as left by a rank without identity, falls back to the win effect of the base
    /// class.
    /// </summary>
    protected override string WinEffectName =>
        (Reels == 3 ? _Win3x3EffectName : _Win3x4EffectName) is { Length: > 0 } own ? own : base.WinEffectName;
}

/// <summary>What the turning reels tell the huge symbol that they have carried away.</summary>
public sealed class Semvara_BigReelEventInstruction : Component
{
    public required Semvara_BigSymbol BigSymbol { get; set; }

    /// <summary>
    /// Goes through the setter, so with no identity for None the block vanishes and its effect
    /// names are emptied.
    /// </summary>
    public void RankReset() => BigSymbol.Rank = SlotModule_SymbolRank.None;
}

/// <summary>A large door over three or four reels, and the huge symbol behind it.</summary>
public sealed class Semvara_BigReelPlayer : Component
{
    /// <summary>
    /// The symbol starts to leave at once, and its rank is cleared at the end of the clip, when it
    /// is out of sight. Clearing it earlier would make it vanish in place.
    /// </summary>
    static readonly Controller Turning = new Controller()
        .State("Stay")
        .State(
            "StartSpin",
            new Clip(0.45f)
                .At<Semvara_BigReelEventInstruction>(0, static reel => reel.BigSymbol.Leave())
                .At<Semvara_BigReelEventInstruction>(0.45f, static reel => reel.RankReset()),
            "Boost"
        )
        .On("StartSpin", to: "StartSpin")
        .AtEnd("StartSpin", "Stay");

    /// <summary>As the reels turn, if nobody says anything else.</summary>
    const float Usual = 4;

    const double FallTime = 0.55,
        OpenTime = 0.7;

    /// <summary>
    /// How many reels of the current spin have started so far; back to 0 after the last one.
    /// </summary>
    int _SpinIndex;

    public required SpinPlayer _SpinPlayer { get; init; }

    public required BigReelType bigReelType { get; init; }

    public required Semvara_BigRankParameter bigRankParameter { get; init; }

    public required Vector2 bigSymbolSize { get; init; }

    public required Semvara_BigSymbol BigSymbol { get; set; }

    /// <summary>Carries the symbol away.</summary>
    public required StateMachine animator { get; init; }

    /// <summary>Its two leaves are its children.</summary>
    public required SceneObject Door { get; init; }

    public bool IsClosed => Door.Active;

    public static Semvara_BigReelPlayer Build(
        SlotParts parts,
        BigReelType type,
        Semvara_BigRankParameter bigRankParameter,
        Func<Vector2, bool, Sprite> leaf
    )
    {
        var isWide = type == BigReelType.ThreexFour;
        // The look expects an identity for its rank and would fail on null. The Rank setter keeps
        // to this by calling Lay only after it has found one.
        var block = BigBlock.Build<Semvara_BigSymbol>(parts, isWide ? 4 : 3, look: rank =>
        {
            var identity = Array.Find(bigRankParameter.BigSymbolIdentities, entry => entry.Rank == rank)!;
            return isWide ? identity.Sprite3x4 : identity.Sprite3x3;
        });
        // 66 is half the picture's width of 130 plus 1, so each twig lies just inside its edge.
        if (isWide)
            (block._Image_L, block._Image_R) = (
                block.Owner.Child("Left").At(-block.Owner.Size.X / 2 + 66, 0, 130, 400).Add(new Image()),
                block.Owner.Child("Right").At(block.Owner.Size.X / 2 - 66, 0, 130, 400).Add(new Image())
            );
        var (over, size) = (block.Owner, block.Owner.Size);
        var door = over.Parent!.Child($"Door {type}").At(0, 0, size.X, size.Y);
        // One place after the block among the same parent's children, so the door is drawn in
        // front of it.
        door.SiblingIndex = over.SiblingIndex + 1;
        foreach (var isRight in (bool[])[false, true])
        {
            var item = door.Child(isRight ? "Right" : "Left");
            // Each leaf hangs by its outer edge. That is why narrowing it in Open draws it to the
            // side, and why the two, half the width each, meet in the middle.
            item.Pivot = new Vector2(isRight ? 1 : 0, 0.5f);
            item.At((isRight ? 1 : -1) * size.X / 2, 0, size.X / 2, size.Y).Draw(leaf(new Vector2(size.X / 2, size.Y), isRight));
        }

        door.Active = false;
        var reel = over.Parent!.Child($"Big reel {type}").At(0, 0, 0, 0);
        // Sits on the same object as the state machine, whose clip calls it.
        reel.Add(new Semvara_BigReelEventInstruction { BigSymbol = block });
        var player = reel.Add(
            new Semvara_BigReelPlayer
            {
                _SpinPlayer = parts.Spin,
                bigReelType = type,
                bigRankParameter = bigRankParameter,
                bigSymbolSize = size,
                BigSymbol = block,
                Door = door,
                animator = reel.Add(new StateMachine { Controller = Turning }),
            }
        );
        // The player needs the block when it is created, so the link back can be set only now.
        // Without it the block would find no pictures.
        block.BigReelPlayer = player;
        parts.Spin._OutReelStartSpin.To(player, static (p, _) => p.StartSpin());
        return player;
    }

    /// <summary>Called for every reel that starts; the first one carries the symbol away.</summary>
    public void StartSpin()
    {
        // With five reels the first call sees 0 and does the work, the next four just count, and
        // the fifth sets the count back for the next spin.
        if (_SpinIndex++ == 0)
        {
            // A door that is still shut disappears here without its opening movement.
            Door.Active = false;
            // Set before the trigger, so the clip already starts with it. The factor is 1 at the
            // usual speed, and a speed of 8 gives 2.
            animator.Set("Boost", _SpinPlayer.SpinSpeed / Usual);
            if (BigSymbol.Owner.Active)
                animator.Trigger("StartSpin");
        }

        if (_SpinIndex >= SlotsMachine.Instance.SlotModule_ReelCount)
            _SpinIndex = 0;
    }

    /// <summary>Falls shut over the reels.</summary>
    public IEnumerator<Wait> Fall(int firstReel)
    {
        // The door copies the block's position two lines below, so the block must be moved first.
        BigSymbol.PlaceOver(firstReel);
        BigSymbol.HideLarge();
        Door.AnchoredPosition = BigSymbol.Owner.AnchoredPosition;
        Door.Active = true;
        // The last opening left the leaves with almost no width; without this the door would fall
        // unseen.
        foreach (var leaf in Door.Children)
            leaf.LocalScale = Vector3.One;
        // There is no yield in this method, so the door is placed and shown as soon as it is
        // called; just the bounce waits for the caller to run what is returned.
        return Motions.Bounce(BigSymbol.Owner.Size.Y * 1.1f).Over(Door, FallTime);
    }

    /// <summary>
    /// This one is an iterator: nothing happens, not even the check for a closed door, until the
    /// caller runs it.
    /// </summary>
    public IEnumerator<Wait> Open()
    {
        if (!IsClosed)
            yield break;
        yield return Wait.For(Motions.Over(OpenTime, share =>
            {
                // The width follows a quarter of a cosine, as a turning door would look from the
                // front: full at 0, about 0.71 halfway, nothing at 1.
                foreach (var leaf in Door.Children)
                    leaf.LocalScale = new Vector3(MathF.Cos(share * MathF.PI / 2), 1, 1);
            }));
        // Also makes IsClosed false, so opening again ends at once.
        Door.Active = false;
    }
}
