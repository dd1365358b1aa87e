using System.Collections.Concurrent;
using System.Reflection;

namespace Zelk.Engine;

/// <summary>Calls by name, for animation states that tell their object of a moment without knowing who listens.</summary>
public static class Messages
{
    static readonly ConcurrentDictionary<(Type Kind, string Name, bool WithText), Delegate?> Known = new();

    /// <summary>
    /// Calls the public method of that name on every component of the object, switched off ones too. Components without
    /// such a method are passed over.
    /// </summary>
    public static void Send(this SceneObject target, string name, string? text = null)
    {
        for (var i = 0; i < target.Components.Count; i++)
            target.Components[i].Send(name, text);
    }

    /// <summary>Calls the public method of that name on one component, if it has one.</summary>
    public static void Send(this Component component, string name, string? text = null)
    {
        if (component.IsDestroyed)
            return;
        try
        {
            if (text is not null && Find(component.GetType(), name, withText: true) is Action<Component, string> call)
                call(component, text);
            else if (Find(component.GetType(), name, withText: false) is Action<Component> plain)
                plain(component);
        }
        catch (Exception fault)
        {
            World.Current.Log.Exception(fault, $"message '{name}' to {component} failed");
        }
    }

    /// <summary>Calls the methods of that name on the object and on all below it, hidden ones too.</summary>
    public static void SendBelow(this SceneObject target, string name, string? text = null)
    {
        // Who hears it may well leave its parent.
        SceneObject[] children = [.. target.Children];
        target.Send(name, text);
        foreach (var child in children)
            if (child.Exists())
                child.SendBelow(name, text);
    }

    static Delegate? Find(Type kind, string name, bool withText) => Known.GetOrAdd((kind, name, withText), static key =>
        {
            var method = key.Kind.GetMethod(key.Name, BindingFlags.Instance | BindingFlags.Public, key.WithText ? [typeof(string)] : []);
            if (method is null)
                return null;
            var make = typeof(Messages).GetMethod(
                key.WithText ? nameof(WithText) : nameof(Plain),
                BindingFlags.Static | BindingFlags.NonPublic
            )!;
            return (Delegate)make.MakeGenericMethod(key.Kind).Invoke(null, [method])!;
        });

    static Action<Component> Plain<T>(MethodInfo method)
        where T : Component
    {
        var call = method.CreateDelegate<Action<T>>();
        return component => call((T)component);
    }

    static Action<Component, string> WithText<T>(MethodInfo method)
        where T : Component
    {
        var call = method.CreateDelegate<Action<T, string>>();
        return (component, text) => call((T)component, text);
    }
}
