namespace Workbench.Tests;

internal static class TestFiles
{
    /// <summary>Writes an author's file into a test's project.</summary>
    /// <param name="name">Path of the file in the folder <c>content</c>.</param>
    public static void Write(this ProjectFolder project, string name, string text)
    {
        string file = Path.Combine(project.Content, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }
}
