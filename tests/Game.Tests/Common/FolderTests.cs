using Korb_Mirel;
using Mono.Cecil;

namespace Game.Tests.Common;

/// <summary>Keeps the order of the folders in <c>src/Game</c>, which docs/architecture.md explains under "Inside the game".</summary>
public sealed class FolderTests
{
    /// <summary>Folders whose code calls only that in the folders beside them. All others may call any folder but <see cref="_top"/>.</summary>
    private static readonly Dictionary<string, string[]> _below = new()
    {
        ["Common"] = [],
        ["Data"] = ["Common"],
        ["Analytics"] = ["Common", "Data"],
        ["Content"] = ["Common", "Data", "Analytics"],
        ["Services"] = ["Common", "Data", "Analytics", "Content"],
        ["Levels"] = ["Common", "Interactions", "LevelCore"],
    };

    private static readonly string[] _top = ["Levels", "Walkthroughs", "Developers"];

    [Fact]
    public void Code_calls_only_folders_below_its_own()
    {
        using var game = ModuleDefinition.ReadModule(typeof(DataManager).Assembly.Location, new ReaderParameters { ReadSymbols = true });
        string[] wrong =
        [
            .. from type in game.GetTypes()
               from method in type.Methods
               where method.HasBody
               let file = FileOf(method)
               where !file.StartsWith("Data/DataManager.", StringComparison.Ordinal) // DataManager hands on to all folders.
               from reference in method.Body.Instructions.Select(static instruction => instruction.Operand).OfType<MethodReference>()
               where reference.DeclaringType.Scope == game
               let called = reference.Resolve()
               where called != null && !MayCall(FolderOf(file), FolderOf(FileOf(called))) // Null if the method belongs to an array.
               select $"{file} calls {called.Name} in {FileOf(called)}",
        ];
        Assert.True(wrong.Length == 0, string.Join('\n', wrong.Distinct()));
    }

    private static bool MayCall(string folder, string other) =>
        folder == "" || other == "" || other == folder || (_below.TryGetValue(folder, out string[]? below) ? below.Contains(other) : !_top.Contains(other));

    /// <summary>Returns the path of a method's source file within <c>src/Game</c>; an empty text if the method wasn't written by hand.</summary>
    private static string FileOf(MethodDefinition method)
    {
        string path = method.DebugInformation.SequencePoints.FirstOrDefault()?.Document.Url.Replace('\\', '/') ?? "";
        return path.EndsWith(".g.cs", StringComparison.Ordinal) ? "" : path.Split("src/Game/")[^1];
    }

    private static string FolderOf(string file) => file.Contains('/') ? file.Split('/')[0] : "";
}
