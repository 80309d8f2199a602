using System.Numerics;

namespace Korvalo.Engine.Input;

/// <summary>A finger on the screen, in pixels from the lower left corner.</summary>
public readonly record struct Touch(long Finger, TouchPhase Phase, Vector2 Position, Vector2 Start)
{
    /// <summary>False in the frame in which it ends.</summary>
    public bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Cancelled);
}
