using System.Numerics;
using Korvalo.Game.Pools;

namespace Korvalo.Game.Levels.Triggers;

public sealed partial class Trigger_VFX
{
    public sealed class VFXEntry
    {
        public VFXType vfxType;

        /// <summary>Metres along the action's own axes.</summary>
        public Vector3 positionOffset;
    }
}
