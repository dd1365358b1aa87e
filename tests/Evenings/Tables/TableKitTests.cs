/*
 * Checks that a CueTrack calls its cues by time through a jump, a mute and a stop, and that a
 * plane made by a Camera maps points to where See puts them. The first test runs one track on a
 * Stage in three stretches, each going on where the last ended; the second is plain reckoning with
 * a tolerance of one unit.
 */
using System.Numerics;
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>What the moving pictures of tables stand on.</summary>
public sealed class TableKitTests
{
    [Fact]
    public void A_jump_calls_nothing_that_lies_between()
    {
        using var stage = new Stage();
        var (heard, loud, below) = ("", new CueGroup("Loud"), default(CueGroup));
        below = new CueGroup("Below", loud);
        CueTrack track = null!;
        stage.Show(scene => track = scene.Add(new CueTrack()));
        // The cues are added out of order, yet a comes before b. The jump at 0.6 passes over the x
        // of its own moment, but d, right where it lands, is called.
        track
            .At(0.5, () => heard += "b")
            .At(0.1, () => heard += "a")
            .At(0.5, () => heard += "c", below)
            .At(0.6, () => track.Time = 2)
            .At(0.6, () => heard += "x")
            .At(1, () => heard += "x")
            .At(2, () => heard += "d")
            .At(2.2, () => heard += "m", below)
            .At(2.3, track.Stop)
            .At(2.3, () => heard += "e");
        track.Play();
        stage.Run(0.7);
        Assert.Equal("abcd", heard);

        // The mute reaches m because its group hangs below this one. Stop then holds back e,
        // though it is due at the same moment, until Play goes on from there.
        loud.IsMuted = true;
        stage.Run(1);
        Assert.False(track.IsPlaying);
        Assert.Equal("abcd", heard);

        track.Play();
        stage.Run(0.1);
        Assert.Equal("abcde", heard);
    }

    /// <summary>What is drawn on a plane lies where its points are seen.</summary>
    [Fact]
    public void A_plane_lies_where_its_points_are_seen()
    {
        var camera = new Camera(new(3, 7, 9), new(0, 0, 1), 800, new(640, 360));
        var (origin, right, down) = (new Vector3(1, 0.5f, -1), new Vector3(0.8f, 0.6f, 0), Vector3.UnitZ);
        var drawn = camera.Plane(origin, right, down).MapPoint(0.7f, -0.4f);
        var (seen, _) = camera.See(origin + 0.7f * right - 0.4f * down);
        Assert.Equal(seen.X, drawn.X, 1.0);
        Assert.Equal(seen.Y, drawn.Y, 1.0);
    }
}
