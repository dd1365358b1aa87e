/*
 * Builds five timelines as lists of timed cues: four for the kinds of rounds, and one that puts
 * the throws of a long round on record. Show lays out a round from the number of throws and the
 * pace factor, taking the opening times from PersimolPace and placing the other cues before or
 * after them. Its cues are split into a common group and one each for a won and a lost round.
 * Record uses the same opening times, so its entries match the throws. Build only registers the
 * cues; their actions read the round when they fire.
 */
using BetGameModule;
using Zelk.Sheets;
using TimelineData = PersimolTimeline.TimelineData;

/// <summary>Writes the timelines of all kinds of rounds.</summary>
static class PersimolCues
{
    /// <summary>The dice are thrown so long before they have to lie.</summary>
    const double Throw = 2.4;

    const double Glance = 1.3;

    public static TimelineData[] Build(
        SceneObject rules,
        PersimolTimeline timeline,
        PersimolManager manager,
        PersimolDiceRandom dice,
        PersimolRecord record,
        DiceStall stall,
        SceneObject effects
    )
    {
        // One relay serves the cues of all the rounds, so it is made before the timelines.
        var relay = rules.Add(new UniversalSupport { PersimolManager = manager });
        timeline.OnReconnect.To(stall, static s => s.TakeAway());
        timeline.OnReconnect.To(manager.ScreenControl, static s => s.ScreenIdle(0));
        return
        [
            Show("Normal", 1, 1, timeline.NormalShowFinish),
            Show("WQ", 2, 1, timeline.WQShowFinish),
            Show("FaFaFa", 1, PersimolData.Throws, timeline.FaFaFaShowFinish),
            Show("WQFaFaFa", 2, PersimolData.Throws, timeline.WQFaFaFaShowFinish),
            Record(),
        ];

        TimelineData Show(string name, int times, int throws, Action<string> finish)
        {
            var (track, all) = (rules.Child(name).Add(new CueTrack()), new CueGroup(name));
            var (show, win, lose) = (new CueGroup("Dice", all), new CueGroup("Win", all), new CueGroup("Lose", all));
            // Everything before the first throw is counted back from its opening time.
            var (first, isChain) = (PersimolPace.OpenAt(times, throws, 1), throws > 1);
            if (times > 1)
            {
                track.At(0.2, () => Announce("DiceSpecial"), show);
                track.At(0.2, () => manager.ManControl.Shine(timeline.WQResult.Multi), show);
            }

            // A round that is both special and long has been announced as special above, so only
            // one announcement is played.
            if (isChain && times == 1)
                track.At(0.2, () => Announce("DiceChain"), show);
            if (isChain)
                track.At(0.3, manager.ManControl.Disposable, show);
            // Lies 3.1 seconds before the first opening, which leaves 0.7 seconds before the dice
            // are thrown.
            track.At(first - Throw - 0.7, manager.ManControl.Disclose, show);
            track.At(first - Throw - 0.7, stall.Uncover, show);
            for (var i = 1; i <= throws; i++)
            {
                // The actions run long after the loop and would all see the last value of i, so
                // each pass keeps its own number.
                var (number, open) = (i, PersimolPace.OpenAt(times, throws, i));
                // The first throw follows the uncovering instead and needs no shake; later ones
                // are shaken 2.9 seconds before they open.
                if (i > 1)
                    track.At(open - Throw - 0.5, manager.ManControl.FaFaFaShake, show);
                // Ends the twinkling of the throw before, and puts its labels back to their plain
                // look.
                track.At(open - Throw, manager.PersimolAward.UIAwardStop, show);
                // The dice wait as long as their film is shorter than Throw, so that they come to
                // rest just at the opening.
                track.At(open - Throw, () => dice.Throw(number, Throw), show);
                // Lays the drawn faces even if the flight was not seen, in which case the dice lie
                // at random in their areas.
                track.At(open, () => dice.ResultSet(number), show);
                track.At(open, () => record.SignalSet(number - 1), show);
                // UIAwardPlay wants states by label, with 2 for won, so PersimolAward must have
                // settled the round before this fires. A long round takes the row of this throw, a
                // single one the state of the whole board.
                track.At(
                    open,
                    () =>
                        manager.PersimolAward.UIAwardPlay(
                            timeline.WQResult.ResultCount > 1
                                ?
                                [
                                    .. Enumerable
                                        .Range(0, PersimolData.Places)
                                        .Select(label => timeline.WQResult.FaFaFaHitFlag[number - 1, label]),
                                ]
                                : manager.PersimolAward.UIAwardState
                        ),
                    show
                );
                track.At(open, () => relay.CaseSet(3), show);
                // A long round is checked after each throw. A single one can finish early, but
                // only in the group for a lost round.
                if (isChain)
                    track.At(PersimolPace.SeenAt(times, throws, i), timeline.FaFaFaFinishCheck, show);
                // Where nobody has won there is less to look at.
                else
                    track.At(open + Glance, () => finish("Result"), lose);
            }

            var result = PersimolPace.SeenAt(times, throws, throws) + 0.1;
            track.At(result, () => manager.ManControl.ResultShow(0), win);
            track.At(result, () => manager.ManControl.ResultShow(1), lose);
            // What has twinkled throw by throw stands there now: won, or not.
            track.At(result, manager.PersimolAward.UIAwardStop, show);
            // Must follow the stop, which sets winning labels to the plain look and would
            // otherwise wipe out what is shown here.
            track.At(result, manager.PersimolAward.UIAwardShow, show);
            track.At(result, () => timeline.ResultTableSet(false), show);
            track.At(result + PersimolPace.ResultTime, timeline.ResultTableFinishCheck, show);
            track.At(result + 2 * PersimolPace.ResultTime, timeline.Stop, show);
            // The marks give the opening times by name: nine throws yield Open1 to Open9 and then
            // FaFaFaResult.
            return new(
                name,
                track,
                [all],
                [
                    .. Enumerable
                        .Range(1, throws)
                        .Select(number => new PersimolTimeline.SignalStruct($"Open{number}", PersimolPace.OpenAt(times, throws, number))),
                    new(isChain ? "FaFaFaResult" : "Result", result),
                ]
            );
        }

        // The throws of a long round stay beside the dice until it ends.
        TimelineData Record()
        {
            var track = rules.Child("Record").Add(new CueTrack());
            return new("Record", track, [Throws("FaFaFaRecord", 1), Throws("WQFaFaFaRecord", 2)], []);

            CueGroup Throws(string name, int times)
            {
                // Each throw gets a numbered group inside this one, such as FaFaFaRecord1, so that
                // throws can be told apart.
                var group = new CueGroup(name);
                for (var i = 0; i < PersimolData.Throws; i++)
                {
                    // Kept for each pass because the action runs later; it counts from 0, while
                    // OpenAt counts from 1.
                    var index = i;
                    track.At(
                        PersimolPace.OpenAt(times, PersimolData.Throws, i + 1),
                        () =>
                        {
                            record.List.FaFaFaRecordDice[index].Owner.Active = true;
                            record.FaFaFaRecordSet(index, record.WQResult.FacesOf(index));
                        },
                        new CueGroup($"{name}{i + 1}", group)
                    );
                }

                return group;
            }
        }

        void Announce(string effect)
        {
            EffectPool.Instance.GetEffect(effect, effects, effects).Play();
            // Without an audio manager under the parent, hidden ones included, the effect plays
            // silently.
            rules.Parent!.Find<BetAudioManager>(hiddenToo: true)?.PlayCustomizedAudio("special");
        }
    }
}
