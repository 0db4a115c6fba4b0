using System.Reflection;

namespace Zeph;

/// <summary>Reads values that are compiled into the game, such as the keys that encrypt saved games. They are set in Secrets.props.</summary>
public static class BuildSetting
{
    public static string Get(string name) =>
        typeof(BuildSetting).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
