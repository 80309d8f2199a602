using System.Globalization;
using Korvalo.Engine.Maths;
using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.InGame;

/// <summary>For developers: how many pictures a second there are now, and have been on average. A press begins the average anew.</summary>
internal sealed class ShowFPS : Label
{
    /// <summary>Share of each new frame in the smoothed time.</summary>
    private const float Smoothing = 0.1f;

    private float deltaTime;
    private float currentFPS;
    private int cumulativeFpsCount;
    private int lastFps = int.MinValue;
    private int lastAvg = int.MinValue;

    public ShowFPS()
        : base("", TextStyles.Title with { Size = 64f, Wraps = false, OutlineWidth = 2f, Outline = Colour.Black })
    {
        Colour = new Colour(1f, 0f, 0f);
        IsTouchTarget = true;
        IsActiveItself = false;
        Events.Clicked = _ => ResetAvgFPS();
    }

    public float AvgFPS { get; private set; }

    public void ResetAvgFPS() => (deltaTime, currentFPS, cumulativeFpsCount, AvgFPS) = (0f, 0f, 0, 0f);

    /// <param name="seconds">The length of this frame in real time.</param>
    public void Count(float seconds)
    {
        deltaTime += (seconds - deltaTime) * Smoothing;
        currentFPS = 1f / MathF.Max(deltaTime, 1e-6f);
        AvgFPS += (currentFPS - AvgFPS) / ++cumulativeFpsCount;
        (int fps, int average) = ((int)MathF.Round(currentFPS), (int)MathF.Round(AvgFPS));
        if ((fps, average) == (lastFps, lastAvg)) return;
        (lastFps, lastAvg) = (fps, average);

        // Numbers within a text take memory for as long as the runtime hasn't optimised that.
        Span<char> text = stackalloc char[48], now = stackalloc char[12], mean = stackalloc char[12];
        fps.TryFormat(now, out int nowLength, default, CultureInfo.InvariantCulture);
        average.TryFormat(mean, out int meanLength, default, CultureInfo.InvariantCulture);
        ReadOnlySpan<char> nowText = now[..nowLength], meanText = mean[..meanLength];
        if (text.TryWrite($"({nowText} fps, {meanText} avg fps)", out int length)) Write(text[..length]);
    }

    protected override void OnEnabled()
    {
        Helpers.RestoreTargetFrameRate();
        ResetAvgFPS();
    }
}
