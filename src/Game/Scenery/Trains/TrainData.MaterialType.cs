namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainData
{
    /// <summary>What tracks and their stands are made of. Content holds the numbers.</summary>
    public enum MaterialType
    {
        Steel = 0,
        Stone = 1,
        Wood = 2,
        Concrete = 3,
        Red = 4,
        White = 5,
    }
}
