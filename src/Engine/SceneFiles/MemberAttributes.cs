using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>Reads the attributes of members and parameters, and keeps them, because reading is slow and scenes ask for them thousands of times.</summary>
internal static class MemberAttributes
{
    private static readonly ConcurrentDictionary<ICustomAttributeProvider, object[]> _read = new();

    public static object[] ReadAttributes(this ICustomAttributeProvider of) =>
        _read.GetOrAdd(of, static of => of is MemberInfo member ? Attribute.GetCustomAttributes(member) : of.GetCustomAttributes(false));

    public static T? FindAttribute<T>(this ICustomAttributeProvider of) where T : Attribute
    {
        foreach (object attribute in of.ReadAttributes())
        {
            if (attribute is T found)
                return found;
        }

        return null;
    }
}
