using Korvalo.Game.Pools;
using Korvalo.Game.Shell;


namespace Korvalo.Game.Data.Saving;

public sealed partial class LocalDataManager
{
    /// <summary>What displays are told of a changed balance.</summary>
    public struct CurrencyChangeArgs
    {
        public Currency Currency;

        /// <summary>The balance after the change.</summary>
        public int newTotal;

        /// <summary>The change, or 0 where displays should find it out from what they showed.</summary>
        public int delta;

        /// <summary>Seconds of game time until the change is told.</summary>
        public float animDelay;

        /// <summary>The effect that flies to the display, if any.</summary>
        public ObjectPool.ParticleEffectData? particleData;
    }
}
