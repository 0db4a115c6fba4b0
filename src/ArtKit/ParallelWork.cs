namespace ArtKit;

internal static class ParallelWork
{
    /// <summary>
    /// Calls a function for each item, on several threads, and returns the results in the items' order. It uses Parallel.For and not AsParallel, which would
    /// wait for free cores while other pictures are drawn.
    /// </summary>
    /// <param name="make">Gets an item and its index.</param>
    public static TResult[] Run<T, TResult>(IReadOnlyList<T> items, Func<T, int, TResult> make)
    {
        var results = new TResult[items.Count];
        Parallel.For(0, items.Count, i => results[i] = make(items[i], i));
        return results;
    }
}
