using System.Globalization;
using Engine;
using Game.Walkthroughs;
using Workbench.Build;

namespace Workbench.Play;

/// <summary>The command <c>film</c>: makes the page that shows players how a level is solved. Prints the progress.</summary>
internal static class FilmCommand
{
    public static int Run(string[] args)
    {
        if (args is not [var name] || !WalkthroughMaker.IsLevel(name))
            throw new AuthorException("Which level? Such as: 717, or P11-7 for the seventh of a small game");
        ProjectFolder project = ProjectFolder.Find();
        if (!int.TryParse(name, CultureInfo.InvariantCulture, out _))
            ContentBuild.Require(project);
        else if (ContentBuild.RunIfChanged(project, Bundle.Some(project, [name]))?.Faults is { Count: > 0 } faults)
            throw new AuthorException(string.Join('\n', faults));

        try
        {
            new WalkthroughMaker(project.Built).Make(name, project.Bundles);
            return 0;
        }
        catch (PlayScriptException trouble)
        {
            throw new AuthorException(trouble.Message);
        }
    }
}
