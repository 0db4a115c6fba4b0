using SoundKit;
using Workbench.Build;

namespace Workbench;

/// <summary>The command <c>sounds</c>: measures all sounds and finds clashing notes or, with a piece's name, prints how loud each of its parts is.</summary>
internal static class SoundsCommand
{
    public static int Run(string[] args)
    {
        ProjectFolder project = ProjectFolder.Find();
        (Bundle Bundle, string Folder)[] all = [.. Bundle.All(project)
            .Select(bundle => (bundle, SoundStep.FolderOf(bundle)!)).Where(pair => pair.Item2 != null)];
        try
        {
            return args is [var name] ? Balance(all.Select(pair => pair.Folder), name) : Check(project, all);
        }
        catch (Exception e) when (Faults.IsAuthors(e))
        {
            throw new AuthorException(e.Message);
        }
    }

    private static int Check(ProjectFolder project, (Bundle Bundle, string Folder)[] all)
    {
        int faults = 0;
        foreach ((Bundle bundle, string folder) in all)
        {
            foreach (SoundReport report in SoundCheck.All(folder, SoundStep.OutputOf(bundle), SoundStep.KitHash(project)))
            {
                Console.WriteLine(report);
                faults += report.Faults.Count;
            }
        }

        Console.WriteLine(faults == 0 ? "No faults." : $"{faults} faults.");
        return faults == 0 ? 0 : 1;
    }

    private static int Balance(IEnumerable<string> folders, string name)
    {
        SoundSource sound = folders.SelectMany(folder => SoundBuild.All(folder)).FirstOrDefault(sound => sound.Name == name)
            ?? throw new AuthorException($"There is no sound '{name}'.");
        foreach ((int layer, string instrument, double loudness) in SoundCheck.Balance(sound.Score))
            Console.WriteLine($"layer {layer}  {instrument,-12}{loudness,6:0.0} LUFS");
        if (sound.Score.IsMusic)
            Console.WriteLine($"Effects would be dissonant: {Harmony.DissonanceOfEffects(sound.Score)} of the time.");
        return 0;
    }
}
