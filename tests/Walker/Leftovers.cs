using System.Text.RegularExpressions;
using SlotModule;

namespace Zelk.Walker;

/// <summary>
/// Compares what is seen and heard at rest: what was not there before a round, and is still there after the next one, which was lost, is left over.
/// A test presses what it expects and looks there; what stays elsewhere is found only by whoever looks at everything.
/// </summary>
sealed partial class Leftovers(Action<string> tell)
{
    /// <summary>Wished by whoever wants to lose.</summary>
    public const string Nothing = "nothing";

    /// <summary>All that was there at any rest in this scene.</summary>
    readonly HashSet<string> _known = [];

    /// <summary>What one rest has been looked at so far: all that was seen, and what was seen each time.</summary>
    readonly HashSet<string> _ever = [],
        _always = [];
    HashSet<string> _came = [];
    string _scene = "",
        _since = "";
    int _rests,
        _looks;

    static World World => World.Current;

    /// <summary>Several times a rest, so that what blinks or goes by is known.</summary>
    public void Look()
    {
        var now = See();
        _ever.UnionWith(now);
        if (_looks++ == 0)
            _always.UnionWith(now);
        else
            _always.IntersectWith(now);
    }

    /// <summary>In the middle of a round. What has gone now, and is there again at its end, has come once more.</summary>
    public void LookBetween() => _came.IntersectWith(See());

    /// <param name="before">What the player has done last.</param>
    public void Compare(string scene, string before)
    {
        if (scene != _scene)
        {
            (_scene, _rests, _came) = (scene, 0, []);
            _known.Clear();
        }

        // Some titles play several spins for one bet. What came with the first is there until the last.
        if (BetLevelAPI.IsExist() && BetLevelAPI.Instance.PaidBy == SpinPayer.Title)
        {
            Forget();
            return;
        }

        // What another win has brought once more belongs to that one.
        foreach (var left in before == Nothing ? _came.Intersect(_always).Order().ToArray() : [])
            tell($"left over in {scene}: {left} since {_since}");
        (_came, _since) = ([.. _always.Except(_known)], before);
        // The first rounds bring what stays with every player.
        if (_rests++ < 2)
            _came.Clear();
        _known.UnionWith(_ever);
        Forget();
    }

    void Forget()
    {
        _ever.Clear();
        _always.Clear();
        _looks = 0;
    }

    HashSet<string> See()
    {
        var now = new HashSet<string>();
        foreach (var scene in World.Scenes.On)
            Look(scene.Root, scene.Name, now);
        return now;
    }

    void Look(SceneObject item, string path, HashSet<string> now)
    {
        if (item.Opacity < 0.05f || Stays().IsMatch(path))
            return;
        if (item.Components.Any(static part => IsSeen(part)))
            now.Add(path);
        foreach (var part in item.Components)
            if (part is AudioSource { Loops: true, IsPlaying: true } source)
                now.Add($"{path} (sounds: {source.Clip?.Name})");
        var names = new Dictionary<string, int>();
        foreach (var child in item.Children)
        {
            var number = names[child.Name] = names.GetValueOrDefault(child.Name) + 1;
            Look(child, number == 1 ? $"{path}/{child.Name}" : $"{path}/{child.Name} {number}", now);
        }
    }

    static bool IsSeen(Component part) =>
        part switch
        {
            { Enabled: false } => false,
            Image image => (image.Override ?? image.Sprite) is not null && image.Color.Alpha > 0.05f,
            Label label => label.Text.Length > 0,
            Burst burst => burst.Count > 0,
            _ => part is Visual,
        };

    /// <summary>
    /// What a round may leave on purpose: news, other players and what they stake, the history of wins, what a game gathers over many
    /// rounds, and what hangs on a symbol that lies there.
    /// </summary>
    [GeneratedRegex(
        "/(Dot|Note|Notices|Toasts|Chat|Header|Shelf|Siege|Jackpots|Points|Road|Strip)(/|$)|Marquee|History|Last |/Seats/.*/(Face|Plate|Marks)"
            + "|/Stakes/(Chips|Stake) [1-9]|/(Crown|Fever|Fire|Glass|Lanterns)/|/Reel .*/Symbol"
    )]
    private static partial Regex Stays();
}
