using SkiaSharp;

namespace SlotModule;

/// <summary>The look of a symbol, and the effects that are played on it.</summary>
public sealed record SlotModule_SymbolIdentity(SlotModule_SymbolRank Rank, Sprite Sprite, Sprite RollSprite)
{
    Sprite? _bigSprite;

    public SlotModule_SymbolRank Rank { get; set; } = Rank;

    public Sprite Sprite
    {
        get;
        set => (field, _bigSprite) = (value, null);
    } = Sprite;

    public Sprite RollSprite { get; set; } = RollSprite;

    /// <summary>For a symbol over several reels.</summary>
    public Sprite BigSprite => _bigSprite ??= Sprite.Scaled(2.4f);

    /// <summary>For a symbol that steps back; without one it is dimmed.</summary>
    public Sprite? BlackSprite { get; set; }

    /// <summary>Played on the symbol when it wins.</summary>
    public string WinEffectName { get; set; } = "";

    /// <summary>Played on it when the whole window is won.</summary>
    public string HitEffectName { get; set; } = "";

    /// <summary>Played on it when its reel stops and it promises something.</summary>
    public string HintEffectName { get; set; } = "";

    /// <summary>In place of the effect of a win, where a title has one: for a player in a hurry, a feature game, the whole window, and its own use.</summary>
    public string SkipEffectName { get; init; } = "";

    public string FeatureEffectName { get; init; } = "";

    public string AllKindEffectName { get; init; } = "";

    public string OtherEffectName { get; set; } = "";

    /// <summary>Further effects that an older machine has for the symbol; its own steps play none of them.</summary>
    public string[] SymbolRankEffectName { get; init; } = [];

    /// <summary>With the effects that most symbols have.</summary>
    public static SlotModule_SymbolIdentity Of(SlotModule_SymbolRank rank, Sprite sprite, Sprite rollSprite) =>
        new(rank, sprite, rollSprite)
        {
            WinEffectName = WinEffects.Win,
            HitEffectName = WinEffects.Hit,
            HintEffectName = Effects.Sparkle,
        };
}

/// <summary>A symbol that is drawn larger than its cell, and where its attachment then lies.</summary>
public readonly record struct SlotsMachineOutFrameInformation(
    SlotModule_SymbolRank gameOutFrameRank,
    Vector2 OutSymbolSize,
    Vector2 OutAttachePos
);

/// <summary>One cell of a reel.</summary>
public class SlotModule_Symbol : Component
{
    public static readonly SKColor Dimmed = new(140, 140, 140);

    static readonly Controller Dancing = new Controller().State("Dance", new Clip(0.7f, loops: true).Move(Motions.Pulse(0.09f)));

    /// <summary>By rank. Others are seen from the symbol's next change on.</summary>
    public required IReadOnlyDictionary<SlotModule_SymbolRank, SlotModule_SymbolIdentity> Identities { get; set; }

    public required Image Image { get; init; }

    /// <summary>Lies on this symbol, on machines where that happens.</summary>
    public SlotModule_Symbol? Attachement
    {
        get;
        init
        {
            field = value;
            value?._isAttachement = true;
        }
    }

    /// <summary>Where its value is written, on machines whose symbols have one.</summary>
    public SlotModule_SymbolAttach? SymbolAttach { get; set; }

    /// <summary>Holds the effects of its hints, above the reels; without it, they belong to the symbol.</summary>
    public SceneObject? _effectRoot { get; set; }

    /// <summary>With each symbol that the cell is given, and with none where that one is unknown.</summary>
    public readonly SlotModule_SymbolRankEvent _OnSetRank = new();

    SlotModule_SymbolRank _rank;
    StateMachine? _dance;
    Effect? _hint;
    Group? _lift;
    (Vector2 Size, Vector2 AttachePos)? _origin;
    bool _isAttachement;

    /// <summary>The reel turns: the symbol is blurred from its next change on.</summary>
    public bool Roll
    {
        get;
        set
        {
            field = value;
            Attachement?.Roll = value;
            // A spin that was over quickly leaves nothing to the next one.
            if (!value || _hint is not { } hint)
                return;
            (hint as AnimationEffect)?.End();
            hint.Despawn();
        }
    }

    /// <summary>The symbol is blurred now. Setting this, to whatever, makes it look as <see cref="Roll"/> says.</summary>
    public bool Rolling
    {
        get => Identity is { } look && Image.Sprite == look.RollSprite;
        set => Paint();
    }

    /// <summary>A large symbol reaches over its reel's edges. The reel allows that while it lies still.</summary>
    public bool IsFree
    {
        get;
        set
        {
            field = value;
            Lift();
        }
    }

    public SlotModule_SymbolRank Rank
    {
        get => _rank;
        set => Become(value, null);
    }

    /// <summary>What it is worth, on machines whose symbols have a value.</summary>
    public SlotModule_SymbolAttachData? AttachData { get; private set; }

    public SlotModule_SymbolAndAttachementRank SymbolAndAttachementRank
    {
        get => new(Rank, Attachement?.Rank ?? SlotModule_SymbolRank.None, AttachData);
        set
        {
            Become(value.Rank, value.AttachData);
            Attachement?.Rank = value.AttachementRank;
        }
    }

