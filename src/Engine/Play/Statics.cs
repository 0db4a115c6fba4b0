using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sets the static fields of a game's code back to what they were at its start, so that a script can quit and start again in one process. Not set back are
/// readonly fields, and those of generic types.
/// </summary>
public static class Statics
{
    public static void Reset(Assembly assembly)
    {
        foreach (Type type in assembly.GetTypes().Where(type => !type.ContainsGenericParameters && !type.IsEnum))
        {
            FieldInfo[] fields = [.. type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.IsInitOnly && !field.IsLiteral && !IsCompilerMade(field))];
            if (fields.Length == 0 || IsCompilerMade(type))
                continue;

            // If the static constructor hasn't run yet, it must do so now. Otherwise it would run once more at the first use.
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
            foreach (FieldInfo field in fields)
                field.SetValue(null, null);
            Initialise(type);
        }
    }

    /// <summary>Runs a type's static constructor again. Reflection would only run it once in a process, so it is called by its address.</summary>
    private static unsafe void Initialise(Type type)
    {
        if (type.TypeInitializer is { } initialiser)
            ((delegate*<void>)initialiser.MethodHandle.GetFunctionPointer())();
    }

    /// <summary>Whether the compiler has made the member, as for lambdas. Fields behind properties don't count, because they hold values of the game.</summary>
    private static bool IsCompilerMade(MemberInfo member) =>
        member.IsDefined(typeof(CompilerGeneratedAttribute)) && !member.Name.EndsWith("BackingField", StringComparison.Ordinal);
}
