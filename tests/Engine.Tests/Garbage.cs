namespace Engine.Tests;

internal static class Garbage
{
    /// <summary>In bytes. A collection that other tests cause in between adds up to 8 KB, so the cleanest of three rounds counts.</summary>
    public static long Of(Action action) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
