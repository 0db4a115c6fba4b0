namespace Workbench.Build;

/// <summary>
/// A step of the build, which makes one kind of content, such as pictures. Each step finds out by itself what has changed, and may use all cores.
/// </summary>
public interface IBuildStep
{
    /// <summary>What the step makes, as a plural for the report: "pictures".</summary>
    string Makes { get; }

    /// <summary>Builds what is new or changed in these bundles. Authors' mistakes are in the report, and aren't thrown.</summary>
    StepReport Run(ProjectFolder project, Bundle[] bundles);
}

/// <summary>What a build step has done.</summary>
/// <param name="Made">How many pictures, sounds and so on were new or changed, and so were built.</param>
/// <param name="Faults">Mistakes that authors have to correct, each with its file.</param>
public sealed record StepReport(int Made, IReadOnlyList<string> Faults)
{
    /// <summary>Hints for authors that aren't mistakes, such as missing translations.</summary>
    public IReadOnlyList<string> Remarks { get; init; } = [];
}
