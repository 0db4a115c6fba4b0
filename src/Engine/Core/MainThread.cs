using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings what was awaited, and the replies of services, back to the thread on which the game runs.</summary>
internal sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _queue = new();

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => throw new NotSupportedException("post it instead: waiting for the game's thread can lock up");

    public override SynchronizationContext CreateCopy() => this;

    public void RunPending(App app)
    {
        // What is posted meanwhile waits for the next frame.
        for (int left = _queue.Count; left > 0 && _queue.TryDequeue(out (SendOrPostCallback Call, object? State) work); left--)
        {
            try
            {
                work.Call(work.State);
            }
            catch (Exception e)
            {
                app.Report(work.Call.Target, e);
            }
        }
    }
}
