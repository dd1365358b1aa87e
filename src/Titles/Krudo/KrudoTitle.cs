/*
 * Puts the robot works together: it paints the title's picture and, in Build, adds the objects
 * that run the shift and wires them to the machine. A reply fills the game data, the pay table
 * step hands the response to the controller, and KrudoPoint steps in the result chain ask the
 * controller whether something is due and let the stage show it. The controller's events then
 * drive the stage and the sounds. Build runs for the base game and the free games alike, but only
 * the base game gets the welder, the steps that change the state, and the shift kept for each bet.
 */
using SkiaSharp;
using Zelk.Sheets;

namespace SlotModule;

/// <summary>
/// What only the robot works have: a shift that goes on from spin to spin, with a belt, a laser, and a robot who
/// attacks.
/// </summary>
public sealed class KrudoTitle : SlotTitle
{
    public override SlotSheet Sheet => KrudoSheet.Sheet;

    protected override SlotTheme MakeTheme() => new KrudoTheme();

    public override void PaintPicture(SKCanvas canvas, float width, float height)
    {
        // The backdrop is laid over the full width and height, so it comes before ToFigure;
        // everything after it is placed in small numbers around the middle.
        canvas.Cover(Theme.Backdrop(false), width, height, 0.9f);
        canvas.ToFigure(width, height);
        canvas.Glow(SKRect.Create(-90, -86, 180, 190), 70, Palette.Of(0xFF3450).WithAlpha(150), 30);
        KrudoSymbols.Gear(canvas, -62, 48, 42, 9, Palette.Of(0xFFD0A0), Palette.Of(0xD87A3A), Palette.Of(0x7A3414));
        KrudoSymbols.Gear(canvas, 66, 40, 34, 8, Palette.Of(0xF0F4F0), Palette.Of(0x8A928A), Palette.Of(0x4A524C));
        canvas.Thing(0, 4, 1.24f, 0, KrudoSymbols.Grease, static c => KrudoSymbols.Head(c, isAwake: true));
    }

