using Workbench.Publish;

namespace Workbench.Tests;

public sealed class LicencesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("packages").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void The_licences_of_all_libraries_and_of_NET_are_collected_but_not_those_of_tools()
    {
        Add("paint/1.0", "<license>MIT</license>", ("LICENSE.txt", "You may paint."), ("THIRD-PARTY-NOTICES.txt", "Others may, too."));
        Add("brush/2.0", "<license>MIT</license>", ("LICENSE", "You may paint."), ("notices.txt", "Others may, too."));
        Add("ink/1.0", "<license>Apache-2.0</license><licenseUrl>https://ink</licenseUrl><copyright>Bea</copyright>");
        Add("ruler/1.0", "<developmentDependency>true</developmentDependency>", ("LICENSE", "You may measure."));
        Add("net.runtime.linux/10.0", "", ("LICENSE.TXT", "You may run."));
        string assets = Path.Combine(_folder, "project.assets.json");
        File.WriteAllText(assets, $$"""
            {
              "packageFolders": { "{{_folder.Replace('\\', '/')}}": {} },
              "libraries": {
                "Paint/1.0": { "type": "package", "path": "paint/1.0" }, "Brush/2.0": { "type": "package", "path": "brush/2.0" },
                "Ink/1.0": { "type": "package", "path": "ink/1.0" }, "Ruler/1.0": { "type": "package", "path": "ruler/1.0" }, "Engine/1.0": { "type": "project" }
              },
              "project": { "frameworks": { "net10.0": { "downloadDependencies": [{ "name": "Net.Runtime.linux", "version": "[10.0, 10.0]" }, { "name": "Net.Tool", "version": "[1, 1]" }] } } }
            }
            """);
        Assert.Equal(
            "paint, brush\n\nYou may paint.\n\nOthers may, too.\n\nink\n\nBea\nApache-2.0: https://ink\n\nnet.runtime.linux\n\nYou may run.",
            Licences.Collect(assets));
    }

    private void Add(string package, string about, params (string Name, string Text)[] files)
    {
        string folder = Path.Combine(_folder, package), id = package.Split('/')[0];
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, $"{id}.nuspec"), $"<package xmlns=\"http://nuspec\"><metadata><id>{id}</id>{about}</metadata></package>");
        foreach ((string name, string text) in files)
            File.WriteAllText(Path.Combine(folder, name), text);
    }
}
