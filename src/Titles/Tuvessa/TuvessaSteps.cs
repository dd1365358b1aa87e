namespace SlotModule
{
    /// <summary>The needle runs over a cell, and the cloth below it changes.</summary>
    public sealed class Tuvessa_SlotModule_Reel : ReSpinReel
    {
        /// <summary>Each of its first sounds in turn.</summary>
        const int InTurn = 4;

        int _Audio;

        public Tuvessa_SlotModule_Reel()
        {
            ReelState = new Tuvessa_ReelState();
            _OnLoopStart.To(this, static r => r.PlayKeepAudios());
        }

        public override void PlayAudio() => Sound(0);

        public override void PlayAudios() => Sound(1);

        public void PlayShow2Audios() => Sound(2);

        public void PlayKeepAudio() => Sound(_Audio++ % InTurn);
    }

    /// <summary>The machine says itself when it is heard.</summary>
    public sealed class Tuvessa_ReelState : ReSpinReelState
    {
        public override void Enter(SmallReel reel, string state)
        {
            if (state == KeepSpin)
                reel._InternalOnLoopStart();
            else
                base.Enter(reel, state);
        }
    }

    public sealed class Tuvessa_FeatureGameFinishEffect : FeatureGameFinishEffect;

    /// <summary>The curtain falls on the evening's show.</summary>
    public sealed class TuvessaFeatureGameFinish : PanelGameFinish;
}

namespace SlotModule.Tuvessa
{
    public sealed class ReSpin : SlotModule.ReSpin
    {
        /// <summary>All silent: whoever lets the reels turn knows that they do, and they always come to an end.</summary>
        public readonly SceneEvent _OnStart = new(),
            _OnClear = new();
        public readonly SlotModule_SlotsResponseEvent _OnPass = new();
    }

    public sealed class TuvessaAndZarupelChangeResponse : SlotModule.TuvessaAndZarupelChangeResponse;
}

namespace Tuvessa
{
    /// <summary>A golden thread runs across the window when the cloth is worth it.</summary>
    public sealed class DragonPlayer : global::DragonPlayer;

    /// <summary>The sounds of the workroom by number.</summary>
    public sealed class PlayEffectAudio : Component
    {
        public required AudioSource _audio { get; init; }

        public required AudioClip[] _audionClip { get; init; }

        /// <param name="index">Counted from 1.</param>
        public void PlayAudio(int index)
        {
            if (index > 0 && index <= _audionClip.Length)
                _audio.PlayOnce(_audionClip[index - 1]);
        }
    }
}
