using System.Reflection;

namespace Zeph;

/// <summary>Reads settings that were given to the build, such as keys. See Secrets.props.</summary>
public static class BuildSetting
{
    public static string Get(string name) =>
        typeof(BuildSetting).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
