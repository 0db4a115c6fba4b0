using System.Globalization;
using System.Text;
using System.Text.Json.Nodes;
using Engine.SceneFiles;

namespace Workbench.Scenes;

/// <summary>
/// The command <c>lsp</c>: a language server (LSP) for editors. It reports mistakes in scene files while an author writes, and completes names.
/// </summary>
internal sealed class LanguageServer(ProjectFolder project, Stream input, Stream output)
{
    private const string Impossible = "zzqq"; // A name that nothing has. See Choices.

    private readonly Dictionary<string, string> _open = []; // Texts of open files, by path.
    private readonly HashSet<string> _marked = []; // Files for which the editor shows mistakes.

    public static int Run(string[] args)
    {
        using Stream input = Console.OpenStandardInput(), output = Console.OpenStandardOutput();
        Console.SetOut(Console.Error); // The output is for messages of the protocol, and the game's code may print, too.
        new LanguageServer(ProjectFolder.Find(), input, output).Serve();
        return 0;
    }

    public void Serve()
    {
        while (Read() is { } message)
        {
            JsonNode? about = message["params"], document = about?["textDocument"];
            string method = (string?)message["method"] ?? "";
            string file = (string?)document?["uri"] is { } address ? new Uri(address).LocalPath : "";
            JsonNode? answer = null;
            switch (method)
            {
                case "initialize":
                    answer = JsonNode.Parse("""{"capabilities":{"textDocumentSync":1,"completionProvider":{"triggerCharacters":["=",".","+","/","(",","," "]}}}""");
                    break;
                case "textDocument/didOpen":
                    Change(file, (string)document!["text"]!);
                    break;
                case "textDocument/didChange":
                    Change(file, (string)about!["contentChanges"]!.AsArray()[^1]!["text"]!);
                    break;
                case "textDocument/didClose":
                    _open.Remove(file);
                    break;
                case "textDocument/completion":
                    JsonNode cursor = about!["position"]!;
                    answer = new JsonArray([.. Choices(file, (int)cursor["line"]!, (int)cursor["character"]!)
                        .Select(choice => new JsonObject { ["label"] = choice })]);
                    break;
                case "exit":
                    return;
            }

            if (message["id"] is { } id)
                Send(new JsonObject { ["id"] = id.DeepClone(), ["result"] = answer });
        }
    }

    /// <summary>Checks all files again, and sends their mistakes to the editor. Called when the text of an open file has changed.</summary>
    /// <param name="file">The file's full path.</param>
    private void Change(string file, string text)
    {
        _open[file] = text;
        var library = new SceneLibrary(project, _open);
        ILookup<string, Mistake> byFile = library.CheckAll().ToLookup(mistake => mistake.Spot.File);
        _marked.UnionWith(byFile.Select(mistakes => mistakes.Key)); // Also files whose mistakes are gone, so that the editor removes them.
        foreach (string marked in _marked.Append(project.Shown(file)).Distinct().ToList())
        {
            Send(new JsonObject
            {
                ["method"] = "textDocument/publishDiagnostics",
                ["params"] = new JsonObject
                {
                    ["uri"] = new Uri(Path.Combine(project.Root, marked)).AbsoluteUri,
                    ["diagnostics"] = new JsonArray([.. byFile[marked].Select(mistake => new JsonObject
                    {
                        ["range"] = new JsonObject { ["start"] = Position(mistake.Spot, 0),
                            ["end"] = Position(mistake.Spot, Math.Max(1, mistake.Spot.Length)) },
                        ["message"] = mistake.Text,
                    })]),
                },
            });
        }
    }

    /// <summary>
    /// Returns the names that could stand at the cursor. To find them, puts an impossible name there, and takes the names that the checker's message suggests
    /// instead.
    /// </summary>
    /// <param name="file">Full path of the open file.</param>
    /// <param name="line">Line of the cursor, from 0.</param>
    /// <param name="column">Column of the cursor, from 0.</param>
    private IEnumerable<string> Choices(string file, int line, int column)
    {
        string[] lines = _open[file].Split('\n');
        string text = lines[line];
        int start = column, end = column;
        while (start > 0 && IsPartOfName(text[start - 1]))
            start--;
        while (end < text.Length && IsPartOfName(text[end]))
            end++;
        lines[line] = text[..start] + Impossible + text[end..];
        var library = new SceneLibrary(project, new Dictionary<string, string>(_open) { [file] = string.Join('\n', lines) });
        string shown = project.Shown(file);
        return library.CheckAll().FirstOrDefault(mistake =>
            mistake.Spot.File == shown && mistake.Spot.Line == line + 1 && mistake.Text.Contains(Impossible) && mistake.Choices.Count > 0)?.Choices ?? [];
    }

    private static bool IsPartOfName(char c) => char.IsLetterOrDigit(c) || c == '_';

    private static JsonObject Position(Spot spot, int along) => new() { ["line"] = spot.Line - 1, ["character"] = spot.Column - 1 + along };

    private JsonNode? Read()
    {
        int length = 0;
        for (string line = ReadLine(); line != ""; line = ReadLine())
        {
            if (line.StartsWith("Content-Length:", StringComparison.OrdinalIgnoreCase))
                length = int.Parse(line.AsSpan(15), CultureInfo.InvariantCulture);
        }

        byte[] body = new byte[length];
        return length > 0 && input.ReadAtLeast(body, length, false) == length ? JsonNode.Parse(body) : null;
    }

    private string ReadLine()
    {
        var line = new StringBuilder();
        for (int c = input.ReadByte(); c >= 0 && c != '\n'; c = input.ReadByte())
            line.Append((char)c);
        return line.ToString().TrimEnd('\r');
    }

    private void Send(JsonObject message)
    {
        message["jsonrpc"] = "2.0";
        byte[] body = Encoding.UTF8.GetBytes(message.ToJsonString());
        output.Write(Encoding.ASCII.GetBytes($"Content-Length: {body.Length}\r\n\r\n"));
        output.Write(body);
        output.Flush();
    }
}
