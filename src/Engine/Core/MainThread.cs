using System.Collections.Concurrent;

namespace Engine;

/// <summary>Runs what follows an <c>await</c>, and whatever other threads post, on the game's thread at the beginning of a frame.</summary>
internal sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _queue = new();

    public override void Post(SendOrPostCallback d, object? state) => _queue.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) =>
        throw new NotSupportedException("post it instead: waiting for the game's thread can lock up");

    public override SynchronizationContext CreateCopy() => this;

    public void RunPending(App app)
    {
        // What is posted while these calls run waits for the next frame.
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
