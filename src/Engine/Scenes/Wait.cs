namespace Korvalo.Engine.Scenes;

/// <summary>What a routine can yield to wait for; null waits for the next frame.</summary>
public sealed class Wait
{
    /// <summary>Until everything of this frame has run and interfaces are laid out.</summary>
    public static readonly Wait EndOfFrame = new(WaitKind.EndOfFrame);

    private readonly double _seconds;
    private readonly Func<bool>? _condition;

    private Wait(WaitKind kind, double seconds = 0d, Func<bool>? condition = null)
    {
        Kind = kind;
        _seconds = seconds;
        _condition = condition;
    }

    internal WaitKind Kind { get; }

    /// <summary>Seconds of game time: endless while the game is paused.</summary>
    public static Wait GameSeconds(double seconds) => new(WaitKind.GameSeconds, seconds);

    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, condition: condition);

    /// <summary>
    /// The moment on the clock at which a wait that begins now is over. 25 frames of 0.02 s are half a second, whatever their sum.
    /// </summary>
    internal double EndsAt(Clock clock) => _seconds - 1e-6 + (Kind == WaitKind.RealSeconds ? clock.RealTime : clock.Time);

    internal bool IsOver(Clock clock, double end) => Kind switch
    {
        WaitKind.GameSeconds => clock.Time >= end,
        WaitKind.RealSeconds => clock.RealTime >= end,
        WaitKind.Condition => _condition!(),
        _ => true,
    };
}
