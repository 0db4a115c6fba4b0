namespace Workbench.Build;

internal static class BuiltFile
{
    /// <summary>Leaves a file alone that is so already: others tell by its time whether something has changed.</summary>
    /// <returns>Whether it was new or changed.</returns>
    public static bool Write(string path, byte[] content)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return false;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
        return true;
    }
}
