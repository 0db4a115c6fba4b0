namespace Workbench.Build;

/// <summary>Makes one kind of content. A step uses all cores, and remembers by itself what is up to date.</summary>
public interface IBuildStep
{
    /// <summary>Things in the plural, for the report: "pictures".</summary>
    string Makes { get; }

    StepReport Run(ProjectFolder project, Bundle[] bundles);
}

/// <param name="Made">How many things were new or changed.</param>
/// <param name="Faults">What the authors have to mend: file and reason.</param>
public sealed record StepReport(int Made, IReadOnlyList<string> Faults)
{
    /// <summary>What authors may want to know, though nothing is wrong.</summary>
    public IReadOnlyList<string> Remarks { get; init; } = [];
}
