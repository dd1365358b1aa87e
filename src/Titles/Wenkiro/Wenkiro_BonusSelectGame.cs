namespace SlotModule;

/// <summary>The three doors: shows which one the player has chosen, and finds the scene behind it.</summary>
public sealed class Wenkiro_BonusSelectGame : Component
{
    /// <summary>With the scene's name.</summary>
    public readonly StringEvent _GoToFeatureScene = new();

    /// <summary>The chosen game, from 0 on.</summary>
    public int BonusID { get; set; }

    static List<Effect> Doors => BonusGameSelectController.Instance.bonusSelectEffects;

    public void ButtonClick(int index)
    {
        foreach (var (place, door) in Doors.Index())
        {
            door.Owner.Find<Button>()!.Usable = false;
            door.Owner.Get<StateMachine>()!.Trigger(place == index ? "Select" : "NotSelected");
        }
    }

    /// <summary>For developers: whatever the spin has brought, the second game follows on it.</summary>
    public void TestFeatureBounsID()
    {
        if (GameProxy.Instance.SlotModule_Response is { } response)
            response.FeatureGameResult = [new() { FeatureID = 2 }];
    }

    public void RandButtomClick() => RandomPress.Among(Doors);

    /// <summary>What follows on the spin is no longer any bonus game but the chosen one.</summary>
    public void GoToScene()
    {
        if (ChosenBonus.FindScene(BonusID) is { } scene)
            _GoToFeatureScene.Raise(scene);
    }
}
