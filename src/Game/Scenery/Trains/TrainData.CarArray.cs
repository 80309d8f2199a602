using Korvalo.Engine.Content;

namespace Korvalo.Game.Scenery.Trains;

public sealed partial class TrainData
{
    /// <summary>All that a locomotive can pull.</summary>
    public sealed class CarArray
    {
        public List<Template?> Cars = [];
    }
}
