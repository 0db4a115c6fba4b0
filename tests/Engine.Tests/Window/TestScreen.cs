namespace Engine.Tests.Window;

/// <summary>Tells tests that open a window whether they can. Without a screen, <c>dotnet test</c> skips them; <c>./test</c> always provides one.</summary>
public static class TestScreen
{
    public const string IsMissing = "This test opens a window, and there is no screen. ./test provides one.";

    public static bool Exists => !OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"));
}
