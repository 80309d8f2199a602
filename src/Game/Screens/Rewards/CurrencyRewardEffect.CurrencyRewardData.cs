using Korvalo.Engine.Scenes;
using Korvalo.Game.Screens.Menus;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Rewards;

public partial class CurrencyRewardEffect
{
    /// <summary>What an effect is to show, and where it leads.</summary>
    public sealed class CurrencyRewardData
    {
        public Currency type;

        /// <summary>Empty hides it.</summary>
        public string rewardAmount = "";

        /// <summary>The bar whose counter it flies to; none for that of the menu.</summary>
        public TopBarUI? activeMenuTopUI;

        /// <summary>Called once, when the last piece has arrived or the player has ended it; not if the screen below is closed before.</summary>
        public Action? onFinish;

        /// <summary>Called for each piece that arrives.</summary>
        public Action? onParticleArrived;

        /// <summary>Empty hides it.</summary>
        public string titleText = "";

        /// <summary>None leaves it to the counter of the currency.</summary>
        public Transform? particleTarget;

        /// <summary>Seconds that the texts stay; 0 for the usual time.</summary>
        public float textHold;

        /// <summary>How many fly; -1 leaves it to the effect.</summary>
        public int overrideAmount = -1;

        /// <summary>Seconds in which they set out; -1 leaves it to the effect.</summary>
        public float overrideTime = -1f;
    }
}
