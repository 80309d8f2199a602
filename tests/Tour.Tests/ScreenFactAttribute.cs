namespace Korvalo.Tour.Tests;

/// <summary>A test that needs an X server, as ./test starts one.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScreenFactAttribute : FactAttribute
{
    public ScreenFactAttribute()
    {
        if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY"))) Skip = "There is no screen for the game's window: run ./test.";
    }
}
