using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sets the static fields of a game's code back to what they were at its start, so that a script can quit and start again in one process.
/// </summary>
public static class Statics
{
    public static void Reset(Assembly assembly)
    {
        foreach (Type type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsEnum))
        {
            FieldInfo[] fields = [.. type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsInitOnly && !field.IsLiteral && !IsCompilers(field))];
            if (fields.Length == 0 || IsCompilers(type))
                continue;

            // The first use sets them; only then can they be set back.
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
            foreach (FieldInfo field in fields)
                field.SetValue(null, null);
            Initialise(type);
        }
    }

    /// <summary>Reflection runs an initialiser once in a process and then never again, so it is called as the plain method that it is.</summary>
    private static unsafe void Initialise(Type type)
    {
        if (type.TypeInitializer is { } initialiser)
            ((delegate*<void>)initialiser.MethodHandle.GetFunctionPointer())();
    }

    /// <summary>Lambdas and the like keep nothing of the game; the fields behind properties do.</summary>
    private static bool IsCompilers(MemberInfo member) =>
        member.IsDefined(typeof(CompilerGeneratedAttribute)) && !member.Name.EndsWith("BackingField", StringComparison.Ordinal);
}
