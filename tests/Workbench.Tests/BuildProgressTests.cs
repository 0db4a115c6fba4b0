using Workbench.Build;

namespace Workbench.Tests;

public sealed class BuildProgressTests
{
    /// <summary>Otherwise the terminal's line would stay, since it is emptied when all pictures and sounds are made.</summary>
    [Fact]
    public void The_progress_ends_at_the_same_number_whatever_the_size_of_the_build()
    {
        for (int size = 1_000_000; size < 1_000_100; size++)
        {
            int last = 0;
            var progress = new BuildProgress(percent => last = percent);
            progress.Expect(size);
            progress.Begin(size).Dispose();
            Assert.Equal(95, last);
        }
    }
}
