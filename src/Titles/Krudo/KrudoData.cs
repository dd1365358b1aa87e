using SlotModule;
using Zelk.Sheets;

/// <summary>Says at each point of a spin whether the works have something to show there, and what.</summary>
public sealed class Krudo_SpController : Component
{
    public readonly SceneEvent _OnLaserShoot = new(),
        _OnOpenDoor = new(),
        _OnTosBreak = new(),
        _OnLasBreak = new();

    /// <summary>With the multiplier.</summary>
    public readonly IntEvent _OnTosBeltIn = new(),
        _OnTosBeltOut = new();

    /// <summary>With an attack's strength, and with the bets that it pays.</summary>
    public readonly IntEvent _OnAttackFlag = new(),
        _OnAttackWinMulti = new();

    public readonly DoubleEvent _OnAttackWin = new();

    /// <summary>What the works were at, and what they will be at.</summary>
    public readonly IntEvent _OnCurState = new(),
        _OnNextState = new();

    /// <summary>At one of these points there is nothing to show.</summary>
    public readonly SceneEvent _OnSpinningPass = new(),
        _OnAfterSpinPass = new(),
        _OnBeforeCheckNextStatePass = new(),
        _OnBreakPass = new(),
        _OnCheckNextStatePass = new();

    /// <summary>The same of the robot's door; or he has come through it.</summary>
    public readonly SceneEvent _OnSpecialEffectPass = new();

    KrudoSpData _data = new();
    int _multi,
        _dllIndex;
    bool _getPrize,
        _tosPass;

    public double AttackWin => _data.attack_win;

    /// <summary>Whoever lets the robot in says by this that he is there.</summary>
    public bool InRobotDoor { get; set; }

    static bool IsAttack(int state) => state is >= KrudoSheet.Attack and <= KrudoSheet.LastAttack;

    public void SetData(SlotModule_SlotsResponse slotsResponse)
    {
        var (first, current) = (slotsResponse.SCRIPT_DATA_ST[0], slotsResponse.GetCurSCRIPT_DATA_ST().sp);
        (_dllIndex, _getPrize, _multi) = (slotsResponse.DllIndex, slotsResponse.LinePayResults.Length > 0, first.multi);
        _data = new()
        {
            attack_flag = first.sp.Int("attack_flag"),
            attack_win = first.sp.Number("attack_win"),
            cur_state = first.sp.Int("cur_state"),
            next_state = first.sp.Int("next_state"),
        };
        var machine = SlotsMachine.Instance;
        machine.OnFinalTopSymbol = current.List<int>("symbol_top");
        int[] strips = current.List<int>("index"),
            modes = current.List<int>("mode"),
            places = current.List<int>("start_pos");
        foreach (var (reel, (strip, mode, place)) in machine.SlotModule_Reels.Zip(strips.Zip(modes, places)))
            (reel.ReelIndex, reel.ReelMode, reel.ReelStartPos, reel.ReelMaxRange) = (strip, mode, place, 0);
        // The reels have been told their result already.
        foreach (var (reel, top) in machine.SlotModule_Reels.Zip(ReelTool.TransFormToSymbolRankAttachmentRank(machine.OnFinalTopSymbol)))
            reel.TopSymbol = top;
    }

    /// <summary>The reels turn once more, and the laser takes aim.</summary>
    public bool OnSpinningShow() => Tells(_data.cur_state == KrudoSheet.Laser && _dllIndex > 0, _OnLaserShoot.Raise, _OnSpinningPass);

    /// <summary>The belt comes when there is a win to multiply.</summary>
    public bool AfterSpinShow()
    {
        var comes = _data.cur_state == KrudoSheet.Belt && _multi > 1 && _getPrize && !_tosPass;
        _tosPass |= comes;
        return Tells(comes, () => _OnTosBeltIn.Raise(_multi), _OnAfterSpinPass);
    }

    /// <summary>The wins are counted: the belt leaves, if it has come at all, or the robot attacks.</summary>
    public bool BeforeCheckNextStateShow()
    {
        if (IsAttack(_data.cur_state))
        {
            _OnAttackFlag.Raise(_data.attack_flag);
            _OnAttackWinMulti.Raise((int)(_data.attack_win / Math.Max(1, GameProxy.Instance.ShownResponse?.Bet ?? 1)));
            return true;
        }

        var leaves = _data.cur_state == KrudoSheet.Belt && _multi > 1;
        if (leaves)
            _tosPass = false;
        return Tells(leaves, () => _OnTosBeltOut.Raise(_multi), _OnBeforeCheckNextStatePass);
    }

    /// <summary>The attack's win belongs to the spin from now on.</summary>
    public void ShowAttackWin()
    {
        GameProxy.Instance.ShownResponse?.CurrentScore += _data.attack_win;
        _OnAttackWin.Raise(_data.attack_win);
    }

    /// <summary>The works turn to something else.</summary>
    public bool CheckNextState()
    {
        return Tells(_data.cur_state != _data.next_state, Turn, _OnCheckNextStatePass);

        void Turn()
        {
            _OnCurState.Raise(_data.cur_state);
            _OnNextState.Raise(_data.next_state);
        }
    }

    /// <summary>What the works were at is over.</summary>
    public void TosLasBreak()
    {
        var ended = _data.cur_state switch
        {
            KrudoSheet.Laser => _OnLasBreak,
            KrudoSheet.Belt => _OnTosBreak,
            _ => _OnBreakPass,
        };
        ended.Raise();
    }

    /// <summary>The robot comes through its door before an attack, or leaves by it after one.</summary>
    public bool CheckSpecialEffect()
    {
        if (_data.cur_state != KrudoSheet.Robot || !IsAttack(_data.next_state))
            return Tells(_data.next_state == KrudoSheet.Idle && IsAttack(_data.cur_state), _OnOpenDoor.Raise, _OnSpecialEffectPass);
        Run(
            Wait.Until(() => InRobotDoor)
                .Then(() =>
                {
                    InRobotDoor = false;
                    _OnSpecialEffectPass.Raise();
                })
        );
        return true;
    }

    static bool Tells(bool hasSomething, Action tell, SceneEvent pass)
    {
        if (hasSomething)
            tell();
        else
            pass.Raise();
        return hasSomething;
    }
}

/// <summary>Tells what the works are at to whoever comes back.</summary>
public sealed class Krudo_Reconnect : Component
{
    public readonly IntEvent _OnNextState = new();

    public void InitState(Dictionary<string, object?> lastRoll)
    {
        if (Sp.Of(lastRoll) is var sp && sp.Has("next_state"))
            _OnNextState.Raise(sp.Int("next_state"));
    }
}
