using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// A title, as the game knows it: how it looks and sounds, and what only its scenes have. To declare such a class is all that
/// puts a title into the game; its sheet has put it into the lobby.
/// </summary>
public abstract class SlotTitle
{
    readonly Lazy<SlotTheme> _theme;

    protected SlotTitle() => _theme = new(MakeTheme);

    public abstract SlotSheet Sheet { get; }

    /// <summary>Made when the title is first entered.</summary>
    public SlotTheme Theme => _theme.Value;

    protected abstract SlotTheme MakeTheme();

    /// <summary>The machine itself, where a title needs one of another kind.</summary>
    public virtual SlotsMachine MakeMachine(ServerSlotsMachineBackend backend) => new() { Sheet = Sheet, Backend = backend };

    /// <summary>How much room the title needs above its reels, for jackpots, targets and the like. The machine is so much smaller.</summary>
    public virtual float Crown => 0;

    /// <summary>What leads from a spin to the games that it has won, and what plays its free games one after the other, where a title has its own.</summary>
    public virtual FeatureGamePlayer MakeFeatures(SceneObject effects) => new() { _EffectRoot = effects };

    public virtual FreeGameController MakeFreeGames() => new();

    /// <summary>What turns the reels.</summary>
    public virtual SpinPlayer MakeSpin() => new();

    /// <summary>What pays the spins.</summary>
    public virtual CommonScorePlayer MakeScore() => new ScorePlayer { _BigWinEvent = BigWinEvent.Levels };

    /// <summary>Asks for the machine's spins.</summary>
    public virtual ServerSlotsMachineBackend MakeBackend(RpcRequester requester) => new() { RpcRequester = requester };

    /// <summary>Asks for the rounds of its bonus games, and tells what the player has chosen before them.</summary>
    public virtual ServerSlotsMachineBackend MakeBonusBackend(RpcRequester requester) => new() { RpcRequester = requester };

    /// <summary>The small machine that stands in a bonus scene, where one does.</summary>
    public virtual SlotsMachine? MakeBonusMachine(ServerSlotsMachineBackend backend, int number) => null;

    /// <summary>What the machine is played with. A title with a cabinet of its own builds that, and takes from the bar what it needs.</summary>
    public virtual void BuildHud(SlotParts parts) => SlotHud.Build(parts);

    /// <summary>Adds what only this title has to the machine, and to its free games. Everything that all titles share stands by then.</summary>
    public virtual void Build(SlotParts parts) { }

    /// <summary>Builds one of its bonus games, where it has scenes of their own.</summary>
    public virtual void BuildBonus(BonusParts parts, int number) =>
        throw new NotSupportedException($"{Sheet.Name} has no bonus scene {number}");

    /// <summary>Builds the scene in which the player chooses how his free games are played, or which bonus game, where the sheet has such a choice.</summary>
    public virtual void BuildChoice(ChoiceParts parts, SlotType games) =>
        throw new NotSupportedException($"{Sheet.Name} has no choice of a {games}");

    /// <summary>
    /// Paints the title for the lobby, small and large: its own place, and before it the symbol that pays the most. The name is
    /// written on the lower third.
    /// </summary>
    public virtual void PaintPicture(SKCanvas canvas, float width, float height)
    {
        canvas.Cover(Theme.Backdrop(false), width, height, 0.04f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-80, -80, 160, 160), 80, Theme.Palette.Rays.WithAlpha(150), 26);
        var best = Sheet.Symbols.First(static symbol => symbol.Kind == SymbolKind.Plain).Letter;
        canvas.Cover(Theme.Symbol(best), new SKRect(-100, -92, 100, 92));
    }

    /// <summary>Adds its scenes to the game.</summary>
    public virtual void AddTo(World world)
    {
        GamePictures.Give(Sheet.Id, PaintPicture);
        var game = GameTables.Games.Find(Sheet.Id)!;
        AddScene(game.BundleName, SlotType.MainGame);
        AddScene(game.FreeGameBundleName, SlotType.FreeGame);
        foreach (var bonus in game.BonusGameBundleInfo.Take(Sheet.BonusScenes))
            AddSide(bonus.GameBundleName, scene => BonusScene.Build(
                    scene,
                    Sheet,
                    Theme,
                    parts =>
                    {
                        parts.Scene.Find<RandEngineProxy>(hiddenToo: true)!._gameNo = bonus.Game_No;
                        BuildBonus(parts, bonus.Game_No);
                    },
                    MakeBonusBackend,
                    backend => MakeBonusMachine(backend, bonus.Game_No)
                ));
        if (Sheet.HasFreeGameChoice)
            AddSide(game.SelectFreeGameBundleName, scene =>
                ChoiceScene.Build(scene, Sheet, Theme, parts => BuildChoice(parts, SlotType.FreeGame), MakeBonusBackend)
            );
        if (Sheet.HasBonusChoice)
            AddSide(game.SelectBonusGameBundleName, scene =>
                ChoiceScene.Build(scene, Sheet, Theme, parts => BuildChoice(parts, SlotType.BonusGame), MakeBonusBackend)
            );

        void AddSide(string name, Recipe build) => world.Scenes.Add(name, build, _ =>
            {
                Sprite.Prepare([Theme.Backdrop(true)]);
                Theme.Sounds.Prepare(isFreeGame: true);
            });

        void AddScene(string name, SlotType type) =>
            world.Scenes.Add(
                name,
                scene => SlotScene.Build(scene, this, type),
                preparation => Theme.Prepare(Sheet, type == SlotType.FreeGame, preparation)
            );
    }
}
