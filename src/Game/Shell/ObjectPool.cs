namespace Korvalo.Game.Shell;

/// <summary>Shows the game's effects.</summary>
public partial class ObjectPool : Singleton<ObjectPool>
{
    public void ShowCurrencyReward(ParticleEffectData particleData)
    {
    }
}
