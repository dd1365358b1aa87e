using Zelk.Sheets;

namespace SlotModule;

/// <summary>What a scene begins with in which the player chooses his games.</summary>
public sealed record ChoiceParts
{
    public required SceneObject Scene { get; init; }

    public required Managers Managers { get; init; }

    public required ReconnectProxy Reconnect { get; init; }

    public required SlotTheme Theme { get; init; }

    public required SlotSheet Sheet { get; init; }

    /// <summary>The player is to choose. The title knows what there is.</summary>
    public readonly SceneEvent OnChoices = new();

    /// <summary>Takes one of them by its place, and leads to its games. Only the first word counts.</summary>
    public required Action<int> Choose { get; init; }
}

/// <summary>Builds the scene between a spin and the games that it has won, where the player chooses how these are played.</summary>
public static class ChoiceScene
{
    /// <param name="own">Builds what is seen. The player can't leave before he has chosen, so it must also choose by itself.</param>
    public static void Build(
        SceneObject scene,
        SlotSheet sheet,
        SlotTheme theme,
        Action<ChoiceParts> own,
        Func<RpcRequester, ServerSlotsMachineBackend>? makeBackend = null
    )
    {
        var side = SideScene.Build(scene, sheet, theme, makeBackend);
        var (managers, reconnect, entry) = (side.Managers, side.Reconnect, side.Entry);
        var parts = new ChoiceParts
        {
            Scene = scene,
            Managers = managers,
            Reconnect = reconnect,
            Theme = theme,
            Sheet = sheet,
            Choose = choice => side.Backend.Choose(choice, entry.GameEntry),
        };
        SlotAudio.BuildSide(scene, managers, theme.Sounds);
        own(parts);
        reconnect.GoToScene.To(SceneLoaderProxy.Build(side.Game, managers));
        entry.OnGameEntry.To(lastRoll =>
        {
            if (lastRoll?.GetValueOrDefault("choose") is null)
            {
                reconnect.GoToChosenGames(lastRoll ?? []);
                return;
            }

            parts.OnChoices.Raise();
            reconnect.GoOnBesideTheMachine(lastRoll);
        });
    }
}
