using SlotModule;

/// <summary>
/// Tells an older title's server what the player picks in a bonus game, or before it, and reads what that was.
/// </summary>
public sealed class BonusSlotMachineBackend : SlotsMachineBackend
{
    public override void Choose(int choice, Action done) => RequestSelect(choice, static reply => reply, _ => done());

    public override void GetSpinAPI(
        SlotModule_BonusResponse bonus,
        Action<SlotModule_BonusResponse> done,
        Func<double, Dictionary<string, object?>?>? callDll = null
    ) =>
        RequestSelect(
            selectItem,
            reply =>
            {
                var picks = BonusGameNewProxy.Instance.GetBonusGameData<ClickSelectBonusGameData>();
                BonusGameNewProxy.Instance.ShowLast();
                var (pick, hasNext) = (picks.data[^1], reply.Map("bg").Int("next", 0) == 1);
                bonus.BonusChooseData = new()
                {
                    Id = selectItem,
                    Result = pick.result,
                    Win = pick.win + pick.jpwin + pick.endWin,
                    TotalWin = picks.bgWin,
                    Next = hasNext ? 1 : 0,
                    Exit = hasNext ? 0 : 1,
                    RemainId = [],
                    RemainWin = [],
                    ItemCollect = [],
                    sp = [],
                };
                return bonus;
            },
            done
        );

    void RequestSelect<T>(int select, Func<Dictionary<string, object?>, T> read, Action<T> done)
        where T : class =>
        Ask(
            "game.spin",
            new(Body(PlayerProxy.Instance.BetLevel)) { ["select"] = select },
            reply =>
            {
                KeepBonusGame(reply);
                if (Achievements(reply) is { Count: > 0 } reached)
                    NotificationProxy.Instance.Enqueue([.. reached]);
                return read(reply);
            },
            done,
            _APIError
        );
}
