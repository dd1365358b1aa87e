/*
 * Checks how Krudo_GameData reads the script entries of a spin, and how RankCheckAudioPlayer picks
 * a sound for a win. Both are driven directly, without a stage.
 */
using Zelk.Engine;

namespace SlotModule.Tests;

public sealed class KrudoTests
{
    [Fact]
    public void The_works_know_what_each_script_tells_of_them()
    {
        var works = new Krudo_GameData();
        works.SetSpinSpData(
            JsonText.ReadMap(
                """{"reel":{"script":[{"sp":{"cur_state":2,"next_state":3,"attack_flag":1,"attack_win":250.5,"win_flag":4}},{},{"sp":{}}]}}"""
            )!
        );
        // Three script entries give two records: the one without sp is skipped, while an empty sp
        // yields a record of defaults.
        Assert.Equal(
            [
                new()
                {
                    cur_state = 2,
                    next_state = 3,
                    attack_flag = 1,
                    attack_win = 250.5,
                    win_flag = 4,
                },
                new(),
            ],
            works.SpData
        );
        // A new spin replaces the old records; an empty map leaves none behind.
        works.SetSpinSpData([]);
        Assert.Empty(works.SpData);
    }

    [Fact]
    public void A_win_sounds_like_the_first_that_fits_and_others_like_the_last_one()
    {
        AudioClip[] clips = [.. Enumerable.Range(0, 3).Select(static number => new AudioClip($"{number}", 0.1f, static _ => { }))];
        var (heard, sounds) = (
            "",
            new RankCheckAudioPlayer
            {
                _audioClip = clips[0],
                _rankAudios = [new(SlotModule_SymbolRank.Seven, clips[1]), new(SlotModule_SymbolRank.King, clips[2])],
            }
        );
        sounds._OnAudio.Add(clip => heard += clip.Name);
        sounds.Play(new() { FeatureGameResult = [new() { LineSymbolRanks = [], Position = [] }] });
        sounds.Play(new() { LinePayResults = [new() { Rank = SlotModule_SymbolRank.King }] });
        sounds.Play(new());
        sounds.Play(
            new()
            {
                LinePayResults = [new() { Rank = SlotModule_SymbolRank.King }],
                FeatureGameResult = [new() { LineSymbolRanks = [SlotModule_SymbolRank.Seven], Position = [] }],
            }
        );
        // No rank fits in the first call, so clip 0 sounds. King then gives 2, which the empty
        // response repeats. Last, Seven beats King because it comes first in _rankAudios, though
        // both have won.
        Assert.Equal("0221", heard);
    }
}
