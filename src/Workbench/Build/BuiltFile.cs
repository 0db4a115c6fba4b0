namespace Workbench.Build;

internal static class BuiltFile
{
    /// <summary>
    /// Writes a file, unless it has this content already. So its time changes only with its content, and <see cref="LastBuild"/> can tell by the time whether
    /// it has changed.
    /// </summary>
    /// <returns>Whether the file was written.</returns>
    public static bool Write(string path, byte[] content)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(content))
            return false;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
        return true;
    }
}
