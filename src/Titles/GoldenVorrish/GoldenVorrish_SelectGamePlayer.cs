namespace SlotModule;

/// <summary>The player chooses a bonus game.</summary>
public sealed class GoldenVorrish_SelectGamePlayer : Component
{
    public GoldenVorrishSelectGameEvent[] _GameEvent = [];

    /// <summary>A choice was taken; and when its own event was raised.</summary>
    public readonly SceneEvent OnInit = new(),
        OnClick = new(),
        OnCommon = new();

    /// <summary>With the scene of the game.</summary>
    public readonly StringEvent _GoToFeatureScene = new();

    /// <summary>One for each choice, with its button on it or below it.</summary>
    public required StateMachine[] animators { get; init; }

    public int BonusID { get; set; }

    public void OnInitial() => OnInit.Raise();

    public void Click(int index)
    {
        OnClick.Raise();
        foreach (var (place, animator) in animators.Index())
            animator.Trigger(place == index ? "Select" : "NoSelect");
        Array.Find(_GameEvent, choice => choice.indexTitle == $"{index}")?.indexEvent.Raise();
        OnCommon.Raise();
    }

    /// <summary>Turns what the spin has brought into the chosen game, and names its scene.</summary>
    public void GoToScene()
    {
        if (ChosenBonus.FindScene(BonusID) is { } scene)
            _GoToFeatureScene.Raise(scene);
    }

    /// <summary>Presses a button for a player who does not.</summary>
    public void RandButtomClick() => RandomPress.Among(animators);
}
