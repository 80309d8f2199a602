namespace Korvalo.Game.Screens.InGame;

public sealed partial class LevelProgressSliderHandler
{
    /// <summary>Who the second marker stands for.</summary>
    public enum SliderMode
    {
        Bike = 0,
        Storm = 1,
        Fairy = 2,
    }
}
