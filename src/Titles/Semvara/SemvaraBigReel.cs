namespace SlotModule;

public enum BigReelType
{
    ThreexThree,
    ThreexFour,
}

/// <summary>A large door over three or four reels, and the huge symbol behind it.</summary>
public sealed class Semvara_BigReelPlayer : Component
{
    const double FallTime = 0.55,
        OpenTime = 0.7;

    int _SpinIndex;

    public required BigReelType bigReelType { get; init; }

    public required BigBlock BigSymbol { get; init; }

    /// <summary>Its two leaves are its children.</summary>
    public required SceneObject Door { get; init; }

    public bool IsClosed => Door.Active;

    public static Semvara_BigReelPlayer Build(SlotParts parts, BigReelType type, Func<Vector2, bool, Sprite> leaf)
    {
        var block = BigBlock.Build(parts, type == BigReelType.ThreexThree ? 3 : 4);
        var (over, size) = (block.Owner, block.Owner.Size);
        var door = over.Parent!.Child($"Door {type}").At(0, 0, size.X, size.Y);
        door.SiblingIndex = over.SiblingIndex + 1;
        foreach (var isRight in (bool[])[false, true])
        {
            var item = door.Child(isRight ? "Right" : "Left");
            item.Pivot = new Vector2(isRight ? 1 : 0, 0.5f);
            item.At((isRight ? 1 : -1) * size.X / 2, 0, size.X / 2, size.Y).Draw(leaf(new Vector2(size.X / 2, size.Y), isRight));
        }

        door.Active = false;
        var player = door.Add(
            new Semvara_BigReelPlayer
            {
                bigReelType = type,
                BigSymbol = block,
                Door = door,
            }
        );
        parts.Spin._OutReelStartSpin.To(player, static (p, _) => p.StartSpin());
        return player;
    }

    /// <summary>Called for every reel that starts; the first one carries the symbol away.</summary>
    public void StartSpin()
    {
        if (_SpinIndex++ == 0)
        {
            Door.Active = false;
            BigSymbol.Leave();
        }

        if (_SpinIndex >= SlotsMachine.Instance.SlotModule_ReelCount)
            _SpinIndex = 0;
    }

    /// <summary>Falls shut over the reels.</summary>
    public IEnumerator<Wait> Fall(int firstReel)
    {
        BigSymbol.PlaceOver(firstReel);
        Door.AnchoredPosition = BigSymbol.Owner.AnchoredPosition;
        Door.Active = true;
        foreach (var leaf in Door.Children)
            leaf.LocalScale = Vector3.One;
        return Motions.Bounce(BigSymbol.Owner.Size.Y * 1.1f).Over(Door, FallTime);
    }

    public IEnumerator<Wait> Open()
    {
        if (!IsClosed)
            yield break;
        yield return Wait.For(Motions.Over(OpenTime, share =>
            {
                foreach (var leaf in Door.Children)
                    leaf.LocalScale = new Vector3(MathF.Cos(share * MathF.PI / 2), 1, 1);
            }));
        Door.Active = false;
    }
}
