using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Pools;

public partial class CurrencyRewardEffect
{
    /// <summary>What an effect is to show, and where it leads.</summary>
    public sealed class CurrencyRewardData
    {
        public Currency type;

        /// <summary>Empty hides it.</summary>
        public string rewardAmount = "";

        public Action? onFinish;
        public Action? onParticleArrived;

        /// <summary>Empty hides it.</summary>
        public string titleText = "";

        /// <summary>None leaves it to the counter of the currency.</summary>
        public Transform? particleTarget;

        /// <summary>Seconds that the texts stay; 0 leaves them to the end.</summary>
        public float textHold;

        /// <summary>How many fly; -1 leaves it to the effect.</summary>
        public int overrideAmount = -1;

        /// <summary>Seconds in which they set out; -1 leaves it to the effect.</summary>
        public float overrideTime = -1f;
    }
}
