using System.Collections.Concurrent;
using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Server.Content;

/// <summary>
/// Has another program make what players ask for and isn't there yet: bundles (archives with a level or other content) and walkthroughs (pages that show how a
/// level is solved). It makes one at a time and runs with low priority, since somebody plays on this machine.
/// </summary>
/// <param name="tool">The program's path. A .dll is run by dotnet.</param>
/// <param name="folder">The program's working directory, in which its results appear.</param>
internal sealed class ContentBuilder(string tool, string folder) : IDisposable
{
    private readonly ConcurrentDictionary<(string Command, string Name), BuildJob> _jobs = [];
    private readonly List<(string Command, string Name)> _waiting = [];
    private readonly Lock _lock = new();
    private Process? _process;
    private Task _queue = Task.CompletedTask;
    private bool _isOver;

    /// <summary>
    /// Has the program make a bundle or walkthrough in the background, unless that was ordered already. Returns the progress at once. Call this only while the
    /// file is missing.
    /// </summary>
    /// <param name="command">The program's command: "bundle", or "film" for a walkthrough.</param>
    /// <param name="name">The bundle's name, or the walkthrough's level: "717", or "P11-7" for level 7 of the small game 11.</param>
    /// <returns>Null if making it has failed; the next call then orders it again. Also null after <see cref="Dispose"/>.</returns>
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

    /// <summary>Kills the program, and waits until it has ended and writes no more files.</summary>
    public void Dispose()
    {
        lock (_lock)
        {
            _isOver = true;
            _process?.Kill(entireProcessTree: true);
        }

        _queue.Wait(); // The orders that are left fail at once.
    }

    /// <summary>
    /// Makes what was ordered last, and returns when it is done. The player is probably waiting for just that, while earlier orders were for levels that come
    /// later. Called once for each order.
    /// </summary>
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

    /// <summary>Runs the program until it ends, and copies the progress that it prints to the job.</summary>
    /// <param name="what">The program's arguments, as <see cref="Build"/> gets them.</param>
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
            LowerPriority(_process);
            return _process;
        }
    }

    private static void LowerPriority(Process process)
    {
        try
        {
            process.PriorityClass = ProcessPriorityClass.BelowNormal;
        }
        catch (Exception reason) when (reason is InvalidOperationException or Win32Exception)
        {
            // The program has already ended, and its result counts; or the system refuses, and the program runs with normal priority.
        }
    }

    private sealed class BuildJob
    {
        public volatile float Made;
        public volatile bool HasFailed;
    }
}

/// <summary>The progress of a bundle or walkthrough that is being made. It is sent to the game as JSON.</summary>
/// <param name="Made">From 0 to 1.</param>
internal sealed record BuildProgress(float Made);
