using Engine.SceneFiles;
using Workbench.Build;
using Workbench.Texts;

namespace Workbench.Scenes;

/// <summary>Compiles every scene into a file that the game loads. This step runs after those for pictures and sounds, since it checks their names.</summary>
internal sealed class SceneStep : IBuildStep
{
    public string Makes => "scenes";

    /// <summary>The English texts that scenes and templates define. Filled when the step runs.</summary>
    public List<SceneText> Texts { get; } = [];

    /// <summary>For the message of each mistake, the names of the scenes that have it. Without mistakes in files that all scenes share.</summary>
    public ILookup<string, string> ScenesByFault { get; private set; } = Array.Empty<string>().ToLookup(fault => fault);

    public StepReport Run(ProjectFolder project, Bundle[] bundles)
    {
        var library = new SceneLibrary(project);
        var faults = new List<string>(library.Mistakes.Select(mistake => mistake.ToString()));
        var packs = new HashSet<string>();
        var found = new List<(string Fault, string Scene)>();
        AddTexts(library.SharedTexts, bundles.First(bundle => bundle.Name == Bundle.Common));
        int made = 0;
        foreach (Compiled scene in library.Scenes.Where(scene => Bundle.Of(scene.Folder, bundles) != null)
            .AsParallel().AsOrdered().Select(scene => Compile(library, scene, bundles)))
        {
            found.AddRange(scene.Mistakes.Select(mistake => (mistake.ToString(), Path.GetFileNameWithoutExtension(scene.File))));
            AddTexts(scene.Texts, scene.Bundle);
            packs.Add(scene.File);
            made += scene.IsNew ? 1 : 0;
        }

        IEnumerable<string> folders = bundles.Select(bundle => Path.Combine(bundle.Output, "scenes")).Where(Directory.Exists);
        foreach (string old in folders.SelectMany(Directory.GetFiles).Where(file => !packs.Contains(file)))
            File.Delete(old);
        ScenesByFault = found.Where(fault => !faults.Contains(fault.Fault)).ToLookup(fault => fault.Fault, fault => fault.Scene);
        return new StepReport(made, [.. faults.Concat(found.Select(fault => fault.Fault)).Distinct()]);
    }

    private sealed record Compiled(Bundle Bundle, string File, IReadOnlyDictionary<string, SceneValue> Texts, Mistakes Mistakes, bool IsNew);

    private static Compiled Compile(SceneLibrary library, (string Name, string Folder) scene, Bundle[] bundles)
    {
        var mistakes = new Mistakes();
        SceneModel model = library.Compile(scene, mistakes);
        Bundle bundle = Bundle.Of(scene.Folder, bundles)!;
        string file = Path.Combine(bundle.Output, "scenes", $"{scene.Name}.pack");
        return new Compiled(bundle, file, model.Texts, mistakes, mistakes.Count == 0 && BuiltFile.Write(file, SceneCompiler.Pack(model)));
    }

    private void AddTexts(IReadOnlyDictionary<string, SceneValue> texts, Bundle bundle) =>
        Texts.AddRange(texts.Select(text => new SceneText(text.Key, (string)text.Value.Content, text.Value.Spot.ToString(), bundle)));
}
