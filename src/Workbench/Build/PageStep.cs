using System.Xml;

namespace Workbench.Build;

/// <summary>
/// Copies files that the game uses as authors have written them: lists of news, <c>*.xml</c>, pages for browsers, <c>*.html</c>, and each level's
/// <c>walkthrough.play</c>, a script that plays the level to its end.
/// </summary>
internal sealed class PageStep : IBuildStep
{
    public string Makes => "pages";

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        int made = 0;
        var faults = new List<string>();
        foreach (Bundle bundle in bundles)
        {
            string output = Path.Combine(bundle.Output, "pages");
            string[] pages = [.. bundle.Files("*.xml"), .. bundle.Files("*.html"), .. bundle.Files("walkthrough.play")];
            foreach (string page in pages)
            {
                if (FindMistake(page) is { } mistake)
                    faults.Add($"{project.Shown(page)}{mistake}");
                else
                    made += BuiltFile.Write(Path.Combine(output, Path.GetFileName(page)), File.ReadAllBytes(page)) ? 1 : 0;
            }

            if (Directory.Exists(output))
            {
                foreach (string old in Directory.GetFiles(output).Where(old => !Array.Exists(pages, page => Path.GetFileName(page) == Path.GetFileName(old))))
                    File.Delete(old);
            }
        }

        return new StepReport(made, faults);
    }

    /// <summary>Checks that an XML file is well-formed. Otherwise, the game would ignore it without a message. Other files aren't checked.</summary>
    /// <returns>Line, column and reason of the mistake; null if there is none.</returns>
    private static string? FindMistake(string path)
    {
        if (Path.GetExtension(path) != ".xml")
            return null;
        try
        {
            using var reader = XmlReader.Create(path);
            while (reader.Read())
            {
            }

            return null;
        }
        catch (XmlException trouble)
        {
            return $":{trouble.LineNumber}:{trouble.LinePosition}: {trouble.Message.Split(" Line ")[0]}";
        }
    }
}
