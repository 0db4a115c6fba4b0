namespace Engine.Tests;

internal static class Allocation
{
    /// <summary>
    /// How many bytes the action allocates. A garbage collection that other tests cause can add up to 8 KB, so it runs three times, and the lowest figure
    /// counts.
    /// </summary>
    public static long BytesOf(Action action) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
