namespace Korvalo.Game.Bikes;

/// <summary>Controls that are pressed by code: for bikes that ride by rule.</summary>
public sealed class BikeHands : IBikeControls
{
    private const float Threshold = 0.5f;

    private bool _isJumpDown;

    /// <summary>Above 0.5 gas, below -0.5 brake.</summary>
    public float Move { get; set; }

    /// <summary>Above 0.5 leans forward, below -0.5 leans back.</summary>
    public float Lean { get; set; }

    public bool IsPressingGas => Move > Threshold;

    public bool IsPressingBrake => Move < -Threshold;

    public bool IsPressingFlipForward => Lean > Threshold;

    public bool IsPressingFlipBackward => Lean < -Threshold;

    public void PressJump() => _isJumpDown = true;

    public bool TakeJump()
    {
        bool wasDown = _isJumpDown;
        _isJumpDown = false;
        return wasDown;
    }
}
