namespace ArtKit;

internal static class Together
{
    /// <summary>
    /// Works on several things at once, where cores are free. Many pictures may be drawn at the same time, so it must never wait for a
    /// free one, as a parallel query does.
    /// </summary>
    public static TResult[] Make<T, TResult>(IReadOnlyList<T> items, Func<T, int, TResult> make)
    {
        var results = new TResult[items.Count];
        Parallel.For(0, items.Count, i => results[i] = make(items[i], i));
        return results;
    }
}
