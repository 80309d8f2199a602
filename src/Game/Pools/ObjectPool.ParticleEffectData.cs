using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Pools;

public partial class ObjectPool
{
    /// <summary>Asks for an effect that shows a gain and lets it fly to its counter.</summary>
    public sealed class ParticleEffectData
    {
        /// <summary>What the effect is shown under.</summary>
        public Transform? Parent;

        public string? Amount;
        public string? Title;
        public Action? OnFinishedCallBack;

        /// <summary>Called for each particle that reaches the target.</summary>
        public Action? OnParticleArrived;

        /// <summary>Asked before a changed balance is announced: if it says no, there is neither effect nor announcement.</summary>
        public Func<bool>? RunCondition;

        public Transform? ParticleTarget;

        /// <summary>Seconds that the texts stay.</summary>
        public float TextHold;

        /// <summary>-1 leaves it to the effect.</summary>
        public int ParticleCount = -1;

        /// <summary>Seconds; -1 leaves it to the effect.</summary>
        public float ParticleSpawnTime = -1f;

        public Currency Currency;
    }
}
