using System.Collections.Concurrent;
using System.Reflection;

namespace Engine.SceneFiles;

/// <summary>The notes (attributes) on members and parameters, each read once: scenes ask for them thousands of times, and reading is slow.</summary>
internal static class MemberNotes
{
    private static readonly ConcurrentDictionary<ICustomAttributeProvider, object[]> _read = new();

    public static object[] Notes(this ICustomAttributeProvider of) =>
        _read.GetOrAdd(of, static of => of is MemberInfo member ? Attribute.GetCustomAttributes(member) : of.GetCustomAttributes(false));

    public static T? Note<T>(this ICustomAttributeProvider of) where T : Attribute
    {
        foreach (object note in of.Notes())
        {
            if (note is T found)
                return found;
        }

        return null;
    }
}
