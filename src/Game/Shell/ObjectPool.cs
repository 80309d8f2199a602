using System.Numerics;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Shell;

/// <summary>Shows the game's effects.</summary>
public partial class ObjectPool : Singleton<ObjectPool>
{
    public void ShowCurrencyReward(ParticleEffectData particleData)
    {
    }

    /// <summary>Lets water splash up at a place. Answers what shows it.</summary>
    public SceneObject? SetWaterSplash(Vector3 position, float scale) => null;
}
