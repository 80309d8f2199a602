namespace Korvalo.Game.Bikes;

/// <summary>The bike's five controls as it reads them, once in each physics step.</summary>
public interface IBikeControls
{
    bool IsPressingGas { get; }

    bool IsPressingBrake { get; }

    bool IsPressingFlipForward { get; }

    bool IsPressingFlipBackward { get; }

    /// <summary>Answers each press once.</summary>
    bool TakeJump();
}
