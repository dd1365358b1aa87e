/*
 * Builds the scene of a five-card draw game on top of the slot machine's parts, and leaves the
 * play itself to DrawPokerHand. Build adds the effects first, then the backend, machine and
 * platform on one "Game" object, then the slate and the cards, and hands them all to the hand.
 * Join comes after that, because it subscribes to the events of parts that must already exist. The
 * machine's sheet has no symbols or strips, since the cards come from the engine and not from
 * reels.
 */
using BetGameModule;
using SkiaSharp;
using SlotModule;
using Zelk.Sheets;

/// <summary>A slot machine without reels: five cards on the table of a hut, and a slate with what they bring.</summary>
public sealed class DrawPokerGame : SoloGame
{
    public override MachineSheet Sheet => DrawPokerSheet.Sheet;

    protected override Palette Palette => DrawPokerLook.Colors;

    protected override AudioClip Music => DrawPokerSounds.Music;

    protected override float Bells => 0.944f;

    protected override (string, AudioClip)[] Sounds => DrawPokerSounds.All;

    protected override void PaintPlace(SKCanvas canvas) => DrawPokerLook.PaintPlace(canvas);

    protected override void PaintFigure(SKCanvas canvas)
    {
        // Fans three cards: the ace and the king of the first suit, and the joker on top. Places
        // 0, 1 and 2 stand at x -46, 0 and 46, turned by -16, 0 and 16 degrees, and the middle one
        // at y 4 where the others have 12.
        foreach (var (place, face) in ((int[])[1, 13, 0]).Index())
        {
            canvas.Save();
            canvas.Translate(-46 + place * 46, 12 - place % 2 * 8);
            canvas.RotateDegrees(-16 + place * 16);
            canvas.Cover(DrawPokerLook.Faces[face], SKRect.Create(-42, -60, 84, 118));
            canvas.Restore();
        }
    }

    protected override void Build(SoloParts parts)
    {
        DrawPokerEffects.Build(parts.Scene);
        var game = parts.Scene.Child("Game").Fill();
        game.Add(new GameProxy { GameId = Sheet.Id });
        var backend = game.Add(new DrawPokerBackend { RpcRequester = parts.Managers.Requester });
        var machine = game.Add(
            new SlotsMachine
            {
                Backend = backend,
                _BackendType = BackendType.Server,
                Sheet = new SlotSheet(Sheet.Id, Sheet.Name)
                {
                    Face = Sheet.Face,
                    Symbols = [],
                    Strips = [],
                    FreeStrips = [],
                    Return = 1,
                },
            }
        );
        // Must be here before Join, which looks on this same object for a PayTable and takes it to
        // be there.
        game.Add(new PayTableProducer());
        // The draw of a hand goes to the server as a free game does, and is none.
        var platform = game.Add(new ServerPlatformBackend { MarqueeRpcRequester = parts.Managers.Requester, isGameRecordMainGame = true });
        var hand = new DrawPokerHand
        {
            Parts = parts,
            Machine = machine,
            Backend = backend,
            Platform = platform,
            Bets = game.Add(new BetLevelAPI()),
            Amount = Box(parts.Bar, "slot.bet", -92, 146, Styles.Text.Sized(25)),
            Auto = game.Add(new AutoSpiner()),
            Engine = game.Add(new DragonTigerRandEngine { UseDll = LocalResults.AreOn, Engine = LocalResults.EngineOf(Sheet.Id) }),
            Button = game.Add(new ButtonSwitcher()),
            Reconnect = game.Add(new ReconnectProxy { ServerPlatformBackend = platform }),
            Slate = DrawPokerSlate.Build(parts.Scene, parts.Managers),
            Cards = BuildCards(parts.Scene),
        };
        parts.IsBusy = static () => GameProxy.IsInSloting;
        // Asked anew at each call, because what is owed changes with every deal and draw.
        parts.CanWait = () => hand.IsDrawOwed;
        hand.Join();
        DrawPokerTools.Build(game, hand.Engine);
        LocalResults.AddPage(game);
        LevelUpEffect.Build(parts.Scene, platform);
    }

    static DragonTigerCardsController BuildCards(SceneObject scene)
    {
        var table = scene.Child("Cards").At(0, -124);
        // Faces makes a new array at each reading, so it is read once and the five cards share the
        // result.
        var (faces, cards) = (DrawPokerLook.Faces, new StateMachine[DrawPokerSheet.Hand]);
        for (var i = 0; i < cards.Length; i++)
        {
            // Centres the row: cards 0 to 4 stand at -344, -172, 0, 172 and 344. The 2 is the
            // middle of five, so it has to change along with DrawPokerSheet.Hand.
            var place = table.Child($"Card {i + 1}").At((i - 2) * 172, 0, DrawPokerLook.CardWide, DrawPokerLook.CardHigh);
            place.Draw(DrawPokerLook.Place);
            // The card moves inside its place. Shade, light and seal hang on the face and turn
            // with it, while the place, the button and the "Held" label stay where they are.
            var card = place.Child("Card").Fill();
            card.Child("Back").Fill().Draw(DrawPokerLook.CardBack);
            var face = card.Child("Face").Fill();
            var picture = face.Draw(faces[0]);
            var shade = Mark(face, DrawPokerLook.CardShade);
            var light = Mark(face, DrawPokerLook.CardLight);
            var seal = face.Child("Seal").At(46, 74, 52, 52);
            seal.Draw(DrawPokerLook.Seal);
            var held = place.Child("Held").At(0, 20 - DrawPokerLook.CardHigh / 2, 124, 32);
            held.Draw(Look.Button(Tone.Gold, 32));
            held.Child("Text").Fill(6, 0, 6, 0).Write("", Styles.Text.Sized(17).Colored(Palette.Ink)).Speak("poker.hold");
            cards[i] = card.Add(new StateMachine { Controller = DrawPokerEffects.Card });
            // Counts up from the character '1', so the cards answer to the keys 1 to 5 from left
            // to right.
            var button = place.Add(new Button { Key = (Key)('1' + i), Sound = TableSounds.Turn });
            var control = card.Add(
                new DragonTigerCardControl
                {
                    HeleButton = button,
                    CardResult = picture,
                    JPEffect = seal,
                    HelddTip = held,
                    HeldBlack = shade,
                    WinEffect = light,
                    CardsSprite = faces,
                }
            );
            button.OnClick.To(control, static c => c.StateChange());
            // Brings the card to the same start as the first opening of a hand does, so that the
            // table is right before anything has been dealt.
            control.Initialize(1);
            control.InitializeJP(false);
        }

        return table.Add(
            new DragonTigerCardsController
            {
                Cards = cards,
                OpenRate = 0.13,
                OpenFastRate = 0.05,
                ChangeRate = 0.26,
            }
        );
    }

    /// <summary>
    /// Both marks of a face get the same child name, so they are told apart by the returned object
    /// and not by a lookup.
    /// </summary>
    static SceneObject Mark(SceneObject face, Sprite sprite)
    {
        var mark = face.Child("Mark").Fill();
        mark.Draw(sprite);
        return mark;
    }
}
