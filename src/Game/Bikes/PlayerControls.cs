/*
 * Passes each query straight to the static BikeInputWrapper, so instances hold no state and two of
 * them are interchangeable.
 */
namespace Korvalo.Game.Bikes;

/// <summary>Lets the player ride a bike.</summary>
public sealed class PlayerControls : IBikeControls
{
    public bool IsPressingGas => BikeInputWrapper.IsPressingGas();

    public bool IsPressingBrake => BikeInputWrapper.IsPressingBrake();

    public bool IsPressingFlipForward => BikeInputWrapper.GetIsPressingFlipForward();

    public bool IsPressingFlipBackward => BikeInputWrapper.GetIsPressingFlipBackward();

    /// <summary>
    /// Nothing here remembers a jump already taken: each call asks the wrapper anew.
    /// </summary>
    public bool TakeJump() => BikeInputWrapper.GetIsPressingJump();
}
