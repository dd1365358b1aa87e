/*
 * Gives test classes a stage to show parts on and one list in which raised events leave their
 * words. A test puts a part into a scene, hooks its events up through Heard or Hear, acts on it,
 * and then compares the list with AssertHeard. The helpers share that list, so its order is the
 * order in which the events were raised.
 */
using Zelk.Engine;

namespace Zelk.Game.Tests;

/// <summary>Puts small parts into a scene, and writes down what they tell.</summary>
public abstract class PartTests : IDisposable
{
    protected readonly Stage _stage = new();
    protected readonly List<string> _heard = [];

    public void Dispose() => _stage.Dispose();

    protected T On<T>(T component)
        where T : Component
    {
        var root = _stage.Show(static scene => scene.Child("Item"));
        return root.Children[0].Add(component);
    }

    /// <summary>Has every event of an entry tell its name and what it was raised with.</summary>
    protected T Heard<T>(T entry, string prefix = "")
    {
        foreach (var field in entry!.GetType().GetFields())
        {
            var name = prefix + field.Name;
            // A null field, or an event with another type of value, matches no case and is passed
            // over in silence.
            switch (field.GetValue(entry))
            {
                case SceneEvent<int> e:
                    e.To(v => _heard.Add($"{name}({v})"));
                    break;
                case SceneEvent<bool> e:
                    e.To(v => _heard.Add($"{name}({v})"));
                    break;
                case SceneEvent<string> e:
                    e.To(v => _heard.Add($"{name}({v})"));
                    break;
                case SceneEvent e:
                    e.To(() => _heard.Add(name));
                    break;
            }
        }

        return entry;
    }

    protected void AssertHeard(string expected)
    {
        // Clearing after the check means that the next one sees just the words added since.
        Assert.Equal(expected, string.Join(' ', _heard));
        _heard.Clear();
    }

    protected Action Hear(string word) => () => _heard.Add(word);

    /// <summary>
    /// The second argument is thrown away; it only lets the compiler infer T, so that a 0 gives an
    /// Action&lt;int&gt;.
    /// </summary>
    protected Action<T> Hear<T>(string word, T _) => value => _heard.Add($"{word}{value}");

    protected SceneEvent[] Heard(string word, int count) =>
        [
            .. Enumerable
                .Range(0, count)
                .Select(i =>
                {
                    var told = new SceneEvent();
                    told.To(Hear($"{word}{i}"));
                    return told;
                }),
        ];
}
