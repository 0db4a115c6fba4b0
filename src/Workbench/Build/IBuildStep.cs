namespace Workbench.Build;

/// <summary>A step of the build, which makes one kind of content. It finds out by itself what has changed, and may use all cores.</summary>
public interface IBuildStep
{
    /// <summary>What the step makes, as a plural for the report: "pictures".</summary>
    string Makes { get; }

    /// <summary>Builds what is new or changed in some bundles.</summary>
    StepReport Run(ProjectFolder project, Bundle[] bundles);
}

/// <summary>What a build step has done.</summary>
/// <param name="Made">How many things were built, since they were new or changed.</param>
/// <param name="Faults">Mistakes that authors have to correct, each with its file.</param>
public sealed record StepReport(int Made, IReadOnlyList<string> Faults)
{
    /// <summary>Hints for authors that aren't mistakes, such as missing translations.</summary>
    public IReadOnlyList<string> Remarks { get; init; } = [];
}
