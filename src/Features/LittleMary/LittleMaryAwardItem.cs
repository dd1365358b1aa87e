/// <summary>One field of the ring.</summary>
public sealed class LittleMaryAwardItem : Component
{
    /// <summary>
    /// The first three triggers name no state to come from, while FlashEnd is bound to Flashing and
    /// so can't light a field that doesn't flash. Fading leaves by itself for Off when its 0.4 s
    /// have passed.
    /// </summary>
    static readonly Controller Lamp = new Controller()
        .State("Off", new Clip(0.1f).Move("Light", Motions.Fade(0, 0)))
        .State("Lit", new Clip(0.06f).Move("Light", Motions.Fade(0, 1), length: 0.06f))
        .State("Fading", new Clip(0.4f).Move("Light", Motions.Fade(1, 0), length: 0.4f))
        .State(
            "Flashing",
            new Clip(0.3f, loops: true).Move("Light", Motions.Fade(0.2f, 1), length: 0.3f).Move(Motions.Pulse(0.06f), length: 0.3f)
        )
        .On("FadeIn", to: "Lit")
        .On("FadeOut", to: "Fading")
        .On("Flash", to: "Flashing")
        .On("FlashEnd", to: "Lit", from: "Flashing")
        .AtEnd(from: "Fading", to: "Off");

    public required StateMachine Animator { get; init; }

    public SpriteParameter GameIcons { get; init; } = LobbyTables.Icons;

    public readonly SpriteEvent _OnGameSprite = new();
    public readonly IntEvent _OnValue = new();

    public static void Build(SceneObject item, bool isBig, bool isChip)
    {
        item.At(0, 0, LittleMaryLook.Field.X, LittleMaryLook.Field.Y);
        item.Draw(LittleMaryLook.Board(isBig));
        var picture = isChip ? item.Emoji("🪙", 0, 12, isBig ? 42 : 36) : item.Child("Game").At(0, 13, 42, 42);
        var value = item.Child("Value")
            .At(0, -22, 116, 26)
            .Write("", Styles.Text.Sized(isBig ? 20 : 17).Colored(Palette.Of(isBig ? 0x7A1408u : 0x5A2440u)) with { Shadow = 0 });
        item.Child("Light").Fill().Draw(LittleMaryLook.Light);
        var award = item.Add(new LittleMaryAwardItem { Animator = item.Add(new StateMachine { Controller = Lamp }) });
        // The label is written when SetValue is called, not here, so an item from a pool can show
        // the value of its new field. Chips get their digits grouped, spins a ticket.
        award._OnValue.To(
            value,
            isChip ? static (label, amount) => label.Text = $"{amount:N0}" : static (label, amount) => label.Text = $"{amount} 🎟️"
        );
        // A chip field has its coin drawn in, so nothing there listens for a game's picture.
        if (!isChip)
            picture.Add(new Image()).Follow(award._OnGameSprite);
    }

    public void SetValue(int value) => _OnValue.Raise(value);

    /// <summary>
    /// CreateItem passes "" for a field without free spins; then no picture is looked up or sent.
    /// </summary>
    public void SetGameId(string gameId)
    {
        if (gameId.Length > 0)
            _OnGameSprite.Raise(GameIcons.GetSpriteFromSpriteList(gameId));
    }

    public void FadeIn() => Animator.Trigger("FadeIn");

    public void FadeOut() => Animator.Trigger("FadeOut");

    public void Flash() => Animator.Trigger("Flash");

    public void FlashEnd() => Animator.Trigger("FlashEnd");

    /// <summary>
    /// CreateItem calls this on an item that a pool may have handed out before, so that a trigger
    /// left waiting can't light its new field.
    /// </summary>
    public void ResetTrigger()
    {
        foreach (var trigger in (ReadOnlySpan<string>)["FadeIn", "FadeOut", "Flash"])
            Animator.ResetTrigger(trigger);
    }
}