    public SlotModule_SymbolIdentity? Identity { get; private set; }

    public string HitEffectName => Identity?.HitEffectName ?? "";

    public string WinEffectName => Identity?.WinEffectName ?? "";

    public string HintEffectName => Identity?.HintEffectName ?? "";

    public string SkipEffectName => Identity?.SkipEffectName ?? "";

    public string FeatureEffectName => Identity?.FeatureEffectName ?? "";

    public string AllKindEffectName => Identity?.AllKindEffectName ?? "";

    public string OtherEffectName => Identity?.OtherEffectName ?? "";

    /// <summary>Off, the symbol never leaves its cell.</summary>
    public bool IsSymbolCanOutFrame { get; set; } = true;

    /// <summary>The symbol is drawn larger than its cell.</summary>
    public bool IsLarge { get; private set; }

    /// <summary>The effect of a hint is still being played on it.</summary>
    public bool IsHinting => _hint is not null;

    /// <summary>An effect shows the symbol in its place.</summary>
    public bool Transparent
    {
        get => !Image.Enabled;
        set
        {
            if (Identity is null)
                return;
            Image.Enabled = !value;
            if (SlotsMachine.Instance is { IsSameGame: true, AttachementSymbolTransparent: true })
                Attachement?.Transparent = value;
        }
    }

    /// <summary>Steps back behind the winning ones.</summary>
    public bool Black
    {
        get;
        set
        {
            field = value;
            Paint();
            Attachement?.Black = value;
        }
    }

    /// <summary>Cheers for the symbol.</summary>
    /// <param name="hidesSymbol">The effect shows it in its place.</param>
    public void PlayHintEffect(bool hidesSymbol = false)
    {
        if (HintEffectName.Length == 0)
            return;
        var effect = _hint = EffectPool.Instance.GetEffect(HintEffectName, Owner, _effectRoot ?? Owner);
        effect.Get<SymbolPicture>()?.Show(Identity!.Sprite, SymbolAttach?.Image);
        effect.OnStopEffect.Add(ended =>
        {
            if (_hint != ended)
                return;
            _hint = null;
            if (hidesSymbol)
                Transparent = false;
        });
        EffectPool.Instance.PlayEffect(effect, 0, 0);
        if (hidesSymbol)
            Transparent = true;
    }

    /// <summary>Gives the cell the size that a symbol has on this machine. What lies on another symbol keeps its own.</summary>
    public void SetOutFrame(SlotModule_SymbolRank rank)
    {
        var machine = SlotsMachine.Instance;
        var sizes = machine.gameOutFrameRankInfo;
        if (sizes.Count == 0 || _isAttachement)
            return;
        _origin ??= (Owner.Size, Attachement?.Owner.AnchoredPosition ?? Vector2.Zero);
        var own = (
            Size: machine._OriginSymbolSize ?? _origin.Value.Size,
            AttachePos: machine._OriginAttachePos ?? _origin.Value.AttachePos
        );
        var (size, attachePos) =
            IsSymbolCanOutFrame && sizes.TryGetValue(rank, out var info) ? (info.OutSymbolSize, info.OutAttachePos) : own;
        Owner.Size = size;
        IsLarge = size != own.Size;
        Lift();
        Paint();
        Attachement?.Owner.AnchoredPosition = attachePos;
    }

    public bool IsDancing => _dance is { Enabled: true };

    /// <summary>Moves for joy.</summary>
    public void Dance(bool on)
    {
        if (!on)
        {
            Rest();
            return;
        }

        _dance ??= Image.Owner.Add(new StateMachine { Controller = Dancing });
        _dance.Enabled = true;
    }

    public void ShowValue(SlotModule_SymbolAttachData? data)
    {
        AttachData = data;
        SymbolAttach?.Play();
    }

    void Become(SlotModule_SymbolRank rank, SlotModule_SymbolAttachData? data)
    {
        AttachData = null;
        _OnSetRank.Raise(rank);
        Identity = Identities.GetValueOrDefault(rank);
        _rank = Identity is null ? SlotModule_SymbolRank.None : rank;
        if (_rank != rank)
            _OnSetRank.Raise(_rank);
        Image.Enabled = Identity is not null;
        Paint();
        SetOutFrame(_rank);
        AttachData = data ?? AttachData; // whoever has heard of the symbol may have said what it is worth
        SymbolAttach?.Play(_rank);
    }

    /// <summary>Back to its own size, wherever in its dance it was.</summary>
    void Rest()
    {
        if (_dance is not { Enabled: true })
            return;
        _dance.Play("Dance");
        _dance.Advance(0);
        _dance.Enabled = false;
    }

    void Lift()
    {
        if (_lift is null && !IsLarge)
            return;
        _lift ??= Owner.Get<Group>() ?? Owner.Add(new Group());
        _lift.Layer = IsLarge && IsFree ? SlotWindow.LargeLayer : null;
    }

    void Paint()
    {
        Image.Sprite =
            Roll ? Identity?.RollSprite
            : Black && Identity?.BlackSprite is { } dark ? dark
            : IsLarge ? Identity?.BigSprite
            : Identity?.Sprite;
        Image.Color = Black && Identity?.BlackSprite is null ? Dimmed : SKColors.White;
    }
}
