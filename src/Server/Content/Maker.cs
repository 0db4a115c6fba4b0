using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace Server.Content;

/// <summary>Lets the authors' tool, or the game itself, make bundles and pages, one after the other and quietly: somebody plays on this machine.</summary>
internal sealed class Maker(string tool, string folder) : IDisposable
{
    private readonly ConcurrentDictionary<(string Command, string Level), Order> _orders = [];
    private readonly List<(string Command, string Level)> _waiting = [];
    private readonly Lock _lock = new();
    private Process? _process;
    private Task _queue = Task.CompletedTask;
    private bool _isOver;

    /// <summary>Asks for something, or again how far it is.</summary>
    /// <param name="command">What the tool is told, such as "bundle".</param>
    /// <returns>Null if it can't be made. The next one who asks makes it try again.</returns>
    public Making? Ask(string command, string level)
    {
        lock (_lock)
        {
            if (_isOver)
                return null;
            var key = (command, level);
            if (!_orders.TryGetValue(key, out Order? order))
            {
                _orders[key] = order = new Order();
                _waiting.Add(key);
                _queue = _queue.ContinueWith(_ => MakeNext(), TaskScheduler.Default);
            }

            if (order.HasFailed)
                _orders.Remove(key, out _);
            return order.HasFailed ? null : new Making(order.Made);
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

    /// <summary>What was asked last comes first: whoever jumps ahead waits for it, while the rest is only for later.</summary>
    private void MakeNext()
    {
        (string Command, string Level) next;
        lock (_lock)
        {
            next = _waiting[^1];
            _waiting.RemoveAt(_waiting.Count - 1);
        }

        Make(next, _orders[next]);
    }

    private void Make((string Command, string Level) what, Order order)
    {
        string? trouble;
        try
        {
            trouble = Run(what, order);
        }
        catch (Exception reason) // Whoever waits must be told.
        {
            trouble = reason.Message;
        }

        lock (_lock)
        {
            order.HasFailed = trouble != null;
            if (!order.HasFailed)
                _orders.Remove(what, out _); // Changed once more, it will be made once more.
            else if (!_isOver)
                Log.Write($"{what} can't be made: {trouble}");
        }
    }

    /// <returns>What went wrong; null if nothing did.</returns>
    private string? Run((string Command, string Level) what, Order order)
    {
        using Process process = Start(what.Command, what.Level);
        try
        {
            process.OutputDataReceived += (_, line) =>
            {
                if (float.TryParse(line.Data, CultureInfo.InvariantCulture, out float made) && made is >= 0 and <= 1)
                    order.Made = made;
            };
            process.BeginOutputReadLine();
            string trouble = process.StandardError.ReadToEnd().Trim();
            process.WaitForExit();
            return process.ExitCode != 0 ? trouble : null;
        }
        finally
        {
            lock (_lock)
                _process = null; // Before it is closed: the game may be ending just now.
        }
    }

    private Process Start(string command, string level)
    {
        bool isProgram = Path.GetExtension(tool) != ".dll";
        string runtime = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? Environment.ProcessPath! : "dotnet";
        Directory.CreateDirectory(folder);
        lock (_lock)
        {
            ObjectDisposedException.ThrowIf(_isOver, this);
            _process = Process.Start(new ProcessStartInfo(isProgram ? tool : runtime, isProgram ? [command, level] : [tool, command, level])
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

    private sealed class Order
    {
        public volatile float Made;
        public volatile bool HasFailed;
    }
}

/// <summary>How far something is that is being made, as those who wait for it read it.</summary>
/// <param name="Made">From 0 to 1.</param>
internal sealed record Making(float Made);
