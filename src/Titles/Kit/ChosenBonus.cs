namespace SlotModule;

/// <summary>Turns what a spin has brought into the bonus game that the player has chosen.</summary>
static class ChosenBonus
{
    /// <summary>Each feature that is still to come becomes the chosen one, up to the first that has a scene: the name of that, or nothing.</summary>
    public static string? FindScene(int choice)
    {
        var response = GameProxy.Instance.SlotModule_Response;
        var features = response?.FeatureGameResult ?? [];
        for (var place = response?.FeatureGameResultIndex ?? 0; place < features.Length; place++)
        {
            var kind = features[place].FeatureID += choice;
            // The choice itself stands before the game in the table.
            var row = PayTable.Instance.SlotModule_FeatureGameSceneTable.LastOrDefault(row => row.KindID == kind);
            if (row.FeatureGameScene is { Length: > 0 } scene)
                return scene;
        }

        return null;
    }
}
