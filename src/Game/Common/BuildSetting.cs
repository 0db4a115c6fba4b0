using System.Reflection;

namespace Zeph;

/// <summary>What was given to the build: see Secrets.props.</summary>
public static class BuildSetting
{
    public static string Get(string name) =>
        typeof(BuildSetting).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(setting => setting.Key == name).Value!;
}
