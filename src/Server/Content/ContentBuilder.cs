using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Server.Content;

/// <summary>Starts the program that makes bundles and films: for one at a time and with low priority, since somebody plays on this machine.</summary>
internal sealed class ContentBuilder(string tool, string folder) : IDisposable
{
    private readonly ConcurrentDictionary<(string Command, string Name), BuildJob> _jobs = [];
    private readonly List<(string Command, string Name)> _waiting = [];
    private readonly Lock _lock = new();
    private Process? _process;
    private Task _queue = Task.CompletedTask;
    private bool _isOver;

    /// <summary>Orders a bundle or film, unless that was ordered already, and tells how far it is.</summary>
    /// <param name="command">The program's command: "bundle" or "film".</param>
    /// <returns>Null if it couldn't be made. After that, the next call orders it anew.</returns>
    public BuildProgress? Build(string command, string name)
    {
        lock (_lock)
        {
            if (_isOver)
                return null;
            var key = (command, name);
            if (!_jobs.TryGetValue(key, out BuildJob? job))
            {
                _jobs[key] = job = new BuildJob();
                _waiting.Add(key);
                _queue = _queue.ContinueWith(_ => BuildNext(), TaskScheduler.Default);
            }

            if (job.HasFailed)
                _jobs.Remove(key, out _);
            return job.HasFailed ? null : new BuildProgress(job.Made);
        }
    }

    public void Dispose()
    {
        lock (_lock)
        {
            _isOver = true;
            _process?.Kill(entireProcessTree: true);
        }
    }

    /// <summary>Makes what was ordered last: the player is waiting for it, while earlier orders were for later levels.</summary>
    private void BuildNext()
    {
        (string Command, string Name) next;
        lock (_lock)
        {
            next = _waiting[^1];
            _waiting.RemoveAt(_waiting.Count - 1);
        }

        Make(next, _jobs[next]);
    }

    private void Make((string Command, string Name) what, BuildJob job)
    {
        string? trouble;
        try
        {
            trouble = Run(what, job);
        }
        catch (Exception reason) // Any failure ends the order; otherwise the game would wait for ever.
        {
            trouble = reason.Message;
        }

        lock (_lock)
        {
            job.HasFailed = trouble != null;
            if (!job.HasFailed)
                _jobs.Remove(what, out _); // It can be ordered again when its sources have changed.
            else if (!_isOver)
                Log.Write($"{what} can't be made: {trouble}");
        }
    }

    /// <returns>The program's error output; null if it has succeeded.</returns>
    private string? Run((string Command, string Name) what, BuildJob job)
    {
        using Process process = Start(what.Command, what.Name);
        try
        {
            process.OutputDataReceived += (_, line) =>
            {
                if (float.TryParse(line.Data, CultureInfo.InvariantCulture, out float made) && made is >= 0 and <= 1)
                    job.Made = made;
            };
            process.BeginOutputReadLine();
            string trouble = process.StandardError.ReadToEnd().Trim();
            process.WaitForExit();
            return process.ExitCode != 0 ? trouble : null;
        }
        finally
        {
            lock (_lock)
                _process = null; // Dispose may run at the same time, and must not kill a closed process.
        }
    }

    private Process Start(string command, string name)
    {
        bool isProgram = Path.GetExtension(tool) != ".dll";
        string runtime = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? Environment.ProcessPath! : "dotnet";
        Directory.CreateDirectory(folder);
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_isOver, this);
            _process = Process.Start(new ProcessStartInfo(isProgram ? tool : runtime, isProgram ? [command, name] : [tool, command, name])
            {
                WorkingDirectory = folder,
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                Environment = { ["DOTNET_PROCESSOR_COUNT"] = Math.Max(1, Environment.ProcessorCount / 2).ToString(CultureInfo.InvariantCulture) },
            })!;
            _process.PriorityClass = ProcessPriorityClass.BelowNormal;
            return _process;
        }
    }

    private sealed class BuildJob
    {
        public volatile float Made;
        public volatile bool HasFailed;
    }
}

/// <summary>The progress of a bundle or film that is being made. It is sent to the game in this form.</summary>
/// <param name="Made">From 0 to 1.</param>
internal sealed record BuildProgress(float Made);
