namespace Korvalo.Engine.Animation;

/// <summary>How a tween goes on when it has reached its end.</summary>
public enum LoopStyle
{
    /// <summary>Begins anew from its start.</summary>
    Restart = 0,

    /// <summary>Runs back to its start; there and back is one loop.</summary>
    PingPong = 1,
}