    public override void Build(SlotParts parts)
    {
        // The scene must already hold an object of this name, as the welder hangs on it and the
        // stage keeps it.
        var backdrop = parts.Scene.FindObject("Backdrop")!;
        if (!parts.IsFreeGame)
            backdrop.Child("Welder").At(556, -120).Add(new Burst(KrudoHall.Welding)).Stream(40);
        KrudoStage.AddEffects(parts.EffectPool);
        var (item, own, above) = (parts.Scene.Child("Works"), parts.Theme.Sounds.Own, parts.Window.Show.EffectRoot);
        var source = item.Add(new AudioSource { Group = HouseSounds.SoundGroup });
        var stage = item.Add(
            new KrudoStage
            {
                Backdrop = backdrop,
                Wins = parts.Window.Show,
                IsFreeGame = parts.IsFreeGame,
            }
        );
        var data = item.Add(new Krudo_GameData());
        var works = item.Add(new Krudo_SpController());

        // The works' part is looked for under spinData, and in the reply itself where that key is
        // missing. Either way the list in the game data is cleared and filled anew.
        parts.Machine.Backend._APIResultBackend.To(data, static (d, reply) => d.SetSpinSpData(reply.Map("spinData") ?? reply));
        parts.Reconnect.OnReady.To(data, static d => d.SetSpinResponseSpData());
        parts.Chain.Get<PayTableProducer>()._OnPass.To(works, static (w, response) => w.SetData(response));
        parts.WhileTurning(item.Add(new KrudoPoint { Asks = works.OnSpinningShow, Shows = stage.Shoot }));
        // The belt has to come in before these wins are shown; its multiplier is read from the
        // first script of the response.
        parts.Chain.Before<KindOfKindPayResultPlayer>(
            item.Add(new KrudoPoint { Asks = works.AfterSpinShow, Shows = response => stage.BeltIn(response.SCRIPT_DATA_ST[0].multi) })
        );
        // Each goes in right behind the scatters, so the last of them stands here first. In free games the works stand still.
        if (!parts.IsFreeGame)
        {
            parts.Chain.After<ScatterPayResultsPlayer>(
                item.Add(
                    new KrudoPoint
                    {
                        Asks = works.CheckSpecialEffect,
                        Shows = Enter,
                        IsLast = true,
                    }
                )
            );
            parts.Chain.After<ScatterPayResultsPlayer>(
                item.Add(
                    new KrudoPoint
                    {
                        Asks = works.CheckNextState,
                        Shows = static _ => Turn(),
                        IsLast = true,
                    }
                )
            );
        }

        // With an attack win above zero the && stops early, so the controller is not even asked
        // and the belt is not sent out by this step.
        parts.Chain.After<ScatterPayResultsPlayer>(
            item.Add(
                new KrudoPoint
                {
                    Asks = () => works.AttackWin <= 0 && works.BeforeCheckNextStateShow(),
                    Shows = _ => stage.BeltOut(),
                    IsLast = true,
                }
            )
        );
        // Added last, so it comes directly behind the scatters. The order is then attack, belt
        // out, and in the base game Turn and Enter after them. Moving one of these calls changes
        // what the player sees first.
        parts.Chain.After<ScatterPayResultsPlayer>(item.Add(new KrudoAttack { Works = works, Stage = stage }));

        works._OnCurState.To(works, static (w, _) => w.TosLasBreak());
        works._OnNextState.To(stage, static (s, state) => s.Show(state));
        works._OnAttackWinMulti.To(stage, static (s, bets) => s.Strength = bets);
        works._OnLaserShoot.To(source, s => s.PlayOnce(own["laser"]));
        works._OnTosBeltIn.To(source, (s, _) => s.PlayOnce(own["belt"]));
        works._OnTosBeltOut.To(source, (s, _) =>
        {
            // The event can come with no belt on the stage, and then nothing should be heard.
            // HasBelt is read when the event fires, not when it is wired.
            if (stage.HasBelt)
                s.PlayOnce(own["belt"]);
        });
        works._OnAttackFlag.To(source, (s, _) => s.PlayOnce(own["attack"]));
        foreach (var ended in (SceneEvent[])[works._OnTosBreak, works._OnLasBreak, works._OnOpenDoor])
            ended.To(source, s => s.PlayOnce(own["clank"]));
        var back = item.Add(new Krudo_Reconnect());
        back._OnNextState.To(stage, static (s, state) => s.Show(state));
        if (!parts.IsFreeGame)
        {
            parts.Reconnect.LastRollEvent.To(back, static (b, lastRoll) => b.InitState(lastRoll));
            // Each bet has a shift of its own.
            var shifts = item.Add(new KeptPerBet());
            shifts.Join(parts);
            // A bet whose shift holds no state yet is shown as idle, so changing the bet does not
            // leave the state of the former one standing.
            shifts.OnBet.To(stage, static (s, shift) => s.Show(shift.Int("state", KrudoSheet.Idle)));
        }

        parts.End.Before<FeatureGamePlayer>(item.Add(new Krudo_ReSpinPlayer { _EffectRoot = above, Wins = parts.Window.Show }));
        parts.Features._playTimes = 0;
        var audio = item.Add(
            new RankCheckAudioPlayer
            {
                _audioClip = own["clank"],
                _rankAudios =
                [
                    new(parts.RankOf('G'), own["clank"]),
                    new(parts.RankOf('O'), own["oil"]),
                    new(parts.RankOf('C'), own["wake"]),
                    new(parts.RankOf('B'), own["zap"]),
                ],
            }
        );
        parts.Chain.Get<LinePayResultsPlayer>()._OnStart.To(audio, static (a, response) => a.Play(response));
        audio._OnAudio.To(source, static (s, clip) => s.PlayOnce(clip));

        // A local function, as it needs the source and the controller made above. When the next
        // state is idle it ends before the sound, the wait and the door; otherwise the door flag
        // is set only after the 0.7 seconds have passed.
        IEnumerator<Wait> Enter(SlotModule_SlotsResponse response)
        {
            // After an attack he has only left.
            if (response.SCRIPT_DATA_ST[0].sp.Int("next_state") == KrudoSheet.Idle)
                yield break;
            source.PlayOnce(own["wake"]);
            yield return Wait.Seconds(0.7f);
            works.InRobotDoor = true;
        }
    }

    /// <summary>A moment to see which lamp lights up.</summary>
    static IEnumerator<Wait> Turn()
    {
        // Skipping shortens the wait from 0.4 to 0.1 seconds but does not drop it.
        yield return Wait.Seconds(SlotsMachine.Instance.Skip ? 0.1f : 0.4f);
    }
}
