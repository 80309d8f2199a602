using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Ropes;

public sealed partial class RopeGenerator
{
    /// <summary>One of the ropes.</summary>
    public sealed class RopeConnection
    {
        public Transform? Start;
        public Transform? End;

        /// <summary>Metres that its middle hangs below the straight line.</summary>
        public float Sag;
    }
}
