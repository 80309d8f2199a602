/*
 * Numbers the five controls from 0 without gaps, since BikeInputWrapper indexes its shuffle
 * mapping by these values.
 */
namespace Korvalo.Game.Bikes;

public static partial class BikeInputWrapper
{
    /// <summary>The bike's controls.</summary>
    public enum InputType
    {
        Gas = 0,
        Brake = 1,
        FlipForward = 2,
        FlipBackward = 3,
        Jump = 4,
    }
}
