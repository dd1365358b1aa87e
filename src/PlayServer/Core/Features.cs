using System.Reflection;

namespace Zelk.PlayServer;

/// <summary>What features have declared. The start looks through it, so that mistakes end it.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class KnownAtStartAttribute : Attribute;

/// <summary>Finds what features declare, so that a new one is nothing but its own file.</summary>
static class Features
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>None of those that the compiler makes for lambdas and the like: they are most, and each start looks through all.</summary>
    static readonly Type[] All = [.. typeof(Features).Assembly.GetTypes().Where(static type => !type.Name.StartsWith('<'))];

    /// <summary>Whatever doesn't fit ends the start, and not the first call that would need it.</summary>
    /// <exception cref="InvalidOperationException">Names the functions or rules that are mistaken.</exception>
    public static void Check()
    {
        foreach (var property in All.SelectMany(static type => type.GetProperties(Own)))
            if (property.IsDefined(typeof(KnownAtStartAttribute)))
                property.GetMethod!.As<Func<object>>()();
    }

    public static IEnumerable<(MethodInfo Method, T Attribute)> Methods<T>()
        where T : Attribute =>
        from type in All
        from method in type.GetMethods(Own)
        from attribute in method.GetCustomAttributes<T>()
        select (method, attribute);

    /// <summary>The function as a call of this kind; one of another shape is named.</summary>
    public static T As<T>(this MethodInfo method)
        where T : Delegate
    {
        try
        {
            return method.CreateDelegate<T>();
        }
        catch (ArgumentException)
        {
            throw new InvalidOperationException($"{method.FullName()} has not the shape of a {typeof(T)}: {method}");
        }
    }

    public static string FullName(this MethodInfo method) => $"{method.DeclaringType}.{method.Name}";

    public static IEnumerable<FieldInfo> Fields<T>()
        where T : Attribute => All.SelectMany(static type => type.GetFields(Own)).Where(static field => field.IsDefined(typeof(T)));
}
