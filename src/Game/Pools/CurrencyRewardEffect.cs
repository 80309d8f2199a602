using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Pools;

/// <summary>Shows a gain and lets it fly to its counter. This one is over at once.</summary>
public partial class CurrencyRewardEffect : Component
{
    /// <summary>What flies, picture by picture.</summary>
    public IReadOnlyList<Texture> RewardSprites => [];

    public void SetParticleTargetAndType(CurrencyRewardData data)
    {
        Object.Destroy();
        data.onFinish?.Invoke();
    }
}
